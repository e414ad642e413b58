import { gain } from './bag';
import type { Moments } from './moments';
import type { Player } from './Player';
import { countDraws, drawnOf, type Gain } from './prizes';
import { Unknown } from './refuse';

/** How far a role is on a board that has more to it than a wheel. */
export interface Board {
  /** Midnight of the day whose draws are counted. */
  day: number;
  today: number;
  /** What was drawn of the present set, the set, and the floor. */
  taken: number[];
  turn: number;
  floor: number;
  /** Great prizes that the role has chosen, by the kind of the floor. */
  chosen: Record<number, number[]>;
  /** What lies open, and where the way leads on. */
  open: Opened[];
  door: number;
  /** All that a wheel has paid, the luck or the blessing so far, what was bought, and when the next draw is free. */
  income: number;
  points: number;
  bought: Record<number, number>;
  free: number;
  /** What was won, for the list of winners. */
  won: { itemId: number; time: number }[];
  /** When the day or the week began to which its lots belong, and whether they were drawn. */
  lots?: { since: number; isDrawn?: boolean };
  /** The boughs of a tree. */
  tree?: Bough[];
}
export interface Opened {
  index: number;
  itemId: number;
  itemCount: number;
  special: number;
}
export interface Bough {
  floor: number;
  list: { ItemId: number; count: number; isSpecial: number; isHas: number; index: number }[];
}
export interface Activity {
  id: number;
  name: string;
  showType: number;
  activityType?: number;
  /** The last day of the zone on which it runs. */
  overTime?: number;
  param?: string | number;
  param2?: string;
}

export const activityOf = (player: Player, id: number) => player.zone.content.tables.activitys[id] as Activity | undefined;
export const seconds = (player: Player): number => Math.floor(player.zone.now / 1000);

/** A request names an activity: it must exist, and be of a kind that the request is for. */
export function needKind(player: Player, activity: number, kinds: readonly number[]): void {
  const kind = activityOf(player, activity)?.showType;
  if (kind === undefined || (kinds.length && !kinds.includes(kind))) throw new Unknown(`activity ${activity}`);
}

/** The role's board of an activity, which has to be of one of these kinds, when any are named. */
export function boardOf(player: Player, activity: number, ...kinds: number[]): Board {
  needKind(player, activity, kinds);
  const { midnight } = player.zone;
  const fresh = { taken: [], turn: 1, floor: 1, chosen: {}, open: [], door: 0, income: 0, points: 0, bought: {}, free: 0, won: [] };
  const board = ((drawnOf(player).boards ??= {})[activity] ??= { day: midnight, today: 0, ...fresh });
  if (board.day !== midnight) Object.assign(board, { day: midnight, today: 0 });
  return board;
}

/** Gives what was won, and remembers it for the list of winners. */
export function win(player: Player, activity: number, gains: readonly Gain[], draws = gains.length): void {
  for (const { itemId, count } of gains) gain(player, itemId, count);
  boardOf(player, activity).won.push(...gains.map(({ itemId }) => ({ itemId, time: seconds(player) })));
  countDraws(player, activity, draws);
}

/** How the boards of some kinds of pages are told, by the kind: the zone finds whatever a file exports as `…Boards`. */
export type Boards = Readonly<Record<number, (player: Player, activityId: number, board: Board, activity: Activity) => void>>;
export const tellers: Record<number, Boards[number]> = {};

/** How far the role is on a board; pages of other kinds have none. */
export function tellBoard(player: Player, id: number): void {
  const activity = activityOf(player, id);
  if (activity) tellers[activity.showType]?.(player, id, boardOf(player, id), activity);
}

const activitiesOf = ({ zone }: Player) => Object.values(zone.content.tables.activitys) as Activity[];
/** Kinds of boards whose own goals count monsters: the koi and the tree of lamps. Any may count levels. */
const HUNTED = [35_022, 35_032];
export const countingMoments: Moments = {
  slays(player) {
    for (const { id, showType } of activitiesOf(player)) if (HUNTED.includes(showType)) tellBoard(player, id);
  },
  rises(player) {
    for (const { id } of activitiesOf(player)) tellBoard(player, id);
  },
};
