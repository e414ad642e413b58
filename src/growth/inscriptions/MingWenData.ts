import { rowsOf } from '../../config/cm';
import { Item } from '../../config/item';
import { condition, lists, named, numbers, setting, text, texts } from '../../config/setting';
import { inscribedSlots } from '../../config/sharedSettings';
import { splitCosts, splitNum } from '../../config/split';
import { Choice } from '../../core/Choice';
import { cm, gd, ncm } from '../../core/live';
import { present } from '../../core/present';
import { DataBase } from '../../data/DataBase';
import type { Long } from '../../net/Long';
import type { In } from '../../net/records';
import { Logic } from '../../util/Logic';
import { betterChance } from '../doors';
import { beyondLimit, type Inlaid } from './effects';
import { CUTTING_STONE, HOLES, INSCRIPTION, SLOT_BOUND } from './rows';

declare module '../../data/gd' {
  interface Gd {
    mingwen: MingWenData;
  }
}

/** A hole of a slot. Here `isLock` means locked, on the wire it means open. */
export interface MingWenHole {
  itemId: number;
  index: number;
  equipIndex: number;
  isLock: boolean;
  time: number;
  awake: number;
}
type WireHole = NonNullable<NonNullable<In<213003>['newMingWenList']>[number]>;

/** The three holes of a piece: inscriptions that belong to one item. */
type PieceHoles = NonNullable<In<182004>['mingWenListBean']>;
interface Piece {
  index?: number;
  itemId?: number;
  lid?: Long;
  mingWenListBean?: object | null;
}
const holesOf = (piece: Piece | undefined) => {
  const bean = (piece?.mingWenListBean ?? undefined) as PieceHoles | undefined;
  return bean && [bean.mingwen1, bean.mingwen2, bean.mingwen3];
};

/** What it costs to open the first, second and third hole of a piece for inscriptions. */
const holeCosts = setting(36704, lists('|', named('item#count', text)));
/** The inscriptions that only fit one slot, that of the weapon. */
const weaponOnly = setting(36706, named('item#item…&slot', texts('&')));
/** Who can awaken inscriptions. */
const awakening = setting(370107, condition);
/** The skills that inscriptions bring; players can hide the effects that those of others have. */
const inscriptionSkills = setting(43301, numbers());
/** An entry of the inscription bag that can be recycled without being an inscription. */
export const SPECIAL = 2_101_010;
const ROLE = 1;

const affordable = ([itemId, count]: readonly [number, number], withBound = false): boolean => gd.bag.getCount(itemId, withBound) >= count;
const useTypeOf = (itemId: number): number => cm.item[itemId]?.[Item.useType] ?? 0;

/** Inscriptions in the holes of equipment slots, and those that belong to single pieces. */
export class MingWenData extends DataBase {
  override readonly news = ['chance', 'stroke', 'cut', 'recycling', 'holes', 'tapped'] as const;

  epigraphData: Record<number, Record<number, MingWenHole>> = {}; // slot -> hole -> what is in it
  readonly recycled = new Choice(); // inscriptions chosen to be recycled

  // What the zone tells

  setEpigraphData(list: In<213004>['newMingWenBeans']): void {
    if (!list) return;
    this.keepHoles(list);
    this.tell('holes');
  }
  updateEpigraphData({ newMingWenList, equipIndex }: In<213003>): void {
    if (newMingWenList) this.epigraphData[equipIndex] ??= {};
    this.keepHoles(newMingWenList);
    this.tell('holes');
  }
  private keepHoles(list: readonly (WireHole | null)[] | null | undefined): void {
    for (const hole of present(list)) (this.epigraphData[hole.equipIndex] ??= {})[hole.index] = { ...hole, isLock: !hole.isLock };
  }

  /** The inscriptions of a single piece, worn or in the bag. */
  updateResult({ index, roleType, lid, mingWenListBean }: In<182004>): void {
    if (index) {
      const worn = (roleType === ROLE ? gd.player : gd.hero).equipInfo[index];
      if (worn) worn.mingWenListBean = mingWenListBean;
    } else {
      const held = [gd.bag.equipList.find(one => one.lid.equals(lid)), gd.bag.bagDic[lid.toString()]];
      for (const one of held) if (one) Object.assign(one, { mingWenListBean });
      if (held.some(Boolean)) gd.bag.itemsChanged();
    }
    this.tell('holes');
  }
  updateQieGeReslt(result: In<182005>): void {
    this.tell('cut', result);
  }

