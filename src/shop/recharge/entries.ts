import { type Cell, rowsOf } from '../../config/cm';
import type { MSpboxRow, RechargeRow } from '../../config/rows';
import { splitText } from '../../config/split';
import { cm, gd } from '../../core/live';
import { js_gameVars, Vars, zara } from '../../core/settings';
import { isOnTime } from '../../ui/hints/running';
import { Logic } from '../../util/Logic';

declare module '../../config/rows' {
  interface RechargeRow {
    index?: number;
    /** Shown only to who has paid a tier with this number or a higher one. */
    preId?: number;
    /** How much 灵符 (item 2) a payment of the row brings. */
    yuanbao?: number;
    /** Boxes by part, "box#…|box#…": after the first payment, for the first one, and by round. */
    give?: string;
    FirstRemark?: string;
  }
  interface MSpboxRow {
    index?: number;
    name?: string;
    /** 0 a day, 1 a week, 2 a month. */
    limittype?: number;
    /** Code of the price; 0 is free. */
    zkbuy?: Cell;
    buy?: number;
    reward?: Cell;
    mingwen?: number;
    activityid?: number;
    mark?: string;
  }
}

declare module '../../core/settings' {
  interface StartSettings {
    /** Leaves out the largest payments. */
    closeBigSt?: boolean;
  }
}

/** What is paid on a page of payments. */
export const PageKind = { usual: 1, special: 16, tokens: 19 } as const;

/** A pack or a tier, of which exactly one is set. */
export interface PayEntry {
  giftCfg?: MSpboxRow;
  rcfg?: RechargeRow;
  /** How often the pack was bought in its period. */
  buyNum: number;
}

export const Pack = { daily: 21000, offers: 21002 } as const;
const LARGE = 648;
const STRICT_CHANNEL = 68;
/** Channels on which experienced players may pay more all the same. */
const EASED = { level: 200, channels: [113, 126, 68] };
const REVIEWED_TIERS = 6;

const byIndex = (one: { index?: number }, other: { index?: number }): number => (one.index ?? 0) - (other.index ?? 0);
const isReviewed = (): boolean => Boolean(zara.isIOSbuild && js_gameVars.closeSt);

/** How often a pack can still be bought; without a limit always. */
export const packLeft = ({ limit }: MSpboxRow, bought: number): number => (limit ? Math.max(0, limit - bought) : Number.POSITIVE_INFINITY);

/** The packs of an activity: those that are left, then those that are sold out. */
export function packs(activityId: number): PayEntry[] {
  if (isReviewed() || !isOnTime(activityId)) return [];
  const entries = rowsOf(cm.m_spbox[activityId])
    .filter(row => Logic.checkCondition(row.showcondition))
    .sort(byIndex)
    .map(giftCfg => ({ giftCfg, buyNum: gd.activity.dayGiftBean?.[activityId]?.[giftCfg.id]?.rewardCount ?? 0 }));
  const isLeft = ({ giftCfg, buyNum }: PayEntry) => packLeft(giftCfg!, buyNum) > 0;
  return [...entries.filter(isLeft), ...entries.filter(entry => !isLeft(entry))];
}

/** The tiers of a page that this player sees on this host. A platform with rows of its own has only those. */
export function tiers(kind: number): PayEntry[] {
  const channel = Number(Vars.$channel);
  const isEased = gd.player.level > EASED.level && EASED.channels.includes(channel);
  const isLimited = (js_gameVars.closeBigSt || channel === STRICT_CHANNEL) && !isEased;
  const open = rowsOf(cm.recharge).filter(row => row.type === kind && Logic.checkCondition(row.condition) && Logic.weMMCheck(row.OutPay));
  const own = open.filter(row => splitText(row.platform).includes(String(Vars.platform)));
  const general = open.filter(row => !row.platform && !(isLimited && row.rmb > LARGE));
  const reviewed = () => Array.from({ length: REVIEWED_TIERS }, (_, at) => cm.recharge[at + 1]).filter(row => row !== undefined);
  return (isReviewed() ? reviewed() : own.length > 0 ? own : general)
    .filter(row => gd.recharge.bShowBigPurchase(row) && (row.preId ?? 0) <= gd.recharge.maxRechargeId)
    .sort(byIndex)
    .map(rcfg => ({ rcfg, buyNum: 0 }));
}
