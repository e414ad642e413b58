import type { ItemEntry } from '../../bag/BagData';
import { type Cell, entriesOf, rowsOf } from '../../config/cm';
import { Item, type ItemRow } from '../../config/item';
import { attributes, lists, named, numbers, setting, texts } from '../../config/setting';
import { splitCosts } from '../../config/split';
import { GridData } from '../../core/GridData';
import { cm, gd } from '../../core/live';
import { present } from '../../core/present';
import { DataBase } from '../../data/DataBase';
import type { Long } from '../../net/Long';
import type { In } from '../../net/records';
import { Logic } from '../../util/Logic';

declare module '../../data/gd' {
  interface Gd {
    shenbing: ShenbingData;
  }
}

declare module '../../util/conditions/growth' {
  interface ShenbingRow {
    /** The slots of its pieces, each with the lowest step that fits: "71#5&72#5". */
    equip?: Cell;
  }
}

type PieceRecord = NonNullable<In<89007>['fragmentInfo']>;

/** A piece in a divine weapon. */
export class ShenbingGridData extends GridData {
  /** The weapon, and the slot of the piece. */
  sbid = 0;
  index = 0;
  fromBean: PieceRecord['fromBean'] = null;
  shenBingIndex = 0;
  /** Everything that was fed to it, and the level that this has come to. */
  experienceValue = 0;
  lv = 0;
}

/** One divine weapon: whether it is deployed, and its pieces by slot. */
export interface SBData {
  isUse: boolean;
  zbDic: Record<number, ShenbingGridData | null>;
}

/** The attributes that each strengthening level of a divine weapon's piece adds. */
const levelGains = setting(53002, attributes);
/** How much experience a piece of a divine weapon gives that is used up to strengthen another one. */
const worth = setting(53003, lists('|', named('step#experience', numbers())));
/** How much experience each strengthening level of such a piece takes, beginning with the first. */
const needs = setting(53004, numbers());
/** What the five pieces of a divine weapon are called, in the order of their slots. */
const pieceNames = setting(145001, texts());
/** What stands in brackets before these names, by the step of the piece. */
const stepNames = setting(145002, texts());
const FIRST_SLOT = 71;
export const STRENGTHEN_STONE = 4_003_018;

const stepOf = (row: ItemRow | undefined): number => row?.[Item.step] ?? 0;

/** Divine weapons and the pieces placed in them. */
export class ShenbingData extends DataBase {
  override readonly news = ['pieces', 'deployed'] as const;

  allSBInfo: Record<number, SBData> = {}; // by weapon
  /** How many weapons may be deployed at once, as soon as the zone has told. */
  sbLimit?: number;
  sbStrengInfo: { equipId: Long; experienceValue: number; lv: number }[] = []; // strengthened parts
  /** As many weapons are deployed as may be. */
  isAllZhan = false;
  limitRankDic: Record<number, Record<number, number>> = {}; // weapon -> slot -> lowest step

  setInfo({ shenBingList }: In<89001>): void {
    for (const { index, isUse, fragmentList } of present(shenBingList)) {
      const pieces = present(fragmentList);
      if (pieces.length === 0) continue;
      this.weapon(index).isUse = isUse;
      for (const piece of pieces) this.place(index, piece);
    }
    this.lookAgain();
  }
  changeZhan(record: In<89004>): void {
    this.weapon(record.index).isUse = record.isUse;
    this.lookAgain();
    this.tell('deployed', record);
  }
  changeFragmen({ index, fragmentInfo }: In<89007>): void {
    if (fragmentInfo) this.place(index, fragmentInfo);
    this.lookAgain();
    this.tell('pieces');
  }
  /** Several pieces were taken off. */
  changeFragmen2({ index, fragmentInfo }: In<89014>): void {
    for (const piece of present(fragmentInfo)) this.weapon(index).zbDic[piece.index] = null;
    this.lookAgain();
    this.tell('pieces');
  }
  qianghauFragmen({ shenBingId, fragmentInfo }: In<89009>): void {
    if (fragmentInfo) {
      const { equipId, experienceValue, lv } = fragmentInfo;
      this.place(shenBingId, fragmentInfo);
      const known = this.sbStrengInfo.find(one => one.equipId.equals(equipId));
      if (known) Object.assign(known, { experienceValue, lv });
      else this.sbStrengInfo.push({ equipId, experienceValue, lv });
    }
    this.lookAgain();
    this.tell('pieces');
  }
  sbLimitFunc(limit: In<89010>): void {
    this.sbLimit = limit;
    this.lookAgain();
    this.tell('pieces');
  }
  sbStrengInfoFunc(list: In<89011>): void {
    this.sbStrengInfo = present(list);
    this.tell('pieces');
  }

  private weapon(id: number): SBData {
    return (this.allSBInfo[id] ??= { isUse: false, zbDic: {} });
  }
  /** Fills a slot. Windows hold on to the record of a piece, so it stays the same one. */
  private place(sbid: number, { index, itemId, equipId, fromBean, shenBingIndex, experienceValue, lv }: PieceRecord): void {
    const { zbDic } = this.weapon(sbid);
    if (!itemId) {
      zbDic[index] = null;
      return;
    }
    const piece = (zbDic[index] ??= new ShenbingGridData());
    Object.assign(piece, { sbid, index, itemId, lid: equipId, config: cm.item[itemId], fromBean, shenBingIndex, experienceValue, lv });
  }
  private lookAgain(): void {
    this.checkIsAllZhan();
    gd.angler.immediatelyCheck('checkShenbingAnger');
  }

