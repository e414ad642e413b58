import { type Cell, rowsOf, type Table } from '../../../config/cm';
import { cm, gd } from '../../../core/live';
import { Reward } from '../../../core/Reward';
import { RechargeModel } from '../../../net/modules/RechargeModel';
import type { GoalFace, RewardItem } from '../../../ui/RewardRow';
import { BoxUtil } from '../../../util/BoxUtil';
import { Logic } from '../../../util/Logic';

interface DailyPayRow {
  id: number;
  round: number;
  /** Days of the server on which it is offered. */
  startTime: number;
  overTime: number;
  condition?: Cell;
  sequence: number;
  /** Yuan for its words; 0 for the free gift. */
  show: number;
  /** Hundredths of a yuan. */
  money: number;
  reward: Cell;
}
declare module '../../../config/cm' {
  interface Cm {
    /** Gifts for what was paid today. */
    dailypay: Table<DailyPayRow>;
  }
}

const stateOf = ({ sequence }: DailyPayRow): number => gd.recharge.dayPayRewards?.[sequence]?.state ?? 0;

function faceOf(row: DailyPayRow): GoalFace & { tap?(): void } {
  const state = stateOf(row);
  if (state === Reward.taken) return { status: 2 };
  if (state === Reward.ready) return { status: 1, button: '立即领取', tap: () => RechargeModel.ins().send5(row.id) };
  return { status: 99, button: '前往充值', tap: Logic.openPay };
}

/** Today's gifts for payments; claimed ones stand last. */
export function todaysGifts(): RewardItem[] {
  const { dayPayTurn, dayTotalRecharge: paid } = gd.recharge;
  const { openDay } = gd.serv;
  return rowsOf(cm.dailypay)
    .filter(({ round, startTime, overTime }) => round === dayPayTurn && (startTime || 0) <= openDay && openDay <= overTime)
    .filter(({ condition }) => Logic.checkCondition(condition))
    .sort((one, other) => Number(stateOf(one) === 2) - Number(stateOf(other) === 2))
    .map(row => ({
      text: row.show ? `今日累充${row.show}元` : '免费礼包',
      note: row.money > paid ? `再充值${(row.money - paid) / 100}元可领取` : '',
      rewards: BoxUtil.getItemOrBox(row.reward),
      ...faceOf(row),
    }));
}
