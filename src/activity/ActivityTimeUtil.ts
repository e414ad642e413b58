import type { Cell } from '../config/cm';
import type { ActivityGoalRow, ActivityRow } from '../config/rows';
import { splitNum, splitText } from '../config/split';
import { cm, gd, goLive } from '../core/live';
import { Reward } from '../core/Reward';
import { Vars } from '../core/settings';
import { DAY, DAY_MS } from '../core/time';
import { DateUtil } from '../util/DateUtil';
import { Logic } from '../util/Logic';

declare module '../config/rows' {
  interface ActivityGoalRow {
    /** A goal that the player's state reaches by itself. */
    conditions?: Cell;
  }
}

/** When something runs, for its page: a label, the seconds left, the end in seconds, and whether it has begun. */
export interface TimeRecord {
  timelimit: string;
  timedis: number;
  endtime: number;
  open: boolean;
}

/** Server days and a fixed window in seconds: a row has one in which it runs and one in which it is listed. */
interface Window {
  first: number;
  last: number;
  from: number;
  to: number;
}

/** Mondays, 00:00 at UTC+8: the first week of the odd and even weeks, and of longer cycles. */
const PARITY_WEEKS = 1_699_804_800;
const CYCLE_WEEKS = 1_767_542_400;
const NEVER = 9999;
const COUNTDOWN = '活动倒计时：';

const Page = { investment: [501, 121201], fund: [137, 176, 138, 139], wishPass: 10102, surprise: 20000, daily: 21000, evening: 1111 };
const HIDDEN_WISH_PASS = 162;

const inside = (value: number, from: number, to: number): boolean => value >= from && value <= to;
const now = (): number => DateUtil.serverNow();
const today = (): number => gd.serv.openDay;

const weekSince = (monday: number): number => Math.floor(Math.floor((Math.floor(now() / 1000) - monday) / DAY) / 7) + 1;
const isOddWeek = (): boolean => Math.abs(weekSince(PARITY_WEEKS) % 2) === 1;
const isEvenWeek = (): boolean => !isOddWeek();

/** Seconds by which a row's fixed window is moved. */
const getHWtime = (_row: ActivityRow): number => 0;

const running = (row: ActivityRow): Window => {
  const moved = getHWtime(row);
  const { startTime = 0, overTime = 0, fixStartTime = 0, fixOverTime = 0 } = row;
  return { first: startTime, last: overTime, from: fixStartTime + moved, to: fixOverTime + moved };
};
const listed = (row: ActivityRow): Window => {
  const moved = getHWtime(row);
  const { showStartTime = 0, showOverTime = 0, showFixStart = 0, showFixOver = 0 } = row;
  return { first: showStartTime, last: showOverTime, from: showFixStart + moved, to: showFixOver + moved };
};

const onDays = (w: Window, day = today()): boolean => inside(day, w.first, w.last);
const inFixed = (w: Window): boolean => inside(now(), w.from * 1000, w.to * 1000);
/** The server opened within the row's fixed window: then the row counts server days. */
const openedWithin = ({ fixStartTime = 0, fixOverTime = 0 }: ActivityRow): boolean =>
  inside(gd.serv.openTime, fixStartTime * 1000, fixOverTime * 1000);

/** The run of weekdays of a row and today's place in it; -1 on other days. */
function weekdays({ timeParam }: ActivityRow): { from: number; to: number; place: number; rest: string[] } {
  const [run = '', mode = ''] = String(timeParam ?? '').split('|');
  const [from = 0, to = 0, ...rest] = splitNum(run);
  const day = gd.serv.curWeekDay;
  return { from, to, place: from > 0 && inside(day, from, to) ? day - from : -1, rest: mode ? [mode] : rest.map(String) };
}

/** Open on one weekday, in some weeks. */
const onWeekday =
  (weekday: number, week = () => true): Rule =>
  (_row, w) =>
    gd.serv.curWeekDay === weekday && onDays(w) && week();
/** Saturday and the Sunday after it, which goes by the Saturday. */
const onWeekend =
  (week = () => true): Rule =>
  (_row, w) =>
    week() && ((gd.serv.curWeekDay === 6 && onDays(w)) || (gd.serv.curWeekDay === 7 && onDays(w, today() - 1)));

/** Some kinds of pages are open only while the server has sent their gifts; nothing for all others. */
function byGifts({ showType, id }: ActivityRow): boolean | undefined {
  if (showType === Page.surprise) return !!gd.activity.sTokenBean[id];
  if (showType === Page.daily) return !!gd.activity.dayTokenBean[id];
  return undefined;
}

