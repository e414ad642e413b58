import { giftContents } from '../../../../core/doors';
import { present } from '../../../../core/present';
import { skin, withSkin } from '../../../../engine/skin';
import { cellOfGain } from '../prizes';
import { ActivityTwoBoxReward, rewardLook } from '../series/ActivityTwoBoxReward';

/** A list of things that the player got, one by one as they came. It leaves what lies behind it as it is. */
export class GiftDialog extends withSkin(ActivityTwoBoxReward, skin('GiftDialogSkin', rewardLook)) {
  protected override createBlackRect(): void {}

  protected override gains() {
    return present(giftContents.toldTo(this)[0]).map(cellOfGain);
  }
}
