import { gd } from '../../core/live';
import { DateUtil } from '../../util/DateUtil';

/** "1月11日（周日）" */
export function dayText(time: number, weekday = DateUtil.ofZone(time).getUTCDay()): string {
  const date = DateUtil.ofZone(time);
  return `${date.getUTCMonth() + 1}月${date.getUTCDate()}日（${gd.peakRace.daysDes[weekday % 7]}）`;
}

/** A second of the day as "9:05". */
export const clockText = (second: number): string =>
  `${Math.floor(second / 3600)}:${String(Math.floor((second % 3600) / 60)).padStart(2, '0')}`;

/** The stage that somebody plays after so many victories. */
export const stageText = ({ group, winCount }: { group: number; winCount: number }): string =>
  `${gd.peakRace.groupNames[group - 1] ?? ''}${gd.peakRace.stageNames[winCount + 1] ?? ''}`;
