import { GridData } from '../core/GridData';

/** Slots in the order in which windows lay out a set of ten; most sets repeat it on a base of their own. */
const order = [1, 4, 5, 8, 3, 10, 2, 9, 7, 6];
const bases: { [set: number]: number } = { 1: 0, 3: 10, 5: 120, 7: 170, 8: 180, 9: 190, 10: 200 };
/** Slots that stand for themselves as positions of a set. */
const fixed: { [set: number]: readonly number[] } = { 1: [401, 402, 403, 404, 405, 406, 414, 415, 452], 4: [45, 46, 47, 48] };

/** A worn item: its server slot (`index`), its place in windows (`clientIndex`) and everything that improves it. */
export class EquipGridData extends GridData {
  index = 0;
  clientIndex = 0;
  time = 0;
  bind = 0;
  improveLevel?: number;
  /** Parallel lists of extra codes and their values. */
  extraType?: number[];
  extraValue?: number[];
  bestAttBean?: object | null;
  jiPinBean?: object | null;
  fromBean?: object | null;
  itemStarBean?: { level?: number } | null;
  healStoneBean?: object | null;
  jingLianLevel?: number;
  refineSoulLevel?: number;
  mingWenListBean?: object | null;
  /** Awakening groups of special rings. */
  groupList?: (object | null)[];
  /** Runes of an ancient sword, by place. */
  fuwenList?: ({ itemId: number; place: number } | null)[];
  zhuLingLevel?: number;

  upgrade = false;
  nextXingcheng = 0;
  showHint = false;
  noHave = false;
  bShowNiePan = false;

  /** The slot at a position of a set; 0 for a position the set doesn't have. */
  static getServerIndexByClientIndex(position: number, set = 1): number {
    if (fixed[set]?.includes(position)) return position;
    if (set === 6) return position >= 0 && position <= 7 ? 145 + position : 0;
    if (set === 5 && (position === 10 || position === 11)) return 121 + position;
    const base = bases[set];
    const slot = order[position];
    return base === undefined || slot === undefined ? 0 : base + slot;
  }

  /** Where a slot stands in the first set; -1 for slots outside of it. */
  static getClientIndexByServerIndex(slot: number): number {
    return fixed[1].includes(slot) ? slot : order.indexOf(slot);
  }
}
