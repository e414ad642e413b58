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
    'tailored',
    'paid',
    'rebate',
    'nobles',
    'wheel',
    'wheelResult',
    'chest',
    'rewards',
  ] as const;

  dayTotalRecharge = 0; // hundredths of a yuan
  dayRealTotalRecharge = 0;
  allChargeState = 0;
  realTatalRecharge = 0;
  rechargeGold = 0;
  dayPayRewards?: Record<number, { sequence: number; state: number }>;
  dayPayTurn = 1;
  firstChargeRewards?: number[];
  firstChargeState = 0;
  firstChargeBol = false;
  firstTotalGetBol = 0;
  oldFirstChargeRewards: Record<number, number> = {};
  oldFirstTotalGetBol = 0;
  DaoJiShitime = 0;
  RechargeCnt = 0;
  rechargeInfo?: { rechargeCnt: number; recharges: number[] };
  PurchaseInfo: Record<number, { cfgId: number; hasDrawCount: number; count: number }> = {};
  newFirstzhigou = 0;
  vipfuliInfo: Record<number, { cfgId: number; state: number; hasBuyTimes: number }> = {};
  personalTailorInfo: Record<number, Record<number, object>> = {};
  sponorVipData: Record<number, number> = {};
  rebateData?: { totalMoney: number; totalReward: { itemId: number; count: number }[] };
  vipTiredTotal = 0;
  vipRewards: number[] = [];
  curRechargeVip = 0;
  vipHuntCount?: number;
  vipHuntTurn?: number;
  vipHuntRewards?: number[];
  vipHuntMoney?: number;
  shenlongMoney?: number;
  shenlongOpen = false;
  allRechargeReward = 0;
  rechargeIds: number[] = [];
  firstRechargeIds: number[] = [];
  rechargeRound = 0;
  maxRechargeId = 0;
  needMoney?: number[];
  freeMoney = '';
  freeMsgCnt = 0;
  firstShowTime = 0;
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
