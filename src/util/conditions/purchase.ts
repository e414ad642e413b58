import type { Table } from '../../config/cm';
import { cm, gd } from '../../core/live';
import { DateUtil } from '../DateUtil';
import { type Tests, within } from './need';

declare module '../../config/cm' {
  interface Cm {
    /** Packs of each purchase group; `time` is how often one can be bought, 0 without a limit. */
    purchase: Table<Table<PurchaseRow>>;
    viptired: Table<ViptiredRow>;
  }
}

export interface PurchaseRow {
  id: number;
  time: number;
}

export interface ViptiredRow {
  level: number;
}

export const boughtOf = ({ id }: Pick<PurchaseRow, 'id'>): number => gd.recharge.PurchaseInfo[id]?.count ?? 0;
/** How often a pack can still be bought. Without a limit there are always more. */
export const leftOf = (pack: Pick<PurchaseRow, 'id' | 'time'>): number =>
  pack.time ? pack.time - boughtOf(pack) : Number.POSITIVE_INFINITY;
const cards = (): number[] => Object.keys(gd.player.TQData).map(Number);

/** A card of the group from this id on. */
const holdsCard = ([group, lowest]: readonly number[]): boolean =>
  cards().some(card => cm.monthCard[card]?.group === group && card >= lowest!);

/** What the player has paid for: recharges, packs, cards and limited offers. */
export const purchaseTests: Tests = {
  29: () => (gd.player.ZZyuekaInfo?.cardId ?? 0) > 0,
  65({ value }) {
    const held = cards();
    return held.length > 0 ? held.some(card => card >= value) : value === 0;
  },
  78({ value }) {
    const row = cm.store[value];
    return !!row && Number(gd.store.getLimitCount(row)) > 0;
  },
  102: ({ value }) => gd.recharge.dayTotalRecharge >= value,
  130: ({ value }) => gd.recharge.allChargeState >= value,
  229: ({ parts }) => !parts.some(id => boughtOf({ id }) > 0),
  230({ parts: [group, pack] }) {
    const row = cm.purchase[group!]?.[pack!];
    return !!row && leftOf({ id: pack!, time: row.time }) <= 0;
  },
  239: ({ parts }) => holdsCard(parts),
  244: ({ value }) => DateUtil.leftServerTime(gd.bag.welfareCards[value] ?? 0) > 0,
  249: ({ value }) => gd.recharge.realTatalRecharge >= value,
  263: ({ parts }) => !holdsCard(parts),
  273: ({ value }) => !!gd.recharge.rechargeInfo?.recharges.includes(value),
  274: ({ value }) => gd.recharge.curRechargeVip >= (cm.viptired[value]?.level ?? Number.NaN),
  296({ parts: [mode, item] }) {
    const held = gd.player.tequanItemList.includes(item!);
    return mode === 0 ? held : mode === 1 && !held;
  },
  336: ({ value }) => gd.recharge.dayRealTotalRecharge >= value,
  410: within(() => gd.recharge.allChargeState),
};
