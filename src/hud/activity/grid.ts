import type { ActiveButtonRow } from '../../config/rows';
import { mStage } from '../../core/live';
import { gameHeight } from '../../ui/gameHeight';

/** Distance of the buttons and of the lines. */
export const COLUMN = 77;
const LINE = 82;

/** Where buttons stand. */
export const E_ActiveBtnGroup = { right3: 0, left: 1, right1: 2, right2: 3, left0: 4 } as const;
const { left, left0, right1, right2 } = E_ActiveBtnGroup;

/** Rows at the left edge belong to the panel there. */
export const isLeft = ({ group }: Pick<ActiveButtonRow, 'group'>): boolean => group === left || group === left0;

/** The third line ends so far from the middle of a stage on which it would reach the own character. */
const OWN = 90;
const [TOP, HEAD] = [70, 140];
/** How many buttons the third line holds, counted from its right end. */
export function thirdLineOf(right: number): number {
  const isAbove = TOP + 3 * LINE < gameHeight() / 2 - HEAD;
  return isAbove ? Number.POSITIVE_INFINITY : Math.max(0, Math.floor((right - mStage.stageWidth / 2 - OWN) / COLUMN) - 1);
}

/** The panel at the left edge of the stage is so wide. */
export const PANEL = 262;
/** How many buttons a line holds that ends beside something at the left. */
export const lineFrom = (left: number, right: number): number => Math.max(1, Math.floor((right - left) / COLUMN - 0.5));

export interface Placed {
  group?: number;
  index?: number;
}

/**
 * The place of each button, counted from the right edge of the grid. Three lines grow to the left; what the second line
 * can't hold stands at the end of the third, which begins one column further in. What would lie on the own character there ends the
 * shorter one of the others. The first line ends beside the offers, the others beside the panel: what is left then makes two lines more.
 */
export function placesOf<T extends Placed>(
  buttons: readonly T[],
  secondLine: number,
  thirdLine = Number.POSITIVE_INFINITY,
  besideOffers = Number.POSITIVE_INFINITY,
  besidePanel = Number.POSITIVE_INFINITY,
): Map<T, { x: number; y: number }> {
  const sorted = [...buttons].sort((a, b) => (a.index ?? 0) - (b.index ?? 0));
  const second = sorted.filter(({ group }) => group === right2);
  const first = sorted.filter(({ group }) => group === right1);
  const middle = second.slice(0, secondLine);
  const others = sorted.filter(({ group }) => group !== right1 && group !== right2);
  const last = [...others, ...second.slice(secondLine), ...first.splice(besideOffers)];
  for (const button of last.splice(Math.min(thirdLine, besidePanel - 1)))
    (first.length < Math.min(middle.length, besideOffers) ? first : middle).push(button);
  const rest = middle.splice(besidePanel);
  const lines = [first, middle, last, rest.splice(0, Math.ceil(rest.length / 2)), rest];
  const places = new Map<T, { x: number; y: number }>();
  for (const [line, members] of lines.entries())
    for (const [k, button] of members.entries()) places.set(button, { x: -COLUMN * (k + (line < 2 ? 1 : 2)), y: LINE * line });
  return places;
}
