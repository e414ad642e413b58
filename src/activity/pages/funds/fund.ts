import { type Cell, rowsOf } from '../../../config/cm';
import { cm, gd } from '../../../core/live';
import type { Button } from '../../../engine/Button';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import { type CellRecord, cellRecord } from '../../../ui/item/CellRecord';
import type { GoalFace, RewardItem } from '../../../ui/RewardRow';
import { showPrice } from '../../../ui/yuanButton';
import { BoxUtil } from '../../../util/BoxUtil';
import { DateUtil } from '../../../util/DateUtil';
import type { FundDayRow, LongItem } from '../../store/funds';

/** Until then the rewards of the first time were paid. */
const FIRST_TIME_ENDS = 1_727_798_400;
export const duringFirstTime = (first: Cell, now: Cell): Cell => (first && DateUtil.serverNow() / 1000 < FIRST_TIME_ENDS ? first : now);

/** Where the rewards of a fund's days come from, and how they are claimed. */
export interface FundKind {
  rewards(day: FundDayRow): readonly CellRecord[];
  claim(fund: number, day: number): void;
}

/** The rewards stand in the table. */
export const tabled: FundKind = {
  rewards: ({ reward, rewardshow }) => BoxUtil.getItemOrBox(duringFirstTime(rewardshow, reward)),
  claim: (fund, day) => ActivityModel.ins().send51(fund, day),
};

/** The server chose the rewards; some items have places of their own among them. */
export const chosen = (places: Readonly<Record<number, number>>): FundKind => ({
  rewards: ({ activityId, day }) => placed(gd.activity.newShuangTouZi?.[activityId]?.[day], places),
  claim: (fund, day) => ActivityModel.ins().send296(fund, day),
});

/** Items in the order of their places; all others stand where the server put them, counted from 1. */
export function placed(items: readonly LongItem[] = [], places: Readonly<Record<number, number>>): CellRecord[] {
  return items
    .map(({ itemId, count }, at) => ({ place: places[itemId] ?? at + 1, cell: cellRecord(itemId, count.toNumber()) }))
    .sort((one, other) => one.place - other.place)
    .map(({ cell }) => cell);
}

export const isBought = (fund: number): boolean => gd.activity.payTZHasBought.includes(fund);
const isPaid = ({ activityId, day }: FundDayRow): boolean => gd.activity.payTZData?.[activityId]?.hasDrawList[day - 1] === 1;

function faceOf(row: FundDayRow): GoalFace {
  if (isBought(row.activityId) && isPaid(row)) return { status: 2, seal: '已领奖' };
  const isDue = isBought(row.activityId) && row.day <= gd.activity.getPayTZCurDayByAid(row.activityId);
  return isDue ? { status: 1, button: '领 奖' } : { status: 4, button: '领 取' };
}

/** The days of a fund; those that have paid stand last. */
export function daysOf(fund: number, { rewards, claim }: FundKind): RewardItem[] {
  const days = rowsOf(cm.payTZ[fund]).sort((one, other) => Number(isPaid(one)) - Number(isPaid(other)));
  return days.map(row => ({ text: row.txt, rewards: rewards(row), ...faceOf(row), tap: () => claim(fund, row.day) }));
}

/** What is paid for a fund. */
export const priceOf = (fund: number): number => Number.parseInt(String(cm.activitys[fund]?.param), 10) || 0;

export function showActivation(button: Button, fund: number): void {
  const rmb = cm.recharge[priceOf(fund)]?.rmb;
  if (rmb !== undefined) showPrice(button, `￥${rmb}元激活`, `${rmb}0TT购买`);
}
