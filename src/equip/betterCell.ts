import { BagEquipRender } from '../ui/item/BagEquipRender';
import type { CellRecord } from '../ui/item/CellRecord';

/** A cell of a bag of pieces, with an arrow on what is better than the worn piece. */
export const betterCell = (isBetter: (record: CellRecord) => boolean) =>
  class extends BagEquipRender {
    protected override dataChanged(): void {
      super.dataChanged();
      if (this.data?.itemId && isBetter(this.data)) this.powerChange.source = 'c_bg17';
    }
  };
