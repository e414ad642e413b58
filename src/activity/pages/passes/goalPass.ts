import { cm, gd } from '../../../core/live';
import { present } from '../../../core/present';
import { Reward } from '../../../core/Reward';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import type { In } from '../../../net/records';
import { marked } from '../../../ui/item/ActivityMiling1Item';
import { cellRecord } from '../../../ui/item/CellRecord';
import type { PassItem } from '../../../ui/PassRow';
import type { GoalFace } from '../../../ui/RewardRow';
import { BoxUtil } from '../../../util/BoxUtil';
import { ActivityTimeUtil } from '../../ActivityTimeUtil';
import type { MilinRow } from '../../store/passes';

/** A level of a goal pass as the server knows it: 0 its goal isn't reached, 1 the reward waits, 2 it was taken. */
export type Level = NonNullable<In<4146>['rewardTokenBeanList'][number]>;
/** The same with rewards that the server chose. */
export type ChosenLevel = NonNullable<In<4292>['rewardTokenBeanList'][number]>;

export const isUnlocked = (pass: number): boolean => Boolean(gd.activity.buyKaoshangDic?.[pass]);
export const rowOf = ({ miLingid }: Pick<Level, 'miLingid'>): MilinRow | undefined => cm.milin[miLingid];
const waits = ({ freeRewardState, payRewardState }: Level, unlocked: boolean): boolean =>
  freeRewardState === Reward.ready || (unlocked && payRewardState === Reward.ready);

/** Levels with something to claim first, then those that `isDone` leaves out, each group in the order of the table. */
function inOrder<One extends Level>(levels: readonly One[], unlocked: boolean, isDone: (level: One) => boolean): One[] {
  const group = (level: One) => (waits(level, unlocked) ? 0 : isDone(level) ? 2 : 1);
  return [...levels].sort((one, other) => group(one) - group(other) || (rowOf(one)?.index ?? 0) - (rowOf(other)?.index ?? 0));
}

const words = (level: Level): Pick<PassItem, 'text' | 'progress'> => {
  const goal = cm.goals[rowOf(level)?.goal ?? 0];
  return { text: goal?.goInfo ?? '', progress: [level.process, goal?.count ?? 0] };
};

const WORDS = ['未达成', '可领取', '已领取'];
const side = (state: number, tap: () => void): GoalFace & { tap(): void } => ({
  status: state === Reward.ready ? 1 : 4,
  button: WORDS[state],
  tap,
});

/** The levels of a pass whose rewards stand in the table; each side is claimed on its own. */
export function tabledLevels(pass: number): PassItem[] {
  const unlocked = isUnlocked(pass);
  const levels = Object.values((gd.activity.KaoshangdDic?.[pass] ?? {}) as Record<number, Level>);
  const isDone = ({ freeRewardState, payRewardState }: Level) => freeRewardState !== Reward.none && payRewardState !== Reward.none;
  return inOrder(levels, unlocked, isDone).map(level => {
    const { miLingid, freeRewardState, payRewardState } = level;
    const claim = (kind: 0 | 1) => () => rowOf(level) && ActivityModel.ins().send147(miLingid, kind);
    return {
      ...words(level),
      rewards: BoxUtil.getItemOrBox(rowOf(level)?.reward),
      paid: marked(BoxUtil.getItemOrBox(rowOf(level)?.reward2), { miLingLock: !unlocked }),
      free: side(freeRewardState, claim(0)),
      ...side(unlocked ? payRewardState : 0, claim(1)),
    };
  });
}

/** What the button of a level offers while there is nothing to claim, and what it offers to who has taken the free side. */
export interface Offers {
  open(level: ChosenLevel): GoalFace & { tap?(): void };
  unlock(pass: number): void;
}

/** The levels of a pass whose rewards the server chose; one button claims both sides. */
export function chosenLevels(pass: number, offers: Offers): PassItem[] {
  const { isPaid = false, rewardTokenBeanList } = gd.activity.newKaoShangReward?.[pass] ?? {};
  const isDone = ({ freeRewardState, payRewardState }: Level) =>
    isPaid && freeRewardState === Reward.taken && payRewardState === Reward.taken;
  const cells = (items: ChosenLevel['freeReward']) => present(items).map(({ itemId, count }) => cellRecord(itemId, count.toNumber()));
  return inOrder(present(rewardTokenBeanList ?? []), isPaid, isDone).map(level => ({
    ...words(level),
    rewards: marked(cells(level.freeReward), { miLingYlq: level.freeRewardState === Reward.taken }),
    paid: marked(cells(level.payReward), { miLingYlq: isPaid && level.payRewardState === Reward.taken, miLingLock: !isPaid }),
    ...faceOf(level, isPaid, isDone(level), offers),
  }));
}

function faceOf(level: ChosenLevel, isPaid: boolean, isDone: boolean, offers: Offers): GoalFace & { tap?(): void } {
  if (waits(level, isPaid)) return { status: 1, button: '可领取', tap: () => claimBoth(level) };
  if (isDone) return { status: 2 };
  const pass = rowOf(level)?.activityid ?? 0;
  const canUnlock = !isPaid && level.freeRewardState === Reward.taken && isOnSale(pass);
  return canUnlock ? { status: 99, button: '继续领取', tap: () => offers.unlock(pass) } : offers.open(level);
}

const isOnSale = (pass: number): boolean => {
  const row = cm.activitys[pass];
  return !!row && (ActivityTimeUtil.checkActivityLastTime(row)?.timedis ?? 0) > 0;
};

function claimBoth({ miLingid }: Level): void {
  if (isUnlocked(cm.milin[miLingid]?.activityid ?? 0)) ActivityModel.ins().send293(miLingid, 1);
  ActivityModel.ins().send293(miLingid, 0);
}
