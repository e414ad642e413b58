import { type Cell, rowsOf, type Table } from '../../config/cm';
import { Item } from '../../config/item';
import { numbers, setting } from '../../config/setting';
import { splitCosts } from '../../config/split';
import { cm, gd, ncm } from '../../core/live';
import { present } from '../../core/present';
import { DataBase } from '../../data/DataBase';
import type { In } from '../../net/records';

declare module '../../data/gd' {
  interface Gd {
    baoshi: BaoshiData;
  }
}

declare module '../../config/cm' {
  interface Cm {
    /** The grooves of each slot. */
    gemSet: Table<Table<GemSetRow>>;
  }
}

interface GemSetRow {
  /** The kind of gems that the slot takes. */
  type: number;
  /** The sub-type of gems that fits. */
  group: number;
  groove: number;
  /** What opening it costs. */
  cost?: Cell;
}

/** A gem in a groove: `equipIndex` is the slot, `index` the groove. */
export interface Gem {
  equipIndex: number;
  index: number;
  jewelryId: number;
}

/** The slots whose pieces take gems, in the order of the page. */
const gemSlots = setting(135610, numbers());
const GEMS = [901, 902, 903];
const GREAT_GEMS = [1101, 1102, 1103];

/** Levels by the sub-type of gems. */
export type BestLevels = Record<number, number>;

/** Grooves from this number on are never opened. */
const GROOVES_OF_SLOT = 8;

const levelOf = (gem: number): number => cm.item[gem]?.[Item.step] ?? 0;
const subTypeOf = (gem: number): number => cm.item[gem]?.[Item.kind] ?? 0;
const byGroove = (gems: readonly Gem[]): Record<number, Gem> => Object.fromEntries(gems.map(gem => [gem.index, gem]));

/** Gems in the grooves of the worn equipment. */
export class BaoshiData extends DataBase {
  override readonly news = ['worn', 'opened'] as const;

  wearedData: Record<number, Gem[]> = {}; // slot -> gems in the order they came
  wearedObj: Record<number, Record<number, Gem>> = {}; // slot -> groove -> gem
  openIngData: Record<number, number[]> = {}; // slot -> open grooves
  subTypes: number[] = []; // slots that take gems
  subType2Type: Record<number, number> = {}; // slot -> kind of gem

  initWearData(list: In<351003>): void {
    if (this.subTypes.length === 0) {
      this.subTypes = [...gemSlots()];
      this.subType2Type = Object.fromEntries(this.subTypes.map(slot => [slot, cm.gemSet[slot]?.[0]?.type ?? 0]));
    }
    this.wearedData = {};
    for (const gem of present(list)) (this.wearedData[gem.equipIndex] ??= []).push(gem);
    this.wearedObj = Object.fromEntries(Object.entries(this.wearedData).map(([slot, gems]) => [slot, byGroove(gems)]));
    this.tell('worn');
  }
  changeWearData({ equipIndex, jewelryBeans }: In<351004>): void {
    this.wearedData[equipIndex] = present(jewelryBeans);
    this.wearedObj[equipIndex] = byGroove(this.wearedData[equipIndex]);
    this.tell('worn');
    gd.angler.checkBaoshiHint();
  }
  initOpenIngData(list: In<351006>): void {
    this.openIngData = {};
    for (const { equipIndex, grooveIndex } of present(list)) (this.openIngData[equipIndex] ??= []).push(grooveIndex);
  }
  changOpenIngData({ equipIndex, grooveBeans }: In<351007>): void {
    this.openIngData[equipIndex] = present(grooveBeans).map(({ grooveIndex }) => grooveIndex);
    this.tell('opened');
    gd.angler.checkBaoshiHint();
    ncm.err('解锁成功');
  }

  /** The items in the grooves of a slot. */
  getWearIdArr(slot: number): number[] {
    return (this.wearedData[slot] ?? []).map(gem => gem.jewelryId);
  }
  /** The sum of the levels of all gems of a kind. */
  getAllLv(kind = 1): number {
    const slots = this.subTypes.filter(slot => this.subType2Type[slot] === kind);
    return slots.flatMap(slot => this.getWearIdArr(slot)).reduce((sum, id) => sum + levelOf(id), 0);
  }
  /** The groove that takes a sub-type of gems, the same on every slot; -1 for none. */
  gemSetIndex(subType: number): number {
    const grooves = rowsOf(cm.gemSet).flatMap(slot => rowsOf(slot));
    return grooves.find(({ group }) => group === subType)?.groove ?? -1;
  }

  /** The best gem of each sub-type in the bag; -1 for none. */
  private bestLevels(kind: number): BestLevels {
    const best: BestLevels = Object.fromEntries((kind === 3 ? GREAT_GEMS : GEMS).map(subType => [subType, -1]));
    for (const { itemId } of gd.bag.itemList) {
      const subType = subTypeOf(itemId);
      if (subType in best) best[subType] = Math.max(best[subType]!, levelOf(itemId));
    }
    return best;
  }
  /** Whether the bag holds a better gem for a slot, or one for a free groove. */
  checkPosHint(slot: number, kind = 0): boolean {
    return this.canImprove(slot, this.bestLevels(kind));
  }
  private canImprove(slot: number, best: BestLevels): boolean {
    const grooves = this.openIngData[slot] ?? [];
    const gems = grooves.flatMap(groove => this.wearedObj[slot]?.[groove]?.jewelryId ?? []);
    if (gems.some(gem => levelOf(gem) < (best[subTypeOf(gem)] ?? -1))) return true;
    const worn = gems.map(subTypeOf);
    return gems.length < grooves.length && Object.entries(best).some(([subType, level]) => level > -1 && !worn.includes(Number(subType)));
  }
  /** Whether the bag pays for opening a groove. */
  paysFor(slot: number, groove: number): boolean {
    const [cost] = splitCosts(cm.gemSet[slot]?.[groove]?.cost);
    return !!cost && gd.bag.getCount(cost[0]) >= cost[1];
  }
  /** Whether some closed groove of a slot can be opened now. */
  canOpen(slot: number): boolean {
    const closed = Object.keys(cm.gemSet[slot] ?? {}).filter(groove => !this.openIngData[slot]?.includes(Number(groove)));
    return closed.some(groove => Number(groove) < GROOVES_OF_SLOT && this.paysFor(slot, Number(groove)));
  }
  /** The slots whose gems can be improved, and the levels that the bag offers. */
  getHintSubtype(kind = 0): [slots: string[], best: BestLevels] {
    const best = this.bestLevels(kind);
    return [Object.keys(this.openIngData).filter(slot => gd.player.equipInfo[Number(slot)] && this.canImprove(Number(slot), best)), best];
  }
}
