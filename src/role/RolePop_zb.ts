import type { Cell } from '../config/cm';
import { Item } from '../config/item';
import { condition, setting } from '../config/setting';
import { divineSelection, fourSymbols, othersThunder } from '../core/doors';
import { GameEvent } from '../core/GameEventCenter';
import { cm, gd } from '../core/live';
import { js_gameVars } from '../core/settings';
import type { Point } from '../engine/DisplayObject';
import { Image } from '../engine/Image';
import { Label } from '../engine/Label';
import { ItemRenderer } from '../engine/List';
import { places, tile, vertical } from '../engine/layouts';
import { skin, withSkin } from '../engine/skin';
import { RoleModel } from '../net/modules/RoleModel';
import type { DragEventData } from '../ui/DragManager';
import { type EquipItemRender, LingbaoGridItemRender, OWN_WORN, type SlotRecord } from '../ui/item/EquipItemRender';
import { pieceAt, slotRecord } from '../ui/item/wornPieces';
import { Html } from '../util/Html';
import { Logic } from '../util/Logic';
import {
  arrayEyes,
  birthBeasts,
  divineArtefacts,
  emblems,
  engravings,
  guardianPieces,
  mindArts,
  othersBirthBeasts,
  othersDivineArtefacts,
  othersEngravings,
  othersZodiac,
  rebirthSuits,
  rootPieces,
  sixPaths,
  swordSouls,
  trigramPieces,
  zodiac,
} from './doors';
import { type Figure, fullFigure } from './figures';
import { rootsOpen } from './gates';
import { OwnFigure, SEEN, SLOT } from './OwnFigure';
import { attributeLines } from './RolePop_role';
import { changedSlots, SeriesPage, soundOfWorn, type WayIn } from './series/SeriesPage';
import { thunderSuits, thunderTab } from './thunderSuits';

/** Slots that change the figure; those that change everything. */
const FIGURE: readonly number[] = [SLOT.weapon, SLOT.clothes, SLOT.hat, SLOT.second, SLOT.veil, SLOT.formation];
const EVERYTHING: readonly number[] = [61, 62];

/** The second layout: pieces of the tribulation. 0 is a hole. */
const TRIBULATION = { equipItems: [0, 981, 0, 982, 983, 984, 985, 986], equipItems0: [991, 987, 992, 988, 993], equipItems1: [989, 990] };

/** A button to a window of further slots: its caption, its picture and the window, for the own character and for another player; null for none. */
type Way = readonly [button: string, text: string, icon: string, own: number | null, others?: number | null, opens?: () => Cell];
/** Who sees the way to the suits of rebirth. */
const rebirthOpen = setting(423002, condition);
const WINDOWS = [
  ['btn_liudao', '六道', 'cycle', sixPaths.type],
  ['btn_sixiang', '四象', 'sea-turtle', fourSymbols.type, null],
  ['btn_sq', '神器', 'shining-sword', divineArtefacts.type, othersDivineArtefacts.type],
  ['btn_tj', '阵眼', 'sheikah-eye', arrayEyes.type],
  ['btn_ky', '刻印', 'wax-seal', engravings.type, othersEngravings.type],
  ['btn_sh', '守护', 'healing-shield', guardianPieces.type],
  ['btn_xz', '生肖', 'rabbit', birthBeasts.type, othersBirthBeasts.type],
  ['btn_baGua', '八卦', 'yin-yang', trigramPieces.type],
  ['btn_wz', '纹章', 'rune-stone', emblems.type],
  ['btn_xf', '心法', 'secret-book', mindArts.type],
  ['btn_jh', '剑魂', 'spinning-sword', swordSouls.type],
  ['btn_lh', '轮回', 'hourglass', rebirthSuits.type, rebirthSuits.type, rebirthOpen],
  ['btn_genQi', '根器', 'plant-roots', rootPieces.type, rootPieces.type, rootsOpen],
  ['btn_sx', '神选', 'polar-star', divineSelection.type, null],
] as const satisfies readonly Way[];
/** So many attributes stand beside the figure. Of the attacks that is the one of the own career. */
const MAIN = 4;
const ATTACKS = [4, 92, 94];
const isForeign = (id = 0): boolean => ATTACKS.includes(id) && id !== ATTACKS[gd.player.career - 1];
/** Who can turn the page of worn pieces to those of the tribulation. */
const tribulationOpen = setting(425001, condition);
const BESIDE = [othersZodiac, sixPaths, othersDivineArtefacts, divineArtefacts, zodiac];

const CELL = 54;
const STEP = 66;
/** The stage between the two columns, and the panel behind them: the bag, where it stands on a phone, leaves both columns free. */
const STAGE = 212;
const RIGHT = 64 + STAGE + 10;
const PANEL = RIGHT + 64;
const below = { y: 424, step: 60 };
/** The places that serve both layouts: in the row below, or over the figure where that row is full. */
const MOVED = {
  dunGro: { row: [4 * below.step, below.y], over: [70, 336] },
  zhenfaGro: { row: [5 * below.step, below.y], over: [RIGHT - 10 - CELL - 6, 336] },
} as const;
const cell = { cell: LingbaoGridItemRender } as const;
const bigCell = { w: CELL, h: CELL } as const;
const wayIn = { kind: 'button', look: 'quiet', w: 44, h: 62, iconSize: 26, in: 'grp_windows' } as const;

