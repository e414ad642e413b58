import { gain } from './bag';
import type { Moments } from './moments';
import type { Player } from './Player';
import type { Handlers } from './Session';
import { firstFinds, handIn } from './savings';

declare module './Character' {
  interface Character {
    /** Rewards for first pieces, by their row: 1 can be claimed, 2 was claimed. */
    firstPieces?: Record<number, number>;
  }
}

const ACTIVITY = 419;
const Status = { missing: 0, ready: 1, claimed: 2 } as const;
interface Row {
  id: number;
  activityId: number;
  showId: number;
  reward: string;
}

const rowsOf = ({ zone }: Player): Row[] =>
  Object.values(zone.content.tables.huishouQuanFu as Record<number, Row>).filter(({ activityId }) => activityId === ACTIVITY);
const statusOf = ({ character }: Player, { id }: Row): number => character.firstPieces?.[id] ?? Status.missing;
const record = (player: Player, row: Row) => ({ recycleCfgId: row.id, times: 0, status: statusOf(player, row) });

export const sendFirstPieces = (player: Player): void =>
  player.send(4065, [...rowsOf(player).map(row => record(player, row)), ...firstFinds(player)]);

/** A piece has come into the bag: the first of its kind brings a reward. */
export function noteFirst(player: Player, itemId: number): void {
  for (const row of rowsOf(player))
    if (Number(row.showId) === itemId && !statusOf(player, row)) {
      (player.character.firstPieces ??= {})[row.id] = Status.ready;
      player.send(4078, record(player, row));
    }
  for (const find of firstFinds(player)) {
    const { showId } = player.zone.content.tables.huishouQuanFu[find.recycleCfgId] as Row;
    if (Number(showId) === itemId && find.status === Status.ready) player.send(4078, find);
  }
}

export const firstPieceHandlers: Handlers = {
  4077(player, [id]: [number]) {
    const row = rowsOf(player).find(one => one.id === id);
    if (!row) return handIn(player, id);
    if (statusOf(player, row) !== Status.ready) return;
    const [itemId = 0, count = 1] = row.reward.split('#').map(Number);
    gain(player, itemId, count);
    player.character.firstPieces![id] = Status.claimed;
    player.send(4078, record(player, row));
  },
};

export const firstPiecesMoments: Moments = { isIn: sendFirstPieces };
