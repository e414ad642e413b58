/*
 * Sets the state of weapon souls, seals and vessels, either for numbered windows or for pages
 * shown alone through pageScene. Most of it is one call to a store; sample 3020 instead replaces a
 * method of the activity store, and that replacement stays after the sample has run.
 */
import { hubPage } from '../../src/core/doors';
import { cm, gd, uim } from '../../src/core/live';
import { ShenYinPanel } from '../../src/growth/tracks/ShenYinPanel';
import { DouQiPanel } from '../../src/growth/weapons/DouQiPanel';
import { HorcruxPanel } from '../../src/growth/weapons/HorcruxPanel';
import { Long } from '../../src/net/Long';
import { samples, scenes } from '../game';
import { dressUp, pageScene } from '../props';

samples[470] = () => {
  gd.fashen.updateBingHun([
    { type: 1, activeList: [1, 2, 3, 4] },
    { type: 2, activeList: [1, 3] },
  ]);
};
samples[650] = () => {
  dressUp();
  gd.huashen.setInfo({ level: 3, state: 1 });
};
samples[463] = () => {
  gd.fashen.updateFsRank([{ type: 13, lv: 1 }]);
};
samples[3021] = () => {
  dressUp();
  gd.fashen.updateFsData({ type: 13, rank: 2, star: 12, huanhuaId: 0 });
  uim.show(3021, hubPage.tell(undefined, 1));
};
samples[3020] = () => {
  const states = [1, 0, 2];
  const counts = [50, 12, 7];
  // Pairs each goal with its progress by place: state 1 with 50, state 0 with 12, state 2 with 7.
  const beans = (cm.activitygoals[500_487] ?? []).map(({ goal }, i) => [
    goal,
    { rewardState: states[i], now: Long.createLongFromNumber(counts[i]!) },
  ]);
  const byGoal = Object.fromEntries(beans);
  // The old method is bound and kept before it is replaced, so goals that aren't in byGoal still
  // get their usual answer. Each further run wraps the one before.
  const before = gd.activity.getActivityBean.bind(gd.activity);
  gd.activity.getActivityBean = (id, goal, type) => byGoal[goal] ?? before(id, goal, type);
};
samples[635] = () => {
  gd.player.gmChangeCareerInfo = { leftConvertCount: 2, cdEndTime: 0 };
};
for (const [name, lv] of [
  ['rising', 2],
  ['complete', 8],
] as const)
  scenes[`divine seal ${name}`] = pageScene(ShenYinPanel, undefined, () => gd.player.updateShenYinInfo({ lv, point: 45 }));
scenes['sword soul'] = pageScene(DouQiPanel, undefined, () => gd.shenbao.updateModel(12));
scenes['soul vessels'] = pageScene(HorcruxPanel, undefined, () => gd.hunqi.setInfo([101, 102, 104]));
