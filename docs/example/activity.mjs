/** An activity: a button of the home screen opens it, a wolf fulfils its goal, and the reward is claimed once. */
import { SOUP, WOLF } from './content.mjs';
import { give } from './role.mjs';

/** Some groups and activities have rules of their own; docs/tables.md tells which numbers are free. */
const GROUP = 7201;
const ACTIVITY = 7201;
const GOAL = { type: 1, goal: 1 };
const OPEN = 0;
const READY = 1;
const CLAIMED = 2;

/** From which day of the zone to which it runs (1 is the day on which the zone opened), and is listed. */
const DAYS = { timeType: 1, startTime: 1, overTime: 30, showStartTime: 1, showOverTime: 30 };

export const tables = {
  activebuttons: { 502: { id: 502, name: '活动', group: 2, index: 2, icon: 'trophy', data: `825#${GROUP}` } }, // window 825 shows the activities of a group
  activitys: { [ACTIVITY]: { id: ACTIVITY, group: GROUP, name: '驱狼', showType: 34000, remind: 1, ...DAYS } }, // 34000 is a list of goals
  activitygoals: { [ACTIVITY]: [{ id: ACTIVITY, ...GOAL, goalShow: '赶走一只灰狼', showReward: `${SOUP}#5` }] },
};

/** The goals of the group: when the role enters, so that a red dot tells of a reward, and whenever the window opens. */
export function enters(me) {
  const { deed = OPEN } = me.role;
  const goal = { goalType: GOAL.type, goal: GOAL.goal, rewardState: deed, now: reached(deed), total: 1 };
  me.tell(4004, { groupId: GROUP, activityList: [{ activityId: ACTIVITY, goalBean: [goal] }] });
}

const reached = state => Number(state !== OPEN);

function setState(me, state) {
  me.role.deed = state;
  me.tell(4012, { activityId: ACTIVITY, group: GROUP, ...GOAL, state, now: reached(state), total: 1 });
}

export function slain(me, monster) {
  if (monster.mid === WOLF && !me.role.deed) setState(me, READY);
}

export const answers = {
  4003: (me, group) => group === GROUP && enters(me),

  // He claims the reward of a goal.
  4001(me, activity, type, goal) {
    const isMeant = activity === ACTIVITY && type === GOAL.type && goal === GOAL.goal;
    if (isMeant && me.role.deed === READY && give(me, SOUP, 5)) setState(me, CLAIMED);
  },
};
