import { Answer } from '../core/Answer';
import { cm, gd } from '../core/live';

const RUNS = 1;
const FALLEN = 1;

/** The way out of an instance. */
const LEAVES: readonly number[] = [70, 208, 215];
/** What the player wants costs him nothing, or the next page asks by itself. */
const AGREED: readonly number[] = [
  1010, // leaves a team
  ...[63, 140, 243, 1045, 1046, 1209], // sets out
  ...[73, 80, 249], // sees where he gets what is missing
  ...[228, 244, 248, 1203], // pays
  199, // uses a thing for his own character, not for the hero
];
const DECLINED: readonly number[] = [
  81, // walks to the warehouse, without a look at what would spare him the way
  1207, // buys what he can use later
];
/** What the game offers by itself. */
const OFFERED: readonly number[] = [66, 85, 112, 118, 207, 210, 216, 234, 239, 241, 242, 1314];

/** Whoever leaves an instance before it is won loses what the visit has taken: one of so many attempts, or a treasure map. */
function leavingCosts(): boolean {
  const { arpgInst, boss, cangbaotu, map } = gd;
  const row = cm.duplicate[arpgInst.cfgId ?? 0];
  if (row?.mapId !== map.curMapId || arpgInst.dupstate !== RUNS || cangbaotu.cbtBossState === FALLEN) return false;
  return row.id in boss.dupTolCountData || cangbaotu.bookItemid > 0;
}

/**
 * What becomes of a question for which the operator has no words: the answer that does what the player wants, 0 for an offer that isn't
 * made. None for all others: they are about something that is lost or paid, and are asked in general words.
 */
export function answerTo(question: number): number | undefined {
  if (LEAVES.includes(question)) return leavingCosts() ? undefined : Answer.AGREE;
  if (AGREED.includes(question)) return Answer.AGREE;
  if (DECLINED.includes(question)) return Answer.CANCEL;
  return OFFERED.includes(question) ? 0 : undefined;
}
