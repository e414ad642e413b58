import { tradeWindow } from '../../core/doors';
import { gd, ncm } from '../../core/live';
import { DataBase } from '../../data/DataBase';
import type { Long } from '../../net/Long';
import { TradeModel } from '../../net/modules/TradeModel';
import type { In } from '../../net/records';

declare module '../../data/gd' {
  interface Gd {
    trade: TradeData;
  }
}

/** How far a side is: its offer stands, then it agrees. */
export const TradeStep = { open: 0, stands: 1, agrees: 2 } as const;

const CANCEL = 5;

/** The trade with another player. */
export class TradeData extends DataBase {
  override readonly news = ['steps'] as const;

  tradeTargetUid?: Long | null;
  partnerName = '';
  /** Who wants to trade, in turn. */
  invitations: In<356002>[] = [];
  private steps: Record<string, number> = {}; // by role id
  private runs = false; // a trade is open
  private wasLost = false; // its end may have been lost with the line

  /** Somebody wants to trade: the home screen reminds of it. */
  setInvitation(invitation: In<356002>): void {
    this.invitations = [...this.invitations.filter(({ uid }) => !uid.equals(invitation.uid)), invitation];
    gd.friend.tradeOffered();
  }
  /** Who accepts one invitation declines all others. */
  answerInvitation(accepts: boolean): void {
    const answered = this.invitations.splice(0, accepts ? this.invitations.length : 1);
    for (const [at, { uid }] of answered.entries()) TradeModel.ins().send5(uid, accepts && at === 0);
  }

  /** A trade begins, or is over. */
  setPartner({ uid, name }: In<356003>): void {
    const isOver = uid.toString() === '0';
    if (isOver && this.runs) this.tellEnd();
    this.runs = !isOver;
    this.wasLost = false;
    this.tradeTargetUid = isOver ? null : uid;
    this.partnerName = name;
    this.steps = {};
    gd.bag.clearOffers();
    if (isOver) tradeWindow.close();
    else tradeWindow.open();
  }

  /** Both windows close alike: a word tells whether anything has changed hands. */
  private tellEnd(): void {
    const steps = Object.values(this.steps);
    const have = (step: number) => steps.length === 2 && steps.every(one => one >= step);
    if (have(TradeStep.agrees)) ncm.show('交易完成');
    else if (this.wasLost && have(TradeStep.stands)) ncm.show('交易已结束，请查看背包');
    else ncm.err('交易已取消');
  }
  /** The player leaves a trade. When the line comes back, its windows close before the zone has told what has become of it. */
  leave(): void {
    this.wasLost = gd.serv.isLost || gd.serv.reconnecting;
    if (this.tradeTargetUid) TradeModel.ins().send6(CANCEL);
  }

  setStep({ uid, step }: In<356004>): void {
    this.steps[uid.toString()] = step;
    this.tell('steps');
  }
  stepOf(uid: { toString(): string } | null | undefined): number {
    return this.steps[String(uid)] ?? TradeStep.open;
  }
}
