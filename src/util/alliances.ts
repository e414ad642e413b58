import { Html } from './Html';
import { getCol } from './logic/colours';

/** The two sides of the war of alliances, and the numbered colour of each name. */
export const ALLIANCES = [
  ['火龙盟', 49],
  ['赤月盟', 71],
] as const satisfies readonly (readonly [name: string, color: number])[];

/** The side of a group as the zone numbers it: 1 or 2, or 0 while it has none. */
export const sideOf = (group: number): number => group % 10;
export const allianceName = (side: number): string => ALLIANCES[side - 1]?.[0] ?? '';

/** Words in the colour of a side, as a rule its name. */
export function inAllianceColour(side: number, text: string | number = allianceName(side)): string {
  const color = ALLIANCES[side - 1]?.[1];
  return color === undefined ? String(text) : Html.str(text, getCol(color));
}
