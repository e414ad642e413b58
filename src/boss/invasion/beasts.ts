import type { HunshouRuqinRow } from '../../config/rows';
import { lists, named, setting, texts } from '../../config/setting';
import { splitNum } from '../../config/split';
import { crossServerHub } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { DAY_MS, MINUTE } from '../../core/time';
import { DateUtil } from '../../util/DateUtil';
import { Logic } from '../../util/Logic';
import type { XingdouRow } from '../hints/floors';
import { firstOf } from '../parts/words';

/** The god comes in an event of its own; the great beast joins the others on some days. */
export const Beast = { god: 101, great: 201 } as const;
/** When the beasts of the invasion come each day, and behind it when the great beast does: the minute after midnight, and the words for it. */
const times = setting(197001, lists('&', named('minute#words', texts())));
const LASTS = 30 * MINUTE;
const SATURDAY = 6;
const LATE = 21;

/** The place where a beast is fought. */
export const placeOf = (beast: HunshouRuqinRow | undefined): XingdouRow | undefined => cm.xingdou[beast?.xingdou ?? 0];
export const monsterOf = (beast: HunshouRuqinRow | undefined): number => Number(beast?.monster ?? 0);
export const isGreat = (beast: HunshouRuqinRow): boolean => beast.id === Beast.great;

/** When the ordinary beasts come, and the great one: the minute of the day, and the words for it. */
function timeOf(isForGreat: boolean): { minute: number; words: string } {
  const [minute = '', words = ''] = times()[Number(isForGreat)] ?? [];
  return { minute: Number(minute), words };
}

/** Whether a beast is there now. All leave together, half an hour after the ordinary ones have come. */
export function isThere(beast: HunshouRuqinRow): boolean {
  const now = DateUtil.serverNow();
  if (isGreat(beast) && (DateUtil.ofZone(now).getUTCDate() % 2 === 0 || gd.serv.curWeekDay >= SATURDAY)) return false;
  const at = (minute: number): number => gd.serv.curZeroTime / 1000 + minute * MINUTE;
  const second = Math.floor(now / 1000);
  return at(timeOf(isGreat(beast)).minute) <= second && second < at(timeOf(false).minute) + LASTS;
}

/** The next odd day of a month from Monday to Friday; today counts until late in the evening. */
export function nextGreatDay(): string {
  const now = DateUtil.serverNow();
  for (let ahead = DateUtil.ofZone(now).getUTCHours() >= LATE ? 1 : 0; ahead < 7; ahead++) {
    const day = DateUtil.ofZone(now + ahead * DAY_MS);
    if (day.getUTCDate() % 2 && day.getUTCDay() % SATURDAY) return `${day.getUTCMonth() + 1}月${day.getUTCDate()}日`;
  }
  return '';
}
export const timeText = (beast: HunshouRuqinRow): string => (isGreat(beast) ? nextGreatDay() : '') + timeOf(isGreat(beast)).words;

/** The reward ids of a place. */
export const rewardsOf = (place: XingdouRow | undefined): number[] => splitNum(place?.showRewards);

/** Sends the player to a beast. The window closes once he is on his way, unless another beast is still to be chosen there. */
export function fight(beast: HunshouRuqinRow, closes: () => boolean): void {
  gd.lilian.ruqinCfg = beast;
  if (Logic.deliverToFindNpc(firstOf(placeOf(beast)?.deliver1), true) && closes()) crossServerHub.close();
}