const waysIn = Object.fromEntries(
  WINDOWS.map(([name, , icon]) => [name, { ...wayIn, icon: `ui:icon:${icon}:F4EAD3` }]),
) as unknown as Record<(typeof WINDOWS)[number][0], typeof wayIn>;

/** Two columns beside the figure; the holes at the upper left are weapon and clothes. */
const beside = places(Array.from({ length: 8 }, (_, i) => [(i % 2) * RIGHT, Math.floor(i / 2) * STEP] as const));

/** The seal of a thunder-god series whose suit is complete. */
class RoleLeiShenRender extends ItemRenderer<{ type: number }> {
  private readonly btn_leishen = new Image(null, 36, 36);

  protected override createChildren(): void {
    this.setSize(36, 36);
    this.addChild(this.btn_leishen);
  }
  protected override dataChanged(): void {
    this.btn_leishen.source = this.data ? `suit_show${this.data.type}` : null;
  }
}

const RolePop_zbSkin = skin('RolePop_zbSkin', {
  w: 628,
  h: 488,
  parts: {
    img_stage: { at: [64, 0], source: 'ui:stage', w: STAGE, h: 396, touch: false },
    equipGro: { w: RIGHT + 60, h: 396 },
    ringGro: { in: 'equipGro', at: [-213, -115], touch: false },
    roleGro: { in: 'equipGro', at: [-94, -10], touch: false },
    grp_main: { in: 'equipGro' },
    headGro: { in: 'grp_main', at: [124, 136], w: 92, h: 84 },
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
    img_panel: { at: [PANEL, 0], source: 'ui:inset', w: 628 - PANEL, h: 396 },
    txt_caption: { at: [PANEL + 14, 18], style: 'heading', text: '战力' },
    txt_power: { at: [462, 10], style: 'number', w: 152, h: 36, valign: 'middle' },
    txt_names: { at: [PANEL + 14, 54], w: 100, pitch: 25, size: 15, color: '#9AA7A3' },
    txt_values: { at: [488, 54], w: 126, pitch: 25, size: 15, align: 'right' },
    img_heading: { at: [PANEL + 12, 162], source: 'ui:heading.4', w: 254, h: 20 },
    hint: { kind: 'image', at: [608, 164], source: 'h_hint', w: 12, h: 12, visible: false },
    txt_windows: { at: [PANEL + 26, 162], style: 'heading', text: '其他部位' },
    grp_windows: { at: [PANEL + 21, 191], w: 236, layout: tile({ columns: 5, gap: 4, rowGap: 5 }) },
    ...waysIn,
    btn_thunder: { at: [PANEL + 12, 60], text: '雷神', look: 'quiet', w: 64 },
    leishenList: { kind: 'list', at: [PANEL + 90, 62], cell: RoleLeiShenRender, layout: tile({ columns: 4, gap: 4, rowGap: 6 }) },
    btn_dj: { at: [508, below.y + 4], look: 'next', text: '渡劫', w: 120 },
    dunGro: { at: MOVED.dunGro.row, ...bigCell },
    zhenfaGro: { at: MOVED.zhenfaGro.row, ...bigCell },
    limit_rect: { kind: 'rect', in: 'equipGro', at: [64, 0], w: STAGE, h: 396, visible: false },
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

/** The equipment around its wearer: the own character, or the player who is looked at. */
export class RolePop_zb extends withSkin(SeriesPage, RolePop_zbSkin) {
  /** 1 while the tribulation's pieces are shown. */
  checkPageIdx = 0;
  /** What lies on the places that show their piece as a cell. */
  private readonly bigCells: Partial<Record<Place, EquipItemRender>> = {};

  protected override shown() {
    const { equipIndex_6, equipIndex_0, equipIndex_1, equipIndex_4 } = gd.player;
    return [
      [this.equipItems, equipIndex_6],
      [this.equipItems0, equipIndex_0],
      [this.equipItems1, equipIndex_1],
      [this.equipItems_fs, TRIBULATION.equipItems],
      [this.equipItems0_fs, TRIBULATION.equipItems0],
      [this.equipItems1_fs, TRIBULATION.equipItems1],
      [this.equipItems_L, equipIndex_4.slice(0, 2), 'role_icon'],
      [this.equipItems_R, equipIndex_4.slice(2), 'role_icon'],
    ] as const;
  }
  protected override waysIn(): WayIn[] {
    return WINDOWS.map(([name, , , own, others, opens]: Way) => ({
      button: this[name as (typeof WINDOWS)[number][0]],
      window: own,
      others,
      isOpen: () => Logic.checkCondition(opens?.()),
    }));
  }
  protected override createFigure(): Figure {
    return fullFigure(this.roleGro, this.ringGro, this.wearer);
  }

  protected override myCreated(): void {
    super.myCreated();
    this.alsoCloses(...BESIDE);
    this.hear(gd.player, { power: this.showNumbers, life: this.showNumbers, specialRings: this.fill });
    this.hear(gd.arpgInst, { life: this.showNumbers, mana: this.showNumbers });
    this.hear(gd.angler, { hints: this.showHint });
    for (const name of PLACE_NAMES) {
      if (name !== 'headGro') {
        const shown = this[name].addChild(new LingbaoGridItemRender());
        shown.touchChildren = false;
        this.bigCells[name] = shown;
      }
      this.taps.onPlace(this[name], dragged => this.itemOn(name, dragged));
    }
    for (const [name, text] of WINDOWS) {
      const button = this[name];
      // The picture moves up, the caption stands below it.
      button.icon!.anchorOffsetY = 10;
      button
        .addChild(new Label({ text, size: 13, align: 'center' }))
        .setPosition(0, 33)
        .setSize(wayIn.w, 18);
    }
    this.addAutoEventListener(this.changeLayout, this.btn_dj);
    this.addAutoEventListener(() => othersThunder.toggle(null, thunderTab() ?? 0), this.btn_thunder);
    this.listen(this.checkbox, 'change', () => this.changeGroupDisplay());
    this.hearEvent(GameEvent.DRAG_START, (drag: DragEventData) => this.showDragged(drag, false));
    this.hearEvent(GameEvent.DRAG_END, (drag: DragEventData) => this.showDragged(drag, true));
  }

  /** The piece of a place that a tap is meant for, or the one that a finger picks up. */
  private itemOn(name: Place, dragged: boolean): SlotRecord | undefined {
    const slots = dragged && name === 'headGro' ? DRAGGED_FIRST : PLACES[name];
    const slot = slots.find(one => pieceAt(one, this.wearer)?.itemId);
    return slot === undefined ? undefined : slotRecord(slot, this.wearer);
  }

  override refr(): void {
    super.refr();
    this.showGroupDisplay();
    this.clothGro.touchArea = !js_gameVars.WXGS;
    this.btn_dj.visible = Logic.checkCondition(tribulationOpen());
    const isOwn = this.wearer === OWN_WORN;
    this.txt_caption.text = isOwn ? '战力' : '等级';
    this.leishenList.data = isOwn ? [] : thunderSuits();
    this.btn_thunder.visible = !isOwn && thunderTab() !== undefined;
    this.showHint();
    this.showNumbers();
  }

  /** The power with the first attributes; of another player only his level. */
  private showNumbers(): void {
    const isOwn = this.wearer === OWN_WORN;
    this.txt_power.text = isOwn ? gd.player.power : gd.player.otherPlayer?.level;
    const own = isOwn ? attributeLines(Html.amount).filter(({ id }) => !isForeign(id)) : [];
    const lines = own.slice(0, MAIN);
    this.txt_names.text = lines.map(({ name }) => name).join('\n');
    this.txt_values.text = lines.map(({ value }) => value).join('\n');
  }
  private showHint(): void {
    this.hint.visible = this.wearer === OWN_WORN && gd.angler.checkShenQiHint();
  }

  protected override showFigure(enters = false): void {
    this.figure?.show(enters);
  }
  protected override fill(): void {
    super.fill();
    this.fillBigCells();
  }
  private fillBigCells(): void {
    for (const name of PLACE_NAMES) {
      const shown = this.bigCells[name];
      if (shown) shown.data = slotRecord(PLACES[name][0]!, this.wearer);
    }
  }

  /** Worn items have changed: only what shows them is drawn anew. */
  protected override showWorn(changes: unknown): void {
    const slots = changedSlots(changes);
    soundOfWorn(slots);
    const all = slots.some(slot => EVERYTHING.includes(slot));
    if (all || slots.some(slot => !FIGURE.includes(slot))) this.fill();
    else this.fillBigCells();
    // The helmet is worn in the list and shows on the figure.
    if (slots.some(slot => SEEN.includes(slot))) this.showFigure();
  }

  private changeLayout(): void {
    this.checkPageIdx = 1 - this.checkPageIdx;
    const normal = this.checkPageIdx === 0;
    this.btn_dj.label = normal ? '渡劫' : '装备';
    this.grp_public.visible = normal;
    this.grp_feiSheng.visible = !normal;
    for (const name of ['dunGro', 'zhenfaGro'] as const)
      this[name].setPosition(...(MOVED[name][normal ? 'row' : 'over'] as [number, number]));
    this.showFigure();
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

  /** A piece that is dragged off its place is off the figure as well. */
  private showDragged({ targetObj, targetData }: DragEventData, isOver: boolean): void {
    const place = PLACE_NAMES.find(name => this[name] === targetObj);
    if (!place) return;
    this.bigCells[place]?.carried(!isOver);
    if (isOver) this.showFigure();
    else if (this.figure instanceof OwnFigure) this.figure.undress(targetData.index ?? 0);
  }

  /** An item that is dropped on its own place over the figure goes there. */
  protected override slotAt(itemId: number, { x, y }: Point): number {
    const own = cm.item[itemId]?.[Item.slot] ?? 0;
    return PLACE_NAMES.some(name => PLACES[name].includes(own) && this[name].contains(x, y)) ? own : 0;
  }
}
