import { rowsOf } from '../../config/cm';
import { cm, gd } from '../../core/live';
import { Vars } from '../../core/settings';
import { DAY } from '../../core/time';
import { DateUtil } from '../DateUtil';
import { between, type Test, type Tests, within } from './need';

/** Mondays at 00:00 in China from which the weeks of two rules are counted. */
const CYCLE_WEEKS = 1_682_870_400;
const ODD_EVEN_WEEKS = 1_699_804_800;

const seconds = (): number => DateUtil.serverNow() / 1000;
const minutesOfDay = (): number => (DateUtil.serverNow() - gd.serv.curZeroTime) / 60_000;

/** The number of the present week; the one that begins at `first` is 1. */
const weekFrom = (first: number): number => Math.floor(Math.floor((Math.floor(seconds()) - first) / DAY) / 7) + 1;

/** The week of the month: weeks begin on Monday, the days before the first Monday are week 1. */
function weekOfMonth(): number {
  const date = DateUtil.ofZone();
  const day = date.getUTCDate();
  const weekday = date.getUTCDay() || 7;
  const first = (weekday - (((day - 1) % 7) + 1) + 7) % 7;
  return Math.ceil((first + day) / 7);
}

const onWeekday: Test = ({ parts }) => parts.includes(gd.serv.curWeekDay);

/** Days of the server, weeks and the time of day. */
export const timeTests: Tests = {
  7: ({ text }) => text.includes(String(weekOfMonth())),
  9: ({ value }) => gd.serv.openDay >= value,
  10: ({ value }) => gd.serv.openDay <= value,
  37: ({ parts }) => gd.serv.hefuCount >= parts[0]! && (!parts[1] || gd.serv.hefuCount < parts[1]),
  55: within(seconds),
  67: ({ value }) => minutesOfDay() >= value,
  68: onWeekday,
  70: ({ value }) => DateUtil.checkDailyState(value) === 1,
  231: ({ parts: [offset, period] }) => (weekFrom(CYCLE_WEEKS) - offset!) % period! === 0,
  246: ({ value }) => weekFrom(ODD_EVEN_WEEKS) % 2 === value % 2,
  302: ({ parts: [weekday, min, max] }) => between(gd.serv.openDay - (gd.serv.curWeekDay - weekday!), min!, max!),
  306: within(minutesOfDay),
  341: onWeekday,
  406: ({ parts: [merges, mergesOnListed, ...platforms] }) =>
    gd.serv.hefuCount >= (platforms.includes(Number(Vars.platform)) ? mergesOnListed! : merges!),
  417: ({ value }, check) =>
    rowsOf(cm.dailyActivityTime).some(row => row.activityType === value && check(row.condition) && DateUtil.checkDailyState(row.id) === 1),
};
