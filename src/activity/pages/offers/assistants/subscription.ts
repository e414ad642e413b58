import type { Cell } from '../../../../config/cm';
import { cm, gd } from '../../../../core/live';
import { DAY } from '../../../../core/time';
import type { Button } from '../../../../engine/Button';
import type { Label } from '../../../../engine/Label';
import type { AssistantRow } from '../../../../settings/cruise/XunHangData';
import { showYuan } from '../../../../ui/yuanButton';
import { DateUtil } from '../../../../util/DateUtil';
import { Html } from '../../../../util/Html';

declare module '../../../../settings/cruise/XunHangData' {
  interface AssistantRow {
    /** What comes with it, what it does, its price before, and the effect that shows it. */
    zsReward?: Cell;
    txt?: string;
    money?: number;
    effects?: number;
    /** So many days before its end it can be renewed. */
    day2?: number;
  }
}

export type Assistant = AssistantRow;

const TIME = 15_461_120;

/** How an assistant stands: never bought, running, running and soon over, or over. */
export type Standing = 'new' | 'running' | 'renewable' | 'over';

const secondsLeft = ({ id, recharge }: Assistant): number => Math.ceil(DateUtil.leftServerTime(gd.activity.getAIEndTime(id, recharge)));

export function standingOf(row: Assistant): Standing {
  if (!gd.activity.getAIBuyState(row.id, row.recharge)) return 'new';
  const left = secondsLeft(row);
  if (left <= 0) return 'over';
  return Math.ceil(left / DAY) <= (row.day2 ?? 0) ? 'renewable' : 'running';
}

/** A button that buys or renews an assistant, and the line with the time that is left. */
export function showStanding(row: Assistant, button: Button, line: Label): Standing {
  const standing = standingOf(row);
  const rmb = cm.recharge[row.recharge]?.rmb;
  const isBought = standing === 'running' || standing === 'renewable';
  const word = standing === 'new' ? '购买' : '续费';
  button.visible = standing !== 'running';
  showYuan(button, rmb, word);
  line.visible = isBought;
  if (isBought) line.html = Html.str(`剩余时间：${DateUtil.getLeftTimeStr2(secondsLeft(row))}`, TIME);
  return standing;
}
