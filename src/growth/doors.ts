import type { MingwenRow, TitleRow } from '../config/rows';
import { Door } from '../core/door';
import type { TuluRow } from '../dungeon/cards/cards';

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
export const talentDetail = new Door<[node: number]>(486);
export const talentAttributes = new Door(487);
export const talentSkill = new Door(493);
export const cataloguePiece = new Door<[slot: number, hero: TuluRow | undefined]>(499);
export const inscriptionBook = new Door(598);
export const inscriptionSuits = new Door(603);
export const inscriptionCutting = new Door(624);
export const talentLevels = new Door<[nothing: null, page: number, panel?: number, node?: number]>(682);
export const protection = new Door(758);
export const fameLevels = new Door(760);
export const badgeDetail = new Door<[badge: TitleRow]>(807);
export const genreTask = new Door(3080);
export const betterInscription = new Door<[body: number, itemId: number, slot: number, hole: number]>(539);
export const awakenedInscription = new Door<[body: number, itemId: number, slot: number, hole: number]>(476);
export const lookLevel = new Door<[look: { titleId: number; type: number | undefined }]>(710);
export const ringBoost = new Door<[boost: { from: number; herotype: number }]>(692);
export const epigraphs = new Door(329);
export const magicTreasures = new Door(423);
export const vessels = new Door(462);
export const newVessels = new Door(469);
export const weaponSouls = new Door(470);
export const talentHub = new Door(485);
export const mountHub = new Door(503);
export const ringAndFootprints = new Door(515);
export const courtTitles = new Door(557);
export const careerChange = new Door(635);
export const avatars = new Door(650);
export const talentPages = new Door(812);
export const dragonOrder = new Door(3021);
export const tribulation = new Door(3022);
export const warriorSoul = new Door(3061);
export const swordGenre = new Door(3079);
