/*
 * Prepares two reward windows: one for points and one for an activity with four goals. The goals
 * and levels are added to the tables at load time; the sample then supplies the progress and opens
 * the window by the activity id.
 */
import { pointRewards } from '../../src/core/doors';
import { gd } from '../../src/core/live';
import { eggGoals } from '../../src/dungeon/doors';
import { addRows, samples } from '../game';
import { item } from '../props';

const HATCHING = 16_546;
const FIRST = 16_500;
const BOXES = [22_001, 61_201, 500_300];

samples[3041] = () => {
  gd.player.SYFYInfo[100] = 260;
  gd.player.jifenList = { 100: true };
  // The remainder wraps around three boxes, so the fourth reward, for 800 points, uses the first
  // box again.
  pointRewards.open([100, 200, 400, 800].map((point, at) => ({ point, reward: String(BOXES[at % BOXES.length]) })));
};

const reward = `${item('灵羽')}#3&${item('赤晶')}#1`;
const goals = [1, 3, 5, 10].map((count, at) => [FIRST + at, { id: FIRST + at, count, goInfo: `解封${count}枚玉胚` }] as const);
/**
 * The first two levels carry their prize in reward and the last two in reward2.
 */
const levels = goals.map(
  ([id], at) => [id, { id, goal: id, activityid: HATCHING, ...(at < 2 ? { reward } : { reward2: reward }) }] as const,
);
addRows({
  goals: Object.fromEntries(goals),
  milin: Object.fromEntries(levels),
  activitys: { [HATCHING]: { id: HATCHING, group: 0, showType: 0, name: '解封好礼' } },
});

samples[564] = () => {
  // One state for each goal, in order, used for both the free and the paid reward.
  const states = [2, 2, 1, 0];
  gd.activity.KaoshangdDic = {
    [HATCHING]: Object.fromEntries(
      goals.map(([id], at) => [id, { freeRewardState: states[at]!, payRewardState: states[at]!, process: 6 }]),
    ),
  };
  eggGoals.open(HATCHING);
};
