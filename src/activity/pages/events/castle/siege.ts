import { rowsOf } from '../../../../config/cm';
import type { ActivityRow, DailyActivityRow } from '../../../../config/rows';
import { splitNum, splitText } from '../../../../config/split';
import { cm, gd } from '../../../../core/live';
import { DAY_MS, MINUTE_MS } from '../../../../core/time';
import { DateUtil } from '../../../../util/DateUtil';

declare module '../../../../config/rows' {
  interface DailyActivityRow {
    /** Until which minute of its day an event is announced. */
    showTime?: number;
  }
}

/** The next siege: its schedule, what it brings, and whether it is the one that comes back every week. */
export interface Siege {
  row: DailyActivityRow;
  box: number;
  weekly: boolean;
}

/** "kind of the event&box#box…": each siege of the schedule has its box, and the last one comes back. */
export function nextSiege({ param }: Pick<ActivityRow, 'param'>): Siege | undefined {
  const [kind, boxes] = splitText(param, '&');
  const rewards = splitNum(boxes);
  const sieges = rowsOf(cm.dailyActivityTime)
    .filter(({ activityType }) => activityType === Number(kind))
    .map((row, at): Siege => ({ row, box: rewards[at] ?? 0, weekly: at === rewards.length - 1 }));
  const isAhead = ({ row: { serviceStart = 0, showTime = 0 } }: Siege) =>
    gd.serv.openDay <= serviceStart && gd.serv.openTime + (serviceStart - 1) * DAY_MS + showTime * MINUTE_MS > DateUtil.serverNow();
  return sieges.find(isAhead) ?? sieges.findLast(({ weekly }) => weekly);
}

const EVERY_DAY = '1#2#3#4#5#6#7';

/** When a siege begins, in milliseconds. */
export function siegeTime({ row, weekly }: Siege): number {
  const { serviceStart = 0, startTime, overTime } = row;
  const { openTime } = gd.serv;
  const at = (day: number) => DateUtil.midnight(day) + startTime * MINUTE_MS;
  if (!weekly) return at(openTime + (serviceStart - 1) * DAY_MS);
  const now = DateUtil.serverNow();
  const today = DateUtil.ofZone(now);
  const minute = today.getUTCHours() * 60 + today.getUTCMinutes();
  const next = (weekday: number): number => {
    const ahead = weekday - (today.getUTCDay() || 7);
    if (ahead === 0 && minute < overTime) return at(now);
    const thisWeek = now + ahead * DAY_MS;
    return at(ahead > 0 && thisWeek >= openTime + serviceStart * DAY_MS ? thisWeek : thisWeek + 7 * DAY_MS);
  };
  return Math.min(...splitNum(row.weekday || EVERY_DAY).map(next));
}

/** Days until a time, those that have begun included. */
export const daysUntil = (time: number): number => Math.max(0, Math.ceil((time - DateUtil.serverNow()) / DAY_MS));
