import type { OwnFigure } from '../../test/measure';
import { type CrowdCase, gather } from './crowd';

const FEW = { players: 60, monsters: 100, drops: 50 };
const MANY = { players: 500, monsters: 100, drops: 50 };

/** Frames with a crowd in view: everybody walks to and fro, with names and life bars. By hand the same sprites and texts. */
export const crowdedFrame = (): Promise<CrowdCase> => gather(FEW);
export const slowestCrowdedFrame = async (): Promise<OwnFigure> => ({ figure: (await gather(FEW)).slowest, limit: 0.9 });
export const fiveHundredPlayers = (): Promise<CrowdCase> => gather(MANY);
export const slowestFrameOfFiveHundred = async (): Promise<OwnFigure> => ({ figure: (await gather(MANY)).slowest, limit: 0.9 });
