import type { MapPlayRow } from '../../config/rows';
import { splitNum, splitText } from '../../config/split';
import { gd } from '../../core/live';
import { DateUtil } from '../../util/DateUtil';
import { Logic } from '../../util/Logic';

const ALL_DAY = 0;

/** When the boss of a map can be fought: the hour in words, and whether it is still ahead. None for maps that are always open. */
export function hourOf({ text }: MapPlayRow): { words: string; isAhead: boolean } | undefined {
  const hours = splitText(text, '&').map(entry => splitNum(entry));
  const [, minute = ALL_DAY] = hours.find(([condition]) => Logic.checkCondition(condition)) ?? [];
  if (!hours.length) return undefined;
  if (minute === ALL_DAY) return { words: '全天', isAhead: false };
  const passed = (DateUtil.serverNow() - gd.serv.curZeroTime) / 60_000;
  return { words: DateUtil.getTimeLeft1(minute), isAhead: minute > passed };
}

/** The marks of rewards by their place: sure ones, those by chance, and the one for helpers. */
export const markOf = (at: number): string | undefined =>
  at < 2 ? 'icon_bidiao' : at < 6 ? 'icon_gailv' : at === 6 ? 'icon_xiezhu' : undefined;
