import { type Cell, rowsOf } from '../../config/cm';
import type { SponsorVipRow } from '../../config/rows';
import { cm, gd } from '../../core/live';
import { Reward } from '../../core/Reward';
import { met } from '../../ui/words';

declare module '../../config/rows' {
  interface SponsorVipRow {
    txt?: string;
    /** Items or a box; of wings always a box. */
    zsReward?: Cell;
    /** The look that a wing row brings. */
    title?: number;
  }
}

export const Kind = { tier: 1, wing: 2 } as const;

/** Rewards for what a player has paid in all, of one kind. */
export const rowsOfKind = (kind: number): SponsorVipRow[] => rowsOf(cm.sponsorVip).filter(({ type }) => type === kind);

export function stateOf({ id, money }: SponsorVipRow): number {
  if (id in gd.recharge.sponorVipData) return Reward.taken;
  return gd.recharge.allChargeState >= money ? Reward.ready : Reward.none;
}

/** How much was paid, and how much is wanted. */
export function progress({ money }: SponsorVipRow) {
  const { allChargeState } = gd.recharge;
  return `累计充值${met(`${allChargeState}/${money}`, allChargeState >= money)}元`;
}
