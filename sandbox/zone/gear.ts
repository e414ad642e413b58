import { Item } from '../../src/config/item';
import type { Content } from '../content/Content';
import { change, dress, gain, pay, putOn, receive, take } from './bag';
import type { Character, Stack } from './Character';
import { allows } from './forge';
import type { Moments } from './moments';
import type { Player } from './Player';
import { itemRow } from './rules';
import type { Handlers } from './Session';

/** Series of worn pieces that are told in messages of their own. */

interface Sword {
  level: number;
  /** Runes by their socket. */
  runes: Record<number, number>;
}
declare module './Character' {
  interface Character {
    swords?: Record<number, Sword>;
    /** The levels of rune suits, by kind, rank and number. */
    runeSuits?: Record<string, number>;
    /** How far the groups of special slots were awakened. */
    awakenedGroups?: Record<number, Record<number, number>>;
    /** The levels of array eyes by slot. */
    eyes?: Record<number, number>;
    /** Star pieces by group, and the groups in use. */
    starGear?: Record<number, Record<number, Stack>>;
    starGroups?: number[];
  }
}

const within = (first: number, last: number) => (slot: number) => slot >= first && slot <= last;
export const isSword = within(3331, 3342);
export const isRealm = within(6000, 6299);
const isSoul = within(408, 413);
/** The ruler's set has messages of its own for what the main equipment tells. */
export const isRuler = within(121, 132);
const STAR_GROUPS = [1, 11, 21];
const OPEN_GROUPS = STAR_GROUPS.flatMap(first => [first, first + 1]);

/** What raised the pieces of a role that is looked at. */
export const seenGear = ({ swords = {}, eyes = {} }: Character) => ({
  fuwenList: Object.entries(swords).flatMap(([slot, { runes }]) =>
    Object.entries(runes).map(([place, itemId]) => ({ index: Number(slot), place: Number(place), itemId })),
  ),
  zhenYanList: eyeRecord(eyes),
});
const eyeRecord = (eyes: Record<number, number> = {}) => Object.entries(eyes).map(([pos, level]) => ({ pos: Number(pos), level }));

/** Raises the array eye that is worn in a slot. */
export function raiseEye(player: Player, slot: number): boolean {
  const eyes = (player.character.eyes ??= {});
  const next = (eyes[slot] ?? 0) + 1;
  if (!player.character.worn[slot] || !(rows(player, 'zhenyanup')[slot] as Record<number, object> | undefined)?.[next]) return false;
  eyes[slot] = next;
  player.send(10200, eyeRecord(eyes));
  return true;
}
export const eyeAttributes = ({ tables }: Content, { eyes = {}, worn }: Character): string[] =>
  Object.entries(eyes).map(([slot, level]) =>
    worn[Number(slot)] ? String((tables.zhenyanup![slot] as Record<number, { attribute: string }>)[level]!.attribute) : '',
  );

export const groupsOf = ({ awakenedGroups = {} }: Character, slot: number) =>
  Object.entries(awakenedGroups[slot] ?? {}).map(([group, level]) => ({ group: Number(group), level }));
/** Raises a group of a special slot by so many levels, as far as there are. */
export function awakenGroup(player: Player, slot: number, group: number, count: number): boolean {
  const levels = (rows(player, 'juexing')[slot] as Record<number, object> | undefined)?.[group] ?? {};
  const groups = ((player.character.awakenedGroups ??= {})[slot] ??= {});
  const level = (groups[group] ?? 0) + count;
  if (!(level in levels)) return false;
  groups[group] = level;
  player.send(13055, { subType: slot, groupList: groupsOf(player.character, slot) });
  return true;
}
export const awakenedAttributes = ({ tables }: Content, { awakenedGroups = {}, worn }: Character): string[] =>
  Object.entries(awakenedGroups).flatMap(([slot, groups]) =>
    worn[Number(slot)]
      ? Object.entries(groups).map(([group, level]) => {
          const levels = (tables.juexing![slot] as Record<string, Record<number, { attribute: string }>>)[group]!;
          return levels[level]!.attribute;
        })
      : [],
  );