/** Minutes into the last day after which an evening page closes. */
function isEveningOver(row: ActivityRow, { last }: Window): boolean {
  const { openTime } = gd.serv;
  const minutes = splitNum(row.param2)[1] ?? Number.NEGATIVE_INFINITY;
  const midnight = openTime + DateUtil.calculateRemainingSecondsInDay(openTime) * 1000;
  return now() > midnight + (last - 2) * DAY_MS + minutes * 60_000;
}

/** Whether a row is open; "closed" means that not even a fund that was paid for stays open. */
type Rule = (row: ActivityRow, w: Window) => boolean | 'closed';
const decided = (open: boolean): boolean | 'closed' => open || 'closed';

const sentWindow = (row: ActivityRow) => Object.values(gd.activity.conditionActivity).findLast(one => one.activityId === row.id);

const rules: Record<number, Rule> = {
  1(row, w) {
    if (!onDays(w)) return false;
    const gifts = byGifts(row);
    if (gifts !== undefined) return decided(gifts);
    return decided(row.showType !== Page.evening || !isEveningOver(row, w));
  },
  2({ hftime }, w) {
    const { hefuDay, hefuCount } = gd.serv;
    return onDays(w, hefuDay) && (!hftime || hefuCount === hftime || (gd.activity.megerTime === hftime && hefuCount >= hftime));
  },
  3: (_row, w) => inFixed(w),
  4: (row, w) => (openedWithin(row) ? onDays(w) : inFixed(w)),
  5(_row, w) {
    const { hefu, hefuTime, openTime } = gd.serv;
    const start = w.from * 1000;
    const day = Math.ceil((start - (hefu ? hefuTime : openTime)) / DAY_MS) + 1;
    return inFixed(w) && !onDays(w, day) && start - openTime > w.last * DAY_MS;
  },
  6: (_row, w) => onDays(w, gd.serv.createDay),
  7: row =>
    Object.values(gd.activity.conditionActivity).some(
      ({ activityId, beginTime, endTime }) => activityId === row.id && beginTime * 1000 < now() && now() < endTime * 1000,
    ),
  8: (_row, w) => inFixed(w) && Math.ceil((w.from * 1000 - gd.serv.openTime) / DAY_MS) >= w.last,
  9(row) {
    const list = splitNum(row.param).at(-1);
    if (!list) return row.param !== undefined;
    const goals = cm.activitygoals[list] ?? [];
    const waits = ({ id, goal, type }: ActivityGoalRow) => (gd.activity.getActivityBean(id, goal, type)?.rewardState ?? 2) < Reward.taken;
    return decided(byGifts(row) ?? !goals.some(waits));
  },
  10: (_row, w) => (gd.serv.hefuDay > 0 || gd.serv.hefuCount > 0 ? 'closed' : onDays(w)),
  11: (_row, w) => inFixed(w),
  13: onWeekday(7),
  14: row => now() / 1000 < (gd.activity.activityType14[row.id] ?? 0),
  15: onWeekday(3),
  16: onWeekday(5),
  18: onWeekday(4),
  19: onWeekend(),
  20: onWeekday(4, isOddWeek),
  21: onWeekday(4, isEvenWeek),
  22: onWeekday(7, isOddWeek),
  23: onWeekday(7, isEvenWeek),
  24: onWeekend(isOddWeek),
  25: onWeekend(isEvenWeek),
  26: onWeekday(3, isOddWeek),
  27: onWeekday(3, isEvenWeek),
  28(row, w) {
    const { place, rest } = weekdays(row);
    const inWeek = rest[0] === '0' || (rest[0] === '1' && isOddWeek()) || (rest[0] === '2' && isEvenWeek());
    return place >= 0 && inWeek && today() >= w.first && today() - place <= w.last;
  },
  29(row) {
    const sent = gd.activity.activityType29[row.id];
    return !!sent && now() >= sent.startTime.toNumber() && now() < sent.endTime.toNumber();
  },
  30(row, w) {
    const { place, rest } = weekdays(row);
    const [weeks = 0, week] = rest.map(Number);
    return place >= 0 && (weekSince(CYCLE_WEEKS) % weeks || weeks) === week && onDays(w, today() - place);
  },
};

/** The ranges of servers that a list "platform#from#to&…" names for this platform; an entry without a range means all servers. */
const rangesHere = (list: Cell): (readonly [from?: number, to?: number])[] =>
  splitText(list, '&')
    .map(entry => splitNum(entry))
    .filter(([platform]) => platform === Number(Vars.platform))
    .map(([, from, to]) => [from, to]);

const isOnServer = (from: number, to = from): boolean => inside(Vars.mergedServerid, from, to);

