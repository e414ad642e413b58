import { skin, withSkin } from '../../../../engine/skin';
import { ActivityTwoBoxReward, rewardLook } from '../series/ActivityTwoBoxReward';

/** A list of things that the player got. */
export class GiftDialog extends withSkin(ActivityTwoBoxReward, skin('GiftDialogSkin', rewardLook)) {}
