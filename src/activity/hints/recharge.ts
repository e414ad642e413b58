import { type Cell, entriesOf, rowsOf, type Table } from '../../config/cm';
import type { KillVip2Row, MSpboxRow } from '../../config/rows';
import { number, setting, texts } from '../../config/setting';
import { feature } from '../../core/features';
import { cm, gd, hm } from '../../core/live';
import { Reward } from '../../core/Reward';
import { Vars } from '../../core/settings';
import type { AnglerData } from '../../ui/AnglerData';
import { entered, hints, open, reset, waitsForPlayer } from '../../ui/hints/hint';
import { isOnTime } from '../../ui/hints/running';
import { covered, type Step } from '../../ui/hints/steps';
import { Logic } from '../../util/Logic';

/** The platforms where the gifts of the operator's hall have red dots. */
const giftPlatforms = setting(990116, texts());

declare module '../../config/rows' {
  interface MSpboxRow {
    id: number;
    showcondition?: Cell;
    recharge?: number;
    /** Code of the price; 0 is free. */
    zkbuy?: Cell;
    limit: number;
  }
  interface KillVip2Row extends Step {}
}

declare module '../../config/cm' {
  interface Cm {
    /** Daily packs. */
    m_spbox: Table<Table<MSpboxRow>>;
    killVip2: Table<KillVip2Row>;
  }
}

const DAILY_PACKS = 21000;
/** The reward for all recharges needs one more than there are rows. */
const ALL_RECHARGES = 8;

const freePack = (): boolean =>
  isOnTime(DAILY_PACKS) &&
  rowsOf(cm.m_spbox[DAILY_PACKS]).some(
    ({ id, showcondition, recharge, zkbuy, limit }) =>
      (recharge ?? 0) <= 0 &&
      !(Number.parseInt(String(zkbuy), 10) > 0) &&
      limit > (gd.activity.dayGiftBean?.[DAILY_PACKS]?.[id]?.rewardCount ?? 0) &&
      Logic.checkCondition(showcondition),
  );

const rows = hints({
  checkFirstCharge: {
    flag: 'first_charge',
    on: [3045],
    off: 0,
    gates: [entered, reset],
    when() {
      const { oldFirstChargeRewards, firstChargeRewards } = gd.recharge;
      return Object.values((Logic.checkIsOldFirstCharge() ? oldFirstChargeRewards : firstChargeRewards) ?? {}).includes(1);
    },
  },
  checkFirstzhigou: {
    flag: 'first_zhigou',
    off: 0,
    gates: [entered, reset, () => gd.recharge.firstPacks().length > 0],
    when: () => gd.recharge.firstPacks().some(row => gd.recharge.PurchaseInfo[row.id]?.hasDrawCount === 0),
  },
  checkRechargeHint: { flag: 'rechargeHint', on: [520], gates: [entered, reset, open(520, 22)], when: freePack },
  checkRechargeRewardHint: {
    flag: 'rechargeReward',
    on: [520],
    gates: [entered, reset],
    when: () => Logic.checkOpenLevel(520, 7) && gd.recharge.firstRechargeIds.length >= ALL_RECHARGES && gd.recharge.allRechargeReward === 0,
    raise: 'always',
  },
  checkDailyCharge: {
    flag: 'day_pay',
    off: 0,
    gates: [entered, reset],
    when: () => rowsOf(gd.recharge.dayPayRewards).some(step => step.state === Reward.ready),
  },
  checkVipTiredHint: {
    flag: 'vipTiredHint',
    on: [402, 'VipTiredPanel'],
    gates: [reset, open(402)],
    when: () => gd.recharge.checkVipTiredHint(),
  },
  checkVipTurnHint: {
    flag: 'vipTurnHint',
    on: [402, 'VipTiredTurnPanel'],
    gates: [reset, open(402, 1)],
    when: () => (gd.recharge.vipHuntCount ?? 0) > 0,
  },
  checkFanliHint: { flag: 'fanliHint', gates: [entered, reset], when: () => (gd.recharge.rebateData?.totalReward.length ?? 0) > 0 },
});

/** How many yuan open the dragon's chest once. */
export const chestPrice = setting(424003, number());

const checks = {
  shenlongHint: false,
  /** The offer of the dragon's card: 0 nothing, 1 shows, 2 was seen. */
  shenlongOneOpen: 0,
  checShenLongHint(notify = true): void {
    this.shenlongHint = false;
    if (!gd.recharge.shenlongOpen) {
      this.isOoneOpen = false;
      return;
    }
    if (!Logic.checkOpenLevel(3021) || !gd.activity.MonthCardDic) return;
    const reached = chestPrice() > 0 && (gd.recharge.shenlongMoney ?? 0) >= chestPrice();
    if ((gd.activity.MonthCardDic[2]?.expiredTime ?? 0) > 0) this.shenlongHint = reached;
    else if (this.shenlongOneOpen !== 2) this.shenlongOneOpen = Number(reached);
    if (notify) this.tell('hints');
  },

  operTingHint: false,
  operTeQuanHint: false,
  operSpecHint: false,
  operWankaHint: false,
  checkOperHint(notify = true): void {
    if (!entered() || !giftPlatforms().includes(String(Vars.platform))) return;
    const flags = ['operTingHint', 'operTeQuanHint', 'operSpecHint', 'operWankaHint'] as const;
    const now = flags.map((_, kind) => !!gd.operData.checkOperHint(kind));
    if (flags.every((flag, kind) => this[flag] === now[kind])) return;
    flags.forEach((flag, kind) => {
      this[flag] = now[kind]!;
    });
    if (notify) this.tell('hints');
  },

  sponsorVipHint: true,
  checkSponsorVipHint(notify = true): void {
    if (waitsForPlayer(this, 'checkSponsorVipHint')) return;
    this.sponsorVipHint = hm.checkSponsorVipHint();
    if (notify) this.tell('hints');
  },
  sponsorVipHint2: true,
  /** The page of the sponsor wings hasn't been seen yet. */
  sponsorVipWingFirst: true,
  checkSponsorVipHint2(notify = true): void {
    if (waitsForPlayer(this, 'checkSponsorVipHint2')) return;
    if (!this.sponsorVipWingFirst) this.sponsorVipHint2 = hm.checkSponsorVipHint2();
    else if (gd.recharge.checkSponorEnd(2) || !Logic.checkOpenLevel(614, 1)) this.sponsorVipHint2 = false;
    if (notify) this.tell('hints');
  },

  /** Whether the wage of the sponsor level waits, or a higher level can be had. */
  checkVipWageHint(): boolean {
    const record = gd.activity.zanZhuData;
    if (!record) return false;
    if (record.level !== 0 && !record.hasReward) return true;
    const reachable = entriesOf(cm.killVip2).findLast(([, row]) => Logic.checkCondition(row.condition))?.[0] ?? 0;
    return record.level !== Number(reachable) && covered(cm.killVip2[record.level + 1]?.cost);
  },
} satisfies ThisType<AnglerData>;

type Rows = typeof rows;
type Checks = typeof checks;
declare module '../../ui/AnglerData' {
  interface Hints extends Rows, Checks {}
}

for (const each of [rows, checks]) feature({ hints: each });
