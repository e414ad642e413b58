import type { Cell } from '../../src/config/cm';
import { Item } from '../../src/config/item';
import { splitCosts } from '../../src/config/split';
import { title_type } from '../../src/core/title_type';
import type { Content } from '../content/Content';
import { FIRST_LOOKS } from '../content/features/looks';
import { pay } from './bag';
import type { Character } from './Character';
import { allows } from './forge';
import { type Gains, gainsOf, pieceGains } from './gains';
import type { Moments } from './moments';
import type { Player } from './Player';
import { itemRow } from './rules';
import type { Handlers } from './Session';

declare module './Character' {
  interface Character {
    /** Appearances that the role owns, with their levels; stars of badges. */
    wardrobe?: Record<number, number>;
    badges?: Record<number, number>;
    /** How far the places for titles are strengthened, how many special ones there are, and what stands in those after the first. */
    titles?: { level: number; special: number; more: Record<number, number> };
  }
}

const { cloth, weapon, foot, title, huiji, zuoqi, flying, chibang } = title_type;
const WORN_AT_ONCE: number[] = [cloth, weapon, foot, title, huiji, zuoqi];
/** The item that opens the special place for a title. */
const TITLE_PLACE = 4601;
const RIDES = 1;

interface Look {
  id: number;
  type: number;
  name: string;
  isShow: number;
}
interface Step {
  cost?: Cell;
  condition?: Cell;
  attr?: Cell;
  percent?: Cell;
  attribute?: Cell;
}
type Steps = Record<number, Record<number, Step> | undefined>;
const tablesOf = ({ zone }: Player) => zone.content.tables;
const looksOf = (player: Player): Look[] => Object.values(tablesOf(player).title) as Look[];
const lookAt = (player: Player, id: number) => tablesOf(player).title[id] as Look | undefined;
const firstLooks = (): Record<number, number> => Object.fromEntries(FIRST_LOOKS.map(id => [id, 0]));
const wardrobeOf = ({ character }: Player) => (character.wardrobe ??= firstLooks());

/** Puts an appearance on, or takes one off with the id 0, in the eyes of everybody. */
function show(player: Player, fashionType: number, fashionId: number): void {
  const { character, world, lid } = player;
  const { [fashionType]: _before, ...others } = character.looks ?? {};
  character.looks = fashionId ? { ...others, [fashionType]: fashionId } : others;
  if (fashionId) player.send(33007, { titleId: fashionId });
  world.tellAll(player, 67027, { lid, fashionType, fashionId });
  if (fashionType === zuoqi || fashionType === flying) ride(player, mountOf(character) && RIDES);
  if (fashionType === title_type.title) sendTitleSlots(player);
}

/** The slot of wings. What is seen of them is an appearance of the same name. */
export const WINGS = 404;
/** Shows the wings that are worn, or none in place of those that were. */
export function showWings(player: Player): void {
  const { worn, looks = {} } = player.character;
  const name = worn[WINGS] && itemRow(player.zone.content, worn[WINGS].itemId)[Item.name];
  const wings = looksOf(player).find(look => look.type === chibang && look.name === name);
  if (wings || !lookAt(player, looks[chibang] ?? 0)?.isShow) show(player, chibang, wings?.id ?? 0);
}

/** Puts an appearance on, by its name: a title, clothes, wings, a mount. */
export function wear(player: Player, name: string): void {
  const look = looksOf(player).find(one => one.name === name);
  if (!look) throw new Error(`there is no look ${name}`);
  if (!gainLook(player, look.id) || !WORN_AT_ONCE.includes(look.type)) show(player, look.type, look.id);
}

/** For people of the crowd: any appearance of these kinds. */
export function dressUp(player: Player, ...kinds: number[]): void {
  const { character } = player;
  for (const kind of kinds) {
    const fitting = looksOf(player).filter(look => look.type === kind);
    const look = fitting[Math.floor(Math.random() * fitting.length)];
    if (look) character.looks = { ...character.looks, [kind]: look.id };
  }
  if (character.looks?.[title_type.zuoqi]) character.ride = RIDES;
}

