import { type Cell, entriesOf, rowsOf, type Table } from '../../config/cm';
import { Item } from '../../config/item';
import type { ActivityRechangeRow, PackRow } from '../../config/rows';
import { feature } from '../../core/features';
import { cm, gd } from '../../core/live';
import { Reward } from '../../core/Reward';
import type { AnglerData } from '../../ui/AnglerData';
import { entered, hints, open, reset } from '../../ui/hints/hint';
import { covered, payable } from '../../ui/hints/steps';
import { DateUtil } from '../../util/DateUtil';
import { Logic } from '../../util/Logic';
import { passReward } from './passes';

/** A level gift. The paid one of a pair can ask for another gift first. */
interface LevelGift {
  id: number;
  condition?: Cell;
  cost?: Cell;
  activityId?: number;
  fId?: number;
}

declare module '../../config/rows' {
  interface ActivityRechangeRow {
    money: number;
  }
  interface PackRow {
    id: number;
    fId?: number;
    cost?: Cell;
    recharge?: number;
  }
}

declare module '../../config/cm' {
  interface Cm {
    /** Rewards to choose by activity and the amount that was paid. */
    activityRechange: Table<Table<Table<ActivityRechangeRow>>>;
    /** Packs of a chain: each comes after the one that `fId` names. */
    pack: Table<Table<PackRow>>;
  }
}

const ANTIQUE_BAG = 1200;
const APPRAISAL = 501201;
const SWORD_TRIAL = 500487;
const ASURA_PASS = 900519;
const FIRE_GIFTS = 4617;
const WING_GIFTS = 4616;

const seenToday = (activity: number): boolean => !!gd.activity.isFirstOpenLim[activity];

/** Whether a pair of level gifts, the free and the paid one, has something to take. */
function offers(activity: number, [free, paid]: readonly (LevelGift | undefined)[]): boolean {
  const available = (gift: LevelGift): boolean =>
    Logic.checkCondition(gift.condition) && !gd.activity.getPackConditionState(activity, gift.id);
  if (free && available(free)) return true;
  return !!paid && available(paid) && !!gd.activity.getPackConditionState(paid.activityId || activity, paid.fId ?? 0) && payable(paid.cost);
}

/** The packs that come after the last one that is sold out. */
function offeredPacks(activity: number) {
  const packs = rowsOf(cm.pack[activity]);
  const last = Math.max(0, ...packs.filter(pack => gd.activity.getPackState(activity, pack.id)).map(pack => pack.id));
  return packs.filter(pack => (last ? pack.fId === last : pack.id === 1));
}

const rows = hints({
  checkXiuLuoRewardHint: {
    flag: 'xiuLuoRewardHint',
    on: ['XiuLuoBossPanel', 435],
    gates: [reset, () => gd.activity.checkIsOpenActivity(ASURA_PASS)],
    when: () => passReward(ASURA_PASS),
    raise: 'always',
  },
  checkShengJianShiLianHint: {
    flag: 'shengJianShiLianHint',
    on: ['ShengJianShiLianPanel', 3021],
    gates: [reset, () => gd.recharge.shenlongOpen && gd.activity.checkIsOpenActivity(SWORD_TRIAL), open(3021)],
    when: () =>
      cm.activitygoals[SWORD_TRIAL]?.some(
        ({ goal, type }) => gd.activity.getActivityBean(SWORD_TRIAL, goal, type)?.rewardState === Reward.ready,
      ),
  },
  checkAiAssistHint: { flag: 'aiAssistHint', on: [408], gates: [reset, entered, open(408)], when: () => gd.activity.getAiAssistHint() },
});

