import type { ItemEntry } from '../../bag/BagData';
import { Item, type ItemRow } from '../../config/item';
import { splitNum } from '../../config/split';
import { cm } from '../../core/live';
import type { CellRecord } from '../../ui/item/CellRecord';
import { Logic } from '../../util/Logic';

/** What the records of items know beyond those of equipment. */
export interface ItemRecord extends CellRecord {
  /** Seconds since 1970. */
  time?: number;
  goals?: ItemEntry['goals'];
}

/** Use types of items whose tooltips tell something of their own. */
export const Use = { look: 4, atlas: 40, box: 222, attributes: 238, grows: 247, treasure: 414, ringGrowth: 416 } as const;
export const Kind = { rune: 36, atlasEquipment: 733 } as const;

const AWAKENING_CODE = 10;

/** An item as its tooltip sees it. */
export class Thing {
  readonly id: number;
  readonly useType: number;
  /** The numbers of its use parameter. */
  readonly params: readonly number[];

  constructor(
    readonly record: ItemRecord,
    readonly row: ItemRow,
  ) {
    this.id = row[Item.id] ?? 0;
    this.useType = row[Item.useType] ?? 0;
    this.params = splitNum(row[Item.useParam]);
  }

  /** The awakening that was put into it; none for most. */
  get awakening() {
    return cm.mwjuexing[Logic.getExtraValue(AWAKENING_CODE, this.record.extraType, this.record.extraValue)];
  }
}
