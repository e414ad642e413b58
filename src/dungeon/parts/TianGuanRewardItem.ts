import type { CellRecord } from '../../ui/item/CellRecord';
import { BagEquipRenderYLQ } from '../../ui/item/cells';

export interface FloorReward extends CellRecord {
  /** It was obtained before. */
  isObtained?: boolean;
}

/** What a floor pays, with a stamp on what the player has already. */
export class TianGuanRewardItem extends BagEquipRenderYLQ {
  protected override dataChanged(): void {
    super.dataChanged();
    this.ylq = !!(this.data as FloorReward | undefined)?.isObtained;
  }
}
