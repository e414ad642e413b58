import type { Question } from '../../../core/Answer';
import { gd } from '../../../core/live';

/** What each setting says once the player doesn't want to be asked any more. */
const SILENT = { selectEgg: true, dialTips: false, fanpaiTips: false, fanpaiTips1: false, newfanpaiTips1: false } as const;

/** Asks before it acts, until the player ticks that he doesn't want to be asked again; that counts for a refusal, too. */
export function askFirst<Values extends unknown[]>(
  setting: keyof typeof SILENT,
  ask: Question<Values>,
  act: () => void,
  ...values: Values
): void {
  if (gd.activity[setting] === SILENT[setting]) return act();
  ask.untilTicked(() => (gd.activity[setting] = SILENT[setting]), act, ...values);
}
