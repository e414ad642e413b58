import { rowsOf } from '../../../../config/cm';
import { cm, gd } from '../../../../core/live';
import type { PurchaseRow } from '../../../../util/conditions/purchase';
import { Logic } from '../../../../util/Logic';

declare module '../../../../config/rows' {
  interface MSpboxRow {
    /** Pictures and an effect that a cell shows: size in percent and place. */
    title?: string;
    title2?: string;
    effect?: number;
    scale?: number;
    x?: number;
    y?: number;
  }
}

/** A box that is bought or free, so many times a day or for ever. The activity store counts how often it was taken. */
export interface GiftBox extends PurchaseRow {
  activity: number;
  /** 0: the box that opens the way to the great reward. */
  buy?: number;
  scale?: number;
  x?: number;
  y?: number;
}

export const boxesOf = (activity: number): GiftBox[] =>
  rowsOf(cm.m_spbox[activity])
    .filter(({ showcondition }) => Logic.checkCondition(showcondition))
    .map(row => ({ ...row, activity, desc: row.name, time: row.limit }));

export const boxesLeft = ({ activity, id, time }: GiftBox): number =>
  time ? time - (gd.activity.dayGiftBean?.[activity]?.[id]?.rewardCount ?? 0) : Number.POSITIVE_INFINITY;
