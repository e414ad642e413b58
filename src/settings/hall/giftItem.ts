import { splitCosts } from '../../config/split';
import { gd } from '../../core/live';
import { cellRecord } from '../../ui/item/CellRecord';
import type { RewardItem } from '../../ui/RewardRow';
import { DateUtil } from '../../util/DateUtil';
import type { PlatformGift } from './OperData';
import { TencentTingPage } from './pages';

/** A gift as a row shows it: claimable, claimed, or not reached yet. */
export function giftItem(gift: PlatformGift, claim: (giftId: number) => void): RewardItem {
  const left = gift.group === TencentTingPage.dt_zxlb ? gd.operData.onlineLeft(gift.id) : undefined;
  const known = gd.operData.getRewardState(gift.group, gift.id);
  const state = known === 0 && left === 0 ? 1 : known;
  return {
    status: state === 2 ? 2 : state === 1 ? 1 : 0,
    ...(state === 1 && { button: '领 取' }),
    side: '未达成',
    color: 49,
    text: gift.name,
    ...(state === 0 && left && { note: `还需在线 ${DateUtil.getTimeStr2(left)}` }),
    rewards: splitCosts(gift.reward).map(([itemId, count]) => cellRecord(itemId, count)),
    tap: () => claim(gift.id),
  };
}
