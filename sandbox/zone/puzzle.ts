import { unpack } from './bag';
import type { Moments } from './moments';
import type { Player } from './Player';
import type { Handlers } from './Session';

const ACTIVITY = 61_201;

/** Whether the puzzle of today was paid. */
function sendPuzzle(player: Player): void {
  const count = Number(player.character.solved === player.zone.midnight);
  player.send(4145, { activityId: ACTIVITY, count });
}

export const puzzleHandlers: Handlers = {
  /** The puzzle is solved: the first time of a day is paid. */
  4144(player) {
    const { character, zone } = player;
    if (character.solved !== zone.midnight) {
      character.solved = zone.midnight;
      unpack(player, ACTIVITY);
    }
    sendPuzzle(player);
  },
};

export const puzzleMoments: Moments = { logsIn: sendPuzzle };
