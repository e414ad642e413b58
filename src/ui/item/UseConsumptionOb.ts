import type { Cell } from '../../config/cm';

/** What an action costs, and how the cost line shows it. */
export class UseConsumptionOb {
  constructor(
    /** Item id and count joined by "#"; several costs joined by "|" or "&". */
    readonly cost: string | number,
    /** Caption; none says "消耗：". */
    readonly costStr: string | null = null,
    /** A text style for caption and amount. */
    readonly fontStyle: string | number | null = null,
    /** Shows the button that leads to more of the item. */
    readonly addbol = false,
    /** Shows the owned amount of currencies too. */
    readonly needShowAll = false,
    /** One item a row, in columns; false puts them side by side. */
    readonly row = true,
    /** Multiplies every count, for batches. */
    readonly beishu = 1,
    /** Shows the needed amount only. */
    readonly isNeed = false,
    readonly itemInterval = 0,
    readonly showFlag = true,
  ) {}
}

interface CostLook {
  /** In place of "消耗：". */
  caption?: string;
  /** Of a currency it tells the price, not how much of it the player has. */
  priceOnly?: boolean;
  /** A button leads to more of the item. */
  leads?: boolean;
}
/** A cost with its items side by side; nothing for what is free. */
export const costLine = (cost: Cell, { caption, priceOnly = false, leads = false }: CostLook = {}): UseConsumptionOb | null =>
  cost ? new UseConsumptionOb(String(cost), caption, null, leads, !priceOnly, false) : null;
