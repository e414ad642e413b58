import { rowsOf } from '../../../../config/cm';
import { cm } from '../../../../core/live';
import { hearGoals } from '../../../../ui/hearGoals';
import type { RewardItem } from '../../../../ui/RewardRow';
import { showPrice } from '../../../../ui/yuanButton';
import type { PurchaseRow } from '../../../../util/conditions/purchase';
import { Html } from '../../../../util/Html';
import { Logic } from '../../../../util/Logic';
import { ink } from '../../../../util/logic/colours';
import { goalRecord } from '../../goalRows';
import { isSoldOut } from '../packRows';
import { ActivityCountGift, type PackTab } from './ActivityCountGift';
import { goalItem } from './goalItem';

/** Packs that are chosen by their price, and goals below them. */
export class ActivityVgift extends ActivityCountGift {
  protected override myCreated(): void {
    super.myCreated();
    hearGoals(this, this.updateInfo);
  }

  protected override findPacks(): PurchaseRow[] {
    return rowsOf(cm.purchase[this.actMsg.id]).filter(({ show }) => Logic.checkCondition(show));
  }

  protected override showPage(): void {
    super.showPage();
    this.tabs.selectedIndex = 0;
  }

  protected override tabOf({ rmb }: PurchaseRow): PackTab {
    return { label: `${rmb}元`, picture: `vg_${rmb}` };
  }

  protected override isForSale(pack: PurchaseRow): boolean {
    return !isSoldOut(pack);
  }
  protected override showForSale({ rmb }: PurchaseRow): void {
    showPrice(this.btn_buy, `${rmb}元`);
  }

  protected override rewardsOf(): RewardItem[] {
    return (cm.activitygoals[this.actMsg.id] ?? []).map(goal => {
      const { goInfo = '', count = 0 } = cm.goals[goal.goal] ?? {};
      const now = goalRecord(goal)?.now.toNumber() ?? 0;
      return goalItem(goal, goInfo + Html.str(`(${now}/${count})`, count > now ? ink.bad : ink.good), '领取奖励');
    });
  }
}
