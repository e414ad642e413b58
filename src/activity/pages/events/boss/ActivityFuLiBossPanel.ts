import { type Cell, rowsOf } from '../../../../config/cm';
import type { DuplicateRow } from '../../../../config/rows';
import { splitNum } from '../../../../config/split';
import { activities } from '../../../../core/doors';
import { cm, gd } from '../../../../core/live';
import { ItemRenderer } from '../../../../engine/List';
import { horizontal } from '../../../../engine/layouts';
import { skin, withSkin } from '../../../../engine/skin';
import { DuplicateModel } from '../../../../net/modules/DuplicateModel';
import { BagEquipRender48 } from '../../../../ui/item/cells';
import { BoxUtil } from '../../../../util/BoxUtil';
import { Lang } from '../../../../util/Lang';
import { Logic } from '../../../../util/Logic';
import { ink } from '../../../../util/logic/colours';
import { ActivityPage } from '../../ActivityPage';
import { ALWAYS } from '../../Countdown';
import { lit } from '../../draws/prizes';
import { PAGE } from '../../head';
import { CARD, type CardState, PICTURE, paymentCardParts, paymentPageParts, showWay } from './paymentCard';

const RULES = 7903;
const PAID_TODAY = 336;

/** A boss that today's payments open: 0 they don't suffice, 1 it can be fought, 2 it was. */
export interface WelfareBoss {
  row: DuplicateRow;
  state: CardState;
}

/** The bosses of an activity; those that fell stand last. */
export function welfareBosses(activity: number): WelfareBoss[] {
  return rowsOf(cm.duplicate)
    .filter(({ param }) => splitNum(param).includes(activity))
    .map((row): WelfareBoss => {
      const left = gd.activity.fuLiBossData?.[activity]?.[row.id] ?? 0;
      return { row, state: Logic.checkCondition(row.showCondition) ? (left > 0 ? 1 : 2) : 0 };
    })
    .sort((one, other) => Number(one.state === 2) - Number(other.state === 2));
}

/** What has to be paid today for a boss. Other conditions can stand beside that. */
export function neededFor({ showCondition }: DuplicateRow): Cell {
  const conditions = splitNum(showCondition, '&').map(id => cm.conditions[id]);
  return (conditions.find(one => one?.conditionType === PAID_TODAY) ?? conditions[0])?.conditionParam;
}

const ActivityFuLiBossRenderSkin = skin('ActivityFuLiBossRenderSkin', {
  frame: 'row',
  ...CARD,
  parts: {
    ...paymentCardParts,
    boss: { kind: 'boss', ...PICTURE },
    list_item: { in: 'scro_item', cell: BagEquipRender48, layout: horizontal({ gap: 6 }) },
  },
});

/** A boss, what opens it, and what it brings. */
class ActivityFuLiBossRender extends withSkin(ItemRenderer<WelfareBoss>, ActivityFuLiBossRenderSkin) {
  protected override createChildren(): void {
    this.btn_go.on('tap', () => this.go());
  }

  private go(): void {
    if (!this.data?.state) return Logic.checkOpenRecharge(false);
    activities.close();
    DuplicateModel.ins().send2(this.data.row.id);
  }

  protected override dataChanged(): void {
    const { row, state } = this.data;
    this.boss.show(splitNum(row.monsterId)[0] ?? 0);
    this.txt_need.html = row.showCondition ? lit(`今日真充${neededFor(row)}元`) : '福利BOSS';
    this.list_item.data = BoxUtil.getBoxList2(row.showRewards).map(item => Object.assign(item, { xieIcon: 'flBoss_title' }));
    showWay(this, state, '前往击杀', '已完成');
  }
}

const ActivityFuLiBossSkin = skin('ActivityFuLiBossSkin', {
  ...PAGE,
  parts: {
    ...paymentPageParts,
    list: { kind: 'list', in: 'scro_list', cell: ActivityFuLiBossRender, layout: horizontal({ gap: 8 }) },
  },
});

/** Bosses that today's payments open. */
export class ActivityFuLiBossPanel extends withSkin(ActivityPage, ActivityFuLiBossSkin) {
  protected override readonly timeLook = { ...ALWAYS, color: ink.good } as const;
  protected override readonly opening = '活动时间：';

  protected override myCreated(): void {
    this.hear(gd.activity, { bossWelfare: this.updateInfo });
    this.hear(gd.recharge, { payments: this.updateInfo });
  }

  protected override showPage(): void {
    this.txt_desc.html = Lang.getId(RULES);
  }

  protected override updateInfo(): void {
    this.txt_paid.html = `今日真充：${lit(`${gd.recharge.dayRealTotalRecharge}元`)}`;
    this.list.data = welfareBosses(this.actMsg.id);
  }
}
