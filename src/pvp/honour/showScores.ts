import { honourTitle } from '../../core/doors';

/** The first points of a battle bring up the bar that shows them. */
export function showScores(): void {
  if (!honourTitle.window) honourTitle.open();
}
