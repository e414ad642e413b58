import { splitCosts, splitNum, splitText } from '../../src/config/split';
import { countDeed, deedsOf } from './activity';
import type { Board } from './boards';
import type { Player } from './Player';

declare module './Character' {
  interface Character {
    drawn?: Drawn;
  }
}

/** What a role has drawn. */
export interface Drawn {
  /** Prizes of the present set by wheel, the sets that are through, and all draws. */
  wheels: Record<number, { prizes: number[]; turn: number; draws: number }>;
  /** Animations that the role leaves out. */
  skips: number[];
  /** Eggs that were smashed, by board: the place of each and its prize. */
  eggs: Record<number, { eggPos: number; prize: number }[]>;
  /** Finds that wait in the warehouse, and the number of hunts. */
  finds: { itemId: number; count: number; lid: number }[];
  hunts: number;
  /** The last finds, also those that were taken out. */
  found?: Drawn['finds'];
  /** How often the role has drawn in each activity. */
  counts?: Record<number, number>;
  /** How far it is on boards that have more to them, by activity. */
  boards?: Record<number, Board>;
}

export interface Prize {
  index: number;
  item: string;
  turn?: number;
  cost?: string;
}
export interface Gain {
  itemId: number;
  count: number;
}

/** What goals of draws count. */
const DRAWS_MADE = 11;
/** Yuan that earn a draw; a login earns one, too. */
const YUAN = 10;
/** The wheel whose prizes lie wherever nothing great does. */
const COMMON = 5201;

export const random = (below: number): number => Math.floor(Math.random() * below);
export const anyOf = <T>(all: readonly T[]): T | undefined => all[random(all.length)];

export const drawnOf = ({ character }: Player): Drawn => (character.drawn ??= { wheels: {}, skips: [], eggs: {}, finds: [], hunts: 0 });
export const table = <Row>(player: Player, name: string, id: number): Row[] => Object.values(player.zone.content.tables[name]?.[id] ?? {});
export const prizesOf = (player: Player, activity: number) => table<Prize>(player, 'fuliwheel', activity);
export const gainsOf = (items: string | undefined): Gain[] => splitCosts(items).map(([itemId, count]) => ({ itemId, count }));
export const gainOf = ({ item }: Pick<Prize, 'item'>): Gain => gainsOf(item)[0]!;
/** Something common for a place that holds nothing great. */
export const common = (player: Player): Gain => gainOf(anyOf(prizesOf(player, COMMON))!);
/** What lies in a box, "id-count;…". */
export function inBox(player: Player, box: number | undefined): Gain[] {
  const { items } = (player.zone.content.tables.box[box ?? 0] ?? {}) as { items?: string };
  return splitText(items, ';').map(part => {
    const [itemId = 0, count = 1] = splitNum(part, '-');
    return { itemId, count };
  });
}

/** Draws were made: goals count them. */
export function countDraws(player: Player, activity: number, draws: number): void {
  const counts = (drawnOf(player).counts ??= {});
  counts[activity] = (counts[activity] ?? 0) + draws;
  countDeed(player, DRAWS_MADE);
}

/** Draws that payments and logins have earned. */
export function earnedBy(player: Player): { earned: number; missing: number } {
  const { yuan = 0, logins } = deedsOf(player);
  return { earned: Math.floor(yuan / YUAN) + logins, missing: YUAN - (yuan % YUAN) };
}
