import { arpgControl } from './live';
import type { MapInstance } from './world';

/** The controller of the present map: `currentMap()?.addPlayer(player)`. There is none before the first map. */
export const currentMap = (): MapInstance | null | undefined => arpgControl?.curInstance;
