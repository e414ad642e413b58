import type { Player } from './Player';

/** Says why nothing comes of a request. */
export const refuse = (player: Player, text: string): void => player.send(7002, text);
