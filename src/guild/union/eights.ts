/** The least sum of a red packet where only eights bring luck. */
export const EIGHTS = 8888;
const LONGEST = 8;

/** The sum of eights that a wished one should become; none when it is one already. */
export function luckySum(amount: number): number | null {
  if (amount < EIGHTS) return EIGHTS;
  const text = String(amount);
  const run = '8'.repeat(Math.min(LONGEST, text.length));
  if (text === run) return null;
  return Number(text > run ? run : run.slice(1));
}
