import { gd } from '../core/live';

/** Settings that make a crowded map light, and how they are there: no full looks of others, no others at all. */
const LIGHT = { 1171: false, 1153: true } as const;

const entries = (): [key: number, state: boolean][] => Object.entries(LIGHT).map(([key, state]) => [Number(key), state]);
/** What the map shows otherwise than the player has chosen. The server never hears of it, so nothing is lost with the page. */
let switched: number[] = [];

/** Shows less, as long as the player hasn't chosen so himself. */
export function lightenScene(): void {
  for (const [key, state] of entries()) {
    if (gd.player.getSetState(key) === state) continue;
    switched.push(key);
    gd.player.showAs(key, state);
  }
}

/** Shows again what the player has chosen. */
export function restoreScene(): void {
  for (const [key, state] of entries()) if (switched.includes(key) && gd.player.getSetState(key) === state) gd.player.showAs(key, !state);
  switched = [];
}
