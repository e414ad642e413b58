import { splitCosts } from '../../config/split';
import { gd } from '../../core/live';
import { cellRecord } from '../../ui/item/CellRecord';
import type { RewardItem } from '../../ui/RewardRow';
import type { PlatformGift } from './OperData';

/** A gift as a row shows it: claimable, claimed, or not reached yet. */
export function giftItem(gift: PlatformGift): RewardItem {
  const state = gd.operData.getRewardState(gift.group, gift.id);
  return {
    status: state === 2 ? 2 : state === 1 ? 1 : 0,
    ...(state === 1 && { button: '领 取' }),
    side: '未达成',
    color: 49,
    text: gift.name,
    rewards: splitCosts(gift.reward).map(([itemId, count]) => cellRecord(itemId, count)),
    tap: () => gd.operData.claim(gift.id),
  };
}
