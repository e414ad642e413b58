import { rowsOf } from '../../../../config/cm';
import { cm } from '../../../../core/live';
import { hearGoals } from '../../../../ui/hearGoals';
import type { RewardItem } from '../../../../ui/RewardRow';
import type { PurchaseRow } from '../../../../util/conditions/purchase';
import { Logic } from '../../../../util/Logic';
import { ALWAYS, type CountdownLook } from '../../Countdown';
import { byIndex } from '../../goalRows';
import { offerLimit } from '../packRows';
import { ActivityCountGift, isOnSale, type PackTab } from './ActivityCountGift';
import { goalItem } from './goalItem';

/** Packs that are bought once each, and goals that count them. */
export class ActivityAccumulatePurchase1 extends ActivityCountGift {
  protected override readonly timeLook: CountdownLook = ALWAYS;

  protected override myCreated(): void {
    super.myCreated();
    hearGoals(this, this.updateInfo);
  }

  protected override findPacks(): PurchaseRow[] {
    return rowsOf(cm.purchase[this.actMsg.id]).filter(({ condition }) => Logic.checkCondition(condition));
  }

  protected override tabOf(pack: PurchaseRow): PackTab {
    return { ...super.tabOf(pack), hint: false };
  }

  protected override updateInfo(): void {
    super.updateInfo();
    this.txt_price.html = this.curCfg ? offerLimit('限购：', Number(isOnSale(this.curCfg)), 1) : '';
  }

  protected override rewardsOf(): RewardItem[] {
    return (cm.activitygoals[this.actMsg.id] ?? []).toSorted(byIndex).map(goal => goalItem(goal, goal.goalShow ?? ''));
  }
}
