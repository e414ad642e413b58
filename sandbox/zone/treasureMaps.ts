import { gain } from './bag';
import type { Moments } from './moments';
import type { Player } from './Player';
import type { Handlers } from './Session';

interface Hoard {
  mapId: number;
  x: number;
  y: number;
}
declare module './Character' {
  interface Character {
    /** What a treasure map that was read leads to, until it is dug up. */
    hoard?: Hoard;
  }
}
const NEAR = 3;
const COINS = 20_000;

const wayTo = ({ zone }: Player, mapId: number) =>
  Object.values(zone.content.tables.deliver as Record<number, { id: number; toMapId: number }>).find(({ toMapId }) => toMapId === mapId);

/** A map names a free cell of its ground, and how to get there. Until that was dug up, others name the same. */
export function readTreasureMap(player: Player, parameter: string): boolean {
  const { character, zone } = player;
  const isNew = !character.hoard;
  const mapId = character.hoard?.mapId ?? Number(parameter);
  const way = wayTo(player, mapId);
  const ground = zone.content.places.get(mapId)?.ground;
  if (!way || !ground) return false;
  const [x, y] = ground.nearestFree(Math.floor(Math.random() * ground.columns), Math.floor(Math.random() * ground.rows));
  character.hoard ??= { mapId, x, y };
  tellHoard(player);
  return isNew;
}

/** Also to who comes back: the map is used up, and only this names the place. */
function tellHoard(player: Player): void {
  const { hoard } = player.character;
  const way = hoard && wayTo(player, hoard.mapId);
  if (way) player.send(67119, { deliverId: way.id, x: hoard.x, y: hoard.y });
}

export const treasureMapHandlers: Handlers = {
  67047(player) {
    const { hoard } = player.character;
    if (!hoard || player.world.id !== hoard.mapId) return;
    if (Math.max(Math.abs(player.x - hoard.x), Math.abs(player.y - hoard.y)) > NEAR) return;
    player.character.hoard = undefined;
    gain(player, 1, COINS);
    player.send(71022, [{ itemId: 1, count: COINS }]);
  },
};

export const treasureMapMoments: Moments = { isIn: tellHoard };
