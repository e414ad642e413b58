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