const checks = {
  /** Treasure boxes by activity: a reward waits. */
  baiBaoxiang: {} as Record<number, boolean>,
  /** Whether a box has run out: 0 not yet, 1 shows, 2 was seen. */
  baiBaoxiangHint: {} as Record<number, number>,
  newActivityPopRedObj: {} as Record<number, boolean>,
  baiBaoXiangHint(activity: number): void {
    const box = gd.activity.baibaoxiangInfo?.[activity];
    const runs = !!box && (box.timeOut === -1 || box.timeOut > DateUtil.serverNow() / 1000);
    this.baiBaoxiang[activity] = runs && !box.isReward;
    const mark = this.baiBaoxiangHint[activity] ?? 0;
    this.baiBaoxiangHint[activity] = box ? (runs ? 0 : mark || 1) : mark;
    if (box) this.newActivityPopRedObj[box.activityId] = this.baiBaoxiang[activity];
    this.tell('hints');
  },

  /** Rewards to choose: by activity, and by activity and amount. */
  rechangeOpHint: {} as Record<number, boolean>,
  rechangeOpHint_m: {} as Record<number, Record<number, boolean>>,
  checkRechangeOpHint(activity: number): void {
    const paid = gd.activity.rechangeOptData?.[activity]?.rechargeMoney ?? 0;
    const chosen = gd.activity.rechangeOptReward?.[activity] ?? {};
    const amounts = (this.rechangeOpHint_m[activity] ??= {});
    for (const [amount, offered] of entriesOf(cm.activityRechange[activity]))
      amounts[Number(amount)] = paid >= Number(amount) && !((rowsOf(offered)[0]?.money ?? 0) in chosen);
    this.rechangeOpHint[activity] = Object.values(amounts).includes(true);
    this.tell('hints');
  },

  levelGiftHints: {} as Record<number, boolean>,
  checkLevelGiftHint(activity: number): void {
    this.levelGiftHints[activity] ??= false;
    if (!gd.activity.checkIsOpenActivity(activity)) return;
    this.levelGiftHints[activity] =
      !seenToday(activity) || !!gd.activity.getPackConditionCfg(activity)?.some(pair => pair && offers(activity, pair));
    this.tell('hints');
  },

  packGiftHints: {} as Record<number, boolean>,
  checkPackGiftHint(activity: number): void {
    this.packGiftHints[activity] ??= false;
    if (!gd.activity.checkIsOpenActivity(activity)) return;
    const packs = offeredPacks(activity);
    const affordable = packs.some(pack => (pack.cost ? covered(pack.cost) : !pack.recharge));
    this.packGiftHints[activity] = affordable || (packs.length > 0 && !seenToday(activity));
    this.tell('hints');
  },

  /** Both kinds again: their news come before the player's level at login, and the bag pays for some. */
  checkGiftHints(_notify = true): void {
    for (const activity of Object.keys(this.levelGiftHints)) this.checkLevelGiftHint(Number(activity));
    for (const activity of Object.keys(this.packGiftHints)) this.checkPackGiftHint(Number(activity));
  },

  antiqueBagHit: false,
  antiqueItemHit: false,
  /** Antiques that can be worn, and others that can be appraised today. */
  checkAntiqueHit(): void {
    const pieces = rowsOf(gd.bag.SpecBagDic?.[ANTIQUE_BAG]);
    const wearable = pieces.filter(({ itemId }) => cm.item[itemId]?.[Item.useParam]);
    const { countLimit = 0, count = 0 } = gd.activity.activityAntique?.[APPRAISAL] ?? {};
    this.antiqueBagHit = wearable.length > 0;
    this.antiqueItemHit = pieces.length > wearable.length && countLimit > count;
    this.tell('hints');
  },

  lhzgHint: false,
  gyzgHint: false,
  /** Gifts for a step of the fire forms and of the wings. */
  checklhzgAngler(_notify = true): void {
    this.lhzgHint = gd.activity.getyihuoGifts(FIRE_GIFTS).length > 0;
    this.gyzgHint = gd.activity.getyihuoGifts(WING_GIFTS).length > 0;
    this.tell('hints');
  },

  zhiGouGiftHint: true,
  checkZhiGouHint(shows = true): void {
    this.zhiGouGiftHint = shows;
    this.tell('hints');
  },
} satisfies ThisType<AnglerData>;

type Rows = typeof rows;
type Checks = typeof checks;
declare module '../../ui/AnglerData' {
  interface Hints extends Rows, Checks {}
}

for (const each of [rows, checks]) feature({ hints: each });
