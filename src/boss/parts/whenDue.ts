import type { UIBase } from '../../ui/UIBase';

/** Asks the zone once as the next attempt comes back: only its answer counts it. */
export function whenDue(page: UIBase, secondsLeft: () => number, ask: () => void): void {
  let isAhead = false;
  page.eachSecond(() => {
    const wasAhead = isAhead;
    isAhead = secondsLeft() > 0;
    if (wasAhead && !isAhead) ask();
  });
}
