import { rowsOf } from '../../config/cm';
import { gd } from '../../core/live';
import { Reward } from '../../core/Reward';

/** A level of a battle pass: its free reward and that of the bought pass. 1 can be claimed. */
export interface PassLevel {
  freeRewardState: number;
  payRewardState: number;
  /** How far the player is with its goal. */
  process?: number;
}

/** Whether a battle pass has something to claim. */
export const passReward = (activity: number): boolean =>
  rowsOf(gd.activity.KaoshangdDic?.[activity]).some(
    level => level.freeRewardState === Reward.ready || (!!gd.activity.buyKaoshangDic?.[activity] && level.payRewardState === Reward.ready),
  );