/** Whether the row is meant for this platform and server. */
function isOfferedHere(row: ActivityRow): boolean {
  const excluded = rangesHere(row.unopen2 || null).some(([from, to]) => from === undefined || (from !== 0 && isOnServer(from, to)));
  let open = row.timeType === 14 || !excluded;
  if (row.Platform2) {
    const own = rangesHere(row.Platform2).at(-1);
    open = !!own && (!own[0] || isOnServer(own[0], own[1]));
  }
  const platform = Number(Vars.platform);
  return open && !(row.unopen && splitNum(row.unopen).includes(platform)) && (!row.Platform || splitNum(row.Platform).includes(platform));
}

const isPaidFund = ({ showType, id }: ActivityRow): boolean => Page.fund.includes(showType) && gd.activity.checkShowPayTZByAid(id);

const dateText = (time: number): string => {
  const date = DateUtil.ofZone(time);
  return `${date.getUTCFullYear()}年${date.getUTCMonth() + 1}月${date.getUTCDate()}日`;
};
const range = (from: number, to: number): string => `${dateText(from)} —— ${dateText(to)}`;
const countdown = (endtime: number, timelimit = COUNTDOWN, open = true): TimeRecord => ({
  timelimit,
  timedis: Math.ceil(endtime - now() / 1000),
  endtime,
  open,
});
const offDay = (): TimeRecord => ({ timelimit: COUNTDOWN, timedis: 0, endtime: 0, open: false });
const midnight = (days: number): number => gd.serv.curZeroTime / 1000 + DAY * days;

/** The weekday on which a row with one day a week runs. */
const SINGLE_DAYS: Record<number, number> = { 13: 7, 15: 3, 26: 3, 27: 3, 18: 4, 20: 4, 21: 4, 16: 5 };
/** Rows that count server days. */
const BY_SERVER_DAY = [1, 13, 14, 15, 16, 18, 19, 20, 21, 22, 23, 24, 25, 26, 27, 28];
const BY_FIXED_WINDOW = [3, 5, 8, 11];

/** The zone tells when these run, or other activities do. */
const TOLD = [7, 9, 14, 29];

