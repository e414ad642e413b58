import type { Cell } from '../../src/config/cm';
import { pay } from './bag';
import type { Moments } from './moments';
import type { Player } from './Player';
import { refuse } from './refuse';
import type { Handlers } from './Session';

declare module './Character' {
  interface Character {
    /** Levels of the heroes that star cards have called. */
    heroes?: Record<number, number>;
    /** Levels of their three pieces. */
    heroPieces?: Record<number, number[]>;
  }
}

const piecesOf = ({ character }: Player, tid: number): number[] => character.heroPieces?.[tid] ?? [0, 0, 0];
const pieceList = (player: Player, tid: number) => piecesOf(player, tid).map((level, at) => ({ type: at + 1, level }));

function sendCatalogue(player: Player): void {
  const { starCards, heroes = {} } = player.character;
  player.send(
    234002,
    (starCards?.entries ?? []).map(tid => ({ tid, level: heroes[tid] ?? 0 })),
  );
  player.send(
    234009,
    Object.keys(player.character.heroPieces ?? {}).map(tid => ({ tid: Number(tid), tuLuEquipBean: pieceList(player, Number(tid)) })),
  );
}

type PieceTable = Record<number, Record<number, Record<number, { cost: Cell }>>>;
/** The levels of all pieces of a hero. */
const sendSize = (player: Player, tid: number): void =>
  player.send(234012, { tid, size: (player.character.heroPieces?.[tid] ?? []).reduce((sum, level) => sum + level, 0) });

const isCalled = ({ character }: Player, tid: number) => !!character.starCards?.entries.includes(tid);

export const catalogueHandlers: Handlers = {
  /** Raises a hero who was called. */
  234003(player, [tid]: [number]) {
    const heroes = (player.character.heroes ??= {});
    const level = (heroes[tid] ?? 0) + 1;
    const next = (player.zone.content.tables.tuluLv as Record<number, Record<number, { cost: Cell }>>)[tid]?.[level];
    if (!isCalled(player, tid)) return refuse(player, '先用此人的星卡激活');
    if (!next || !pay(player, next.cost)) return;
    heroes[tid] = level;
    player.send(234004, { tid, level });
  },
  /** Raises a piece of a hero who was called. */
  234008(player, [tid, slot]: [number, number]) {
    const pieces = piecesOf(player, tid);
    const next = (player.zone.content.tables.tuluEquip as PieceTable)[tid]?.[slot]?.[(pieces[slot - 1] ?? 0) + 1];
    if (!isCalled(player, tid)) return refuse(player, '先用此人的星卡激活');
    if (!next || !pay(player, next.cost)) return;
    player.character.heroPieces = { ...player.character.heroPieces, [tid]: pieces.map((level, at) => level + Number(at === slot - 1)) };
    sendSize(player, tid);
    player.send(234010, { tid, tuLuEquipList: pieceList(player, tid) });
  },
  234011: (player, [tid]: [number]) => sendSize(player, tid),
};

export const catalogueMoments: Moments = { logsIn: sendCatalogue };
