import type { ActivityRow } from '../../config/rows';
import { rowsWith } from '../../config/rowsWith';
import { numbers, setting } from '../../config/setting';
import { splitNum } from '../../config/split';
import { firstChargeTier } from '../../core/doors';
import { activityTimes, cm, gd } from '../../core/live';
import { DAY } from '../../core/time';
import { turns } from '../../ui/turns';
import { DateUtil, ENDLESS } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { firstRechargeSteps } from '../../util/logic/payment';
import type { ActiveButton } from './ActiveButton';
import { GREEN } from './ButtonFace';

/** The second number: up to which day of the zone button 100198 counts down. */
const offerDays = setting(10903, numbers());
const LIMITED_GIFT = 35_002;
const TIME_LIMITED = 29;
/** Windows whose first argument is an activity, not a group. */
const SINGLE_ACTIVITY = [3016, 3017];
const DUEL = 103;

const now = (): number => DateUtil.serverNow() / 1000;
/** None of an activity that never ends for the player. */
function endOf(row: ActivityRow | undefined): number | undefined {
  const end = activityTimes.checkActivityLastTime(row)?.endtime;
  return end && end < now() + ENDLESS ? end : undefined;
}

/** The first activity that the red dots know of a group. */
const firstOf = (group: number): ActivityRow | undefined =>
  Object.keys(gd.angler.activity_groups[group] ?? {})
    .map(id => cm.activitys[id])
    .find(row => row !== undefined);

/** The activity whose end the caption of a timed button counts down to. */
function timedActivity({ btnMsg: { data } }: ActiveButton): ActivityRow | undefined {
  const [window, group, activity] = splitNum(data);
  if (activity && cm.activitys[activity]) return cm.activitys[activity];
  return SINGLE_ACTIVITY.includes(window!) ? cm.activitys[group!] : firstOf(group!);
}

const timeLimited = (): boolean => gd.activity.checkTimeLimitOver(TIME_LIMITED);
const countTimeLimited = (button: ActiveButton): void => button.time.countTo(gd.activity.timelimits[TIME_LIMITED]?.time);
const countNamed = (button: ActiveButton): void => button.time.countTo(endOf(cm.activitys[splitNum(button.btnMsg.param)[0]!]));

/** The next siege; while it runs there is no caption. */
function countSiege(button: ActiveButton): void {
  const start = gd.union.sbkStartTime;
  button.time.clearTime();
  if (now() < start) return button.time.countTo(start);
  button.removeDescTxt();
  if (start) gd.union.awaitSiegeEnd();
}

function countInvestment(button: ActiveButton): void {
  const bought = [137, 138].every(id => gd.activity.payTZHasBought.includes(id));
  if (bought) button.removeDescTxt();
  else button.time.countTo(endOf(cm.activitys[137]));
}

function countBounty(button: ActiveButton): void {
  const { xsBtnTime } = gd.xuanShang;
  if (xsBtnTime) button.time.countTo(xsBtnTime);
}

/** Two parts of the day, one after the other. */
function countPhases(button: ActiveButton): void {
  const [, group = 0] = splitNum(button.btnMsg.data);
  const [row] = rowsWith(cm.activitys, 'group', group);
  const end = endOf(row);
  if (end) button.time.countTo(...splitNum(row!.param2).map(minutes => end - 60 * (1440 - minutes)));
}

/** The duel of today, from its beginning on. */
function countDuel(button: ActiveButton): void {
  button.time.clearTime();
  button.removeDescTxt();
  const row = cm.dailyActivityTime[DUEL];
  if (!row || !gd.activity.showAdvanceBtns.includes(100165)) return;
  const left = DateUtil.getActivityForeshow(row, 1);
  if (left > 0 && now() >= gd.serv.curZeroTime / 1000 + row.startTime * 60) button.time.countTo(now() + left);
}

/** How far the player is to the next tier of the first charge. */
export function updateFirstChargeNum(button: ActiveButton): void {
  const total = gd.recharge.allChargeState;
  const tiers = firstRechargeSteps().map(([, yuan = 0]) => yuan);
  const next = tiers.find(tier => tier > total);
  const shows = Logic.checkIsOldFirstCharge() && next !== undefined && tiers.at(-1)! > total;
  button.addDescTxt(shows ? Html.str(`${total}/${next}元`, GREEN) : '', -40);
}

