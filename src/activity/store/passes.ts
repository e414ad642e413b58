import { type Cell, rowsOf, type Table } from '../../config/cm';
import type { ActivityRow } from '../../config/rows';
import { splitNum } from '../../config/split';
import { activityTimes, cm, gd } from '../../core/live';
import { present } from '../../core/present';
import type { In } from '../../net/records';
import type { ActivityData } from '../ActivityData';
import { passReward } from '../hints/passes';

export interface MilinRow {
  id: number;
  activityid: number;
  index?: number;
  /** Either a goal, or how many of the pass's item must be held. */
  goal?: number;
  count?: number;
  /** Free, and for who has unlocked the pass. */
  reward?: Cell;
  reward2?: Cell;
}
export interface Milin1Row extends Omit<MilinRow, 'goal'> {
  reward3?: Cell;
  /** A level with a great reward. */
  grand?: number;
}

export interface DayPassRow {
  id: number;
  /** From this day of the pass on it can be claimed. */
  day: number;
  /** Free, for the pass that was bought with items, and with money. */
  freebox?: Cell;
  costbox1?: Cell;
  costbox2?: Cell;
}

declare module '../../config/cm' {
  interface Cm {
    /** Levels of passes: of those with goals, and of those that count an item; the latter also with a third side. */
    milin: Table<MilinRow>;
    milin1: Table<Milin1Row>;
    /** Days of a pass that is bought with items or money. */
    activityzhanling: Table<Table<DayPassRow>>;
  }
}

declare module '../ActivityData' {
  interface ActivityData {
    /** Passes that were never looked at. */
    kaoshangFirst?: Record<number, boolean>;
    newKaoShangReward?: Record<number, In<4292>>;
    milingInfor1?: Record<number, In<4320>>;
    hasBuyByItem?: boolean;
    hasBuyByZhiGou?: boolean;
    zldays?: number;
    rewardList?: In<4195>['rewardList'];
  }
}

const GOLD = 6;
/** How many of the item that a pass counts are held. Before it stand what unlocks its sides: one payment, or two. */
export const heldFor = ({ param }: ActivityRow, payments: 1 | 2): number => gd.bag.getCount(splitNum(param)[payments] ?? 0, true);

/** Battle passes and cards. */
export const passes = {
  /** Levels that a message leaves out stay as they are. */
  setKaoshangInfo({ activityId, isPaid, rewardTokenBeanList }: In<4146>): void {
    const levels = ((this.KaoshangdDic ??= {})[activityId] ??= {});
    for (const level of present(rewardTokenBeanList)) levels[level.miLingid] = level;
    (this.buyKaoshangDic ??= {})[activityId] = isPaid;
    (this.kaoshangFirst ??= {})[activityId] ??= true;
    this.tellPass();
  },
  updateKaoshangInfo({ activityId, ...level }: In<4148>): void {
    ((this.KaoshangdDic ??= {})[activityId] ??= {})[level.miLingid] = level;
    this.tellPass();
  },
  tellPass(): void {
    gd.angler.checkKaoshangHint();
    gd.angler.checkXiuLuoRewardHint();
    this.tell('pass');
  },

  updateNewKaoShangReward(record: In<4292>): void {
    (this.newKaoShangReward ??= {})[record.activityId] = record;
    this.setKaoshangInfo(record);
  },
  updateNewKaoShangProcess(record: In<4294>): void {
    const levels = present(this.newKaoShangReward?.[record.activityId]?.rewardTokenBeanList ?? []);
    const { process, freeRewardState, payRewardState } = record;
    Object.assign(levels.find(level => level.miLingid === record.miLingid) ?? {}, { process, freeRewardState, payRewardState });
    this.updateKaoshangInfo(record);
  },

  updateMiLing1(record: In<4320>): void {
    const miLingBeanList = present(record.miLingBeanList).sort((one, other) => one.id - other.id);
    (this.milingInfor1 ??= {})[record.activityId] = { ...record, miLingBeanList };
    this.tell('decreeBeside');
  },

  setZhanLingPanel(record: In<4195>): void {
    const { days: zldays, hasBuyByItem, hasBuyByZhiGou, rewardList } = record;
    Object.assign(this, { zldays, hasBuyByItem, hasBuyByZhiGou, rewardList });
    this.tell('passPanel');
  },

  setMonthCardInfo({ cardInfoList }: In<4137>): void {
    for (const card of present(cardInfoList)) (this.MonthCardDic ??= {})[card.type] = card;
    gd.angler.checkMonthCardHint();
    gd.angler.checkNewMonthCardHint();
    this.tell('monthCards');
  },

  updateLifelongCard({ activityId, isBuy, hasGift, goalList }: In<4271>): void {
    (this.lifelongCardData ??= {})[activityId] = { isbuy: isBuy, isget: hasGift, goalList: present(goalList) };
    gd.angler.immediatelyCheck('setLifelongCardHint');
    this.tell('lifelongCard');
  },

  /** A pass has something to claim, or was never looked at. */
  checkKaoshangHint(activityId: number, onlyRewards = false): boolean {
    if (!this.checkIsOpenActivity(activityId)) return false;
    if (this.buyKaoshangDic?.[activityId] && this.kaoshangFirst) this.kaoshangFirst[activityId] = false;
    return (!!this.kaoshangFirst?.[activityId] && !onlyRewards) || passReward(activityId);
  },

  checkMilingHint(activityId: number): boolean {
    const row = cm.activitys[activityId];
    const pass = this.milingInfor[activityId];
    if (!row || !pass) return false;
    const held = heldFor(row, 1);
    return present(pass.miLingBeanList).some(
      ({ id, freeRewardState, payRewardState }) =>
        held >= (cm.milin[id]?.count ?? Number.POSITIVE_INFINITY) && (!freeRewardState || (pass.isPaid && !payRewardState)),
    );
  },

  checkMilingHint1(activityId: number): boolean {
    const row = cm.activitys[activityId];
    const pass = this.milingInfor1?.[activityId];
    if (!row || !pass) return false;
    const held = heldFor(row, 2);
    return present(pass.miLingBeanList).some(level => {
      const waits = !level.freeRewardState || (pass.isPaid && !level.payRewardState) || (pass.isPaidHight && !level.hightPayRewardState);
      return waits && held >= (cm.milin1[level.id]?.count ?? Number.POSITIVE_INFINITY);
    });
  },

  /** Whether a reward was taken: 1 the free one, 2 that for items, 4 that for money. */
  isGetZlReward(cfgId: number, kind: 1 | 2 | 4): boolean | undefined {
    const reward = present(this.rewardList ?? []).find(one => one.cfgId === cfgId);
    return reward && { 1: reward.free, 2: reward.lingFu, 4: reward.zhiGou }[kind];
  },

  checkxlzlHint(row: ActivityRow): boolean {
    if (!activityTimes.checkActivityState(row, false)) return false;
    const reached = rowsOf(cm.activityzhanling[row.id]).filter(({ day }) => day <= (this.zldays ?? 0));
    const waits = reached.some(
      ({ id }) =>
        !this.isGetZlReward(id, 1) ||
        (this.hasBuyByItem && !this.isGetZlReward(id, 2)) ||
        (this.hasBuyByZhiGou && !this.isGetZlReward(id, 4)),
    );
    return waits || (!this.hasBuyByItem && gd.bag.getCount(GOLD) >= (splitNum(row.param, '&')[0] ?? 0));
  },
} satisfies ThisType<ActivityData>;
