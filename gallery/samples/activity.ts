/*
 * Fills the shared game state with invented zone answers and registers scenes and samples that
 * show activity pages from it. Most entries start with begin, which sets the age of the server and
 * swaps the model's request for goals for a local answer; that has to happen before a page opens
 * or the request is made by hand. The openers gathered in PAGES are turned into scenes that share
 * one clean-up, while entries of samples prepare state for a window number and sometimes show the
 * window too. Config rows and gd are changed in place, so values carry over until something sets
 * them again.
 */
import { TRIAL } from '../../sandbox/content/features/master';
import { privilegeGoals } from '../../src/activity/doors';
import type { ActivityMasterKill } from '../../src/activity/pages/goals/master/ActivityMasterKill';
import type { BybtActivityDialog } from '../../src/activity/pages/subsidy/BybtActivityDialog';
import { activities, daily, hubPage, ofActivity } from '../../src/core/doors';
import { cm, gd, uim } from '../../src/core/live';
import { clock } from '../../src/engine/clock';
import { Long } from '../../src/net/Long';
import { ActivityModel } from '../../src/net/modules/ActivityModel';
import { content, excuses, samples, scenes } from '../game';
import { showPage } from '../props';

type Goal = { id: number; goal: number; type: number };

/** Answers at once what a zone would: the first goal of each activity is claimed, the second can be, the third is half done. */
function answerGroups(): void {
  const all = Object.values(content.tables.activitys!) as { id: number; group: number }[];
  // The answer is put on the shared model object and stays there after a scene ends. It runs
  // synchronously, so gd.activity is filled by the time send3 returns. A group with no rows in the
  // table gives an empty list.
  ActivityModel.ins().send3 = groupId => {
    const activityList = all
      .filter(({ group }) => group === groupId)
      .map(({ id: activityId }) => ({
        activityId,
        goalBean: ((content.tables.activitygoals?.[activityId] ?? []) as Goal[]).map(({ goal, type: goalType }, at) => {
          const total = (content.tables.goals![goal] as { count: number }).count;
          // The place in the list decides the progress. With a total of 5 the goals get 5, 5, 2
          // and then 0: half of 5 is rounded down, and places past the third fall back to 0.
          const now = Math.floor([total, total, total / 2][at] ?? 0);
          // 2 means claimed and 1 means ready to claim; the third goal and those after it get 0.
          const rewardState = [2, 1][at] ?? 0;
          return {
            goalType,
            goal,
            rewardState,
            leftCount: 12,
            now: Long.createLongFromNumber(now),
            total: Long.createLongFromNumber(total),
          };
        }),
      }));
    gd.activity.updateActivity({ groupId: Number(groupId), activityList });
  };
}

function begin(): void {
  gd.serv.openDay = 2;
  // One day in milliseconds before the server time, to agree with an openDay of 2, which counts
  // the opening day as the first.
  gd.serv.openTime = gd.serv.servertime - 86_400_000;
  answerGroups();
}
/**
 * Gives back a function instead of opening at once, so the tables below can be built while loading
 * and the state is set only when a scene is shown.
 */
const hub = (group: number, activity?: number) => () => {
  begin();
  return activities.open(null, group, activity);
};
/** Two days signed, and today's open. */
export function answerSignIn(): void {
  // Ids 1 and 2 give 3 (signed), id 3 gives 1 (open today) and later ids give 0, which fits the
  // qiandaoDay of 2 below.
  const state = (id: number) => (id < 3 ? 3 : Number(id === 3));
  const qiandaoList = Object.keys(content.tables.qiandao!).map(id => ({ id: Number(id), state: state(Number(id)) }));
  gd.fuli.setAllQiandaoInfo({ round: 1, qiandaoDay: 2, curIsQianDao: false, qiandaoList, getGiftList: [] });
}

const race = (id: number) => () => {
  begin();
  const rankInfoList = ['山中人', '一剑霜寒'].map((roleName, at) => ({
    roleName,
    rank: at + 1,
    rein: 0,
    level: 58 - at,
    param: 58 - at,
    rid: Long.createLongFromNumber(at),
  }));
  // Set before the page opens, so a request for ranks made while opening already gets this answer.
  // The same two players are told for whichever activity id is asked, at levels 58 and 57.
  ActivityModel.ins().send27 = activityId =>
    gd.activity.updateActivityRanks({ groupId: 1, rankInfoBeanList: [{ activityId: Number(activityId), rankInfoList } as never] });
  activities.open(null, 1, id);
};

/** The goals of an activity on another kind of page. */
const shown =
  (showType: number, param = '') =>
  () => {
    begin();
    // Changes the shared config row of activity 802 before opening, since the row carries the kind
    // of page. The clean-up of the activity scenes sets showType again afterwards.
    Object.assign(cm.activitys[802]!, { showType, param });
    activities.open(null, 8, 802);
  };

