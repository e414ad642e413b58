import { type Cell, rowsOf, type Table } from '../../../config/cm';
import { cm, gd } from '../../../core/live';
import { Reward } from '../../../core/Reward';
import { skin, withSkin } from '../../../engine/skin';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import type { RewardItem } from '../../../ui/RewardRow';
import { BoxUtil } from '../../../util/BoxUtil';
import { Logic } from '../../../util/Logic';
import { ActivityPage } from '../ActivityPage';
import { Countdown } from '../Countdown';
import { recordFace } from '../goalRows';
import { PAGE } from '../head';
import { rewardPageParts } from '../rewardPage';

interface ReloadRow {
  id: number;
  goalid: number;
  /** The goal that must be reached first; else the condition holds. */
  front?: number;
  conditon?: Cell;
  reward: Cell;
}
declare module '../../../config/cm' {
  interface Cm {
    /** Goals of payments that begin anew, by activity and turn. */
    reloadactivity: Table<Table<Table<ReloadRow>>>;
  }
}
const RANKS = [2, 1, 3];

const recordOf = ({ id, goalid }: ReloadRow) => gd.activity.getMonthRechargeGoal(id, goalid);
const rankOf = (row: ReloadRow): number => RANKS[recordOf(row)?.rewardState ?? 0] ?? 2;

function isListed({ id, front, conditon }: ReloadRow): boolean {
  if (front && (gd.activity.getMonthRechargeGoal(id, front)?.rewardState ?? 0) > Reward.none) return true;
  return conditon ? Logic.checkCondition(conditon) : !front;
}

/** The goals of the present turn, from what can be claimed to what was claimed. */
export function turnGoals(activity: number): ReloadRow[] {
  const turn = gd.activity.monthRechargeData[activity]?.turn;
  const rows = rowsOf(cm.reloadactivity[activity]?.[turn ?? -1]).filter(isListed);
  return rows.sort((one, other) => rankOf(one) - rankOf(other));
}

/** Payments of a span of time that the server sets; their goals come in turns. */
export class ActivityChaoZHileiChong5w extends withSkin(
  ActivityPage,
  skin('ActivityChaoZHileiChong5wSkin', { ...PAGE, parts: rewardPageParts }),
) {
  protected override myCreated(): void {
    this.hear(gd.activity, {
      rechargeSum: () => {
        this.updateInfo();
        this.showTime();
      },
    });
  }

  protected override updateInfo(): void {
    this.list.data = turnGoals(this.actMsg.id).map(row => this.itemOf(row));
  }

  private itemOf(row: ReloadRow): RewardItem {
    const { goInfo: text = '', count = 0 } = cm.goals[row.goalid] ?? {};
    const face = recordFace(recordOf(row), this.actMsg);
    const claim = () => ActivityModel.ins().send285(row.id, gd.activity.monthRechargeData[row.id]!.turn, row.goalid);
    const now = Math.min(recordOf(row)?.now.toNumber() ?? 0, count);
    return { text, progress: [now, count], rewards: BoxUtil.getItemOrBox(row.reward), ...face, tap: () => face.status === 1 && claim() };
  }

  protected override showTime(): void {
    const { endTime = 0 } = gd.activity.monthRechargeData[this.actMsg.id] ?? {};
    if (endTime) new Countdown(this, this.txt_time, this.actMsg).countTo(endTime);
    else this.txt_time.text = '';
  }
}