const swordOf = ({ character }: Player, slot: number): Sword => ((character.swords ??= {})[slot] ??= { level: 0, runes: {} });
const runesOf = (player: Player, slot: number) =>
  Object.entries(swordOf(player, slot).runes).map(([place, itemId]) => ({ place: Number(place), lid: Number(place), itemId }));
/** What was set in a piece returns to the bag. */
function giveBack(player: Player, itemId = 0): void {
  if (itemId) receive(player, { lid: player.zone.characters.number(), itemId, count: 1 });
}
const swordRecord = (player: Player, slot: number) => {
  const { lid, itemId } = player.character.worn[slot]!;
  return { index: slot, lid, itemId, zhuLingLevel: swordOf(player, slot).level, fuwenList: runesOf(player, slot) };
};

const plainRecord = ({ character }: Player, slot: number) => {
  const { lid, itemId } = character.worn[slot]!;
  return { index: slot, lid, itemId };
};

/** Tells of pieces that were put on or taken off. */
export function tellGear(player: Player, slots: readonly number[]): void {
  const { worn } = player.character;
  const swords = slots.filter(isSword);
  const realms = slots.filter(isRealm);
  const souls = slots.filter(isSoul);
  const changed = (slot: number, piece: () => object) => ({ equipIndex: slot, changeEquip: worn[slot] ? piece() : null });
  if (swords.length) player.send(13060, { gujianChange: swords.map(slot => changed(slot, () => swordRecord(player, slot))) });
  const plain = (of: readonly number[]) => of.map(slot => changed(slot, () => plainRecord(player, slot)));
  if (realms.length) player.send(13069, { fightPower: 0, equipChange: plain(realms) });
  if (souls.length) player.send(81006, { fightPower: 0, type: 1, equipChange: plain(souls) });
}

const starPieces = (pieces: Record<number, Stack>) =>
  Object.entries(pieces).map(([slot, { lid, itemId }]) => ({ index: Number(slot), lid, itemId }));
export const groupsInUse = ({ starGroups = STAR_GROUPS }: Character): number[] => starGroups;
const sendGroups = (player: Player): void => player.send(13065, { group: groupsInUse(player.character), canUse: OPEN_GROUPS });
const sendRuneSuits = (player: Player): void =>
  player.send(
    325005,
    Object.entries(player.character.runeSuits ?? {}).map(([key, suitlevel]) => {
      const [subType, rank, num] = key.split('#').map(Number);
      return { subType, rank, num, suitlevel };
    }),
  );

function sendGear(player: Player): void {
  const { worn, starGear = {} } = player.character;
  const swords = Object.keys(worn).map(Number).filter(isSword);
  const souls = Object.keys(worn).map(Number).filter(isSoul);
  player.send(81008, [{ fightPower: 0, equips: souls.map(slot => plainRecord(player, slot)) }]);
  player.send(13061, { equipList: swords.map(slot => swordRecord(player, slot)) });
  player.send(
    13067,
    Object.entries(starGear).map(([group, pieces]) => ({ group: Number(group), equips: starPieces(pieces) })),
  );
  sendGroups(player);
  sendRuneSuits(player);
  player.send(10200, eyeRecord(player.character.eyes));
  for (const slot of Object.keys(player.character.awakenedGroups ?? {}).map(Number))
    player.send(13055, { subType: slot, groupList: groupsOf(player.character, slot) });
}

interface Star {
  id: number;
  itemid: number;
  cost: string;
}
const starRows = (player: Player): Star[] => Object.values(player.zone.content.tables.star as Record<number, Star>);

/** A piece of the bag, or the one that is worn in a slot. */
function pieceOf({ character: { bag, worn } }: Player, lid: number, slot: number): Stack | undefined {
  return [worn[slot], ...bag].find(one => one?.lid === lid);
}
function changed(player: Player, piece: Stack, slot: number, result: number): void {
  if (player.character.worn[slot] === piece) dress(player, [slot]);
  else change(player, [piece]);
  player.send(result, { result: true, itemId: piece.itemId });
}

const rows = (player: Player, name: string) => player.zone.content.tables[name] as Record<number, never>;

