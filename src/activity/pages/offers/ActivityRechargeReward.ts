import type { Cell } from '../../../config/cm';
import { Item } from '../../../config/item';
import type { ActivityRow } from '../../../config/rows';
import { splitCosts } from '../../../config/split';
import { cm } from '../../../core/live';
import { skin, withSkin } from '../../../engine/skin';
import { hearGoals } from '../../../ui/hearGoals';
import { type CellRecord, cellRecord } from '../../../ui/item/CellRecord';
import { BoxUtil } from '../../../util/BoxUtil';
import { paymentRewards } from '../../doors';
import { ActivityPage } from '../ActivityPage';
import { goalFace, goalRecord, goalsOf, noneLeft } from '../goalRows';
import { PAGE } from '../head';
import { rewardPageParts } from '../rewardPage';
import { chargeItem } from './chargeGoals';

/** The rewards for the payments of a day, when no activity is named. */
const USUAL = 17_021;
/** The kind of activity whose goals lead to the payments. */
const LEADS = 202;
const IS_BOX = 2;
/** What stands beside a goal that isn't reached. */
const WAY = { status: 99, button: '前 往' } as const;
const AHEAD = { status: 0, side: '未达成', color: 48 } as const;

/** Rewards as cells: the first item of a box stands for it. */
const rewardCells = (reward: Cell): CellRecord[] =>
  splitCosts(reward).flatMap(([itemId, count]): CellRecord | CellRecord[] => {
    const isBox = cm.item[itemId]?.[Item.useType] === IS_BOX && itemId in cm.box;
    return isBox ? BoxUtil.getBoxList(itemId).slice(0, 1) : { ...cellRecord(itemId, count), iconBg: 'equip_grid1' };
  });

/** The rewards for payments of one activity. */
export class ActivityRechargeReward extends withSkin(
  ActivityPage,
  skin('ActivityRechargeRewardSkin', { ...PAGE, parts: rewardPageParts }),
) {
  protected override get activity(): ActivityRow | undefined {
    return cm.activitys[paymentRewards.toldTo(this)[0] ?? USUAL];
  }

  protected override myCreated(): void {
    hearGoals(this, this.updateInfo, () => this.actMsg.id);
  }

  protected override showPage(): void {
    this.img_bg.source = `resource/jpg/${paymentRewards.toldTo(this)[0] ? 'buyRewardBg1' : 'buyRewardBg'}.jpg`;
  }

  protected override updateInfo(): void {
    const { actMsg } = this;
    this.list.data = goalsOf(actMsg).map(goal => {
      const leads = actMsg.activityType === LEADS && goalRecord(goal);
      const item = chargeItem(goal, '领 取', leads ? WAY : AHEAD, goalFace(goal, actMsg));
      return { ...item, ...(item.status === 3 && noneLeft), rewards: rewardCells(goal.showReward) };
    });
  }
}
