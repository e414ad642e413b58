import type { Cell } from '../../config/cm';
import { cm, gd, ncm } from '../../core/live';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { ActivityModel } from '../../net/modules/ActivityModel';
import { PopUpBase } from '../../ui/PopUpBase';
import { type RewardItem, RewardRow } from '../../ui/RewardRow';
import { BoxUtil } from '../../util/BoxUtil';

const GOALS_CHANGED = 881;
const Kind = { free: 0, paid: 1 } as const;
const State = { open: 0, claimable: 1, claimed: 2 } as const;

interface Goal {
  id: number;
  /** Free, or else for whoever lit the torch. */
  isFree: boolean;
  reward: Cell;
  state: number;
  process: number;
  goal: number;
}

/** The goals of an activity: paid ones show once every free one before them is claimed; what is claimed comes last. */
export function hatchingGoals(activityId: number): Goal[] {
  const shown: Goal[] = [];
  let isFreeOpen = false;
  for (const [id, { process = 0, freeRewardState, payRewardState }] of Object.entries(gd.activity.KaoshangdDic?.[activityId] ?? {})) {
    const row = cm.milin[id];
    if (!row) continue;
    const isFree = !!row.reward;
    if (!isFree && isFreeOpen) break;
    const state = isFree ? freeRewardState : payRewardState;
    if (isFree && state !== State.claimed) isFreeOpen = true;
    shown.push({ id: row.id, isFree, reward: row.reward || row.reward2, state, process, goal: row.goal ?? 0 });
  }
  return shown.sort((a, b) => Number(a.state === State.claimed) - Number(b.state === State.claimed));
}

/** What unsealing many embryos brings. */
export class LayEggsGiftAlert extends withSkin(
  PopUpBase,
  skin('LayEggsGiftAlertSkin', {
    frame: 'dialog',
    title: '解封好礼',
    w: 644,
    h: 500,
    parts: {
      btn_close: {},
      txt_max: { style: 'strong', at: [24, 62], w: 400 },
      scro_goals: { at: [20, 92], w: 604, h: 388 },
      list_goals: { in: 'scro_goals', cell: RewardRow, layout: vertical({ gap: 4 }) },
      txt_none: { style: 'dim', text: '活动还未开始', align: 'center', at: [20, 250], w: 604 },
    },
  }),
) {
  override refr(): void {
    this.bindSubject(gd.activity);
    this.fill();
  }
  override update(id: number): void {
    if (id === GOALS_CHANGED) this.fill();
  }

  private get activityId(): number {
    return Number(this.opd?.data);
  }
  private fill(): void {
    const goals = cm.activitys[this.activityId] ? hatchingGoals(this.activityId) : [];
    const records = Object.values(gd.activity.KaoshangdDic?.[this.activityId] ?? {});
    this.txt_max.text = `累计解封玉胚数：${Math.max(0, ...records.map(({ process = 0 }) => process))}`;
    this.txt_none.visible = !goals.length;
    this.list_goals.data = goals.map(goal => this.rowOf(goal));
  }

  private rowOf({ id, isFree, reward, state, process, goal }: Goal): RewardItem {
    const { count = 0, goInfo = '' } = cm.goals[goal] ?? {};
    return {
      status: state === State.claimed ? 2 : state === State.claimable ? 1 : 0,
      ...(state === State.claimable && { button: '可领取' }),
      side: '未达成',
      color: 46,
      text: goInfo,
      progress: [process, count],
      rewards: BoxUtil.getItemOrBox(reward),
      tap: () => {
        if (!isFree && !gd.activity.buyKaoshangDic?.[this.activityId]) ncm.err('请先点燃火炬!');
        else ActivityModel.ins().send141(id, isFree ? Kind.free : Kind.paid);
      },
    };
  }
}