  /** Whether the next removal of an inscription succeeds for sure. */
  ChaiJieBuyGailv = false;
  setChance(isSure: In<182006>): void {
    this.ChaiJieBuyGailv = isSure;
    if (isSure) this.tell('chance');
    else ncm.err('拆卸失败，铭文还在原处');
  }
  /** The player has turned to something else. */
  clearChance(): void {
    this.ChaiJieBuyGailv = false;
    betterChance.close();
  }

  /** The holes of a single piece, as those of a slot are kept. */
  holesOfPiece(piece: Piece | undefined): Record<number, MingWenHole> {
    const holes = holesOf(piece) ?? [];
    return Object.fromEntries(
      holes.flatMap((one, at) => {
        if (!one) return [];
        const { mingWenId: itemId, IsLock: isLock, setTime } = one;
        return [[at + 1, { itemId, isLock, index: at + 1, equipIndex: piece?.index ?? 0, time: setTime.toNumber(), awake: 0 }]];
      }),
    );
  }

  // Recycling

  recycleIn({ lid, mingWenId = 0 }: { lid?: Long; mingWenId?: number }): void {
    const isHeld = !!gd.bag.MingWenDic[String(lid)];
    if (isHeld && (useTypeOf(mingWenId) === INSCRIPTION || mingWenId === SPECIAL)) this.recycled.decide(lid, true);
    this.tell('recycling', true);
  }
  recycleOut({ lid }: { lid?: Long }): void {
    this.recycled.decide(lid, false);
    this.tell('recycling', true);
  }
  toRecycle() {
    return gd.bag.MingwenList.filter(({ lid }) => this.recycled.has(lid));
  }

  // Slots and their holes

  get slots(): readonly number[] {
    return inscribedSlots();
  }
  /** What it costs to open each hole. */
  get holeCosts(): readonly string[] {
    return holeCosts();
  }
  /** Whether a slot has holes. */
  checkMingWenXQ1(slot: number): boolean {
    return slot !== 0 && this.slots.includes(slot);
  }
  /** Whether a piece takes inscriptions of its own. */
  checkMingWenXQ(itemId: number): boolean {
    const row = cm.item[itemId];
    return this.checkMingWenXQ1(row?.[Item.slot] ?? 0) && !!cm.equipQuality[row?.[Item.step] ?? 0]?.inscription;
  }
  /** Some inscriptions fit the weapon alone. */
  fitsSlot(itemId: number, slot: number): boolean {
    const [only = '', weapon] = weaponOnly();
    return slot === Number(weapon) || !only.includes(String(itemId));
  }
  private holesIn(slot = 0): MingWenHole[] {
    const holes = this.epigraphData[slot];
    return holes ? HOLES.flatMap(hole => holes[hole] ?? []) : [];
  }
  private get held(): number[] {
    return gd.bag.itemList.map(({ itemId }) => itemId);
  }
  get inlaid(): MingWenHole[] {
    return Object.keys(this.epigraphData).flatMap(slot => this.holesIn(Number(slot)).filter(({ itemId }) => itemId));
  }

  checkXiangQianHint1({ index = 0 }: Piece): boolean {
    const hasRoom = this.holesIn(index).some(({ isLock, itemId }) => !isLock && !itemId);
    const first = this.held.find(itemId => useTypeOf(itemId) === INSCRIPTION);
    return this.checkMingWenXQ1(index) && hasRoom && first !== undefined && this.fitsSlot(first, index);
  }
  checkXiangQianHint(piece: Piece): boolean {
    if (!this.checkMingWenXQ(piece.itemId ?? 0)) return false;
    const holes = holesOf(piece.index ? piece : gd.bag.bagDic[String(piece.lid)]);
    const hasRoom = !!holes?.some(hole => hole && !hole.IsLock && !hole.mingWenId);
    return hasRoom && this.held.some(itemId => useTypeOf(itemId) === INSCRIPTION);
  }
  checkMingWenUnlock({ index = 0 }: Piece): boolean {
    return HOLES.some(hole => this.canOpen(index, hole));
  }
  /** Whether a locked hole can be opened now. */
  canOpen(slot: number, hole: number): boolean {
    const [cost] = splitCosts(this.holeCosts[hole - 1]);
    return !this.epigraphData[slot]?.[hole] && !!cost && affordable(cost);
  }

