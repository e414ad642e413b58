import { type Cell, rowsOf } from '../../../config/cm';
import type { ActivityRow } from '../../../config/rows';
import type { Question } from '../../../core/Answer';
import { cm, gd, ncm } from '../../../core/live';
import type { DisplayObject } from '../../../engine/DisplayObject';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import { met } from '../../../ui/words';
import { getConditionListShow } from '../../../util/conditions/conditions';
import { leftOf, type PurchaseRow } from '../../../util/conditions/purchase';
import { Html } from '../../../util/Html';
import { Logic } from '../../../util/Logic';
import { payFor } from '../purchase';

declare module '../../../util/conditions/purchase' {
  interface PurchaseRow {
    desc?: string;
    /** 1: the limit counts for a day. */
    rest?: number;
    /** Number of the ribbon. */
    discount?: number;
    /** 1: no light runs round the first item. */
    hideframe?: number;
    /** A second picture, or the models that stand in the cell. */
    title2?: Cell;
    /** An effect that plays in the cell. */
    effect?: number;
    /** What it brings besides. */
    reward2?: Cell;
  }
}

const UNLIMITED = 9999;

export const isSoldOut = (pack: PurchaseRow): boolean => pack.id in gd.recharge.PurchaseInfo && leftOf(pack) <= 0;

const byIndex = (one: PurchaseRow, other: PurchaseRow): number => (one.index ?? 0) - (other.index ?? 0);
const byId = (one: PurchaseRow, other: PurchaseRow): number => one.id - other.id;
/** What can still be bought comes first. */
const forSaleFirst = (one: PurchaseRow, other: PurchaseRow): number =>
  Number(isSoldOut(one)) - Number(isSoldOut(other)) || byIndex(one, other);

/** Which packs of an activity a page offers, and in which order. */
export interface Offer {
  /** Also large payments, for players who have hardly paid yet. */
  large?: boolean;
  /** Only packs with a condition. */
  gated?: boolean;
  /** Sold packs keep their places, by this column. */
  fixed?: 'index' | 'id';
}

export function packsOf({ id }: Pick<ActivityRow, 'id'>, { large = false, gated = false, fixed }: Offer = {}): PurchaseRow[] {
  const isOffered = (pack: PurchaseRow) =>
    (large || gd.recharge.bShowBigPurchase(pack)) && (!gated || Boolean(pack.show)) && Logic.checkCondition(pack.show);
  return rowsOf(cm.purchase[id])
    .filter(isOffered)
    .sort(fixed === 'id' ? byId : fixed ? byIndex : forSaleFirst);
}

/**
 * "限购 2/3", in the colour of what is left; nothing where there is no limit. More can have been bought than a limit allows that was
 * lowered since.
 */
export const limitText = (words: string, left: number, most: number): string =>
  most ? words + met(`${Math.max(0, left)}/${most}`, left > 0) : '';
/** "限购：1/3", all of it green while some are left. */
export const offerLimit = (words: string, left: number, most: number): string =>
  most ? Html.str(`${words}${Math.max(0, left)}/${most}`, left > 0 ? Html.New101 : Html.New106) : '';

/** How often a pack can still be bought. */
export const packLimit = (pack: PurchaseRow): string => limitText(pack.rest === 1 ? '每日限购 ' : '限购 ', leftOf(pack), pack.time);
/** The same, where a great number means no limit as well. */
export const realLimit = (pack: PurchaseRow): string => (pack.time >= UNLIMITED ? '' : packLimit(pack));

/** Pays for a pack, or takes it in another way; or says what it asks for. */
export function buyPack(pack: PurchaseRow | undefined, take = () => payFor(pack?.recharge ?? 0)): void {
  if (!pack) return;
  if (Logic.checkCondition(pack.condition)) take();
  else ncm.err(getConditionListShow(pack.condition));
}

/** The same after a question that only its buttons answer. It goes with what offers the pack. */
export function buyAfterQuestion(ask: Question, pack: PurchaseRow | undefined, offer: DisplayObject): void {
  const asked = ask(() => buyPack(pack));
  if (!asked) return;
  asked.offRect = true;
  offer.once('removed', () => asked.closeUI());
}

/** Pays for a pack, or takes one that is free. */
export function takePack({ id, recharge }: { id: number; recharge?: number }): void {
  if (recharge) payFor(recharge);
  else ActivityModel.ins().send115(1, id);
}
