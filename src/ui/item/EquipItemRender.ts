import type { Cell, Table } from '../../config/cm';
import { Item, type ItemRow } from '../../config/item';
import { cm, gd, tips } from '../../core/live';
import { clock } from '../../engine/clock';
import type { Touch } from '../../engine/events';
import { List } from '../../engine/List';
import { Logic } from '../../util/Logic';
import { DragManager } from '../DragManager';
import { BagEquipRender, showEffQuality } from './BagEquipRender';
import type { CellRecord } from './CellRecord';
import { type EffectPlace, slotEffectPlace } from './effectPlaces';
import { iconOf } from './itemTip';
import { slotFrame, slotPicture } from './slotPictures';

declare module '../../config/cm' {
  interface Cm {
    /** What awakened pieces shine with, by slot. */
    juexingSuit: Table<JuexingSuitRow>;
  }
}

export interface JuexingSuitRow {
  effect?: number;
}
declare module '../../tips/rows' {
  interface Bonus {
    /** What a cell shows in place of the item's own picture and frame. */
    iconChange?: string;
    qualityChange?: number;
  }
}

/** A worn item or an empty slot, with what a page wants to see of it. */
export interface SlotRecord extends CellRecord {
  /** A hole in the layout. */
  hideGrid?: boolean;
  showHint?: boolean;
  bShowNiePan?: boolean;
  /** Awakening stars, up to five. */
  xlActive?: number;
  selImg?: string;
  /** The slot of another player's nirvana level. */
  subtype?: number;
  upgrade?: boolean;
  /** An infusion that a window previews, perhaps that of the next level. */
  bGuanZhu?: boolean;
  guanZhuAtt?: Cell;
  guanZhuPer?: Cell;
  bGuanZhuNextLevel?: boolean;
}

/** Origins: worn by the own character, or by the player who is looked at. */
export const OWN_WORN = 7;
export const OTHERS_WORN = 0;
const AWAKENED = 6;
/** So long the zone may take to answer a drop. */
const ANSWER = 300;
const TIP_MODE: Record<number, number> = { [OWN_WORN]: 2, [OTHERS_WORN]: 4 };
const ICON_SIZE = 48;
const ARRAY_EYES = { first: 159, last: 167 };
/** Where the effect of an evolved slot stands: its files have room around them. */
const EVOLUTION = { x: 434, y: 515 };

/** The cell of an equipment slot: what belongs there, or the worn item with all that improves it. Worn items can be dragged out. */
export class EquipItemRender extends BagEquipRender {
  override readonly isSlot = true;
  private tapsForTip = false;
  private isAway = false;

  protected get slotData(): SlotRecord | undefined {
    return this.data as SlotRecord | undefined;
  }

  protected override dataChanged(): void {
    this.isAway = false;
    const data = this.slotData;
    if (data?.from === OWN_WORN || data?.from === OTHERS_WORN) data.niepanLv = this.nirvanaLevel(data);
    if (data) data.hideNiePan = !data.bShowNiePan;
    super.dataChanged();
    // A hole keeps its place in the list.
    this.alpha = data?.hideGrid ? 0 : 1;
    this.touchChildren = !data?.hideGrid;
    if (!data || data.hideGrid) return;
    const { index = 0, config } = data;
    if (!config) {
      this.bgImg.source = data.iconBg ?? slotFrame(index);
      this.mark('slot', slotPicture(index), 6, 6, ICON_SIZE, ICON_SIZE);
    } else this.showLevel(index);
    for (let star = 0; star < (data.xlActive ?? 0); star++) this.mark(`img_xlstar${star}`, 'icon_star_01_1', 2 + 11 * star, 47, 11, 11);
    if (data.showHint) this.mark('hint', 'bagHint', 47, 0, 12, 12);
  }

  /** Realm equipment has a level of its own. */
  private showLevel(slot: number): void {
    const level = Logic.isShengHunEquip(slot) ? gd.player.shengHunUpList[slot] : 0;
    if (level) this.text('txt_qh', `+${level}`, 4, 43, '#62E06A');
  }

  private nirvanaLevel({ from, index = 0, subtype = index }: SlotRecord): number {
    const levels = (from === OWN_WORN ? gd.niepan?.NiePanDic : gd.niepan?.otherNiePanDic) as Table<{ level?: number }> | undefined;
    return levels?.[from === OWN_WORN ? index : subtype]?.level ?? 0;
  }