/** When a server war ends that runs now, and else the day of the next one. */
export function serverWar(dates: readonly number[], [day, hour]: readonly number[], minute: number): { end?: number; next?: number } {
  const isFinal = day! >= (dates.at(-2) ?? Number.POSITIVE_INFINITY);
  const today = dates.includes(day!);
  const runs = today && ((hour === 21 && minute >= 30) || (isFinal && hour === 22 && minute < 30));
  if (runs) return { end: (hour === 21 ? (isFinal ? 90 : 60) : 30) - minute };
  return { next: dates.find(date => date > day! || (date === day && hour! < 22)) };
}

function countWar(button: ActiveButton): void {
  button.time.clearTime();
  const { dateInfo } = gd.serverWar;
  const minutes = Math.floor(now() / 60);
  const { end, next } = serverWar(dateInfo?.dateList ?? [], Logic.getBeijingTime(), minutes % 60);
  if (end) button.time.countTo((minutes + end) * 60);
  else button.addDescTxt(next ? Html.str(`${dateInfo!.month}月${next}日<br>21点30开启`, GREEN) : '');
}

type Source = (button: ActiveButton) => void;

const countOffer = (button: ActiveButton): void => {
  if (gd.recharge.firstShowTime) button.time.countTo(gd.recharge.firstShowTime);
};

/** Live captions that a refresh brings up to date. */
const LIVE: Readonly<Record<number, Source>> = {
  63: countSiege,
  85: countWar,
  222: () => {},
  999: button => button.time.countTo(now() + gd.arpgInst.dreamlandTime),
  1094: countInvestment,
  100031: countBounty,
  100165: countDuel,
  100196: countOffer,
  100197: countOffer,
};

/** Live captions that are chosen once, when the button has its icon. */
const AT_LOAD: Readonly<Record<number, Source>> = {
  ...LIVE,
  100046: countNamed,
  100047: countNamed,
  100050: countNamed,
  100051: countPhases,
  100191: updateFirstChargeNum,
  100198: button => button.time.countTo(gd.serv.openTime / 1000 + DAY * (offerDays()[1] ?? 0)),
};
/** Their caption comes before the one of a limited gift. */
const BEFORE_GIFTS = [63, 999, 1094, 222, 100046, 100047, 100050];

/** Opens an offer whose time is over, unless that was long ago, as after a lost connection. */
function openOffer(tier: number): void {
  const { firstShowTime } = gd.recharge;
  if (firstShowTime && Math.abs(Math.floor(now()) - firstShowTime) < 5)
    turns.offer(firstChargeTier, () => firstChargeTier.open(null, tier));
}

const AT_END: Readonly<Record<number, Source>> = {
  17: () => gd.player.checkShowFirstDialog(true),
  63: countSiege,
  85: countWar,
  100165: () => gd.kuafuDuel.setkuafuDuelEnd(),
  100196: () => openOffer(0),
  100197: () => openOffer(1),
};

/** The countdown of a button has run out. */
export function textEnded(button: ActiveButton): void {
  button.removeDescTxt();
  AT_END[button.btnMsg.id]?.(button);
  if (button.timeRemove) gd.activity.giftEnded();
}

/** The first live caption of a button. */
export function firstText(button: ActiveButton): void {
  const { id, timer } = button.btnMsg;
  if (timer) return button.time.countTo(endOf(timedActivity(button)));
  if ((id === 20 || id === 108) && timeLimited()) return countTimeLimited(button);
  if (button.actMsg?.activityType === LIMITED_GIFT && !BEFORE_GIFTS.includes(id)) {
    const time = gd.activity.limitGiftInfo[button.actMsg.id]?.time ?? 0;
    button.timeRemove = time > now();
    return button.timeRemove ? button.time.countTo(time) : undefined;
  }
  if (id === 100031) button.timeRemove = (gd.xuanShang.xsBtnTime ?? 0) > now();
  AT_LOAD[id]?.(button);
}

/** Brings the caption up to date; a button without a live one loses it. */
export function nextText(button: ActiveButton): void {
  const { id, timer, text, data } = button.btnMsg;
  if (timer) return button.time.countTo(endOf(firstOf(splitNum(data)[1]!)));
  if (LIVE[id]) return LIVE[id](button);
  if (id === 20 && !text && timeLimited()) return countTimeLimited(button);
  button.time.clearTime();
  button.removeDescTxt();
}
