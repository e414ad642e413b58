import type { Cell } from '../config/cm';
import { Item } from '../config/item';
import { Capability } from '../core/Capability';
import { GameEvent, GameEventCenter } from '../core/GameEventCenter';
import { cm, gd, sounds, tips, uim } from '../core/live';
import { js_gameVars } from '../core/settings';
import { UIData } from '../core/UIData';
import type { Group } from '../engine/Group';
import type { List } from '../engine/List';
import { places, tile, vertical } from '../engine/layouts';
import { skin, withSkin } from '../engine/skin';
import { RoleModel } from '../net/modules/RoleModel';
import type { DragEventData } from '../ui/DragManager';
import { type EquipItemRender, LingbaoGridItemRender, OWN_WORN, type SlotRecord } from '../ui/item/EquipItemRender';
import { UIBase } from '../ui/UIBase';
import { Logic } from '../util/Logic';
import { OwnFigure, SLOT } from './OwnFigure';
import { showWorn, WornTaps } from './WornTaps';

declare module '../config/rows' {
  interface EquipguanzhuRow {
    attribute?: Cell;
    percentage?: Cell;
  }
}

/** Slots that change the figure; those that change everything. */
const FIGURE: readonly number[] = [SLOT.weapon, SLOT.clothes, SLOT.hat, SLOT.second, SLOT.veil, SLOT.formation];
const EVERYTHING: readonly number[] = [61, 62];

/** The second layout: pieces of the tribulation. 0 is a hole. */
const TRIBULATION = { equipItems: [0, 981, 0, 982, 983, 984, 985, 986], equipItems0: [991, 987, 992, 988, 993], equipItems1: [989, 990] };

/** Windows of further slots: button, caption, window, and the row of `global` whose condition opens it. */
const WINDOWS = [
  ['btn_liudao', '六道', 626],
  ['btn_sixiang', '四象', 502],
  ['btn_tj', '阵眼', 3044],
  ['btn_ky', '刻印', 7690],
  ['btn_sh', '守护', 3015],
  ['btn_xz', '生肖', 642],
  ['btn_baGua', '八卦', 3002],
  ['btn_wz', '纹章', 3043],
  ['btn_xf', '心法', 495],
  ['btn_jh', '剑魂', 3053],
  ['btn_lh', '轮回', 3018, 423002],
  ['btn_genQi', '根器', 3011, 370014],
  ['btn_bh', '冰魂', 470],
] as const;
const LAYOUT_GATE = 425001;
/** These windows are told whose slots they show. */
const OF_HERO: readonly number[] = [7690, 642];
const BESIDE = [626, 764, 7970];

const CELL = 54;
const STEP = 66;
const RIGHT = 334;
const cell = { cell: LingbaoGridItemRender } as const;
const bigCell = { w: CELL, h: CELL } as const;
const wayIn = { kind: 'button', look: 'quiet', w: 64, in: 'grp_windows' } as const;

const waysIn = Object.fromEntries(WINDOWS.map(([name, text]) => [name, { ...wayIn, text }])) as unknown as Record<
  (typeof WINDOWS)[number][0],
  typeof wayIn
>;

/** Two columns beside the figure; the holes at the upper left are weapon and clothes. */
const beside = places(Array.from({ length: 8 }, (_, i) => [(i % 2) * RIGHT, Math.floor(i / 2) * STEP] as const));
const below = { y: 424, step: 62 };

