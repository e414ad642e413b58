import { cm } from '../../core/live';
import { tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { fitHeight } from '../../ui/fitHeight';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import type { CellRecord } from '../../ui/item/CellRecord';
import { PopUpBase } from '../../ui/PopUpBase';
import { BoxUtil } from '../../util/BoxUtil';

const CANYON = 69001;
const HIGHEST = 380;

/** What a battle for the strongholds may pay. */
export const strongholdPrizes = (): CellRecord[] => BoxUtil.getItemOrBox(cm.duplicate[CANYON]?.showRewards);

/** Shows what a battle for the strongholds may pay. */
export class KuafuCaptureStrongholdReward extends withSkin(
  PopUpBase,
  skin('KuafuCaptureStrongholdRewardSkin', {
    frame: 'dialog',
    title: '峡谷奖励',
    w: 400,
    h: HIGHEST,
    parts: {
      list_items: {
        left: 24,
        right: 24,
        top: 74,
        bottom: 24,
        scroll: 'down',
        cell: BagEquipRender,
        layout: tile({ columns: 5, gap: 12, centered: true }),
      },
    },
  }),
) {
  override refr(): void {
    super.refr();
    this.list_items.data = strongholdPrizes();
    fitHeight(this, this.list_items, 98, HIGHEST);
  }
}
