import { Item } from '../../src/config/item';
import type { Player } from './Player';
import { itemRow } from './rules';

/** Thrown by whoever looks up what a request names and doesn't find it: the zone refuses the request, and nothing has changed yet. */
export class Unknown extends Error {}

/** Says why nothing comes of a request. */
export const refuse = (player: Player, text: string): void => player.send(7002, text);

/**
 * Says which condition or price has kept a request from coming true: the zone does so after each one, handlers only return. What is
 * lacking can be had somewhere: the client shows where.
 */
export function explain(player: Player): void {
  const { lacks, unmet, zone } = player;
  if (unmet) refuse(player, unmet);
  if (!lacks) return;
  refuse(player, `${itemRow(zone.content, lacks)[Item.name]}不足`);
  player.send(10031, lacks);
}
