import { gd } from '../../core/live';
import { DAY } from '../../core/time';
import { DateUtil } from '../../util/DateUtil';

/** The boss comes at half past eight, and stays for a quarter of an hour. In seconds after midnight. */
const Visit = { from: 73_800, to: 74_700 } as const;
const SATURDAY = 6;
const SUNDAY = 7;

/** When the boss of the weekend comes: the second of the server's time, 0 while it is there. Undefined: not before next week. */
export function nextVisit(isUp: boolean): number | undefined {
  const midnight = gd.serv.curZeroTime / 1000;
  const now = Math.floor(DateUtil.serverNow() / 1000);
  if (now < midnight + Visit.from) return midnight + Visit.from;
  if (isUp && now < midnight + Visit.to) return 0;
  return gd.serv.curWeekDay === SATURDAY ? midnight + Visit.from + DAY : undefined;
}
export const isWeekend = (): boolean => gd.serv.curWeekDay === SATURDAY || gd.serv.curWeekDay === SUNDAY;
