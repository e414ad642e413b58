import type { ActivityRow } from '../../config/rows';
import { DAY } from '../../core/time';
import type { Label } from '../../engine/Label';
import type { UIBase } from '../../ui/UIBase';
import { DateUtil, ENDLESS } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import { ink } from '../../util/logic/colours';
import { SecondTimerUtil } from '../../util/SecondTimerUtil';
import { ActivityTimeUtil, type TimeRecord } from '../ActivityTimeUtil';

/** Rows that are listed up to this day of the server have no end of their own. */
const UNLIMITED_DAY = 999;

/**
 * How the time left is written: in its three largest units, "long" without seconds until the last minute, "clock" as 01:02:03. Of rows without
 * an end "remainder" and "longRemainder" tell only the rest of the day.
 */
export type DayRule = 'standard' | 'remainder' | 'long' | 'longRemainder' | 'clock';

export function leftText(seconds: number, rule: DayRule, { showOverTime = 0 }: Partial<ActivityRow> = {}): string {
  if (rule === 'clock') return DateUtil.getTimeStrHMS(seconds);
  const isRest = (rule === 'remainder' || rule === 'longRemainder') && showOverTime >= UNLIMITED_DAY && seconds > DAY;
  const shown = isRest ? seconds % DAY || DAY : seconds;
  const isLong = isRest || rule === 'long' || rule === 'longRemainder';
  return (isLong && DateUtil.getLeftTimeStr2(shown)) || DateUtil.getLeftTimeStr3(shown);
}

export interface CountdownLook {
  /** Only rows that end within so many days tell it: `ALWAYS`, `NEVER`, or those of most pages. */
  days?: number;
  rule?: DayRule;
  caption?: string;
  captionColor?: number;
  /** Of the time, and of the words when it is over. */
  color?: number;
  endColor?: number;
  /** Says nothing more once the time is over. */
  quiet?: true;
  /** The time is over. */
  ended?: () => void;
}

/** Writes how long an activity still lasts, every second while its page is open. Whoever writes the line himself ends the count. */
export class Countdown {
  private endTime = 0;
  private task = 0;
  /** The line as it was written last. */
  private written?: Label['runs'];

  constructor(
    private readonly page: UIBase,
    private readonly line: Label,
    private readonly row: ActivityRow,
    private readonly look: CountdownLook = {},
  ) {}

  /** Counts to a time of the server, in seconds. */
  countTo(endtime: number): void {
    this.start({ timedis: DateUtil.leftServerTime(endtime), endtime });
  }

  start({ timedis, endtime }: Pick<TimeRecord, 'timedis' | 'endtime'>): void {
    this.endTime = endtime;
    if (timedis > 0) this.task ||= this.page.eachSecond(() => this.tick());
    this.write(timedis);
  }

  private tick(): void {
    if (this.line.runs === this.written) this.write(DateUtil.leftServerTime(this.endTime));
    else this.stop();
  }

  stop(): void {
    SecondTimerUtil.instance.removeTask(this.task);
    this.task = 0;
  }

  private write(seconds: number): void {
    const { caption = '活动倒计时：', captionColor = ink.plain, rule = 'standard', color, endColor, quiet, ended } = this.look;
    const [left, leftColor] = seconds > 0 ? [leftText(seconds, rule, this.row), color] : ['活动已结束', endColor ?? color];
    const words = Html.str(caption, captionColor) + (leftColor === undefined ? left : Html.str(left, leftColor));
    this.line.html = seconds > 0 || !quiet ? words : '';
    this.written = this.line.runs;
    if (seconds > 0) return;
    this.stop();
    ended?.();
  }
}

/** Of pages that tell their time however long it is, and of those that never do. */
export const ALWAYS = { days: Number.POSITIVE_INFINITY } as const;
export const NEVER = { days: 0 } as const;

/** The time in which a row runs; nothing for rows that last for ever. */
export function limitedTime(row: ActivityRow, days = ENDLESS / DAY): TimeRecord | undefined {
  const time = days ? ActivityTimeUtil.checkActivityLastTime(row) : undefined;
  return time && time.timedis < days * DAY ? time : undefined;
}

/** Whether a time names its first and last day: what runs by the week, or as the zone tells, has only an end. */
export const namesDays = ({ timelimit }: TimeRecord): boolean => timelimit.includes('——');

/** Counts the rest of an activity; nothing stands there while that lasts longer than so many days. */
export function showTimeLeft(page: UIBase & { txt_time: Label }, row: ActivityRow, look: CountdownLook = {}): void {
  const time = limitedTime(row, look.days);
  if (time) new Countdown(page, page.txt_time, row, look).start(time);
  else page.txt_time.text = '';
}

/** Of an activity that has yet to begin says when it does, and counts the rest of one that runs. */
export function showOpening(page: UIBase & { txt_time: Label }, row: ActivityRow): void {
  const time = ActivityTimeUtil.checkActivityLastTime(row);
  if (time?.open) new Countdown(page, page.txt_time, row, { rule: 'remainder', caption: '剩余时间：' }).start(time);
  else if (time) page.txt_time.text = `活动开启时间：${time.timelimit}`;
}