  checkIsAllZhan(): void {
    this.isAllZhan = !!this.sbLimit && rowsOf(this.allSBInfo).filter(({ isUse }) => isUse).length >= this.sbLimit;
  }
  getCzNum(): number {
    return this.deployed().length;
  }
  getAllSbByID(): number[] {
    return rowsOf(cm.shenbing).map(({ id }) => id);
  }
  /** The deployed weapons, the lowest number first. */
  deployed(): number[] {
    return this.getAllSbByID().filter(id => this.allSBInfo[id]?.isUse);
  }
  getSBData(weapon: number, slot: number): ShenbingGridData | null {
    return this.allSBInfo[weapon]?.zbDic[slot] ?? null;
  }
  getIsWear(weapon: number, slot: number, lid: Long): boolean {
    return !!this.getSBData(weapon, slot)?.lid?.equals(lid);
  }
  /** Whether all slots of a weapon hold a piece. */
  isWhole(weapon: number): boolean {
    const slots = splitCosts(cm.shenbing[weapon]?.equip);
    return slots.length > 0 && slots.every(([slot]) => this.getSBData(weapon, slot));
  }

  /** Whether a weapon can be deployed now. */
  checkChuzhanHint(weapon: number): boolean {
    return !this.isAllZhan && !this.allSBInfo[weapon]?.isUse && this.isWhole(weapon);
  }
  /** Whether the bag can improve a weapon, or one of its slots: by a better piece or, in battle, by a stone. */
  checkSBWear(weapon: number, slot?: number): boolean {
    const { isUse = false, zbDic = {} } = this.allSBInfo[weapon] ?? {};
    const pieces = slot ? [zbDic[slot]] : rowsOf(zbDic);
    return (isUse && gd.bag.getCount(STRENGTHEN_STONE) > 0 && pieces.some(piece => !this.isFull(piece))) || this.hasBetter(weapon, slot);
  }
  /** Whether a piece has come to its last strengthen level. */
  isFull(piece: ShenbingGridData | null | undefined): boolean {
    return !!piece && piece.lv >= needs().length;
  }
  hasBetter(weapon: number, slot?: number): boolean {
    if (this.isAllZhan && !this.allSBInfo[weapon]?.isUse) return false;
    const row = cm.shenbing[weapon];
    if (!row || !Logic.checkCondition(row.conditions)) return false;
    return splitCosts(row.equip)
      .filter(([own]) => !slot || own === slot)
      .some(([own, lowest]) => {
        const placed = this.getSBData(weapon, own);
        return this.fitting(own, lowest).some(({ itemId }) => !placed || stepOf(cm.item[itemId]) > stepOf(placed.config));
      });
  }
  /** The pieces of the bag that fit a slot, from a step on. */
  fitting(slot: number, lowest: number): ItemEntry[] {
    return gd.bag.equipList.filter(({ itemId }) => {
      const row = cm.item[itemId];
      return row?.[Item.slot] === slot && stepOf(row) >= lowest;
    });
  }
  /** Whether a piece of a step improves any weapon. The first weapon that has something to say decides. */
  checkIsBetterSubType(slot: number, step: number): boolean {
    for (const [key, row] of entriesOf(cm.shenbing)) {
      if (!Logic.checkCondition(row.conditions)) continue;
      const weapon = Number(key);
      const placed = this.getSBData(weapon, slot);
      if (placed) {
        if (step > stepOf(placed.config)) return !this.isAllZhan || !!this.allSBInfo[weapon]?.isUse;
        continue;
      }
      if (this.isAllZhan) return false;
      if (step >= (this.getLimitRank(weapon, slot) ?? Number.POSITIVE_INFINITY)) return true;
    }
    return false;
  }
  getLimitRank(weapon: number, slot: number): number | undefined {
    this.limitRankDic[weapon] ??= Object.fromEntries(splitCosts(cm.shenbing[weapon]?.equip));
    return this.limitRankDic[weapon][slot];
  }
  /** The first deployed weapon before this one whose piece is as good as a step; 0 for none. */
  getWearHighEquip(weapon: number, slot: number, step: number): number {
    return this.deployed().find(id => id < weapon && this.getSBData(id, slot) && stepOf(this.getSBData(id, slot)?.config) >= step) ?? 0;
  }

  /** What a piece is called by its slot and its step. */
  getSBName(slot: number, step: number): string {
    const [prefix, piece] = [stepNames()[step - 1], pieceNames()[slot - FIRST_SLOT]];
    return prefix && piece ? `【${prefix}】${piece}` : '';
  }

  getSBStrengLv(lid: string): number {
    return this.sbStrengInfo.find(({ equipId }) => equipId.toString() === lid)?.lv ?? 0;
  }
  /** The attributes of a strengthen level: those of one level, as often. */
  getStrengAttr(level: number): string {
    const scaled = (_: string, id: string, value: string) => `${id}#${Number.parseInt(value, 10) * level}`;
    return String(levelGains() ?? '').replace(/(\d+)#(\d+)/g, scaled);
  }
  /** What a piece of each step is worth as material. */
  getQHRankAndExpDic(): Record<number, number> {
    return Object.fromEntries(worth());
  }
  getMaxRankCanQH(): number {
    return Math.max(0, ...worth().map(([step = 0]) => step));
  }
  /** What each strengthen level takes, from the one before it. */
  getQHLvAndNeedExpDic(): Record<number, number> {
    return Object.fromEntries(needs().map((need, i) => [i + 1, need]));
  }
  /** What all levels up to one take together. */
  getQHTotalExp(level: number): number {
    return needs().reduce((sum, need, i) => (i < level ? sum + need : sum), 0);
  }
}
