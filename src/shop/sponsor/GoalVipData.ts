import { type Cell, rowsOf } from '../../config/cm';
import type { KillVipRow, StoreRow } from '../../config/rows';
import { numbers, setting } from '../../config/setting';
import { cm, gd } from '../../core/live';
import { isOnTime } from '../../ui/hints/running';
import { boughtOf, type PurchaseRow } from '../../util/conditions/purchase';
import { Logic } from '../../util/Logic';
import { GoalLevels } from '../GoalLevels';

declare module '../../data/gd' {
  interface Gd {
    goalVipData: GoalVipData;
  }
}

declare module '../../config/rows' {
  interface KillVipRow {
    /** When the tier is listed. */
    tabs?: Cell;
    tips1?: string;
    /** What the tier costs, as its card shows it: "item#count". */
    text?: string;
    /** The box that the card shows. */
    zsReward?: Cell;
    jiaobiao?: string;
    title?: string;
  }
}

declare module '../../util/conditions/purchase' {
  interface PurchaseRow {
    /** Price in yuan, and the payment that it is. */
    rmb?: number;
    recharge?: number;
    reward?: Cell;
    zsReward?: Cell;
    jiaobiao?: string;
    title?: string;
  }
}

/** The activities whose packs stand behind the tiers of the sponsors. */
const packActivities = setting(135621, numbers());
/** Whether a store row that brings a tier can still be bought. */
export const onSale = (row: StoreRow | undefined): boolean => gd.store.getLimitCount(row) > 0;

/** Sponsor tiers, and the packs that follow when all of them are bought. */
export class GoalVipData extends GoalLevels {
  firstopen = true; // the list hasn't been opened yet
  /** The tier that the list marks when it opens next. */
  showEffLv?: number;

  activityGifts = packActivities;

  /** The tiers that the player sees, from the first one on. */
  tiers(): KillVipRow[] {
    return rowsOf(cm.killVip).filter(({ level, tabs }) => level > 0 && Logic.checkCondition(tabs));
  }

  /** The packs of an activity while it is its time; each has a condition of its own. */
  packs(activity: number): PurchaseRow[] {
    return isOnTime(activity) ? rowsOf(cm.purchase[activity]).filter(({ condition }) => Logic.checkCondition(condition)) : [];
  }
  isBought(pack: PurchaseRow): boolean {
    return boughtOf(pack) > 0;
  }

  /** The next tier calls for who has bought one already, then the packs do. */
  checkTQHint(): boolean {
    const next = rowsOf(cm.killVip).find(({ level, store }) => level > 0 && onSale(cm.store[store]));
    return next ? next.level > 1 : this.activityGiftShow();
  }

  /** Whether some pack was never bought, of a price when one is given. */
  activityGiftShow(price?: number): boolean {
    const open = this.activityGifts().flatMap(activity => this.packs(activity));
    return open.some(pack => !this.isBought(pack) && (price === undefined || pack.rmb === price));
  }
  activityTqGift(price: number): boolean {
    return this.activityGiftShow(Number(price));
  }
}
