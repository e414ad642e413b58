import type { StoreRow } from '../../../../config/rows';
import { splitNum } from '../../../../config/split';
import { gd } from '../../../../core/live';
import { Logic } from '../../../../util/Logic';

const DAILY = 1;
const NONE = -1;

/** How often a row of a store can still be bought, for its cell. */
export interface ExchangeState {
  /** The player may buy the row at all. */
  open: boolean;
  /** Most pieces of one purchase; 0: no limit of its own. */
  most: number;
  /** What is left of the limit that counts; -1: there is none. */
  left: number;
  /** "每日限购  1/3" */
  words: string;
}

/** The player's own limit counts before that of the whole server, which matters only to those who may buy. */
export function exchangeState(row: StoreRow): ExchangeState {
  const open = Logic.checkCondition(row.buyCondition);
  const [kind, most = 0] = splitNum(row.singleLimit);
  const state = { open, most: open ? most : 0 };
  const own = gd.store.getLimitCount(row);
  if (own !== NONE)
    return { ...state, left: Math.max(0, own), words: `${kind === DAILY ? '每日' : '活动'}限购  ${Math.max(0, own)}/${most}` };
  const all = open ? gd.store.getAllLimitCount(row) : NONE;
  if (all === NONE) return { ...state, left: NONE, words: '' };
  return { ...state, left: Math.max(0, all), words: `全服限购  ${Math.max(0, all)}/${splitNum(row.allLimit)[1] ?? 0}` };
}