  /** Worn pieces always show their moving frame; an awakened one shines with that of its suit. */
  protected override effectCode(data: CellRecord, row: ItemRow, quality: number): number {
    const slot = row[Item.slot] ?? 0;
    if (slot === 430 || data.hideGridEff) return 0;
    const eye = this.eyeOf(data);
    if (eye?.qualityChange) return eye.qualityChange;
    const worn = data.from === OWN_WORN ? gd.player.equipInfo[slot] : gd.player.otherPlayerEquip?.[slot];
    const groups = (worn as { groupList?: unknown[] } | undefined)?.groupList?.length ?? 0;
    const shines = (Logic.isJueXing(slot) && groups >= AWAKENED && cm.juexingSuit?.[slot]?.effect) || quality;
    if (shines <= showEffQuality) return 0;
    return this.cast?.frame || gd.player.subtypeQuality[slot] || shines;
  }

  protected override castStage(data: SlotRecord): number {
    if (data.from !== OTHERS_WORN) return super.castStage(data);
    return gd.player.otherPlayerEquip?.[data.index ?? 0]?.shenZhuLevel ?? 0;
  }
  override soulFrame(level: number): number | undefined {
    return level;
  }
  override runeAt(slot: number, place: number): number | undefined {
    return this.data?.from === OTHERS_WORN ? gd.player.otherRuneAt(slot, place) : gd.player.getEquipFuwenByPos(slot, place).itemId;
  }
  protected override framePlace(code: number): EffectPlace {
    return slotEffectPlace(code);
  }

  /** The level of an array eye changes its picture and its frame. */
  private eyeOf({ from, index = 0 }: SlotRecord) {
    if ((from !== OWN_WORN && from !== OTHERS_WORN) || index < ARRAY_EYES.first || index > ARRAY_EYES.last) return undefined;
    const levels = from === OWN_WORN ? gd.bag.zhenYanInfo : gd.player.otherZhenYan;
    return cm.zhenyanup?.[index]?.[levels[index] ?? 0];
  }
  /** A slot that has evolved shows that instead of its piece. */
  protected override showIcon(row: ItemRow, data: SlotRecord): void {
    const { from = -1, index = 0 } = data;
    const evolution = from === OWN_WORN || from === OTHERS_WORN ? gd.forge.isShenZhuAndNeedShowEff(from, index) : 0;
    const eye = this.eyeOf(data);
    if (eye?.iconChange) this.icon.source = iconOf({ ...row, [Item.icon]: eye.iconChange });
    else if (!evolution || !this.playIcon(evolution, EVOLUTION)) super.showIcon(row, data);
  }

  /** Set by windows that show a single cell: a tap opens the tooltip. In lists the page decides what a tap does. */
  set TPShowTipsFlag(on: boolean) {
    this.tapsForTip = on;
  }

  /** Worn items of the own character can be dragged out of the lists that show them; a single cell is part of something else. */
  protected formRole(): boolean {
    return this.data?.from === OWN_WORN && this.parent instanceof List;
  }

  protected override touchDown(): void {
    this.drag();
  }
  protected override doTouch(touch: Touch): void {
    if (this.tapsForTip) this.overs(touch);
  }

  private drag(): void {
    const { data } = this;
    if (!data?.config || !data.lid || !this.formRole()) return;
    const { itemId = 0, lid, count, index, heroType } = data;
    DragManager.instance.on(this, { type: 2, id: itemId, lid, count, index, heroType }, data.from ?? OWN_WORN, iconOf(data.config), false);
  }

  /** The piece leaves its cell with the finger. It is back with the next data, or soon when the drag has changed nothing. */
  carried(away: boolean): void {
    this.isAway = away || this.isAway;
    if (away) {
      this.clearAllEff();
      this.icon.source = this.bgImg0.source = null;
    } else clock.after(ANSWER, () => this.isAway && !this.disposed && this.dataChanged());
  }

  override showTips(): void {
    const { data } = this;
    if (data?.from === undefined) return super.showTips(); // an item, or a piece that nobody wears
    if (data.config) tips.showTips(0, Logic.getEquipCopy(data, data.xx, data.yy), TIP_MODE[data.from]);
  }
}

/** The smaller cell of the equipment pages: an arrow tells of a stronger piece in the bag. */
export class LingbaoGridItemRender extends EquipItemRender {
  protected override createChildren(): void {
    super.createChildren();
    this.scale = 0.9;
  }
  protected override dataChanged(): void {
    super.dataChanged();
    if (this.slotData?.upgrade) this.mark('img_up', 'c_bg17', 45, 40, 13, 14);
  }
  override showTips(): void {
    const { data } = this;
    if (data?.itemId) tips.showTips(0, data, TIP_MODE[data.from ?? -1]);
  }
}
