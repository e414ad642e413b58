import { gd, uim } from '../../src/core/live';
import { UIData } from '../../src/core/UIData';
import { Long } from '../../src/net/Long';
import { ActivityModel } from '../../src/net/modules/ActivityModel';
import { content, samples, scenes } from '../game';

type Goal = { id: number; goal: number; type: number };

/** Answers at once what a zone would: the first goal of each activity is claimed, the second can be, the third is half done. */
function answerGroups(): void {
  const activities = Object.values(content.tables.activitys!) as { id: number; group: number }[];
  ActivityModel.ins().send3 = groupId => {
    const activityList = activities
      .filter(({ group }) => group === groupId)
      .map(({ id: activityId }) => ({
        activityId,
        goalBean: ((content.tables.activitygoals?.[activityId] ?? []) as Goal[]).map(({ goal, type: goalType }, at) => {
          const total = (content.tables.goals![goal] as { count: number }).count;
          const now = Math.floor([total, total, total / 2][at] ?? 0);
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

const hub =
  (...args: unknown[]) =>
  () => {
    gd.serv.openDay = 2;
    gd.serv.openTime = gd.serv.servertime - 86_400_000;
    answerGroups();
    return new UIData(null, ...args);
  };
/** Two days signed, and today's open. */
function answerSignIn(): void {
  const state = (id: number) => (id < 3 ? 3 : Number(id === 3));
  const qiandaoList = Object.keys(content.tables.qiandao!).map(id => ({ id: Number(id), state: state(Number(id)) }));
  gd.fuli.setAllQiandaoInfo({ round: 1, qiandaoDay: 2, curIsQianDao: false, qiandaoList, getGiftList: [] });
}

const race = (id: number) => () => {
  const data = hub(1, id)();
  const rankInfoList = ['山中人', '一剑霜寒'].map((roleName, at) => ({
    ...{ roleName, rank: at + 1, rein: 0, level: 58 - at, param: 58 - at },
    rid: Long.createLongFromNumber(at),
  }));
  ActivityModel.ins().send27 = activityId =>
    gd.activity.updateActivityRanks({ groupId: 1, rankInfoBeanList: [{ activityId: Number(activityId), rankInfoList } as never] });
  return data;
};

/** Pages of the hub, each opened by its activity. */
const PAGES = {
  signin: hub(8, 801),
  logins: hub(8, 803),
  goals: hub(8, 802),
  level: race(101),
  ranking: race(102),
  competition: race(103),
};
for (const [name, data] of Object.entries(PAGES))
  scenes[`activity-${name}`] = () => {
    answerSignIn();
    uim.show(536, data());
    return () => uim.hide(536);
  };
const firstCharge = () => {
  gd.recharge.allChargeState = 30;
  Object.assign(gd.recharge, { firstChargeRewards: [0, 2, 1, 3, 3, 3, 3, 3], oldFirstChargeRewards: { 1: 2, 2: 1, 3: 0 } });
  return new UIData();
};
/** Windows that a link opens without the hub rely on the goals that the store has. */
const loginDays = () => {
  hub()();
  ActivityModel.ins().send3(8);
  gd.activity.loginDays[803] = 1;
  return new UIData(null, 803);
};
Object.assign(samples, { 783: loginDays, 3010: loginDays, 3056: loginDays });
Object.assign(samples, { 550: firstCharge, 3045: firstCharge });
Object.assign(samples, { 339: hub(8, 802), 536: hub(8, 802) });
