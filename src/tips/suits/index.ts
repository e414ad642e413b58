import { Item } from '../../config/item';
import { cm, gd } from '../../core/live';
import { Logic } from '../../util/Logic';
import type { Piece } from '../equip/Piece';
import { equipSuit, starSuit } from './equipSuits';
import { enchantSuit, tenGodSuit, treasureTiers, warSoulSuit, warSpiritSuit, wingSuit, zodiacSuit } from './seriesSuits';
import type { Suit } from './suit';

const WINGS = [45, 46, 47, 48, 69, 70];

/** Which pieces belong to a series, and what tells of it. The first one that fits counts. */
const series: readonly [fits: (piece: Piece) => boolean, suit: (piece: Piece) => Suit | null][] = [
  [({ slot }) => Logic.isShengXiao(slot), zodiacSuit],
  [({ slot }) => WINGS.includes(slot), wingSuit],
  [({ slot }) => Logic.isZLEquip(slot), warSoulSuit],
  [({ slot }) => Logic.isZLEquip1(slot), warSpiritSuit],
  [({ slot }) => Logic.isShiShenEquip(slot), tenGodSuit],
  [piece => Boolean(cm.mohun[piece.row[Item.id] ?? 0] || piece.extra(5, piece.record.mohun)), enchantSuit],
  [({ slot }) => slot >= 701 && slot <= 721, () => treasureTiers(gd.forge.shenQiTotalLv)],
];

/** The one suit that the tooltip of a piece tells of. A panel that only compares leaves the large suits out. */
export function suitOfPiece(piece: Piece, withSuits: boolean): Suit | null {
  const large = withSuits ? (equipSuit(piece) ?? starSuit(piece)) : null;
  return large ?? series.find(([fits]) => fits(piece))?.[1](piece) ?? null;
}