const RolePop_zbSkin = skin('RolePop_zbSkin', {
  w: 628,
  h: 488,
  parts: {
    img_stage: { at: [64, 0], source: 'ui:stage', w: 260, h: 396, touch: false },
    equipGro: { w: 394, h: 396 },
    ringGro: { in: 'equipGro', at: [-189, -115], touch: false },
    roleGro: { in: 'equipGro', at: [-70, -10], touch: false },
    grp_main: { in: 'equipGro' },
    headGro: { in: 'grp_main', at: [148, 136], w: 92, h: 84 },
    weaponGro: { in: 'grp_main', at: [0, 0], ...bigCell },
    clothGro: { in: 'grp_main', at: [0, STEP], ...bigCell },
    equipItems_L: { kind: 'list', in: 'grp_main', at: [0, 4 * STEP], layout: vertical({ gap: STEP - CELL }), ...cell },
    equipItems_R: { kind: 'list', in: 'grp_main', at: [RIGHT, 4 * STEP], layout: vertical({ gap: STEP - CELL }), ...cell },
    img_rule: { at: [0, 408], source: 'ui:rule', w: 628, h: 2 },
    grp_bottom: { at: [0, below.y], w: 434, h: CELL },
    grp_public: {},
    equipItems: { kind: 'list', in: 'grp_public', layout: beside, ...cell },
    equipItems0: {
      kind: 'list',
      in: 'grp_public',
      at: [0, below.y],
      layout: places([0, 1, 1, 2, 3].map(column => [column * below.step, 0] as const)),
      ...cell,
    },
    equipItems1: { kind: 'list', in: 'grp_public', visible: false, ...cell },
    dunGro: { in: 'grp_public', at: [4 * below.step, below.y], ...bigCell },
    zhenfaGro: { in: 'grp_public', at: [5 * below.step, below.y], ...bigCell },
    grp_feiSheng: { visible: false },
    equipItems_fs: { kind: 'list', in: 'grp_feiSheng', layout: beside, ...cell },
    equipItems0_fs: { kind: 'list', in: 'grp_feiSheng', at: [0, below.y], layout: tile({ rows: 1, gap: below.step - CELL }), ...cell },
    equipItems1_fs: {
      kind: 'list',
      in: 'grp_feiSheng',
      at: [5 * below.step, below.y],
      layout: tile({ rows: 1, gap: below.step - CELL }),
      ...cell,
    },
    img_panel: { at: [404, 0], source: 'ui:inset', w: 224, h: 396 },
    txt_caption: { at: [418, 18], style: 'heading', text: '战力' },
    txt_power: { at: [462, 10], style: 'number', w: 152, h: 36, valign: 'middle', fit: true },
    img_heading: { at: [416, 60], source: 'ui:heading.4', w: 200, h: 20 },
    hint: { kind: 'image', at: [608, 62], source: 'h_hint', w: 12, h: 12, visible: false },
    txt_windows: { at: [430, 60], style: 'heading', text: '其他部位' },
    grp_windows: { at: [414, 94], w: 204, layout: tile({ columns: 3, gap: 6, rowGap: 24 }) },
    ...waysIn,
    btn_dj: { at: [508, below.y + 4], look: 'next', text: '渡劫', w: 120 },
    limit_rect: { kind: 'rect', in: 'equipGro', at: [64, 0], w: 260, h: 396, visible: false },
    checkbox: { kind: 'check', visible: false },
  },
});

type Place = 'weaponGro' | 'clothGro' | 'headGro' | 'dunGro' | 'zhenfaGro';
/** The places over and beside the figure, and the slots behind them. */
const PLACES: Readonly<Record<Place, readonly number[]>> = {
  weaponGro: [SLOT.weapon],
  clothGro: [SLOT.clothes],
  headGro: [SLOT.helmet, SLOT.veil, SLOT.hat],
  dunGro: [SLOT.second],
  zhenfaGro: [SLOT.formation],
};
const PLACE_NAMES = Object.keys(PLACES) as Place[];
/** Which piece on the head a finger picks up. */
const DRAGGED_FIRST = [SLOT.veil, SLOT.helmet, SLOT.hat];
const FROM_BAG = 1;
const NOWHERE = -1;

/** What the infusion of a slot adds, for the tooltip. */
function infusion(slot: number) {
  const infused = gd.forge.guanZhuData?.[slot];
  const row = infused && cm.equipguanzhu[slot]?.[infused.level];
  return { bGuanZhu: infused !== undefined, ...(row && { guanZhuAtt: row.attribute, guanZhuPer: row.percentage }) };
}

/** The equipment that the own character wears, around its figure. */
export class RolePop_zb extends withSkin(UIBase, RolePop_zbSkin) {
  /** 1 while the tribulation's pieces are shown. */
  checkPageIdx = 0;
  /** Where things come from that are dragged out of the page. */
  readonly DragFrom = OWN_WORN;
  /** The slot over which a dragged item is, and the one that is dragged out. */
  private dragTargetIndex = NOWHERE;
  private clickindex = 0;
  private readonly taps = new WornTaps(this);
  private figure!: OwnFigure;
  /** What lies on the places that show their piece as a cell. */
  private readonly bigCells: Partial<Record<Place, EquipItemRender>> = {};

  protected override myCreated(): void {
    super.myCreated();
    this.figure = new OwnFigure(this.roleGro, this.ringGro);
    this.bindPlaces();
    for (const list of this.lists) {
      list.selectable = false;
      this.listen(list, 'itemTap', ({ item }) => this.taps.tap(item as SlotRecord));
    }
    for (const [name, , window] of WINDOWS) this.addAutoEventListener(() => this.openBeside(window), this[name]);
    this.addAutoEventListener(this.changeLayout, this.btn_dj);
    this.listen(this.checkbox, 'change', () => this.changeGroupDisplay());
    for (const event of [GameEvent.DRAG_START, GameEvent.DRAG_END]) GameEventCenter.addListener(event, this);
  }

