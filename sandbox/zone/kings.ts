import type { Handlers } from './Session';

/** The king contest needs other servers: nobody has a rank yet. */
export const kingHandlers: Handlers = {
  126017(player) {
    const playerBean = { rank: 0, dan: 0, stars: 0, roleName: player.character.name };
    player.send(126018, { matchState: 0, leftBuyCount: 0, playerBean, tokenExpirationTime: 0 });
  },
  126024: player => player.send(126025, { rankBean: [] }),
};
