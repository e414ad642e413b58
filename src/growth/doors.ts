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

export const bladeMaster = new Door(463);
export const talentDetail = new Door<[data: unknown]>(486);
export const talentAttributes = new Door(487);
export const talentSkill = new Door(493);
export const cataloguePiece = new Door<[data: number, tab: unknown]>(499);
export const inscriptionBook = new Door(598);
export const inscriptionSuits = new Door(603);
export const inscriptionCutting = new Door(624);
export const talentLevels = new Door<[data: null, tab: number, more: undefined | number, more2: undefined | number]>(682);
export const protection = new Door(758);
export const fameLevels = new Door(760);
export const badgeDetail = new Door<[data: unknown, tab: number]>(807);
export const genreTask = new Door(3080);

export const dragonBalls = new Door(3033);
