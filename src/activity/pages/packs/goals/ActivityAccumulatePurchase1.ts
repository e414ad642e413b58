import { rowsOf } from '../../../../config/cm';
import { cm } from '../../../../core/live';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import { BoxUtil } from '../../../../util/BoxUtil';
import type { PurchaseRow } from '../../../../util/conditions/purchase';
import { Html } from '../../../../util/Html';
import { Logic } from '../../../../util/Logic';
import type { CountdownLook } from '../../Countdown';
import { goalRecord, goalsOf } from '../../goalRows';
import type { RewardItem } from '../../RewardRow';
import { ALWAYS } from '../PackPage';
import { ActivityCountGift, isOnSale } from './ActivityCountGift';

const GOALS = [215, 216];

/** Packs that are bought once each, and goals that count them. */
export class ActivityAccumulatePurchase1 extends ActivityCountGift {
  protected override readonly timeLook: CountdownLook & { days: number } = { ...ALWAYS, rule: 'plain' };

  protected override findPacks(): PurchaseRow[] {
    return rowsOf(cm.purchase[this.actMsg.id]).filter(({ condition }) => Logic.checkCondition(condition));
  }

  protected override hasHint(): boolean {
    return false;
  }

  protected override updateInfo(): void {
    super.updateInfo();
    const { curCfg } = this;
    const isLeft = curCfg && isOnSale(curCfg);
    this.txt_price.runs = Html.getHTML(`限购：${Number(isLeft)}/1`, isLeft ? Html.New101 : Html.New106);
  }

  protected override rewardsOf(): RewardItem[] {
    return goalsOf(this.actMsg).map(goal => {
      const item = { text: goal.goalShow ?? '', rewards: BoxUtil.getItemOrBox(goal.showReward) };
      const state = goalRecord(goal)?.rewardState;
      if (state === 2) return { ...item, status: 2 };
      if (state !== 1) return { ...item, status: 0, side: '未达成', color: 48 };
      const claim = () => ActivityModel.ins().send1(goal.id, goal.type, goal.goal, 1);
      return { ...item, status: 1, button: '领 取', tap: claim };
    });
  }

  override update(id: number): void {
    if (GOALS.includes(id)) this.updateInfo();
    super.update(id);
  }
}
