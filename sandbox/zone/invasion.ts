import type { Cell } from '../../src/config/cm';
import { pay } from './bag';
import type { Moments } from './moments';
import type { Player } from './Player';
import type { Handlers } from './Session';

declare module './Character' {
  interface Character {
    /** He has opened the book of tamed beasts. */
    hasBeastBook?: boolean;
  }
}

const sendBeastBook = (player: Player): void => player.send(358001, player.character.hasBeastBook ?? false);

export const invasionHandlers: Handlers = {
  358002(player) {
    const [page] = Object.values(player.zone.content.tables.yushoupu as Record<number, { cost: Cell }>);
    if (!page || player.character.hasBeastBook || !pay(player, page.cost)) return;
    player.character.hasBeastBook = true;
    sendBeastBook(player);
  },
  /** Here nobody is bound to one of the beasts, and no guild has fought the god yet. */
  67086: player => player.send(67087, 0),
  56014: player => player.send(56016, []),
  56015: player => player.send(56017, null),
};

export const invasionMoments: Moments = { logsIn: sendBeastBook };
