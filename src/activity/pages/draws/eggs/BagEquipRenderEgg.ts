import { BagEquipRender } from '../../../../ui/item/BagEquipRender';
import type { CellRecord } from '../../../../ui/item/CellRecord';

/** A prize of a list; those that were won bear a stamp. */
export interface EggPrize extends CellRecord {
  isOPenEgg?: boolean;
}

export class BagEquipRenderEgg extends BagEquipRender {
  protected override dataChanged(): void {
    super.dataChanged();
    this.mark('won', (this.data as EggPrize | undefined)?.isOPenEgg ? 'com_txt_ylq2' : null, 4, 18, 52, 26);
  }
}
