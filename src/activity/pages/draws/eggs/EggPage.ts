import { rowsOf } from '../../../../config/cm';
import { cm, gd } from '../../../../core/live';
import { DrawPage, LONGEST, timeLook } from '../DrawPage';
import type { EggPrize } from './BagEquipRenderEgg';
import { eggPrizes, nextCost } from './eggs';

/** A page whose prizes are won one by one, each dearer than the one before. */
export class EggPage extends DrawPage {
  protected override readonly timeLook = timeLook('remainder', LONGEST);
  protected override readonly rules = (): number | string | undefined => this.actMsg.description;
  /** Where the next price stands. */
  protected readonly price: readonly [x: number, y: number] = [18, 360];

  protected override myCreated(): void {
    this.hear(gd.bag, { items: this.updateCost });
  }

  protected override updateInfo(): void {
    const { id } = this.actMsg;
    if (rowsOf(cm.fuliwheel[id]).length === 0) return;
    this.showPrizes(eggPrizes(id));
    this.updateCost();
  }
  protected showPrizes(_prizes: readonly EggPrize[]): void {}

  protected updateCost(): void {
    this.showCost(nextCost(this.actMsg.id), ...this.price);
  }
}
