import { rowsOf, type Table, type Cell as Value } from '../../config/cm';
import type { ActivityRow } from '../../config/rows';
import { splitCosts, splitNum, splitText } from '../../config/split';
import { gained } from '../../core/doors';
import { activityTimes, cm, gd, ncm } from '../../core/live';
import { present } from '../../core/present';
import type { In } from '../../net/records';
import { covered } from '../../ui/hints/steps';
import { DateUtil } from '../../util/DateUtil';
import { Logic } from '../../util/Logic';
import type { ActivityData } from '../ActivityData';
import { hallWinner, turnedReward } from '../doors';
import type { ActivityNews } from './news';

declare module '../../config/rows' {
  interface FuliwheelRow {
    index?: number;
    turn?: number;
  }
}

export interface FloorRow {
  id: number;
  floor: number;
  turn?: number;
  cost?: string;
  /** 2: a special reward that can be chosen. */
  type?: number;
  /** The special reward is listed while this holds, and can be chosen while that does. */
  showCondition?: Value;
  condition?: Value;
  conditiontxt?: string;
  /** How often it can be won. */
  num?: number;
  /** The box that holds it. */
  boxid?: Value;
  reward?: Value;
}

declare module '../../config/cm' {
  interface Cm {
    /** What a draw costs, floor by floor. */
    activityfloor: Table<Table<FloorRow>>;
    activityfloor2: Table<Table<FloorRow>>;
  }
}

type Prize = In<4352>[number] & object;
type Cell = In<4176>['cellBeans'][number] & object;

declare module '../ActivityData' {
  interface ActivityData {
    // Eggs: which of the prizes were found, and what is left
    allReward?: Record<number, { reward: Prize; isOpen: boolean }[]>;
    surplusRmb?: Record<number, number>;
    goldEggCount?: Record<number, number>;
    curEggItem?: Prize | null;
    // Cards, by activity
    activityfloor?: Record<number, number>;
    special1?: Record<number, number[]>;
    special2?: Record<number, number[]>;
    nextIndex?: Record<number, number>;
    cellBeans?: Record<number, Cell[]>;
    specialIndex?: Record<number, number[]>;
    /** The card that was turned last, and those whose turning is still to be shown. */
    index?: number;
    isplayIndex?: number[];
    baojises?: number[];
    newCardBeans?: Record<number, (In<4305>['turnList'][number] & object)[]>;
    specialCfgId?: Record<number, number>;
    newSpecIndex?: Record<number, number>;
    newCardSpecList?: Record<number, Record<number, number>>;
    // The wish tree
    wishTreeFloor?: Record<number, number>;
    wishTreeList?: Record<number, (In<4317>['turnList'][number] & object)[]>;
    wishTreeCfgId?: Record<number, number>;
    wishTreeSpecList?: Record<number, Record<number, number>>;
    // Cards of the hunt: draws until a sure one, and when the next is free
    cardBaoDi?: Record<number, number>;
    nextTime?: Record<number, number>;
    huntCardBeans?: Record<number, object[]>;
    // Dials: what was drawn, by activity, and how often today
    dailyDialNum?: number;
    dailyDialData?: Record<number, Record<number, true>>;
    dailyDialTurn?: Record<number, number>;
    dayDialCount?: number;
    freeDialGet?: Record<number, Record<number, true>>;
    niuDanCntData?: Record<number, number>;
    dbItemlist?: NonNullable<In<4186>['itemList'][number]>[];
    xydialReward?: Record<number, In<4039>>;
    // One for the player
    luckyTTInfo?: In<4152>;
    luckyTTResult?: In<4151>;
    baoJiGiftResult?: In<4157>;
    newBaoJiGiftInfo?: In<4204>;
    newBaoJiGiftResult?: In<4205>;
    baojiData?: In<4267>;
    baojiZP?: In<4268>;
  }
}
const GAINED = 891;

type Field = 'luckyTTInfo' | 'luckyTTResult' | 'baoJiGiftInfo' | 'baoJiGiftResult' | 'newBaoJiGiftInfo' | 'newBaoJiGiftResult';
/** Keeps the player's one record of a kind. */
const own = (field: Field | 'baojiData' | 'baojiZP' | 'shengDianData', news: ActivityNews) =>
  function (this: ActivityData, record: unknown): void {
    Object.assign(this, { [field]: record });
    this.tell(news);
  };