/** The mount carries its owner (1) or rests (2). */
function ride(player: Player, state: number): void {
  player.character.ride = state;
  player.world.tellAll(player, 67081, { lid: player.lid, ...mountRecord(player.character) });
}

/** What carries a role: 2 a mount, 4 a flying sword. */
const mountOf = ({ looks = {} }: Character): number => (looks[zuoqi] ? 2 : looks[flying] ? 4 : 0);
export const mountRecord = (role: Character) => ({ horseState: role.ride ?? 0, horseType: role.ride ? mountOf(role) : 0 });
export const lookList = ({ looks = {} }: Character) =>
  Object.entries(looks).map(([kind, fashionId]) => ({ fashionType: Number(kind), fashionId }));
/** What the own record says of the kinds that have fields of their own. */
export const wornLooks = ({ looks = {} }: Character) => ({
  titleId: looks[title_type.title],
  fashionId: looks[title_type.cloth],
  huanwu: looks[title_type.weapon],
  fashionFootMark: looks[title_type.foot],
  huiji: looks[title_type.huiji],
  petFashion: looks[title_type.petFashion],
  fashionWingId: looks[title_type.chibang],
});

/** What appearances and badges that were raised add to a role. */
export function lookAttributes(content: Content, { wardrobe = firstLooks(), badges = {}, titles }: Character): string[] {
  const { tables } = content;
  const looks = tables.fashionlevel as Steps;
  const stars = (tables.titleStreng as Record<number, Steps>)[1]!;
  return [
    ...Object.entries(wardrobe).map(([titleId, level]) => {
      const risen = looks[Number(titleId)]?.[level];
      return gainsOf(risen ? { attribute: risen.attr, percentage: risen.percent } : (tables.title[Number(titleId)] as Gains));
    }),
    ...levelList(badges).map(({ titleId, level }) => gainsOf(stars[titleId]?.[level])),
    titles?.special ? pieceGains(content, TITLE_PLACE) : '',
  ];
}

const owned = (titleId: number) => ({ titleId, level: 1, timeout: 0, attrFloor: null });
const levelList = (levels: Record<number, number> = {}) =>
  Object.entries(levels).flatMap(([titleId, level]) => (level > 0 ? [{ titleId: Number(titleId), level }] : []));

/** A new appearance; false when the role has it already. */
export function gainLook(player: Player, titleId: number): boolean {
  const wardrobe = wardrobeOf(player);
  const look = lookAt(player, titleId);
  if (!look || titleId in wardrobe) return false;
  wardrobe[titleId] = 0;
  player.send(33003, owned(titleId));
  if (WORN_AT_ONCE.includes(look.type)) show(player, look.type, titleId);
  return true;
}

const placesOf = ({ character }: Player) => (character.titles ??= { level: 0, special: 0, more: {} });
const placeSteps = (player: Player) => tablesOf(player).chenghaoStrengthen as Record<number, Step | undefined>;
/** One title is worn from the start; the last level of the places brings another one, an item the third. */
function placeCount(player: Player): number {
  const { level, special } = placesOf(player);
  return 1 + Number(!placeSteps(player)[level + 1]) + Number(special > 0);
}
/** Titles by their places. Everybody sees the first. */
function titlesOf(player: Player): Record<number, number> {
  const first = player.character.looks?.[title_type.title];
  const { more } = placesOf(player);
  return first ? { ...more, 1: first } : more;
}
function wearTitles(player: Player, { 1: first = 0, ...more }: Record<number, number>): void {
  placesOf(player).more = more;
  show(player, title_type.title, first);
}
/** A title stands in one place only. */
function placeTitle(player: Player, place: number, titleId: number): void {
  if (place < 1 || place > placeCount(player)) return;
  const others = Object.entries(titlesOf(player)).filter(([, id]) => id !== titleId);
  wearTitles(player, { ...Object.fromEntries(others), [place]: titleId });
}

