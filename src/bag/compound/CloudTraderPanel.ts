import { entriesOf, rowsOf } from '../../config/cm';
import { Item } from '../../config/item';
import { condition, lists, numbers, setting } from '../../config/setting';
import { Choice } from '../../core/Choice';
import { cm, gd, ncm } from '../../core/live';
import { clock } from '../../engine/clock';
import { horizontal, tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { BourseModel } from '../../net/modules/BourseModel';
import { RoleModel } from '../../net/modules/RoleModel';
import { helpKey, offerHelp } from '../../ui/help';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { cellRecord } from '../../ui/item/CellRecord';
import { folders } from '../../ui/onePress';
import { UIBase } from '../../ui/UIBase';
import { Logic } from '../../util/Logic';
import { type BagRecord, RealBagEquipRender, stackRecord } from '../RealBagEquipRender';
import { SwitchPanel } from '../recycle/SwitchPanel';
import { Kind } from '../store/recycle';
import { PAGE } from './RecipePage';

const LIST = { w: 476, h: 416 };
const SIDE = { x: LIST.w + 12, w: PAGE.w - LIST.w - 12 };

const TraderSkin = skin('CloudTraderPanelSkin', {
  ...PAGE,
  parts: {
    img_well: { source: 'ui:inset', at: [0, 0], ...LIST },
    item_list: {
      kind: 'list',
      at: [8, 8],
      w: 462,
      h: 400,
      scroll: 'down',
      cell: RealBagEquipRender,
      layout: tile({ columns: 7, gap: 6, columnWidth: 60, rowHeight: 60 }),
    },
    img_stage: { source: 'ui:stage:cauldron', at: [SIDE.x, 0], w: SIDE.w, h: LIST.h, touch: false },
    txt_head: { at: [SIDE.x, 16], w: SIDE.w, align: 'center', style: 'heading', text: '熔炼有机会获得' },
    list_reward: {
      at: [SIDE.x + 10, 300],
      w: SIDE.w - 20,
      h: 62,
      cell: BagEquipRender,
      layout: horizontal({ gap: 4, align: 'center' }),
    },
    txt_count: { at: [SIDE.x, 376], w: SIDE.w, align: 'center', style: 'strong' },
    btn_desc: { ...helpKey, at: [PAGE.w - 46, 6] },
    btn_set: { at: [0, 436], text: '设置', look: 'quiet', w: 84 },
    btn_auto: { kind: 'toggle', look: 'switch', at: [200, 445], text: '自动熔炼' },
    btn_go: { at: [PAGE.w - 150, 436], text: '熔 炼', look: 'main', w: 150 },
  },
});

const CELLS = 56;
const ORIGIN = 8;
const RULES = 1296;
/** The items that the page of smelting shows as what it can bring. */
const shown = setting(33701, lists('&', numbers()));
/** Who sees the switch for smelting by itself. */
const switchOpen = setting(39301, condition);
const SETTING = 2006;
const PRIVILEGE = 1005;
const KEEP = -1;
/** Rebuilds of the list: at once after a pause, else a moment later. */
const PAUSE = 2000;
const LATE = 500;

/** Melts pieces of the bag down: those that the settings give away, and what the player adds. */
export class CloudTraderPanel extends withSkin(UIBase, TraderSkin) {
  private readonly choice = new Choice();
  private switched = false;
  private lastRefresh = Number.NEGATIVE_INFINITY;
  private refreshing = 0;
  private readonly settings = new SwitchPanel(Kind.smelt);

  protected override myCreated(): void {
    this.item_list.selectable = this.list_reward.selectable = false;
    this.addChild(this.settings).setPosition(92, 46);
    this.listen(this.item_list, 'itemTap', ({ item }) => this.toggle(item));
    this.listen(this.btn_auto, 'change', on => this.setAutomatic(Boolean(on)));
    this.addAutoEventListener(this.smelt, this.btn_go);
    folders.add(this.btn_set);
    this.addAutoEventListener(() => this.settings.toggle(), this.btn_set);
    offerHelp(this, this.btn_desc, RULES);

    this.hear(gd.bag, {
      switches: () => {
        this.switched = true;
        this.settings.fill();
        this.refreshSoon();
      },
      items: (data: unknown) => {
        if (data) this.refreshSoon();
      },
    });
    this.hear(gd.player, {
      setting: (data: unknown) => {
        if (data === SETTING) this.btn_auto.selected = gd.bag.autoRonglianBoo;
      },
    });
  }

  override refr(): void {
    this.btn_set.visible = this.settings.groups.length > 0;
    this.btn_auto.visible = Logic.checkCondition(switchOpen());
    this.btn_auto.selected = gd.bag.autoRonglianBoo;
    const rewards = shown().flat();
    this.list_reward.data = rewards.filter(itemId => cm.item[itemId]).map(itemId => ({ ...cellRecord(itemId), hidebg: true }));
    this.refreshSoon();
  }

  private refreshSoon(): void {
    if (this.refreshing) return;
    if (clock.now - this.lastRefresh > PAUSE) return this.updateList();
    this.refreshing = this.after(LATE, () => {
      this.refreshing = 0;
      this.updateList();
    });
  }

  private updateList(): void {
    this.lastRefresh = clock.now;
    const smeltable = new Set<number>();
    for (const [group, { type, condition }] of entriesOf(cm.huishou)) {
      if (type !== Kind.smelt || !Logic.checkCondition(condition)) continue;
      for (const item of gd.bag.reTraderCfg[Number(group)] ?? []) smeltable.add(item).add(cm.item[item]?.[Item.base] ?? item);
    }
    const entries = rowsOf(gd.bag.bagDic).filter(entry => smeltable.has(entry.itemId) && gd.bag.isPlain(entry));
    this.choice.follow(
      entries.filter(entry => gd.bag.canSmelt(entry)),
      this.switched,
    );
    this.switched = false;
    const cells = entries.map(entry => ({ ...stackRecord(entry, ORIGIN), selected: this.choice.has(entry.lid) }));
    const free = Array.from({ length: Math.max(0, CELLS - cells.length) }, (): BagRecord => ({ isNull: true, showgird: true }));
    this.item_list.data = [...cells, ...free];
    this.showCost();
  }

  private toggle(record: BagRecord): void {
    if (!record.lid) return;
    this.choice.toggle(record);
    this.item_list.redraw(record);
    this.showCost();
  }
  private get chosen() {
    return (this.item_list.data.items as readonly BagRecord[]).flatMap(({ lid, selected }) => (lid && selected ? lid : []));
  }
  private showCost(): void {
    const { length } = this.chosen;
    this.txt_count.text = `已选 ${length} 件`;
    this.btn_go.enabled = length > 0;
  }

  private smelt(): void {
    const lids = this.chosen;
    if (lids.length > 0) BourseModel.ins().send21(lids);
  }

  private setAutomatic(on: boolean): void {
    if (!on || (gd.player.attribute[PRIVILEGE] ?? 0) > 0) return RoleModel.ins().send23(SETTING, on, null, KEEP, KEEP);
    this.btn_auto.selected = false;
    ncm.err('请先激活特权');
  }
}
