import { Item } from '../../config/item';
import { splitNum } from '../../config/split';
import { batchCompound } from '../../core/doors';
import { cm, gd, ncm } from '../../core/live';
import type { CompoundRow } from '../../data/player/prompts';
import { CompoundModel } from '../../net/modules/CompoundModel';
import { allAtOnce, BatchAlert } from './BatchAlert';

/** Asks how often a recipe is made, and tells how many came of it. */
export class BatchItemCompoundAlert extends BatchAlert {
  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.bag, {
      made: (made: unknown) => {
        if (Number(made) > 0) ncm.err(`${cm.item[this.product]?.[Item.name]} * ${made}`);
        this.closeUI();
      },
      items: () => this.follow(gd.bag.timesMakeable(this.recipe)),
    });
  }

  protected get heading(): string {
    return '合成';
  }
  private get recipe(): CompoundRow {
    return batchCompound.neededBy(this);
  }
  private get product(): number {
    return splitNum(this.recipe.product)[0] ?? 0;
  }

  override refr(): void {
    this.showItem(this.product);
    this.offer(gd.bag.timesMakeable(this.recipe), allAtOnce(this.product));
  }

  protected confirm(count: number): void {
    CompoundModel.ins().send3(this.recipe.id, count, false);
  }
}

/** Asks how much of a currency is changed for another one. */
export class ExchangeCompoundAlert extends BatchItemCompoundAlert {
  protected override get heading(): string {
    return '兑换';
  }
}
