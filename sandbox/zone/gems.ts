import { Item } from '../../src/config/item';
import type { Content } from '../content/Content';
import { gain, pay, take } from './bag';
import type { Character } from './Character';
import { pieceGains } from './gains';
import type { Moments } from './moments';
import type { Player } from './Player';
import { itemRow } from './rules';
import type { Handlers } from './Session';

declare module './Character' {
  interface Character {
    gems?: Gems;
  }
}

/** The grooves of a role's slots that are open: slot -> groove -> the gem in it, 0 for none. */
export type Gems = Record<number, Record<number, number>>;

interface Groove {
  group: number;
  cost?: string;
}

const groovesOf = ({ character }: Player, slot: number) => ((character.gems ??= {})[slot] ??= {});
const grooveRow = ({ zone }: Player, slot: number, groove: number): Groove | undefined =>
  (zone.content.tables.gemSet[slot] as Record<number, Groove> | undefined)?.[groove];

/** What the gems of worn pieces add. */
export const gemAttributes = (content: Content, { gems = {}, worn }: Character): string[] =>
  Object.entries(gems).flatMap(([slot, grooves]) =>
    worn[Number(slot)] ? Object.values(grooves).map(gem => (gem ? pieceGains(content, gem) : '')) : [],
  );

const gemsIn = (player: Player, slot: number) =>
  Object.entries(groovesOf(player, slot)).flatMap(([index, jewelryId]) =>
    jewelryId ? [{ equipIndex: slot, index: Number(index), jewelryId }] : [],
  );
const openIn = (player: Player, slot: number) =>
  Object.keys(groovesOf(player, slot)).map(groove => ({ equipIndex: slot, grooveIndex: Number(groove) }));

function sendGems(player: Player): void {
  const slots = Object.keys(player.character.gems ?? {}).map(Number);
  player.send(
    351003,
    slots.flatMap(slot => gemsIn(player, slot)),
  );
  player.send(
    351006,
    slots.flatMap(slot => openIn(player, slot)),
  );
}

function changed(player: Player, slot: number): void {
  player.send(351004, { equipIndex: slot, jewelryBeans: gemsIn(player, slot) });
}

export const gemHandlers: Handlers = {
  /** Sets a gem of the bag; the one before it comes back. */
  351001(player, [lid, , groove, slot]: [number, number, number, number]) {
    const stack = player.character.bag.find(one => one.lid === lid);
    const grooves = groovesOf(player, slot);
    const isFitting = stack && itemRow(player.zone.content, stack.itemId)[Item.kind] === grooveRow(player, slot, groove)?.group;
    if (!stack || !isFitting || !(groove in grooves)) return;
    const old = grooves[groove];
    grooves[groove] = stack.itemId;
    take(player, stack, 1);
    if (old) gain(player, old, 1);
    changed(player, slot);
  },
  351002(player, [groove, slot]: [number, number]) {
    const grooves = groovesOf(player, slot);
    if (!grooves[groove]) return;
    gain(player, grooves[groove], 1);
    grooves[groove] = 0;
    changed(player, slot);
  },
  /** Opens a groove. */
  351005(player, [slot, groove]: [number, number]) {
    const row = grooveRow(player, slot, groove);
    const grooves = groovesOf(player, slot);
    if (!row || groove in grooves || !pay(player, row.cost)) return;
    grooves[groove] = 0;
    player.send(351007, { equipIndex: slot, grooveBeans: openIn(player, slot) });
  },
};

export const gemsMoments: Moments = { logsIn: sendGems };
