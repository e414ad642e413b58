import { splitText } from '../../src/config/split';
import { pay, placeAll } from './bag';
import type { Stack } from './Character';
import type { Moments } from './moments';
import type { Player } from './Player';
import type { Handlers } from './Session';

/** Inscriptions that belong to single pieces: they lie in a bag of their own. */
declare module './Character' {
  interface Character {
    pieceInscriptions?: { lid: number; mingWenId: number; cell?: number }[];
    /** The next inscription comes out for sure. */
    sureRemoval?: boolean;
  }
}
interface Row {
  type1?: number;
  cost?: string;
  probabilityCost?: string;
}
const HOLES = [1, 2, 3];
const HOLE_COSTS = 36_704;
const ROLE = 1;
const LUCK = 0.6;

const rowOf = ({ zone }: Player, itemId: number): Row | undefined => (zone.content.tables.mingwen as Record<number, Row>)[itemId];
const heldBy = ({ character }: Player) => (character.pieceInscriptions ??= []);

/** The holes of a piece as the client reads them; none for a piece without any. */
export function holesRecord(inscribed: Stack['inscribed']) {
  if (!inscribed) return null;
  const hole = (at: number) => ({ mingWenId: inscribed[at]?.itemId ?? 0, IsLock: !inscribed[at], setTime: inscribed[at]?.time ?? 0 });
  return { mingwen1: hole(1), mingwen2: hole(2), mingwen3: hole(3) };
}

const sendPieceInscriptions = (player: Player): void =>
  player.send(10011, { mingWenList: placeAll(heldBy(player)).map(({ lid, mingWenId, cell }) => ({ lid, mingWenId, gridIndex: cell })) });

/** Takes inscriptions for single pieces. Answers whether it was one. */
export const isInscription = (player: Player, itemId: number): boolean => rowOf(player, itemId)?.type1 === 1;

export function gainInscription(player: Player, itemId: number, count: number): boolean {
  if (!isInscription(player, itemId)) return false;
  for (let i = 0; i < count; i++) heldBy(player).push({ lid: player.zone.characters.number(), mingWenId: itemId });
  sendPieceInscriptions(player);
  return true;
}

/** Takes one out of its bag. Answers whether it was there. */
export function takeInscription(player: Player, lid: number): boolean {
  const held = heldBy(player);
  const at = held.findIndex(one => one.lid === lid);
  if (at < 0) return false;
  held.splice(at, 1);
  sendPieceInscriptions(player);
  return true;
}

/** Whether a strong inscription comes out this time; a failure is told. */
export function comesOut(player: Player, itemId: number): boolean {
  const { character } = player;
  const isSure = character.sureRemoval || !rowOf(player, itemId)?.probabilityCost;
  character.sureRemoval = false;
  if (isSure || Math.random() < LUCK) return true;
  player.send(182006, false);
  return false;
}

/** Changes the holes of a worn piece and tells of them. */
function work(player: Player, slot: number, act: (holes: NonNullable<Stack['inscribed']>) => void): void {
  const piece = player.character.worn[slot];
  if (!piece) return;
  act((piece.inscribed ??= {}));
  player.send(182004, { index: slot, roleType: ROLE, lid: piece.lid, mingWenListBean: holesRecord(piece.inscribed) });
  sendPieceInscriptions(player);
}

export const pieceInscriptionHandlers: Handlers = {
  /** Lays one on another cell. What lies there takes its place. */
  10053(player, [lid, cell]: [number, number]) {
    const held = heldBy(player);
    const moved = held.find(one => one.lid === lid);
    const other = held.find(one => one.cell === cell);
    if (other && moved) other.cell = moved.cell;
    if (moved) moved.cell = cell;
    sendPieceInscriptions(player);
  },
  182002: (player, [, slot, hole, lid]: [number, number, number, number]) =>
    work(player, slot, holes => {
      const held = heldBy(player);
      const at = held.findIndex(one => one.lid === lid);
      if (at < 0 || !holes[hole] || holes[hole].itemId) return;
      holes[hole] = { itemId: held[at]!.mingWenId, time: Math.floor(player.zone.now / 1000) };
      held.splice(at, 1);
    }),
  182003: (player, [, slot, hole]: [number, number, number]) =>
    work(player, slot, holes => {
      const itemId = holes[hole]?.itemId ?? 0;
      if (!itemId || !pay(player, rowOf(player, itemId)?.cost) || !comesOut(player, itemId)) return;
      holes[hole] = { itemId: 0, time: 0 };
      gainInscription(player, itemId, 1);
    }),
  182004: (player, [, slot, hole]: [number, number, number]) =>
    work(player, slot, holes => {
      const costs = (player.zone.content.tables.global as Record<number, { value: string }>)[HOLE_COSTS]!.value;
      if (HOLES.includes(hole) && !holes[hole] && pay(player, splitText(costs, '|')[hole - 1])) holes[hole] = { itemId: 0, time: 0 };
    }),
  182005(player, [ofPiece, slot, hole]: [boolean, number, number]) {
    const { worn, inscriptions } = player.character;
    const itemId = (ofPiece ? worn[slot]?.inscribed : inscriptions?.[slot])?.[hole]?.itemId ?? 0;
    const price = rowOf(player, itemId)?.probabilityCost;
    if (!price || !pay(player, price)) return;
    player.character.sureRemoval = true;
    player.send(182006, true);
  },
};

export const pieceInscriptionsMoments: Moments = { logsIn: sendPieceInscriptions };
