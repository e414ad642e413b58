/*
 * Fills the stores with invented progress for windows about tasks, roads, bounties and calls for
 * help. The helpers build their records from rows of the config tables, so the goals, bounties and
 * maps they name exist there. Named scenes fill the stores first and then open a window on one
 * tab, while several numbered samples do no more than fill.
 */
import { rowsOf } from '../../src/config/cm';
import { splitNum } from '../../src/config/split';
import { goalRoads, hubPage } from '../../src/core/doors';
import { cm, gd, uim } from '../../src/core/live';
import { TaskState, TaskType } from '../../src/core/tasks';
import { assistCall } from '../../src/guild/doors';
import { Long } from '../../src/net/Long';
import { DateUtil } from '../../src/util/DateUtil';
import { samples, scenes } from '../game';

const WORLD = 3059;

/** Reputation tasks in all states, and what the stores sell. */
function knowReputation(): void {
  const beans = rowsOf(cm.taskNiuMa).map(({ id, goalID }) => {
    // The remainder of the id deals out the states: 0 is unfinished with half the count, rounded
    // down, 1 is finished but not taken, 2 is finished and taken. Id 7 gives 1, so it gets the
    // whole count of its goal.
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
    uim.show(WORLD, hubPage.tell(undefined, 1, at));
  };

const ROADS = 577;

/** A player on the trial road, in the middle of the story, and about to ascend. */
function walkRoads(): void {
  const long = Long.createLongFromNumber;
  const levels = rowsOf(cm.killSB);
  // Levels 1 to 7 have their prize marked 2 and the later ones 0. Within each level only the first
  // goal is done, with its full count.
  gd.newFakeVipData.initData({
    hasUseItemCount: 0,
    fakeVipList: levels.map(({ level, goal }) => ({
      level,
      isReceivePrize: level < 8 ? 2 : 0,
      fakeVipGoalBean: splitNum(goal).map((goalId, at) => ({ goalId, curCount: at ? 0 : cm.goals[goalId]!.count, isDone: at ? 0 : 1 })),
    })),
  });
  gd.player.updateStoryLineInfo(
    rowsOf(cm.storyline).map(({ id: cfgId, goals }) => ({
      cfgId,
      reward: 0,
      goalList: splitNum(goals, '|').map((goal, at) => ({ goal, now: long(at ? 3 : 1), rewardState: [2, 1, 0][at]! })),
    })),
  );
  // The lists are read by place: 10 of 10, 1 of 1, 4 of 10 and 0 of 1, with only the first marked
  // done. They have four places, so a longer row of goals needs longer lists.
  const beans = splitNum(cm.feisheng[1]?.goals, '|').map((goalId, at) => ({
    goalId,
    now: long([10, 1, 4, 0][at]!),
    total: long([10, 1, 10, 1][at]!),
    state: Number(at === 0),
  }));
  gd.feisheng.updateFsData({ feishengId: 1, beans });
}
for (const [tab, name] of Object.entries({ 0: 'trials', 3: 'story', 5: 'ascension' }))
  scenes[`${ROADS} roads and ${name}`] = () => {
    walkRoads();
    goalRoads.open(null, Number(tab));
  };
samples[450] = () => {
  walkRoads();
  uim.show(450, hubPage.tell(undefined, 8));
};
samples[3074] = () => {
  walkRoads();
};

/** Bounties in all states, and a demon hunt. */
function hunt(): void {
  const bounties = rowsOf(cm.task).filter(({ type }) => type === TaskType.RandomBoss);
  const states = [TaskState.Finish, TaskState.Accepted, TaskState.NotAccepted, TaskState.Committed];
  // One bounty for each of the four states; the slice may not grow beyond the length of states.
  const taskList = bounties.slice(0, 4).map(({ id: taskId }, at) => ({ taskId, state: states[at]!, goalDataList: [] }));
  gd.task.updateBossTaskInfo({ taskList, leftAcceptCount: 1, leftFreeRefreshCount: 0 });
  gd.task.updateChuMoTaskInfo({
    taskBean: { taskId: bounties[3]!.id, state: TaskState.NotAccepted, goalDataList: [] },
    leftAcceptCount: 2,
  });
}
samples[532] = samples[6780] = hunt;

/** Calls for help of all kinds. */
function callForHelp() {
  const id = (at: number) => Long.createLongFromNumber(at);
  const [beast] = rowsOf(cm.monster);
  const now = Math.floor(DateUtil.serverNow() / 1000);
  // The times are in seconds: the first call ended 5 seconds ago, the others have 90, 180 and 270
  // seconds left.
  const infos = [1, 6, 10, 2].map((assistType, at) => ({
    recordId: id(at),
    seekerId: id(700 + at),
    seekerName: ['月下听蝉', '不系舟', '小满', '南山南'][at]!,
    seekerLv: 40 + at,
    assistType,
    assistMapId: Number(Object.keys(cm.mapPlay)[0]),
    assistMonsterId: (beast as unknown as { id: number }).id,
    x: 40,
    y: 50,
    endTime: now + (at ? 90 * at : -5),
    uniqueMid: id(0),
    goldWashAssistInfo: null,
  }));
  gd.union.setAssistInfo({ infos, renownList: [{ assistType: 10, AlreadyCount: 2 }] });
  return infos;
}
samples[524] = () => {
  callForHelp();
};
samples[833] = callForHelp;
// Takes the second call, of type 6, because the first has already run out.
samples[834] = () => assistCall.open(callForHelp()[1]!);
samples[5771] = () => {
  walkRoads();
};
for (const [tab, name] of ['beasts', 'chapters'].entries())
  scenes[`5772 road and ${name}`] = () => {
    walkRoads();
    uim.show(5772, hubPage.tell(undefined, tab));
  };