/** When activities run: whether one is open now, when its run began, and how long it still lasts. */
export const ActivityTimeUtil = {
  /** Whether a row is open: by the time in which it is listed, or by the time in which it runs. */
  checkActivityState(row: ActivityRow | null | undefined, show = true): boolean {
    if (!row || !isOfferedHere(row)) return false;
    if (row.OutPay && !Logic.weMMCheck(row.OutPay, row.id)) return false;
    if (Page.investment.includes(row.showType) && gd.activity.touZiRewardFlag?.[row.showType]?.[row.id] === 1) return true;
    if (row.showType === Page.wishPass && row.activityType === HIDDEN_WISH_PASS) return false;
    const window = (show ? listed : running)(row);
    if (row.openConditions && !Logic.checkOpenCondition(row.openConditions, window.from)) return isPaidFund(row);
    const open = rules[row.timeType ?? 0]?.(row, window) ?? false;
    if (open === 'closed') return false;
    return open || (row.startTime !== NEVER && isPaidFund(row));
  },

  /** Whether a time can come at which the row is listed. */
  canBeListed: ({ timeType = 0, showOverTime, showFixOver }: ActivityRow): boolean =>
    TOLD.includes(timeType) || (timeType in rules && !!(showOverTime || showFixOver)),

  /** The server's day on which the current run began; 0 for rows without such a day. */
  checkActivityFirstDay(row: ActivityRow): number {
    const { openTime, openDay, createDay } = gd.serv;
    const { timeType = 0, startTime = 0, fixStartTime = 0, showFixStart = 0 } = row;
    const dayOf = (time: number) => Math.ceil((time - openTime) / DAY_MS);
    if (BY_SERVER_DAY.includes(timeType)) return startTime;
    if (BY_FIXED_WINDOW.includes(timeType)) return dayOf(fixStartTime * 1000 + 1);
    if (timeType === 4) return openedWithin(row) ? startTime : dayOf(showFixStart * 1000);
    if (timeType === 6) return startTime + (openDay - createDay + 1);
    if (timeType === 7) {
      const sent = sentWindow(row);
      return sent ? dayOf(sent.beginTime * 1000) : 0;
    }
    if (timeType === 29) {
      const sent = gd.activity.activityType29[row.id];
      return sent ? dayOf(sent.startTime.toNumber() + 1) : 0;
    }
    const { place } = weekdays(row);
    return timeType === 30 && place >= 0 ? openDay - place : 0;
  },

  /** What a page says of the time in which its row runs; nothing for rows without an end. */
  checkActivityLastTime(row: ActivityRow | null | undefined): TimeRecord | undefined {
    if (!row) return undefined;
    const { timeType = 0, startTime = 0, overTime = 0, showFixStart = 0, showFixOver = 0 } = row;
    const { curWeekDay: weekday, openDay } = gd.serv;
    const isWithin = (day: number): boolean => inside(day, startTime, overTime);
    const onDay = isWithin(openDay);
    if (timeType in SINGLE_DAYS) return onDay && weekday === SINGLE_DAYS[timeType] ? this.getTimeByWeekend(startTime, overTime) : offDay();
    if (BY_FIXED_WINDOW.includes(timeType)) {
      const { from, to } = running(row);
      return this.getTimeByTimestamp(from, to);
    }
    switch (timeType) {
      case 1:
        return this.getTimeByTypeDay(startTime, overTime);
      case 2:
        return this.getTimeByTypeDay(startTime, overTime, 2);
      case 4:
        return openedWithin(row) ? this.getTimeByTypeDay(startTime, overTime) : this.getTimeByTimestamp(showFixStart, showFixOver);
      case 6:
        return this.getTimeByTypeDay(startTime, overTime, 3);
      case 7: {
        const sent = sentWindow(row);
        return sent && this.getTimeByTimestamp(sent.beginTime, sent.endTime);
      }
      case 14: {
        const end = gd.activity.activityType14[row.id];
        return end ? countdown(end, '') : undefined;
      }
      case 19:
      case 24:
      case 25:
        // A run counts by its first day, as it does for whether the row is open.
        return weekday >= 6 && isWithin(weekday === 7 ? openDay - 1 : openDay) ? this.getTimeByWeekend2(startTime, overTime) : undefined;
      case 22:
      case 23:
        return weekday === 7 && onDay ? this.getTimeByWeekend2(startTime, overTime) : undefined;
      case 28:
      case 30: {
        const { to, place } = weekdays(row);
        return place >= 0 && (timeType === 28 || isWithin(openDay - place)) ? this.getTimeByWeekend3(to - weekday) : offDay();
      }
      case 29: {
        const sent = gd.activity.activityType29[row.id];
        return sent && countdown(sent.endTime.toNumber() / 1000, '', now() >= sent.startTime.toNumber());
      }
      default:
        return undefined;
    }
  },

  /** Server days counted from the opening (1), the merge (2) or the creation of the role (3). */
  getTimeByTypeDay(startDay: number, overDay: number, base: 1 | 2 | 3 = 1): TimeRecord {
    const { openTime, hefuTime, openDay, createDay } = gd.serv;
    const zero = base === 2 ? hefuTime : openTime + (base === 3 ? (openDay - createDay) * DAY_MS : 0);
    const end = zero + overDay * DAY_MS;
    const start = base === 3 ? end - (overDay - startDay + 1) * DAY_MS : zero + (startDay - 1) * DAY_MS;
    const record = countdown(end / 1000, range(start, end - DAY_MS));
    record.open = record.timedis > 0 && start < now();
    return record;
  },

  /** A window in seconds. What ends at midnight has the day before as its last one. */
  getTimeByTimestamp(from: number, to: number): TimeRecord {
    const record = countdown(to, range(from * 1000, to * 1000 - 1));
    record.open = record.timedis > 0 && now() >= from * 1000;
    return record;
  },

  /** Today's run of something that is open one day a week. */
  getTimeByWeekend: (_startDay: number, _overDay: number): TimeRecord => countdown(midnight(1)),

  /** The rest of the weekend. */
  getTimeByWeekend2: (_startDay: number, _overDay: number): TimeRecord => countdown(midnight(gd.serv.curWeekDay === 6 ? 2 : 1)),

  /** Until the end of the day that is so many days ahead. */
  getTimeByWeekend3: (days: number): TimeRecord => countdown(midnight(days + 1)),

  /** Whether a goal counts as reached though the server has sent no record of it. */
  checkActivityReach: (row: ActivityGoalRow): boolean => !!row.conditions && Logic.checkCondition(row.conditions),

  /** The description of a row as rich text. */
  getActivtyDesc: (row: ActivityRow): string => row.description ?? '',

  /** The daily hunt of merged servers by the minutes "from#to" of its row: 1 not yet open today, 2 open, 3 over. */
  mergeRedEquipTime(row: ActivityRow): 1 | 2 | 3 {
    const [from = 0, to = 24 * 60] = splitNum(row.param2);
    const minute = (now() - gd.serv.curZeroTime) / 60_000;
    if (minute < from) return 1;
    return minute < to ? 2 : 3;
  },
};

goLive({ activityTimes: ActivityTimeUtil });
