import { type Cell, rowsOf, type Table } from '../../../config/cm';
import { cm, gd } from '../../../core/live';
import { skin, withSkin } from '../../../engine/skin';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import type { RewardItem } from '../../../ui/RewardRow';
import { BoxUtil } from '../../../util/BoxUtil';
import { Logic } from '../../../util/Logic';
import { ActivityPage } from '../ActivityPage';
import { ALWAYS, type CountdownLook } from '../Countdown';
import { PAGE } from '../head';
import { rewardPageParts } from '../rewardPage';

interface OneChargeRow {
  id: number;
  index: number;
  /** The size of the payment, as rich text. */
  goalShow: string;
  reward: Cell;
}
declare module '../../../config/cm' {
  interface Cm {
    /** Rewards for single payments, by activity. */
    dbchongzhi: Table<Table<OneChargeRow>>;
  }
}

function itemOf({ id, goalShow, reward }: OneChargeRow, activity: number): RewardItem | [] {
  const award = gd.activity.oneRechargeInfor?.[activity]?.[id];
  if (!award) return [];
  const { CanReward, curRewardCount, maxRewardCount } = award;
  const row = { text: goalShow, note: `已领 ${curRewardCount}/${maxRewardCount} 次`, rewards: BoxUtil.getItemOrBox(reward) };
  if (CanReward) return { ...row, status: 1, button: '立即领取', tap: () => ActivityModel.ins().send124(id) };
  return curRewardCount === maxRewardCount ? { ...row, status: 2 } : { ...row, status: 99, button: '立即充值', tap: Logic.openPay };
}

/** The awards of an activity: first what can be claimed, last what was used up. */
export function awardsOf(activity: number): RewardItem[] {
  const items = rowsOf(cm.dbchongzhi[activity])
    .sort((one, other) => one.index - other.index)
    .flatMap(row => itemOf(row, activity));
  const rankOf = ({ status }: RewardItem) => [1, 99, 2].indexOf(status);
  return items.sort((one, other) => rankOf(one) - rankOf(other));
}

/** Each payment of a size brings its reward, so and so often. */
export class ActivityOneChargeAward extends withSkin(
  ActivityPage,
  skin('ActivityOneChargeAwardSkin', { ...PAGE, parts: rewardPageParts }),
) {
  protected override readonly timeLook: CountdownLook = { ...ALWAYS, rule: 'remainder' };

  protected override myCreated(): void {
    this.hear(gd.activity, { oneRecharge: this.updateInfo });
  }

  protected override updateInfo(): void {
    this.list.data = awardsOf(this.actMsg.id);
  }
}
