import { tradeWindow } from '../../core/doors';
import { gd } from '../../core/live';
import { DataBase } from '../../data/DataBase';
import type { Long } from '../../net/Long';
import type { In } from '../../net/records';

declare module '../../data/gd' {
  interface Gd {
    trade: TradeData;
  }
}

/** How far a side is: its offer stands, then it agrees. */
export const TradeStep = { open: 0, stands: 1, agrees: 2 } as const;

/** The trade with another player. */
export class TradeData extends DataBase {
  override readonly news = { steps: 610 } as const;

  tradeTargetUid?: Long | null;
  partnerName = '';
  /** Who wants to trade. */
  invitation?: In<356002>;
  private steps: Record<string, number> = {};

  /** Somebody wants to trade: the home screen reminds of it. */
  setInvitation(invitation: In<356002>): void {
    this.invitation = invitation;
    gd.friend.tradeOffered();
  }

  /** A trade begins, or is over. */
  setPartner({ uid, name }: In<356003>): void {
    const isOver = uid.toString() === '0';
    this.tradeTargetUid = isOver ? null : uid;
    this.partnerName = name;
    this.steps = {};
    gd.bag.clearOffers();
    if (isOver) tradeWindow.close();
    else tradeWindow.open();
  }

  setStep({ uid, step }: In<356004>): void {
    this.steps[uid.toString()] = step;
    this.tell('steps');
  }
  stepOf(uid: { toString(): string } | null | undefined): number {
    return this.steps[String(uid)] ?? TradeStep.open;
  }
}