/** The board of tasks with a full row that was paid, a full one that wasn't, and a full column. */
const board = () => {
  begin();
  const bingoBeanList = Array.from({ length: 20 }, (_, at) => {
    // Turns a running place into a cell of a board four wide and five high, both counted from 1:
    // place 5 becomes x 2, y 2 and place 8 becomes x 1, y 3. The first two rows and the second
    // column get the larger counts, so place 9 (x 2, y 3) has 50 while place 8 has just 8.
    const [x, y] = [1 + (at % 4), 1 + Math.floor(at / 4)];
    return { x, y, goalId: 81_000 + at, count: y < 3 || x === 2 ? 5 * (at + 1) : at };
  });
  gd.activity.updateBingGoInfo({ activityId: 810, bingoBeanList, rewardX: [21], rewardY: [], totalReward: 0 });
  activities.open(null, 8, 810);
};

/** Gifts for levels: the first step is done, of the second the free one was taken. */
const levelGifts = () => {
  begin();
  gd.activity.updatePackConditionData({ activity: 811, packList: [1, 2, 3].map(id => ({ id, maxCount: 1, count: 1 })) });
  activities.open(null, 8, 811);
};

const bossFight = () => {
  begin();
  // Borrows row 802 for another kind of page. The param is a list of item numbers joined by "#",
  // looked up by name, and param3 is the first key of the deliver table, so neither depends on
  // fixed numbers.
  Object.assign(cm.activitys[802]!, {
    showType: 69,
    param: ['赤晶', '龙骨', '灵羽'].map(name => content.id('item', name)).join('#'),
    param3: Object.keys(content.tables.deliver!)[0],
  });
  activities.open(null, 8, 802);
};

/** The trial on its third day: of each group the first goal was claimed and the second can be. */
function playTrial(): void {
  begin();
  // Must follow begin, which would set the day back to 2.
  gd.serv.openDay = 5;
  // The config is nested by day, group and index with these as object keys. They come out as
  // strings, hence the Number calls while the nesting is turned into lists.
  const dayInfoList = Object.entries(cm.master[TRIAL]!).map(([day, groups]) => ({
    day: Number(day),
    groupInfo: Object.entries(groups!).map(([group, goals]) => ({
      group: Number(group),
      indexInfo: Object.keys(goals!).map((index, at) => {
        // Covers three goals in a group: 50 of 50 claimed, 50 of 50 claimable, 12 of 50
        // unfinished. A fourth goal would get undefined values, so lengthen both lists if a group
        // grows.
        const progress = { completeCount: [50, 50, 12][at]!, total: 50, rewardState: [2, 1, 0][at]! };
        return { activityId: TRIAL, day: Number(day), group: Number(group), index: Number(index), goal: 0, ...progress };
      }),
    })),
  }));
  gd.activity.updateMasterInfo({ activityId: TRIAL, huoyue: 85, dayInfoList, cfgList: [], activeList: [], activityReward: [] });
  gd.activity.updateMasterGarInfo([1]);
}
// The sample only prepares the state, while the trial scene below also opens the activity.
samples[512] = playTrial;
const trial = () => {
  playTrial();
  activities.open(null, 8, TRIAL);
};
const trialStore = () => {
  trial();
  // Taps the button after a delay because the window and its page have to exist first. If either
  // is still absent, the optional chaining makes this do nothing.
  clock.after(100, () =>
    (uim.getUI(536) as unknown as { page?: Partial<ActivityMasterKill> } | undefined)?.page?.btn_limitgift?.emit('tap', undefined as never),
  );
};

/** Pages of the hub, each opened by its activity. */
const PAGES = {
  signin: hub(8, 801),
  logins: hub(8, 803),
  goals: hub(8, 802),
  level: race(101),
  ranking: race(102),
  competition: race(103),
  paid: hub(8, 1_010_101),
  gears: hub(8, 804),
  board,
  gifts: levelGifts,
  festival: hub(8, 812),
  stages: hub(8, 813),
  trial,
  'trial-store': trialStore,
  'boss-fight': bossFight,
  cards: shown(34_010),
  zigzag: shown(34_011),
  look: shown(34_012, '201#101#301#0'),
};
/** The pages of the fairs, by their kind. */
const FAIRS = 211;
const rows = Object.values(content.tables.activitys!) as { id: number; group: number; showType: number }[];
// Adds the fairs to PAGES before the loop below reads it; later additions would get no scene. A
// showType of 7 would become "fair-7" and then the scene "activity-fair-7". Two rows with the same
// showType share a key, and the later one wins.
for (const { id, group, showType } of rows) if (group === FAIRS) Object.assign(PAGES, { [`fair-${showType}`]: hub(FAIRS, id) });

