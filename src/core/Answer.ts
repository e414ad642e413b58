import { CallBack3 } from './callbacks';
import { alerts } from './live';

/** What a question box reports; the SELECT answers come with the tick box ticked. */
export const Answer = { AGREE: 1, CANCEL: 2, AGREE_SELECT: 3, CANCEL_SELECT: 4, CLOSE_SELECT: 5 } as const;

export const agreed = (answer: unknown): boolean => answer === Answer.AGREE || answer === Answer.AGREE_SELECT;
/** The player doesn't want to be asked again, whatever he has answered. */
export const ticked = (answer: unknown): boolean => answer === Answer.AGREE_SELECT || answer === Answer.CANCEL_SELECT;

/** A question that only its buttons close. */
export const STAYING = { offRect: true } as const;

/** Does what can't be taken back only once the player agrees. */
export function askFirst(question: string, run: () => void): void {
  const answer = new CallBack3(chosen => void (agreed(chosen) && run()));
  alerts.showAlert(question, '提示', ['取消', '确定'], answer);
}

/**
 * A question in the operator's words, which is a row of `tipsBox`. The comment before it tells him when it is asked, and the names of the
 * values what stands for {0}, {1} … (`npm run messages`): `const buy = question<[price: number]>(112);` above `buy(() => send(), 30)`.
 * Where other answers do something as well, the comment says what, and `buy.answered(answer => …, 30)` hears them all. `buy.costing` names a
 * price ("item#count") in place of the one in the row. `buy.untilTicked(silence, …)` is for a question that can be ticked away: `silence` keeps
 * that the player wants no more of it, which counts for a refusal, too.
 */
export function question<Values extends unknown[] = []>(row: number) {
  const answered = (hear: (answer: number) => void, ...values: Values) => alerts.showAlertById(row, new CallBack3(hear), values);
  const once = (run: () => void) => (answer: number) => void (agreed(answer) && run());
  const ask = (run: () => void, ...values: Values) => answered(once(run), ...values);
  const costing = (cost: string, run: () => void, ...values: Values) =>
    alerts.showAlertById(row, new CallBack3(once(run)), values, 0, cost);
  const untilTicked = (silence: () => void, run: () => void, ...values: Values) =>
    answered(
      answer => {
        if (ticked(answer)) silence();
        if (agreed(answer)) run();
      },
      ...values,
    );
  return Object.assign(ask, { row, answered, costing, untilTicked });
}
export type Question<Values extends unknown[] = []> = ReturnType<typeof question<Values>>;
/** The same for a notice, which nobody answers: `const won = notice<[items: string]>(60);` above `won(list)`. */
export const notice =
  <Values extends unknown[] = []>(row: number) =>
  (...values: Values) =>
    alerts.showAlertById(row, null, values);
/** The same for a window of its own that reads the row: `const fallen = wordsOf<[killer: string]>(75);`. */
export const wordsOf = <_Values extends unknown[]>(row: number): number => row;
