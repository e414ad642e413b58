import { splitCosts } from '../../src/config/split';
import type { Content } from '../content/Content';
import { gain } from './bag';
import type { Character } from './Character';
import type { Moments } from './moments';
import type { Player } from './Player';
import type { Handlers } from './Session';

declare module './Character' {
  interface Character {
    /** Pieces of the equipment atlas that the role has held, and the sets whose reward it took. */
    atlas?: { held: number[]; taken: number[] };
  }
}

type AtlasSet = { id: number; reward: string } & Record<string, number | string>;
const WHOLE = 8;

const setsIn = (tables: Content['tables']): AtlasSet[] =>
  Object.values(tables.illustrated as Record<number, Record<number, AtlasSet>>).flatMap(group => Object.values(group));
const setsOf = (player: Player): AtlasSet[] => setsIn(player.zone.content.tables);
const piecesOf = (set: AtlasSet): number[] => Array.from({ length: WHOLE }, (_, at) => Number(set[`subType${at + 1}`]));
const atlasOf = ({ character }: Player) => (character.atlas ??= { held: [], taken: [] });

/** What whole sets add. */
export const atlasAttributes = ({ tables }: Content, { atlas }: Character): string[] =>
  setsIn(tables)
    .filter(set => piecesOf(set).every(piece => atlas?.held.includes(piece)))
    .map(({ attribute }) => String(attribute));

/** What was collected of each set. */
function sendAtlas(player: Player): void {
  const { bag, worn } = player.character;
  for (const { itemId } of [...bag, ...Object.values(worn)]) collect(player, itemId, false);
  const { held, taken } = atlasOf(player);
  player.send(
    13053,
    setsOf(player).map(set => ({
      cfgId: set.id,
      equipId: piecesOf(set).filter(id => held.includes(id)),
      hasReward: taken.includes(set.id),
    })),
  );
}

/** A piece that was never held before joins its set. */
export function collect(player: Player, itemId: number, tells = true): void {
  const { held } = atlasOf(player);
  if (held.includes(itemId) || !setsOf(player).some(set => piecesOf(set).includes(itemId))) return;
  held.push(itemId);
  if (tells) player.refresh();
  if (tells) sendAtlas(player);
}

export const atlasHandlers: Handlers = {
  13054(player, [id]: [number]) {
    const { held, taken } = atlasOf(player);
    const set = setsOf(player).find(one => one.id === id);
    if (!set || taken.includes(id) || !piecesOf(set).every(piece => held.includes(piece))) return;
    taken.push(id);
    for (const [itemId, count] of splitCosts(set.reward)) gain(player, itemId, count);
    sendAtlas(player);
  },
};

export const atlasMoments: Moments = { logsIn: sendAtlas };