function sendTitleSlots(player: Player): void {
  player.send(
    33016,
    Object.entries(titlesOf(player)).map(([index, titleId]) => ({ titleId, index: Number(index) })),
  );
}
function sendTitlePlaces(player: Player): void {
  const { level, special } = placesOf(player);
  player.send(33014, level);
  player.send(33017, special);
}
/** Opens the special place for a title, once. */
export function openTitlePlace(player: Player): boolean {
  const places = placesOf(player);
  if (places.special) return false;
  places.special = 1;
  sendTitlePlaces(player);
  return true;
}
/** Strengthens the places for titles with up to so many items. Answers how many that took. */
export function strengthenTitles(player: Player, itemId: number, count: number): number {
  const places = placesOf(player);
  let left = count;
  for (;;) {
    const [cost] = splitCosts(placeSteps(player)[places.level + 1]?.cost);
    if (cost?.[0] !== itemId || cost[1] > left) break;
    left -= cost[1];
    places.level++;
  }
  sendTitlePlaces(player);
  return count - left;
}
function sendLooks(player: Player): void {
  const wardrobe = wardrobeOf(player);
  player.send(33005, [{ titleList: Object.keys(wardrobe).map(id => owned(Number(id))) }]);
  player.send(33025, levelList(wardrobe));
  player.send(33022, levelList(player.character.badges));
  sendTitlePlaces(player);
  sendTitleSlots(player);
}

/** Raises the level of one thing, when it can be paid. */
function raise(player: Player, steps: Steps, levels: Record<number, number>, id: number): boolean {
  const next = steps[id]?.[(levels[id] ?? 0) + 1];
  if (!next || !allows(player, next.condition) || !pay(player, next.cost)) return false;
  levels[id] = (levels[id] ?? 0) + 1;
  return true;
}

function putOn(player: Player, titleId: number): void {
  const look = lookAt(player, titleId);
  if (!look || !(titleId in wardrobeOf(player))) return;
  if (look.type !== title_type.title) return show(player, look.type, titleId);
  const titles = titlesOf(player);
  const places = Array.from({ length: placeCount(player) }, (_, at) => at + 1);
  placeTitle(player, places.find(place => !titles[place]) ?? 1, titleId);
}

export const lookHandlers: Handlers = {
  /** Nobody has soul rings yet. */
  338002: player => player.send(338001, []),
  33006: (player, [titleId]: [number]) => putOn(player, titleId),
  33018: (player, [titleId]: [number]) => putOn(player, titleId),
  33020(player, [place, titleId]: [number, number]) {
    if (lookAt(player, titleId)?.type === title_type.title && titleId in wardrobeOf(player)) placeTitle(player, place, titleId);
  },
  /** Two places change their titles. */
  33015(player, [from, to]: [number, number]) {
    const { [from]: moved, [to]: other, ...rest } = titlesOf(player);
    if (!moved || from === to || to < 1 || to > placeCount(player)) return;
    wearTitles(player, { ...rest, [to]: moved, ...(other && { [from]: other }) });
  },
  33008(player, [titleId]: [number]) {
    const look = lookAt(player, titleId);
    const place = Object.entries(titlesOf(player)).find(([, id]) => id === titleId)?.[0];
    if (place) {
      const { [Number(place)]: _off, ...others } = titlesOf(player);
      player.send(33009, titleId);
      return wearTitles(player, others);
    }
    if (!look || player.character.looks?.[look.type] !== titleId) return;
    player.send(33009, titleId);
    show(player, look.type, 0);
    if (look.type === chibang) showWings(player);
  },
  33021(player, [titleId]: [number]) {
    const badges = (player.character.badges ??= {});
    const steps = (tablesOf(player).titleStreng as Record<number, Steps>)[1]!;
    if (raise(player, steps, badges, titleId)) player.send(33022, levelList(badges));
  },
  33024(player, [titleId]: [number]) {
    const wardrobe = wardrobeOf(player);
    if (titleId in wardrobe && raise(player, tablesOf(player).fashionlevel as Steps, wardrobe, titleId))
      player.send(33025, levelList(wardrobe));
  },
  33026(player, [, state]: [number, number]) {
    ride(player, mountOf(player.character) && state);
  },
};

export const looksMoments: Moments = { logsIn: sendLooks };
