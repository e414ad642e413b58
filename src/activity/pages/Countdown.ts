import type { ActivityRow } from '../../config/rows';
import type { Label } from '../../engine/Label';
import type { UIBase } from '../../ui/UIBase';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { ActivityTimeUtil, type TimeRecord } from '../ActivityTimeUtil';

const DAY = 86_400;
/** Rows that last longer than this never end for the player. */
const ENDLESS = 300 * DAY;
/** Rows that are listed up to this day of the server have no end of their own. */
const UNLIMITED_DAY = 999;
const CAPTION_COLOR = 46;

/** When the days of a countdown are told: for rows without an end, of those only the rest of the day, always, or never. */
export type DayRule = 'standard' | 'remainder' | 'plain' | 'short';

export function leftText(seconds: number, rule: DayRule, { showOverTime = 0 }: Partial<ActivityRow> = {}): string {
  const long = rule !== 'short' && seconds > DAY && (rule === 'plain' || showOverTime >= UNLIMITED_DAY);
  if (!long) return DateUtil.getLeftTimeStr3(seconds);
  return DateUtil.getLeftTimeStr2(rule === 'remainder' ? seconds % DAY || DAY : seconds);
}

interface Options {
  rule?: DayRule;
  caption?: string;
}

/** Writes how long an activity still lasts, every second while its page is open. */
export class Countdown {
  private endTime = 0;
  private counts = false;

  constructor(
    private readonly page: UIBase,
    private readonly line: Label,
    private readonly row: ActivityRow,
    private readonly options: Options = {},
  ) {}

  start({ timedis, endtime }: TimeRecord): void {
    this.endTime = endtime;
    this.write(timedis);
    if (timedis > 0 && !this.counts) this.page.eachSecond(() => this.write(DateUtil.leftServerTime(this.endTime)));
    this.counts ||= timedis > 0;
  }

  private write(seconds: number): void {
    const { caption = '活动倒计时：', rule = 'standard' } = this.options;
    const left = seconds > 0 ? leftText(seconds, rule, this.row) : '活动已结束';
    this.line.runs = Html.toEle(Html.str(caption, Logic.getCol(CAPTION_COLOR)) + left);
  }
}

/** The time in which a row runs; nothing for rows that last for ever. */
export function limitedTime(row: ActivityRow): TimeRecord | undefined {
  const time = ActivityTimeUtil.checkActivityLastTime(row);
  return time && time.timedis < ENDLESS ? time : undefined;
}
