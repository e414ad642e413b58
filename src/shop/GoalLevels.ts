import { present } from '../core/present';
import { Reward } from '../core/Reward';
import { DataBase } from '../data/DataBase';
import type { In } from '../net/records';

/** Progress of a goal. */
export type VipGoal = NonNullable<In<92005>['fakeVipGoalBean']>;

/** Levels that are reached by goals, each with a prize. */
export class GoalLevels extends DataBase {
  override readonly news = ['all', 'rewards', 'goals'] as const;

  /** The last level that was reached. */
  lv?: number;
  goalData: Record<number, Record<number, VipGoal>> = {}; // level -> goal -> state
  allGaolsData: Record<number, VipGoal> = {}; // by goal
  rewardStateData: Record<number, number> = {}; // level -> state of its reward

  /** All levels with their goals. */
  initData({ fakeVipList }: In<92002>): void {
    this.keepLevels(fakeVipList);
    this.tell('all');
  }
  protected keepLevels(levels: In<92002>['fakeVipList']): void {
    this.goalData = {};
    this.allGaolsData = {};
    this.lv = 0;
    for (const { level, isReceivePrize, fakeVipGoalBean } of present(levels)) {
      this.goalData[level] = {};
      this.rewardStateData[level] = isReceivePrize;
      if (isReceivePrize !== Reward.none) this.lv = level;
      for (const goal of present(fakeVipGoalBean)) this.keepGoal(level, goal);
    }
  }
  private keepGoal(level: number, goal: VipGoal): void {
    (this.goalData[level] ??= {})[goal.goalId] = goal;
    this.allGaolsData[goal.goalId] = goal;
  }

  changeRewardState({ level, isReceivePrize }: In<92004>): void {
    this.rewardStateData[level] = isReceivePrize;
    this.tell('rewards');
  }
  changeGoalInfo({ level, fakeVipGoalBean }: In<92005>): void {
    if (fakeVipGoalBean) this.keepGoal(level, fakeVipGoalBean);
    this.tell('goals');
  }
}