for (const [name, open] of Object.entries(PAGES))
  scenes[`activity-${name}`] = () => {
    answerSignIn();
    open();
    return () => {
      activities.close();
      // Row 802 is shared by several scenes and some give it another showType, so it is set to
      // 34_000 after each of them.
      Object.assign(cm.activitys[802]!, { showType: 34_000 });
    };
  };
/** The goals of a day, of which all places of the last are taken. */
const pickedGoals = () => {
  begin();
  ActivityModel.ins().send3(8);
  const goals = cm.activitygoals[802]!;
  // A copy, so the count of 5 doesn't end up in the shared config row.
  const taken = { ...goals.at(-1)!, count: 5 };
  const record = gd.activity.getActivityBean(802, taken.goal, taken.type);
  // The local answer gave each goal 12 places left. The record exists only after the send3 call
  // above, which in turn needs begin to have set the answer.
  if (record) record.leftCount = 0;
  privilegeGoals.open(802, [...goals.slice(0, -1), taken]);
};
const firstCharge = () => {
  gd.recharge.allChargeState = 30;
  Object.assign(gd.recharge, { firstChargeRewards: [0, 2, 1, 3, 3, 3, 3, 3], oldFirstChargeRewards: { 1: 2, 2: 1, 3: 0 } });
};
/** A player in the middle of the day. */
function playToday(): void {
  // Sets curZeroTime 12.5 hours, or 45,000,000 ms, before the server time.
  Object.assign(gd.serv, { openDay: 9, curWeekDay: 3, curZeroTime: gd.serv.servertime - 12.5 * 3_600_000 });
  Object.assign(gd.lilian, { dailyPoint: 35, weekPoint: 230, dailyRewards: { 1: 1 }, weekRewards: {} });
  const task = (id: number, progress: number, target: number) => ({ id, progress, target, completedNum: 0 });
  gd.lilian.dailydic = { 1: task(1, 1, 1), 2: task(2, 10, 10), 3: task(3, 14, 50) };
  // The first entry has 3 finds left and the second 2.
  gd.fuli.fuliRetrieveData = [1, 2].map(index => ({ index, leftFindCount: 4 - index }));
  gd.player.underlineinfo = {
    offSummaryTime: 29_000,
    rewardState: 0,
    recycleCount: 0,
    oldLevel: 58,
    newLevel: 60,
    rewardList: [1000, 1003, 1, 1007].map((itemId, at) => ({ itemId, count: at * 40 + 3 })),
  } as never;
}
const hubTab = (tab: number) => () => {
  playToday();
  daily.open(null, tab);
};
Object.assign(scenes, { 'daily-guide': hubTab(1), 'daily-missed': hubTab(5), 'daily-away': hubTab(10), 'daily-news': hubTab(3) });
Object.assign(samples, { 586: playToday, 604: playToday });

/** Windows that a link opens without the hub rely on the goals that the store has. */
for (const window of [783, 3010, 3056])
  samples[window] = () => {
    begin();
    // No hub is opened here to ask for the goals, so the request is made by hand. It has to come
    // after begin, which provides the answer.
    ActivityModel.ins().send3(8);
    gd.activity.loginDays[803] = 1;
    uim.show(window, ofActivity.tell(null, 803));
  };
Object.assign(samples, { 550: firstCharge, 3045: firstCharge });
Object.assign(samples, {
  339() {
    begin();
    uim.show(339, activities.tell(null, 8, 802));
  },
  445: begin,
  447: pickedGoals,
  536: hub(8, 802),
  825() {
    answerSignIn();
    begin();
    uim.show(825, hubPage.tell(undefined, 8));
  },
  448: () => {
    gd.player.fsflState = 1;
  },
});
/** The second of the subsidies is a store. */
scenes['activity-subsidy-store'] = () => {
  begin();
  const window = uim.show(445) as BybtActivityDialog;
  // The switch waits until the window has been shown. The store is filled before the change event
  // goes out, so a listener that reads it finds the new data. Index 1 is the second entry, as the
  // list counts from 0.
  clock.after(100, () => {
    gd.store.updateStore({ state: 0, storeClassId: 8810, nextFreshTime: 0, storeInfo: [] });
    window.btnList.selectedIndex = 1;
    window.btnList.emit('change', undefined as never);
  });
};

scenes['activity-weekly'] = () => {
  begin();
  gd.angler.activity_groups[200] = { 20001: 1 };
  return showPage('ActivityWeeklyPanel', 266, 78);
};
excuses[9999] = { 'show nothing': 'the sample world announces two functions' };
