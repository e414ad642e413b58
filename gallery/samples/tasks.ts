import { rowsOf } from '../../src/config/cm';
import { cm, gd, uim } from '../../src/core/live';
import { UIData } from '../../src/core/UIData';
import { scenes } from '../game';

const WORLD = 3059;

/** Reputation tasks in all states, and what the stores sell. */
function knowReputation(): void {
  const beans = rowsOf(cm.taskNiuMa).map(({ id, goalID }) => {
    const state = id % 3;
    const count = state === 0 ? Math.floor(cm.goals[goalID]!.count / 2) : cm.goals[goalID]!.count;
    return { cfgId: id, goalId: goalID, count, isFinish: state > 0, isTaked: state === 2 };
  });
  const points = { dailyAcquire: 130, weekAcquire: 600, lifeAcquire: 1850 };
  gd.reputationTask.setTaskInfo({ dailyLimit: 1, weekLimit: 1, ...points, dailyStatus: 0, weekStatus: 0, beans });
  for (const storeClassId of [20077, 20080, 20085]) gd.store.updateStore({ state: 0, nextFreshTime: 0, storeClassId, storeInfo: [] });
}
for (const [at, name] of ['daily', 'weekly', 'store'].entries())
  scenes[`${WORLD} reputation and ${name}`] = () => {
    knowReputation();
    uim.show(WORLD, new UIData(null, 1, at));
    return () => uim.hide(WORLD);
  };
