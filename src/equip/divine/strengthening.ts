import { gd } from '../../core/live';

/** How far a piece is strengthened, with parts of the bar from 0 to 1. */
export interface Progress {
  level: number;
  text: string;
  /** What the piece has, and what is added to it. */
  now: number;
  added: number;
}

/** The highest level that some experience is enough for. */
function levelAt(experience: number): number {
  const levels = Object.keys(gd.shenbing.getQHLvAndNeedExpDic()).map(Number);
  return Math.max(0, ...levels.filter(level => gd.shenbing.getQHTotalExp(level) <= experience));
}

/** Where a piece stands, or would stand with more experience. A new level begins with an empty bar. */
export function progressOf(level: number, experience: number, more = 0): Progress {
  const reached = more > 0 ? Math.max(level, levelAt(experience + more)) : level;
  const need = gd.shenbing.getQHLvAndNeedExpDic()[reached + 1];
  if (!need) return { level: reached, text: 'Max', now: more > 0 ? 0 : 1, added: more > 0 ? 1 : 0 };
  const within = Math.max(0, experience + more - gd.shenbing.getQHTotalExp(reached));
  const added = (reached > level ? within : Math.min(more, within)) / need;
  return { level: reached, text: `${within}/${need}`, now: within / need - added, added };
}
