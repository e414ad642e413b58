import { type Cell, rowsOf } from '../config/cm';
import type { RechargeRow } from '../config/rows';
import { splitText } from '../config/split';
import { cm } from '../core/live';
import { Vars } from '../core/settings';
import { DataBase } from '../data/DataBase';
import type { In } from '../net/records';
import { Logic } from '../util/Logic';
import { payments } from './store/payments';

declare module '../config/rows' {
  interface RechargeRow {
    type?: number;
    /** The only platforms that see the row. */
    platform?: Cell;
  }
}

declare module '../data/gd' {
  interface Gd {
    recharge: RechargeData;
  }
}

type Payments = typeof payments;

/** What the file beside adds to the class. */
export interface RechargeData extends Payments {}

/** What the player paid and what it brought. What changes it stands in store/payments.ts. */
// biome-ignore lint/suspicious/noUnsafeDeclarationMerging: the operations are put on the prototype below
export class RechargeData extends DataBase {
  override readonly news = [
    'DaoJiShitime',
    'firstCharge',
    'tiers',
    'firstChargeTaken',
    'oldFirstCharge',
    'payments',
    'purchases',
    'packs',
    'tip',
    'paid',
    'rebate',
    'nobles',
    'wheel',
    'wheelResult',
    'chest',
    'rewards',
  ] as const;

  dayTotalRecharge = 0; // hundredths of a yuan
  dayRealTotalRecharge = 0; // yuan; what was credited without a payment doesn't count
  allChargeState = 0; // yuan of all time, with what was credited
  realTatalRecharge = 0; // yuan of all time that were really paid
  rechargeGold = 0; // hundredths of a yuan that were credited without a payment
  dayPayRewards?: Record<number, { sequence: number; state: number }>; // today's gifts, by `sequence`; state: `Reward`
  dayPayTurn = 1; // the `round` of the gifts on offer
  firstChargeRewards?: number[]; // by step from 1: 1 claimable, 2 claimed, 3 locked
  firstChargeState = 0; // that of step 1
  firstChargeBol = false; // the first payment has been made
  firstTotalGetBol = 0; // 1 once all steps are claimed
  oldFirstChargeRewards: Record<number, number> = {}; // the older scheme: `Reward` by recharge row
  oldFirstTotalGetBol = 0; // 1 once all steps of the older scheme are claimed
  DaoJiShitime = 0; // seconds left in which the first charge is offered
  RechargeCnt = 0; // how often the player has paid
  rechargeInfo?: { rechargeCnt: number; recharges: number[] }; // `recharges` are recharge rows
  PurchaseInfo: Record<number, { cfgId: number; hasDrawCount: number; count: number }> = {}; // by purchase row; hasDrawCount: claimed
  newFirstzhigou = 0; // 1 once all of the `firstPacks` are claimed
  vipfuliInfo: Record<number, { cfgId: number; state: number; hasBuyTimes: number }> = {}; // packs for VIP levels, by recharge row
  personalTailorInfo: Record<number, Record<number, object>> = {}; // by activity, then by pack
  sponorVipData: Record<number, number> = {}; // claimed rows of `sponsorVip`, by themselves
  rebateData?: { totalMoney: number; totalReward: { itemId: number; count: number }[] }; // yuan of all time, and what waits to be claimed
  vipTiredTotal = 0; // yuan that count for noble levels
  vipRewards: number[] = []; // 1 by noble level whose reward is claimed
  curRechargeVip = 0; // noble level reached
  vipHuntCount?: number; // draws left on the wheel of the nobles
  vipHuntTurn?: number; // the set of prizes, of `vipturn`
  vipHuntRewards?: number[]; // prizes already won, rows of that set
  vipHuntMoney?: number; // yuan towards the next draw
  shenlongMoney?: number; // yuan paid for which the chest of the dragon hasn't been opened yet
  shenlongOpen = false; // whether that chest is offered
  allRechargeReward = 0; // 1 once the reward for having bought every tier is claimed
  rechargeIds: number[] = []; // tiers bought in this round of extra gifts
  firstRechargeIds: number[] = []; // tiers bought at least once
  rechargeRound = 0; // counts the rounds of extra gifts
  maxRechargeId = 0; // the highest tier bought; some tiers show only after others
  needMoney?: number[]; // yuan that today's goals ask for
  freeMoney = ''; // what a used pack is worth as a payment, to be told: "hundredths of a yuan#packs"
  freeMsgCnt = 0; // new sums to wait for before `freeMoney` is told
  firstShowTime = 0; // second at which the offer of the first charge ends
  readonly specNames = ['特惠', '活动'];

  /** The rows that can be paid here. A platform with rows of its own sees only those. */
  getRechargeList(): RechargeRow[] {
    const open = rowsOf(cm.recharge).filter(row => row.type === 1 && Logic.checkCondition(row.condition) && Logic.weMMCheck(row.OutPay));
    const own = open.filter(row => splitText(row.platform).includes(String(Vars.platform)));
    return own.length > 0 ? own : open.filter(row => !row.platform);
  }

  firstChargeChanged(): void {
    this.tell('firstCharge');
  }

  setPayments(record: In<39023>): void {
    this.rechargeInfo = record;
    this.RechargeCnt = record.rechargeCnt;
  }
}

Object.defineProperties(RechargeData.prototype, Object.getOwnPropertyDescriptors(payments));
