import type { ItemRow } from '../config/item';
import type { Long } from '../net/Long';

/** What a cell shows: the base of every item record that windows hand to their cells. */
export class GridData {
  itemId = 0;
  config?: ItemRow;
  lid?: Long;
  count?: number;
  /** The list that shows the item; it decides what a touch and a drag do. */
  from?: number;
  /** The cell may play the moving frame of a good item. */
  showeff = true;
  double = false;
  hideGrid = false;
  gridIndex = Number.NaN;
  /** Whose item it is: 1 the own character's, 2 the hero's. */
  heroType = 1;
}

/** An item that is shown rather than held: a reward, a cost, a preview. */
export class ItemGridData extends GridData {
  bestAttBean?: object | null;
  jiPinBean?: object | null;
  /** Limit of the ways to get a piece of equipment that a box holds. */
  waylimit?: number;
  /** Where it was touched: a tooltip stands there. */
  xx?: number;
  yy?: number;
}