  // Better inscriptions

  /** Besides the inscription itself one affordable part of the price is enough for the red dot. */
  checkMingWenUp(itemId: number): boolean {
    const row = cm.upgrade[itemId];
    if (!row || (row.condition && !Logic.checkCondition(row.condition))) return false;
    return splitCosts(row.cost)
      .slice(1)
      .some(cost => affordable(cost, true));
  }
  checkMingWenUpHint({ index = 0 }: Piece): boolean {
    return this.checkMingWenXQ1(index) && this.holesIn(index).some(({ itemId }) => itemId && this.checkMingWenUp(itemId));
  }

  getMingWenJXConfig(itemId: number, star: number) {
    const group = cm.mingwen[itemId]?.group;
    return rowsOf(cm.mwjuexing).find(row => row.group === group && row.starlv === star);
  }
  /** The next star of an inscription; none behind the last. */
  nextStar({ itemId, awake }: Pick<MingWenHole, 'itemId' | 'awake'>) {
    return awake ? cm.mwjuexing[awake + 1] : this.getMingWenJXConfig(itemId, 1);
  }
  get canAwaken(): boolean {
    return Logic.checkCondition(awakening());
  }
  checkMingWenJueXing(hole: MingWenHole): boolean {
    if (!hole.itemId || !this.canAwaken) return false;
    const next = this.nextStar(hole);
    const [cost] = splitCosts(next?.cost);
    return !!cost && (!next?.condition || Logic.checkCondition(next.condition)) && affordable(cost, true);
  }
  checkMingWenJueXingHint({ index = 0 }: Piece): boolean {
    return this.checkMingWenXQ1(index) && this.holesIn(index).some(hole => this.checkMingWenJueXing(hole));
  }

  // What takes effect

  checkActiveEffect1(itemId: number, hole = 0, time = 0, slot = 0): number {
    const all = this.slots.flatMap(equipIndex =>
      this.holesIn(equipIndex).map((one): Inlaid => ({ itemId: one.itemId, slot: equipIndex, hole: one.index, time: one.time })),
    );
    return beyondLimit({ itemId, hole, time, slot }, all);
  }
  /** The summed level of all inscriptions that take effect. */
  getAllMingwenLevel(): number {
    const active = this.inlaid.filter(({ itemId, index, time, equipIndex }) => !this.checkActiveEffect1(itemId, index, time, equipIndex));
    return active.reduce((sum, { itemId }) => sum + (cm.mingwen[itemId]?.level ?? 0), 0);
  }

  // Conditions

  /** Every inscription for slots that the player has, inlaid or in the bag: one for each entry. */
  private get owned(): number[] {
    const held = this.held.filter(itemId => useTypeOf(itemId) === INSCRIPTION && cm.mingwen[itemId]?.type1 === SLOT_BOUND);
    return [...this.inlaid.map(({ itemId }) => itemId), ...held];
  }
  /** "group#level": an inscription of the family with at least the level. */
  checkMingWenConditiom(parameter: string | number | null | undefined): boolean {
    const [group, least = 0] = splitNum(parameter);
    if (group === undefined) return true;
    return this.owned.some(itemId => cm.mingwen[itemId]?.group === group && cm.mingwen[itemId]!.level >= least);
  }
  /** How many compound inscriptions combine so many families. */
  getFuHeMingWenCount(parts: number): number {
    return this.owned.filter(itemId => splitNum(cm.mingwen[itemId]?.newgroup).length >= parts).length;
  }
  checMingwenQieGe(): boolean {
    return this.held.some(itemId => useTypeOf(itemId) === CUTTING_STONE);
  }
  checkIsMingwenSkill(skillId: number): boolean {
    return inscriptionSkills().includes(skillId);
  }

  /** What the qualities choose that the player ticked. Anew: whatever he put in or out before. */
  recycleAll(wanted: ReturnType<MingWenData['toRecycle']>, anew = false): void {
    if (anew) this.recycled.clear();
    this.recycled.follow(wanted);
    this.tell('recycling', false);
  }
  strokeDrawn(): void {
    this.tell('stroke');
  }
  /** A place among the worn inscriptions, from 0. */
  tapPlace(place: number): void {
    this.tell('tapped', place);
  }
}
