import { type CrowdCase, gather } from './crowd';

/** Frames with a crowd in view: everybody walks to and fro, with names and life bars. By hand the same sprites and texts. */
export const crowdedFrame = (): Promise<CrowdCase> => gather({ players: 60, monsters: 100, drops: 50 });
export const fiveHundredPlayers = (): Promise<CrowdCase> => gather({ players: 500, monsters: 100, drops: 50 });
