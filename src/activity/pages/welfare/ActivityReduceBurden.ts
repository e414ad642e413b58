import { type Cell, entriesOf, rowsOf, type Table } from '../../../config/cm';
import { claimedGains } from '../../../core/doors';
import { cm, gd } from '../../../core/live';
import { skin, withSkin } from '../../../engine/skin';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import type { In } from '../../../net/records';
import type { RewardItem } from '../../../ui/RewardRow';
import { BoxUtil } from '../../../util/BoxUtil';
import { Logic } from '../../../util/Logic';
import { ActivityPage } from '../ActivityPage';
import { ALWAYS } from '../Countdown';
import { PAGE } from '../head';
import { rewardPageParts } from '../rewardPage';

/** A stage of a burden that is taken from the player. */
export interface CleanRow {
  id: number;
  type: number;
  activityId: number;
  condition?: Cell;
  txt?: string;
  reward?: Cell;
}
declare module '../../../config/cm' {
  interface Cm {
    /** Burdens by their kind and stage. */
    clean: Table<Table<CleanRow>>;
  }
}
/** Its first stages may be left out. */
const LOOSE = '16';

/** Of each kind of burden the last stage that the player has reached without a gap. */
export function reachedStages(activityId: number): CleanRow[] {
  return entriesOf(cm.clean).flatMap(([kind, table]) => {
    const stages = rowsOf(table).filter(stage => stage.activityId === activityId);
    const isReached = stages.map(({ condition }) => Logic.checkCondition(condition));
    const first = kind === LOOSE ? isReached.indexOf(true) : 0;
    const gap = isReached.indexOf(false, Math.max(0, first));
    const last = gap < 0 ? stages.length - 1 : gap - 1;
    return first >= 0 && last >= first ? [stages[last]!] : [];
  });
}

/** A stage with what it brings. Each kind pays once. */
function rowOf({ id, type, activityId, txt = '', reward }: CleanRow): RewardItem {
  const isPaid = gd.activity.burdenInfo?.some(burden => burden?.type === type && burden.count > 0);
  return {
    ...(isPaid ? { status: 2 } : { status: 1, button: '领 取' }),
    text: txt,
    rewards: BoxUtil.getItemOrBox(reward),
    tap: () => void (!isPaid && ActivityModel.ins().send1(activityId, type, id, 1)),
  };
}

/** What the player needn't do any more, and what he gets for it. */
export class ActivityReduceBurden extends withSkin(ActivityPage, skin('ActivityReduceBurdenSkin', { ...PAGE, parts: rewardPageParts })) {
  protected override readonly callsOnce = true;
  protected override readonly timeLook = ALWAYS;

  protected override myCreated(): void {
    this.hear(gd.activity, { burdens: this.updateInfo, granted: (data: In<4098>) => claimedGains.open(data.reward) });
  }
  protected override updateInfo(): void {
    this.list.data = reachedStages(this.actMsg.id).map(rowOf);
  }
}
