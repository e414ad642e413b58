import { Answer, agreed } from '../../../core/Answer';
import { CallBack3 } from '../../../core/callbacks';
import { alerts, gd } from '../../../core/live';

/** What each setting says once the player doesn't want to be asked any more. */
const SILENT = { selectEgg: true, dialTips: false, fanpaiTips: false, fanpaiTips1: false, newfanpaiTips1: false } as const;

/** Asks before it acts, until the player ticks that he doesn't want to be asked again; that counts for a refusal, too. */
export function askFirst(setting: keyof typeof SILENT, question: number, act: () => void, values: unknown[] = []): void {
  if (gd.activity[setting] === SILENT[setting]) return act();
  const answered = (answer: number): void => {
    if (answer === Answer.AGREE_SELECT || answer === Answer.CANCEL_SELECT) gd.activity[setting] = SILENT[setting];
    if (agreed(answer)) act();
  };
  void alerts.showAlertById(question, new CallBack3(answered), values);
}