export const gearHandlers: Handlers = {
  /** Raises a demon sword. */
  13068(player, [slot]: [number]) {
    const sword = swordOf(player, slot);
    const next = (rows(player, 'strengthengujian')[slot] as Record<number, { cost: string; condition: number }>)?.[sword.level + 1];
    if (!next || !player.character.worn[slot] || !allows(player, next.condition) || !pay(player, next.cost)) return;
    sword.level++;
    tellGear(player, [slot]);
  },
  /** Sets a rune; the one before it comes back. */
  325001(player, [lid, , slot, place]: [number, number, number, number]) {
    const rune = player.character.bag.find(one => one.lid === lid);
    if (!rune || !player.character.worn[slot]) return;
    const { runes } = swordOf(player, slot);
    const before = runes[place];
    runes[place] = rune.itemId;
    take(player, rune, 1);
    giveBack(player, before);
    player.send(325003, { subtype: slot, fuwenList: runesOf(player, slot) });
  },
  325002(player, [slot, place]: [number, number]) {
    const { runes } = swordOf(player, slot);
    const itemId = runes[place];
    if (!itemId) return;
    delete runes[place];
    giveBack(player, itemId);
    player.send(325003, { subtype: slot, fuwenList: runesOf(player, slot) });
  },
  325004(player, [type, rank, num]: [number, number, number]) {
    const levels = (player.character.runeSuits ??= {});
    const key = `${type}#${rank}#${num}`;
    const suits = rows(player, 'fuwensuit')[type] as Record<number, Record<number, Record<number, { cost: string }>>>;
    const next = suits?.[rank]?.[num]?.[(levels[key] ?? 0) + 1];
    if (!next || !pay(player, next.cost)) return;
    levels[key] = (levels[key] ?? 0) + 1;
    sendRuneSuits(player);
  },
  /** Fuses a star-arm into a piece of its slot, and splits it off again. */
  119001(player, [lid, slot, armLid]: [number, number, number]) {
    const piece = pieceOf(player, lid, slot);
    const arm = player.character.bag.find(one => one.lid === armLid);
    const row = starRows(player).find(({ itemid }) => itemid === arm?.itemId);
    const slotOf = (stack: Stack) => itemRow(player.zone.content, stack.itemId)[Item.slot];
    if (!piece || piece.star || !arm || !row || slotOf(piece) !== slotOf(arm) || !pay(player, row.cost)) return;
    piece.star = row.id;
    take(player, arm, 1);
    changed(player, piece, slot, 119002);
  },
  119003(player, [lid, slot]: [number, number]) {
    const piece = pieceOf(player, lid, slot);
    const row = starRows(player).find(({ id }) => id === piece?.star);
    if (!piece || !row || !pay(player, row.cost)) return;
    delete piece.star;
    gain(player, row.itemid, 1);
    changed(player, piece, slot, 119004);
  },
  /** Star pieces are worn in a group. */
  13062(player, [slot, lid, group]: [number, number, number]) {
    const { bag } = player.character;
    const stack = bag.find(one => one.lid === lid);
    if (!stack || !OPEN_GROUPS.includes(group) || itemRow(player.zone.content, stack.itemId)[Item.slot] !== slot) return;
    const pieces = ((player.character.starGear ??= {})[group] ??= {});
    putOn(player, pieces, slot, stack);
    player.send(13066, { group, xingChange: [{ equipIndex: slot, changeEquip: { index: slot, lid, itemId: stack.itemId } }] });
  },
  13063(player, [slot, group]: [number, number]) {
    const pieces = player.character.starGear?.[group];
    const stack = pieces?.[slot];
    if (!stack) return;
    delete pieces[slot];
    receive(player, stack);
    player.send(13066, { group, xingChange: [{ equipIndex: slot, changeEquip: null }] });
  },
  13064(player, [group]: [number]) {
    if (!OPEN_GROUPS.includes(group)) return;
    const groups = [...groupsInUse(player.character)];
    groups[Math.floor(group / 10)] = group;
    player.character.starGroups = groups;
    sendGroups(player);
  },
};

export const gearMoments: Moments = { logsIn: sendGear };
