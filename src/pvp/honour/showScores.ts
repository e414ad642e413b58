import { uim } from '../../core/live';

const SCORES = 742;

/** The first points of a battle bring up the bar that shows them. */
export function showScores(): void {
  if (!uim.getUI(SCORES)) uim.show(SCORES);
}
