import { Item } from '../../config/item';
import { splitCosts } from '../../config/split';
import { cm, gd } from '../../core/live';
import { horizontal, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { EquipModel } from '../../net/modules/EquipModel';
import { helpKey, offerHelp } from '../../ui/help';
import type { BagEquipRender } from '../../ui/item/BagEquipRender';
import { cellRecord } from '../../ui/item/CellRecord';
import type { Plaque } from '../../ui/Plaque';
import { UIBase } from '../../ui/UIBase';
import { met } from '../../ui/words';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { type Kind, KindCell } from '../forge/KindCell';
import { wornRecord } from '../wornRecord';
import { type Casting, canCast, ShenZhuItem, stageOf } from './ShenZhuItem';

const X = 216;
const W = 388;
const name = { kind: 'plaque', size: 15 } as const;

/** The title of a stage. */
class ShenZhuTitle extends KindCell {
  constructor() {
    super(115);
  }
}

const ShenZhuPanelSkin = skin('ShenZhuPanelSkin', {
  w: 604,
  h: 484,
  parts: {
    list_titles: { cell: ShenZhuTitle, layout: horizontal({ gap: 6 }) },
    s1: { kind: 'scroller', at: [0, 48], w: 204, h: 436 },
    lists: { kind: 'list', in: 's1', cell: ShenZhuItem, layout: vertical({ gap: 6 }) },
    img_stage: { at: [X, 48], source: 'ui:stage', w: W, h: 340, touch: false },
    btn_desc: { ...helpKey, at: [X + W - 46, 52] },
    item2: { kind: 'item', at: [X + 149, 84] },
    lab_name2: { at: [X + 74, 177], w: 240, h: 28, ...name },
    img_up: { at: [X + 182, 210], source: 'ui:arrow.up', w: 24, h: 24, touch: false },
    item0: { kind: 'item', at: [X + 84, 254] },
    lab_name0: { at: [X + 26, 314], w: 176, h: 28, ...name },
    item1: { kind: 'item', at: [X + 244, 254] },
    /** The material, and below it how much of it there is. */
    lab_name1: { at: [X + 186, 314], w: 176, h: 52, ...name },
    lab_tip: { at: [X, 402], w: W, style: 'dim' },
    upBtn: { kind: 'button', at: [484, 432], look: 'main', text: '神 铸', w: 120 },
  },
});

const TITLES = ['魔龙装备', '神龙装备', '圣龙装备'];
const TIPS = ['真龙级以上三星装备可进行神铸', '魔龙装备可以二次神铸变为神龙装备', '神龙装备可以三次神铸变为圣龙装备'];
/** The third stage comes on this day of the server. */
const THIRD_STAGE_DAY = 30;
const SLOTS = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10];
const ROW = 80;

/** Casts worn pieces into the next of three stages. */
export class ShenZhuPanel extends withSkin(UIBase, ShenZhuPanelSkin) {
  private lastTitleIdx = 0;

  protected override myCreated(): void {
    this.item2.scale = 1.5;
    this.listen(this.list_titles, 'change', () => this.fill(this.list_titles.selectedIndex));
    this.listen(this.lists, 'change', () => this.showCasting());
    offerHelp(this, this.btn_desc, 10_002);
    this.addAutoEventListener(() => {
      const { equip, pos } = this.chosen ?? {};
      if (equip?.lid) EquipModel.ins().send101(pos!, equip.lid);
    }, this.upBtn);

    this.hear(gd.player, {
      worn: () => {
        this.showHints();
        this.fill(this.lastTitleIdx, this.chosen?.pos);
      },
      castings: () => {
        this.refr();
        this.onceTold(() => this.refr());
      },
    });
    this.hear(gd.bag, {
      items: () => {
        this.showHints();
        this.lists.redraw();
        this.showCasting();
      },
    });
  }
  private get chosen(): Casting | undefined {
    return this.lists.selectedItem;
  }

  override refr(): void {
    const stages = Object.keys(cm.equipshenzhu).map(Number);
    const shown = stages.filter(type => TITLES[type - 1] && (type !== 3 || gd.serv.openDay >= THIRD_STAGE_DAY));
    this.list_titles.data = shown.map((type): Kind => ({ type, name: TITLES[type - 1]! }));
    this.list_titles.selectedIndex = this.lastTitleIdx;
    this.showHints();
    this.fill(this.lastTitleIdx);
  }
  private showHints(): void {
    for (const cell of this.list_titles.cells) this.updateHint(cell, gd.angler.checkShenZhuEquipHintByType((cell.data as Kind).type));
  }

  /** The pieces that can take the stage; those of the last one that is shown stay in its list. `kept`: the slot that stays chosen. */
  private fill(title: number, kept?: number): void {
    this.lastTitleIdx = title;
    const types = (this.list_titles.data.items as readonly Kind[]).map(({ type }) => type);
    const type = types[title] ?? 0;
    const last = types.at(-1);
    const castings = SLOTS.flatMap((pos): Casting[] => {
      const equip = gd.player.equipInfo[pos];
      const stage = equip?.itemId ? stageOf(equip) : Number.NaN;
      return equip && (stage === type - 1 || (type === last && stage === last)) ? [{ type, pos, equip }] : [];
    });
    this.lists.data = castings;
    const stays = castings.findIndex(({ pos }) => pos === kept);
    const first = stays < 0 ? Math.max(0, castings.findIndex(canCast)) : stays;
    this.lists.selectedIndex = first;
    if (stays < 0) this.s1.glideTo({ v: first * ROW }, 400);
    this.showCasting();
  }

  private showCasting(): void {
    const { chosen } = this;
    for (const cell of [this.item0, this.item1, this.item2]) cell.data = undefined;
    for (const label of [this.lab_name0, this.lab_name1, this.lab_name2]) label.text = '';
    this.upBtn.visible = false;
    this.lab_tip.text = chosen ? TIPS[chosen.type - 1] : '';
    if (!chosen) return;
    const { type, equip } = chosen;
    const piece = wornRecord(equip.index);
    this.put(this.item0, this.lab_name0, piece);
    const row = cm.equipshenzhu[type]?.[Logic.getShenZhuEquipId(type, equip.itemId) || 0];
    if (!row) return;
    const isDone = stageOf(equip) === type;
    this.upBtn.visible = true;
    this.upBtn.enabled = !isDone;
    this.upBtn.label = isDone ? '已满级' : '神 铸';
    this.updateHint(this.upBtn, canCast(chosen));
    const [cost] = splitCosts(row.cost);
    if (cost) {
      const held = gd.bag.getCount(cost[0]);
      this.put(this.item1, this.lab_name1, cellRecord(cost[0]), `\n${met(`${held}/${cost[1]}`, held >= cost[1])}`);
    }
    const preview = { shenZhuJiaoBiao: row.jiaobiaoChange, shenZhuQuality: row.qualityChange, ...(!isDone && { shenZhuAdd: row }) };
    this.put(this.item2, this.lab_name2, { ...piece, ...preview });
  }
  private put(cell: BagEquipRender, name: Plaque, record: NonNullable<BagEquipRender['data']>, below = ''): void {
    cell.data = record;
    const { [Item.name]: title = '', [Item.quality]: quality = 0 } = record.config ?? {};
    name.html = Html.str(title, Html.getItemColor(quality)) + below;
  }
}
