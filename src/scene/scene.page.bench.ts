import type { OwnFigure } from '../../test/measure';
import { compareFrames } from './crowd';

/** Frames with a crowd in view: everybody walks to and fro, with names and life bars. By hand the same sprites and texts. */
const compared = (players: number) => {
  let found: ReturnType<typeof compareFrames> | undefined;
  return () => (found ??= compareFrames({ players, monsters: 100, drops: 50 }));
};
const few = compared(60);
const many = compared(500);

const figure = (share: number, limit: number): OwnFigure => ({ figure: () => share, limit });
export const crowdedFrame = async (): Promise<OwnFigure> => figure((await few()).all, 1);
export const slowestCrowdedFrame = async (): Promise<OwnFigure> => figure((await few()).slowest, 0.9);
export const fiveHundredPlayers = async (): Promise<OwnFigure> => figure((await many()).all, 1);
export const slowestFrameOfFiveHundred = async (): Promise<OwnFigure> => figure((await many()).slowest, 0.9);