  private get lists(): List<SlotRecord>[] {
    const { equipItems, equipItems0, equipItems1, equipItems_fs, equipItems0_fs, equipItems1_fs, equipItems_L, equipItems_R } = this;
    return [equipItems, equipItems0, equipItems1, equipItems_fs, equipItems0_fs, equipItems1_fs, equipItems_L, equipItems_R];
  }

  private bindPlaces(): void {
    for (const name of PLACE_NAMES) {
      const place = this[name];
      place.touchArea = true;
      if (name !== 'headGro') {
        const shown = place.addChild(new LingbaoGridItemRender());
        shown.touchChildren = false;
        this.bigCells[name] = shown;
      }
      this.listen(place, 'tap', () => this.taps.tap(this.itemOn(name), place));
      if (Capability.mobileUI) this.listen(place, 'begin', () => this.taps.drag(this.itemOn(name, true), place));
      else {
        this.listen(place, 'over', ({ stageX, stageY }) => this.hover(name, stageX, stageY));
        this.listen(place, 'out', () => tips.closeTip());
      }
    }
  }

  /** The piece of a place that a tap is meant for, or the one that a finger picks up. */
  private itemOn(name: Place, dragged = false): SlotRecord | undefined {
    const slots = dragged && name === 'headGro' ? DRAGGED_FIRST : PLACES[name];
    const slot = slots.find(one => gd.player.equipInfo[one]?.itemId);
    return slot === undefined ? undefined : this.recordOf(slot);
  }

  private hover(name: Place, x: number, y: number): void {
    const item = this.itemOn(name);
    if (item && item.index !== this.clickindex) showWorn(item, x, y);
  }

  override refr(): void {
    super.refr();
    this.bindSubject(gd.player, gd.angler, gd.fame, gd.wing, gd.lingbao, gd.bag, gd.niepan, gd.insure);
    this.updateEquipList(true, true);
    this.showGroupDisplay();
    this.clothGro.touchArea = !js_gameVars.WXGS;
    for (const [name, , , gate] of WINDOWS) if (gate) this[name].visible = Logic.checkCondition(cm.global[gate]?.value);
    this.btn_bh.visible = false;
    this.btn_dj.visible = Logic.checkCondition(cm.global[LAYOUT_GATE]?.value);
    this.txt_power.text = gd.player.power;
    this.showHint();
  }

  override update(id: number, data?: unknown): void {
    if (id === 25) this.updateEquip((data as (number | { equipIndex?: number; index?: number })[] | undefined) ?? []);
    else if ([58, 191, 192].includes(id)) this.figure.show();
    else if ([555, 576, 686, 687].includes(id)) this.updateEquipList();
    else if (id === 624) this.dragTargetIndex = Number(data ?? NOWHERE);
    else if (id === 625) {
      this.clickindex = 0;
      this.figure.show();
    } else if (id === 151) this.showHint();
    else if (id === 1067) this.fillSides();
  }

  private showHint(): void {
    this.hint.visible = gd.angler.checkShenQiHint();
  }

  // Lists

  /** Fills all lists of the layout that is shown. */
  private updateEquipList(figure = true, enters = false): void {
    const { equipIndex_6, equipIndex_0, equipIndex_1 } = gd.player;
    const fill = (list: List<SlotRecord>, slots: readonly number[], extra: Partial<SlotRecord> = {}) => {
      list.data = slots.map(slot => (slot ? this.recordOf(slot, extra) : { hideGrid: true }));
    };
    if (this.checkPageIdx === 0) {
      fill(this.equipItems, equipIndex_6);
      fill(this.equipItems0, equipIndex_0, { upgrade: false });
      fill(this.equipItems1, equipIndex_1, { upgrade: false });
    } else {
      fill(this.equipItems_fs, TRIBULATION.equipItems);
      fill(this.equipItems0_fs, TRIBULATION.equipItems0, { upgrade: false });
      fill(this.equipItems1_fs, TRIBULATION.equipItems1, { upgrade: false });
    }
    this.fillSides();
    this.fillBigCells();
    if (figure) this.figure.show(enters);
  }
  private fillSides(): void {
    const cells = gd.player.equipIndex_4.map(slot => this.recordOf(slot, { upgrade: false, iconBg: 'role_icon' }));
    this.equipItems_L.data = cells.slice(0, 2);
    this.equipItems_R.data = cells.slice(2);
  }
  private fillBigCells(): void {
    for (const name of PLACE_NAMES) {
      const shown = this.bigCells[name];
      if (shown) shown.data = this.recordOf(PLACES[name][0]!);
    }
  }

