import { cm, gd, uim } from '../../src/core/live';
import { samples, scenes } from '../game';

/** Some kinds of goals were paid, one waits, and the player is at the next ones. */
function hunt(paid: readonly number[], curType: number): void {
  gd.xuanShang.hasGoalRewards = Object.fromEntries(paid.map(type => [type, true]));
  const goals = Object.values(cm.xsGoals).flatMap(row => String(row!.goal).split('#').map(Number));
  gd.xuanShang.curGoal = Object.fromEntries(goals.map((goal, at) => [goal, at === 4 ? 12 : cm.goals[goal]!.count]));
  gd.xuanShang.curType = curType;
}
for (const [name, paid, type] of [
  ['one', [1], 1],
  ['two', [1], 2],
  ['many', [1, 2], 3],
  ['called', [1, 2, 3], 11],
] as const)
  scenes[`3050 goals, ${name}`] = () => {
    hunt(paid, type);
    uim.show(3050);
  };
samples[595] = () => {
  gd.xuanShang.setXuanShangData([{ type: 1, hasDraw: false, killInfoList: [1, 0] }]);
};
