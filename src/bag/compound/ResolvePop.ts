import { type Cell, rowsOf } from '../../config/cm';
import { Item } from '../../config/item';
import { resolvesUnasked } from '../../config/sharedSettings';
import { splitCosts, splitText } from '../../config/split';
import { cm, gd, ncm } from '../../core/live';
import { horizontal, tile, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { cellRecord } from '../../ui/item/CellRecord';
import { folders } from '../../ui/onePress';
import { SIDE_TABS, SideTab } from '../../ui/SideTab';
import { UIBase } from '../../ui/UIBase';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { getCol } from '../../util/logic/colours';
import type { ItemEntry } from '../BagData';
import { batchResolve } from '../doors';
import { RealBagEquipRender, stackRecord } from '../RealBagEquipRender';
import { SwitchPanel } from '../recycle/SwitchPanel';
import { Kind } from '../store/recycle';
import { PAGE } from './RecipePage';

declare module '../../util/logic/lookups' {
  interface ResolveRow {
    name?: string;
    /** Of the first row of a type: when the type is there. */
    condition?: Cell;
    txt?: string;
    /** What one piece gives. */
    harvest?: Cell;
  }
}

const LIST = { x: SIDE_TABS + 12, w: 340 };
const SLOT = { x: LIST.x + LIST.w + 12, w: PAGE.w - LIST.x - LIST.w - 12 };

const ResolveSkin = skin('ResolvePopSkin', {
  ...PAGE,
  parts: {
    btn_list: { kind: 'list', at: [0, 0], w: SIDE_TABS, h: PAGE.h, scroll: 'down', cell: SideTab, layout: vertical({ gap: 6 }) },
    img_well: { source: 'ui:inset', at: [LIST.x, 28], w: LIST.w, h: 388 },
    show_text: { kind: 'label', at: [LIST.x, 0], w: LIST.w },
    list: {
      kind: 'list',
      at: [LIST.x + 6, 34],
      w: LIST.w - 12,
      h: 376,
      scroll: 'down',
      cell: RealBagEquipRender,
      layout: tile({ columns: 5, gap: 6, columnWidth: 60, rowHeight: 60 }),
    },
    img_stage: { source: 'ui:stage', at: [SLOT.x, 0], w: SLOT.w, h: 416, touch: false },
    item0: { kind: 'item', at: [SLOT.x + SLOT.w / 2 - 42, 60] },
    txt_slot: { at: [SLOT.x, 20], w: SLOT.w, align: 'center', style: 'heading' },
    txt_yield: { at: [SLOT.x, 232], w: SLOT.w, align: 'center', style: 'heading', text: '可获得', visible: false },
    item_list: { kind: 'list', at: [SLOT.x, 262], w: SLOT.w, h: 62, cell: BagEquipRender, layout: horizontal({ gap: 8, align: 'center' }) },
    txt_price: { at: [SLOT.x, 346], w: SLOT.w, align: 'center', size: 15 },
    txt_empty: { at: [LIST.x, 204], w: LIST.w, align: 'center', style: 'dim', text: '没有可分解的物品' },
    btn_set: { at: [LIST.x, 436], text: '设置', look: 'quiet', w: 96 },
    btn0: { kind: 'button', at: [SLOT.x - 24, 436], text: '全部分解', look: 'next', w: 130 },
    btn: { kind: 'button', at: [PAGE.w - 130, 436], text: '分 解', look: 'main', w: 130 },
  },
});

const CURRENCY_KIND = 17;
const SLOT_ORIGIN = 41;
/** Types that a privilege makes richer, in ten-thousandths. */
const RICHER = { types: [7, 8], attribute: 235 };

type Row = NonNullable<NonNullable<(typeof cm.resolve)[number]>[number]>;

/** Takes things of the bag apart, one stack or a whole type. */
export class ResolvePop extends withSkin(UIBase, ResolveSkin) {
  private type = 0;
  /** What lies in the slot. */
  private entry: ItemEntry | null = null;
  private readonly settings = new SwitchPanel(Kind.resolve);

  protected override myCreated(): void {
    this.item0.scale = 1.4;
    this.list.selectable = this.item_list.selectable = false;
    this.addChild(this.settings).setPosition(LIST.x, 50);
    this.listen(this.btn_list, 'itemTap', ({ item }) => {
      this.type = (item as { type: number }).type;
      this.updateList();
    });
    this.listen(this.list, 'itemTap', ({ item }) => this.choose(item as ItemEntry));
    this.addAutoEventListener(() => this.choose(null), this.item0);
    this.addAutoEventListener(this.resolve, this.btn);
    this.addAutoEventListener(this.resolveAll, this.btn0);
    folders.add(this.btn_set);
    this.addAutoEventListener(this.openSettings, this.btn_set);

    this.hear(gd.bag, {
      resolved: () => {
        this.choose(null);
        this.updateTypes();
      },
      items: () => {
        this.updateList();
        this.updateTypes();
      },
      switches: () => this.settings.fill(),
    });
  }

  override refr(): void {
    this.type = this.types()[0]?.type ?? 0;
    this.btn_set.visible = this.settings.groups.length > 0;
    this.updateTypes();
    this.choose(null);
  }

  private types() {
    const held = rowsOf(gd.bag.bagDic);
    const isMarked = (type: number) =>
      held.some(({ itemId }) => {
        const condition = gd.bag.resolveRedCon[itemId];
        return gd.bag.newResolve[itemId] === type && !!condition && Logic.checkCondition(condition);
      });
    return rowsOf(cm.resolve).flatMap(rows => {
      const [first] = rowsOf(rows);
      const isOpen = !!first && splitText(first.condition || '').every(condition => Logic.checkCondition(condition));
      return isOpen ? [{ type: first.type, title: first.name ?? '', red: isMarked(first.type) }] : [];
    });
  }
  private updateTypes(): void {
    const types = this.types();
    this.btn_list.data = types;
    this.btn_list.selectedIndex = types.findIndex(({ type }) => type === this.type);
  }

  private get rows(): Row[] {
    return rowsOf(cm.resolve[this.type]);
  }

  /** The pieces of the type, the plainest first, without what lies in the slot. */
  private updateList(): void {
    const isOffered = ({ itemId, count, extraType, extraValue }: ItemEntry) =>
      count > 0 &&
      cm.item[itemId]?.[Item.kind] !== CURRENCY_KIND &&
      !gd.bag.getStarArmId(extraType, extraValue) &&
      this.rows.some(({ itemid }) => itemid === itemId);
    const quality = ({ itemId }: ItemEntry) => cm.item[itemId]?.[Item.quality] ?? 0;
    const entries = rowsOf(gd.bag.bagDic)
      .filter(isOffered)
      .map(entry => ({ ...entry, count: entry.count - (this.isChosen(entry) ? this.entry!.count : 0) }))
      .filter(({ count }) => count > 0);
    this.list.data = entries.sort((a, b) => quality(a) - quality(b)).map(entry => stackRecord(entry, 1));
    this.txt_empty.visible = entries.length === 0;
    this.show_text.color = getCol(187);
    this.show_text.text = this.rows.findLast(({ txt }) => txt)?.txt ?? '';
  }
  private isChosen({ lid }: ItemEntry): boolean {
    return this.entry?.lid.toString() === lid.toString();
  }

  private get row(): Row | undefined {
    const all = rowsOf(cm.resolve).flatMap(rows => rowsOf(rows));
    return all.filter(({ itemid }) => itemid === this.entry?.itemId).at(-1);
  }

  /** Puts a stack into the slot, or empties it. */
  private choose(entry: ItemEntry | null): void {
    this.entry = entry;
    const count = entry?.count ?? 0;
    this.item0.data = entry ? { ...stackRecord(entry, SLOT_ORIGIN), hidebg: true } : { isNull: true, showgird: true };
    const row = cm.item[entry?.itemId ?? 0];
    this.txt_slot.text = row?.[Item.name] ?? '选择要分解的道具';
    this.txt_slot.color = Html.getItemColor(row?.[Item.quality] ?? 0);
    const harvest = splitCosts(this.row?.harvest);
    const bonus = RICHER.types.includes(this.type) ? (gd.player.attribute[RICHER.attribute] ?? 0) : 0;
    this.item_list.data = harvest.map(([itemId, each]) => cellRecord(itemId, each * count + Math.floor((each * count * bonus) / 10_000)));
    this.txt_yield.visible = harvest.length > 0;
    const [first] = harvest;
    this.txt_price.text = first ? `当前拥有：${cm.item[first[0]]?.[Item.name]} x${gd.bag.getCount(first[0])}` : '';
    this.updateList();
  }

  private resolve(): void {
    const { entry, row } = this;
    if (!entry || !row) ncm.err('请先放入要分解的道具');
    else if (entry.count === 1) gd.bag.resolveStack(row.type, row.itemid, entry.lid);
    else batchResolve.open(entry, row.type);
  }
  private resolveAll(): void {
    if (this.list.data.length === 0) ncm.err('暂无可分解的道具');
    else gd.bag.resolveAll(this.type);
  }

  private openSettings(): void {
    const needed = resolvesUnasked();
    if (Logic.checkCondition(needed) || gd.bag.autoRevole > DateUtil.serverNow() / 1000) this.settings.toggle();
    else if (needed) ncm.err(Logic.getConditionListShow(needed));
  }
}