  /** What a cell shows of a slot: the worn item with what improves it, or what belongs there. */
  private recordOf(slot: number, extra: Partial<SlotRecord> = {}): SlotRecord {
    const worn = gd.player.equipInfo[slot];
    const base = { ...extra, index: slot, from: this.DragFrom, showHint: false };
    if (!worn?.itemId) return base;
    const { extraType, extraValue } = worn;
    const codes = { starArm: gd.bag.getStarArmId(extraType, extraValue), mohun: gd.bag.getMohunId(extraType, extraValue) };
    const improved = { ...codes, ...infusion(slot), heroType: this.heroType, bShowNiePan: true };
    return { ...(worn as SlotRecord), config: cm.item[worn.itemId], ...improved, ...base };
  }

  /** Worn items have changed: only what shows them is drawn anew. */
  private updateEquip(changes: readonly (number | { equipIndex?: number; index?: number })[]): void {
    const slots = changes.map(one => (typeof one === 'number' ? one : (one.equipIndex ?? one.index ?? 0)));
    this.playAudio(slots);
    const all = slots.some(slot => EVERYTHING.includes(slot));
    // The helmet is worn in the list and shows on the figure.
    const figure = all || slots.some(slot => FIGURE.includes(slot) || slot === SLOT.helmet);
    if (all || slots.some(slot => !FIGURE.includes(slot))) return this.updateEquipList(figure);
    this.fillBigCells();
    if (figure) this.figure.show();
  }
  private playAudio(slots: readonly number[]): void {
    if (slots.length === 1) sounds.playSound({ [SLOT.weapon]: 10001, [SLOT.clothes]: 10002 }[slots[0]!] ?? 10003);
  }

  private changeLayout(): void {
    this.checkPageIdx = 1 - this.checkPageIdx;
    const normal = this.checkPageIdx === 0;
    this.btn_dj.label = normal ? '渡劫' : '装备';
    this.grp_public.visible = normal;
    this.grp_feiSheng.visible = !normal;
    this.updateEquipList();
  }

  private openBeside(window: number): void {
    if (window === 470) uim.showOrHide(window);
    else uim.showOrHide(window, new UIData(null, OF_HERO.includes(window) ? this.heroType : false));
  }

  /** In a group display the figure stays within its frame. */
  private showGroupDisplay(): void {
    this.checkbox.selected = gd.setting.showInGroup;
    this.limit_rect.visible = gd.setting.showInGroup;
    this.roleGro.mask = gd.setting.showInGroup ? this.limit_rect : null;
  }
  private changeGroupDisplay(): void {
    const { selected } = this.checkbox;
    if (selected === gd.setting.showInGroup) return;
    gd.setting.showInGroup = selected;
    RoleModel.ins().send23(2016, selected, false, 0, 0);
    this.showGroupDisplay();
  }

  // Drags

  override centerEventHandler(eventId: number, data?: unknown): void {
    super.centerEventHandler(eventId, data);
    if (eventId === GameEvent.DRAG_START) this.dragBegins(data as DragEventData);
    if (eventId === GameEvent.DRAG_END) this.drop(data as DragEventData);
  }
  private dragBegins({ targetObj, targetData }: DragEventData): void {
    if (!PLACE_NAMES.some(name => this[name] === targetObj)) return;
    this.clickindex = targetData.index ?? 0;
    this.figure.undress(this.clickindex);
  }

  /** Something was let go over the page: an item of the bag is worn. */
  private drop({ targetData, from, stopP }: DragEventData): void {
    const target = this.dragTargetIndex;
    this.dragTargetIndex = NOWHERE;
    if (this.clickindex) this.update(625);
    const { lid, id } = targetData;
    if (!stopP || !lid || from !== FROM_BAG || !this.equipGro.visible) return;
    const isOver = (part: Group) => part.contains(stopP.x, stopP.y);
    if (!isOver(this.equipGro) && !isOver(this.grp_bottom)) return;
    const own = cm.item[id]?.[Item.slot] ?? 0;
    const overPlace = PLACE_NAMES.some(name => PLACES[name].includes(own) && isOver(this[name]));
    const slot = target !== NOWHERE ? target : overPlace ? own : 0;
    if (slot) gd.player.wearEquip(this.heroType, gd.player.uid, slot, lid);
  }

  override dispose(): void {
    for (const event of [GameEvent.DRAG_START, GameEvent.DRAG_END]) GameEventCenter.removeListener(event, this);
    this.figure?.dispose();
    super.dispose();
    for (const window of BESIDE) uim.hide(window);
  }
}
