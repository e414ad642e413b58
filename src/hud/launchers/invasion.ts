import { rowsOf } from '../../config/cm';
import type { DailyActivityRow } from '../../config/rows';
import { cm, gd } from '../../core/live';
import { DAY, MINUTE } from '../../core/time';
import { met } from '../../ui/words';
import { DateUtil } from '../../util/DateUtil';

const INVASION = 711;
const SATURDAY = 6;
/** There is no invasion on these days of the server. */
const PAUSES = [3, 7];

/** The invasion of a day of the server. */
const rowOfDay = (day: number): DailyActivityRow | undefined =>
  rowsOf(cm.gameactive)
    .map(({ activityid }) => cm.dailyActivityTime[activityid ?? 0])
    .find(
      row => row?.activityType === INVASION && day >= (row.serviceStart ?? 0) && day <= (row.serviceFinish || Number.POSITIVE_INFINITY),
    );

/** How long it is until the beasts invade, or that they are here; nothing when they don't come at all. */
export function invasionText(): string | undefined {
  const { openDay, curWeekDay, curZeroTime } = gd.serv;
  const today = rowOfDay(openDay);
  const row = today ?? rowOfDay(openDay + 1);
  if (!row) return undefined;
  const days = today && !(row.weekday && curWeekDay === SATURDAY) ? 0 : 1;
  const now = Math.floor(DateUtil.serverNow() / 1000);
  const start = curZeroTime / 1000 + MINUTE * row.startTime;
  const end = curZeroTime / 1000 + MINUTE * row.overTime;
  const opensIn = (seconds: number): string => met(`开启倒计时：${DateUtil.getTimeStrHMS(seconds)}`, false);
  if (now < start) return opensIn(start - now + DAY * days);
  if (now < end) return days ? opensIn(start - now + DAY) : met('活动进行中', true);
  if (now === end) return '';
  return opensIn(start - now + DAY * (PAUSES.includes(openDay + 1) ? 2 : 1));
}
