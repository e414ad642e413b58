import type { MingwenRow } from '../config/rows';
import { Door } from '../core/door';

/** Where an inscription sits: in the hole of a slot, or of the piece that is worn there. */
export interface InscribedPlace {
  slot: number;
  hole: number;
  ofPiece: boolean;
}

/** Inscriptions of single pieces. */
export const pieceInscriptions = new Door(574);
/** Buys a better chance to take an inscription out. */
export const betterChance = new Door<[row: MingwenRow, place: InscribedPlace]>(712);