const flags = (ids: readonly number[]): Record<number, true> => Object.fromEntries(ids.map(id => [id, true]));
const counts = (list: readonly ({ cfgId: number; count: number } | null)[]): Record<number, number> =>
  Object.fromEntries(present(list).map(({ cfgId, count }) => [cfgId, count]));
const isSame = (one: Prize, other: Prize): boolean => one.itemId === other.itemId && one.count === other.count;

/** The cost of a floor: that of the nearest floor before it that names one. */
function costOf(rows: readonly FloorRow[], isHere: (row: FloorRow) => boolean): string | undefined {
  const at = rows.findIndex(isHere);
  return rows.slice(0, at < 0 ? undefined : at + 1).findLast(row => row.cost)?.cost;
}

/** Whether the next draw of a wheel can be paid, after so many. */
function nextPaid(activity: number, drawn: object | undefined): boolean {
  const next = cm.fuliwheel[activity]?.[Object.keys(drawn ?? {}).length + 1];
  return !!next && covered(next.cost, true);
}

const isShown = (activity: number): boolean => {
  const row = cm.activitys[activity];
  return !!row && activityTimes.checkActivityState(row);
};

/** Eggs, cards, dials and trees: what was drawn, and what the next draw costs. */
export const draws = {
  /** All eggs. Each that was broken opens one of the prizes. */
  setGoldEgg(record: In<4134> | In<4291>): void {
    const { activityId } = record;
    const broken = present(record.rewardList);
    (this.goldEggInfor ??= {})[activityId] = Object.fromEntries(broken.map(({ eggPos, item }) => [eggPos, item]));
    const found = broken.flatMap(({ item }) => item ?? []);
    (this.allReward ??= {})[activityId] = present(record.allReward).map(reward => {
      const at = found.findIndex(one => isSame(one, reward));
      if (at >= 0) found.splice(at, 1);
      return { reward, isOpen: at >= 0 };
    });
    if ('surplusRmb' in record) (this.surplusRmb ??= {})[activityId] = record.surplusRmb;
    if ('count' in record) (this.goldEggCount ??= {})[activityId] = record.count;
    this.tell('eggs');
  },
  updateGoldEgg({ activityId, eggPos, item, num }: In<4133>): void {
    this.curEggItem = item;
    ((this.goldEggInfor ??= {})[activityId] ??= {})[eggPos] = item;
    const prize = item && this.allReward?.[activityId]?.find(({ isOpen, reward }) => !isOpen && isSame(reward, item));
    if (prize) prize.isOpen = true;
    this.tell('eggs');
    this.tell('eggOpened', num);
  },
  checkEggHint(activityId: number): boolean {
    return nextPaid(activityId, this.goldEggInfor?.[activityId]);
  },

  updateCardInfo({ activityId, floor, special1, special2, nextIndex, cellBeans }: In<4176>): void {
    const cells = present(cellBeans);
    (this.activityfloor ??= {})[activityId] = floor;
    (this.special1 ??= {})[activityId] = special1;
    (this.special2 ??= {})[activityId] = special2;
    (this.nextIndex ??= {})[activityId] = nextIndex;
    (this.cellBeans ??= {})[activityId] = cells;
    (this.specialIndex ??= {})[activityId] = cells.map(cell => cell.specialIndex).filter(index => index > 0);
    this.tell('cardPages');
  },
  updateCardTurn({ activityId, index, nextIndex, cellBean, baoji }: In<4178>): void {
    this.index = index;
    this.turnCards(activityId, nextIndex, cellBean ? [cellBean] : []);
    (this.isplayIndex ??= []).push(index);
    if (baoji) (this.baojises ??= []).push(index);
    this.tell('cardTurned');
  },
  updateCardQuickTurn({ activityId, nextIndex, cellBeans, baojis }: In<4183>): void {
    for (const [at, cell] of cellBeans.entries()) {
      if (!cell?.index) continue;
      (this.isplayIndex ??= []).push(cell.index);
      if (baojis[at]) (this.baojises ??= []).push(cell.index);
    }
    this.turnCards(activityId, nextIndex, present(cellBeans));
    this.tell('cardTurned');
  },
  /** Cards lie open. The last special one among them is congratulated for. */
  turnCards(activityId: number, nextIndex: number, cells: Cell[]): void {
    (this.nextIndex ??= {})[activityId] = nextIndex;
    this.cellBeans?.[activityId]?.push(...cells);
    const special = cells.filter(cell => cell.specialIndex > 0);
    ((this.specialIndex ??= {})[activityId] ??= []).push(...special.map(cell => cell.specialIndex));
    const best = special.at(-1);
    if (best) hallWinner.open(null, activityId, best.itemId, best.itemCount);
  },
  setCardSpecialBonus({ activityId, type, special }: In<4180>): void {
    if (type === 1) (this.special1 ??= {})[activityId] = special;
    if (type === 2) (this.special2 ??= {})[activityId] = special;
    ncm.err('设置成功');
    this.tell('cardBonus');
  },
  checksdbxHint(activityId: number): boolean {
    const [, item = 0, count = 0] = splitNum(cm.activitys[activityId]?.param2);
    return isShown(activityId) && gd.bag.getCount(item, true) >= count;
  },

  updateNewCardInfo({ activityId, floor, turnList, specialCfgId, specialIndex, spList }: In<4305>): void {
    this.newCardFloor[activityId] = floor;
    (this.newCardBeans ??= {})[activityId] = present(turnList);
    (this.specialCfgId ??= {})[activityId] = specialCfgId;
    (this.newSpecIndex ??= {})[activityId] = specialIndex;
    (this.newCardSpecList ??= {})[activityId] = counts(spList);
    this.tell('newCards');
  },
  updateNewCardTurn({ activityId, cellBeans }: In<4310>): void {
    const cells = present(cellBeans);
    for (const { cfgId, itemId, count } of cells)
      if (cfgId === this.specialCfgId?.[activityId]) turnedReward.open(null, activityId, itemId, count);
    this.tell(
      'newCardTurned',
      cells.map(cell => cell.index),
    );
  },
  getNewCardCost(activityId: number): string | undefined {
    return costOf(rowsOf(cm.activityfloor[activityId]), ({ floor }) => floor === (this.newCardFloor[activityId] ?? 0));
  },
  checkNewCardHint(activityId: number): boolean {
    return isShown(activityId) && covered(this.getNewCardCost(activityId), true);
  },

  updateWishTreeInfo({ activityId, floor, turn, turnList, specialCfgId, spList }: In<4317>): void {
    (this.wishTreeFloor ??= {})[activityId] = floor;
    this.wishTreeTurn[activityId] = turn;
    (this.wishTreeList ??= {})[activityId] = present(turnList);
    (this.wishTreeCfgId ??= {})[activityId] = specialCfgId;
    (this.wishTreeSpecList ??= {})[activityId] = counts(spList);
    this.tell('wishTree');
  },
  getWishTreeCost(activityId: number): string | undefined {
    const [floor, turn] = [this.wishTreeFloor?.[activityId] ?? 0, this.wishTreeTurn[activityId] ?? 0];
    return costOf(rowsOf(cm.activityfloor2[activityId]), row => row.floor === floor && row.turn === turn);
  },
  checkWishTreeHint(activityId: number): boolean {
    return isShown(activityId) && covered(this.getWishTreeCost(activityId), true);
  },
  showWishTreeReward({ cellBeans }: In<4318>): void {
    gained.open(cellBeans, GAINED);
  },
  showWelfareTurnReward(items: In<4311>): void {
    gained.open(items, GAINED);
  },

  setHuntCount(record: In<4079>): void {
    if (record.activityId) this.xunbaoSum[record.activityId] = record.huntCount ?? 0;
  },
  setHuntCardInfo({ activityId, count, time }: In<4189>): void {
    (this.cardBaoDi ??= {})[activityId] = count;
    (this.nextTime ??= {})[activityId] = time;
    this.tell('huntCards');
  },
  setHuntCardResult({ activityId, reward }: In<4190>): void {
    (this.huntCardBeans ??= {})[activityId] = present(reward);
    this.tell('huntCardResult');
  },
  /** A draw is free, or can be paid. */
  checkHuntCardHint({ id, param }: ActivityRow): boolean {
    const next = this.nextTime?.[id];
    const isFree = next !== undefined && (next === 0 || DateUtil.leftServerTime(next) <= 0);
    return isFree || covered(splitText(param, '|')[0], true);
  },

  updateDailyDial({ activity, count, turn, list }: In<4351>): void {
    this.dailyDialNum = count;
    (this.dailyDialData ??= {})[activity] = flags(list);
    (this.dailyDialTurn ??= {})[activity] = turn;
    this.tell('dailyDial');
  },
  updateDailyDialResult(items: In<4352>): void {
    this.tell('dailyDialResult', items);
  },
  checkDailyDialHint(activityId: number): boolean {
    const { dailyDialNum: drawn = 0 } = this;
    const paid = gd.recharge.dayRealTotalRecharge;
    return !this.isFirstOpenLim[activityId] || (drawn === 0 && paid > 0) || (drawn < 2 && paid >= 100);
  },
  /** Nothing is left of the present turn; so it is before the first message. */
  dailyDialEnd(activityId: number): boolean {
    const drawn = this.dailyDialData?.[activityId];
    const turn = this.dailyDialTurn?.[activityId];
    return !drawn || !rowsOf(cm.fuliwheel[activityId]).some(row => row.turn && row.turn === turn && !drawn[row.index ?? 0]);
  },

  updateFreeDial({ activity, count, list }: In<4354>): void {
    this.dayDialCount = count;
    (this.freeDialGet ??= {})[activity] = flags(list);
    this.tell('freeDial');
  },
  checkFashionDialRed({ id }: ActivityRow): boolean {
    const drawn = this.freeDialGet?.[id];
    const isLeft = Object.keys(drawn ?? {}).length + 1 in (cm.fuliwheel[id] ?? {});
    return isLeft && (!this.dayDialCount || nextPaid(id, drawn));
  },
  luckyRedCheck(activityId: number): boolean {
    const cost = cm.activitys[activityId]?.param;
    return splitCosts(cost).length > 0 && Logic.checkCostItems(cost);
  },

  setXyDialRewardInfo(record: In<4039>): void {
    (this.xydialReward ??= {})[record.activityId] = record;
    this.tell('lucky', record);
  },
  setNiuDanData(record: In<4209>): void {
    const itemCount = present(record.itemCount);
    this.niuDanData = { ...record, itemCount };
    this.niuDanCntData = Object.fromEntries(itemCount.map(({ itemId, count }) => [itemId, count]));
    this.tell('capsules', record);
  },
  setNiuDanRewardData(items: In<4212>): void {
    this.tell('capsulePrizes', items);
  },

  updateDabaoInfo({ itemList, count, limitCount }: In<4186>): void {
    Object.assign(this, { dbItemlist: present(itemList), dbcount: count, limitCount });
    gd.angler.immediatelyCheck('checkdabaobkRed');
    this.tell('treasureDay');
  },
  updateBaiBaoXiang(record: In<4283>): void {
    (this.baibaoxiangInfo ??= {})[record.activityId] = record;
    gd.angler.baiBaoXiangHint(record.activityId);
    this.tell('packBox');
  },

  updateLuckyTurntableInfo: own('luckyTTInfo', 'turntable'),
  updateLuckyTurntableResult: own('luckyTTResult', 'turntableResult'),
  updateBaoJiGiftInfo: own('baoJiGiftInfo', 'crit'),
  updateBaoJiGiftResult: own('baoJiGiftResult', 'critResult'),
  setNewBaoJiInfo: own('newBaoJiGiftInfo', 'newCrit'),
  setNewBaoJiResult: own('newBaoJiGiftResult', 'newCritResult'),
  updateBaojiData: own('baojiData', 'critWheel'),
  updateBaojiZP: own('baojiZP', 'critWheelResult'),
  updateShengDianData: own('shengDianData', 'celebration'),
} satisfies ThisType<ActivityData>;
