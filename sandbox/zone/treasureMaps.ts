import { gain } from './bag';
import type { Player } from './Player';
import type { Handlers } from './Session';

interface Hoard {
  mapId: number;
  x: number;
  y: number;
}
/** What a treasure map that was read leads to, until it is dug up. */
const hoards = new WeakMap<Player, Hoard>();
const NEAR = 3;
const COINS = 20_000;

/** A map names a free cell of its ground, and how to get there. */
export function readTreasureMap(player: Player, parameter: string): boolean {
  const { content } = player.zone;
  const mapId = Number(parameter);
  const way = Object.values(content.tables.deliver as Record<number, { id: number; toMapId: number }>).find(
    ({ toMapId }) => toMapId === mapId,
  );
  const ground = content.places.get(mapId)?.ground;
  if (!way || !ground || hoards.has(player)) return false;
  const [x, y] = ground.nearestFree(Math.floor(Math.random() * ground.columns), Math.floor(Math.random() * ground.rows));
  hoards.set(player, { mapId, x, y });
  player.send(67119, { deliverId: way.id, x, y });
  return true;
}

export const treasureMapHandlers: Handlers = {
  67047(player) {
    const hoard = hoards.get(player);
    if (!hoard || player.world.id !== hoard.mapId) return;
    if (Math.max(Math.abs(player.x - hoard.x), Math.abs(player.y - hoard.y)) > NEAR) return;
    hoards.delete(player);
    gain(player, 1, COINS);
    player.send(71022, [{ itemId: 1, count: COINS }]);
  },
};
