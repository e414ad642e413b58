import { pieceStates } from '../../ui/item/pieceStates';
import type { Section } from '../TipPanel';
import type { Piece } from './Piece';
import * as trait from './traits';
import * as upgrade from './upgrades';

/** Looks at a piece and its attributes, and tells what it has to tell. */
export type ArmSection = (
  piece: Piece,
  attributes: readonly [base: string, exclusive: string, best: string],
) => Section | null | readonly (Section | null)[];

/** What the tooltip of a piece tells, from the top down. */
export const armSections: readonly ArmSection[] = [
  trait.base,
  upgrade.tempering,
  upgrade.emblems,
  upgrade.growth,
  upgrade.runePlaces,
  upgrade.strengthenStar,
  upgrade.treasure,
  upgrade.awakeStrength,
  upgrade.stars,
  upgrade.godCasts,
  upgrade.fusion,
  upgrade.divineCast,
  upgrade.inscriptions,
  trait.exclusive,
  trait.best,
  upgrade.strengthenedPart,
  trait.ranger,
  trait.skill,
  upgrade.nirvana,
  upgrade.infusion,
  upgrade.trigram,
  trait.runeEquipment,
  trait.extra,
  trait.mysterious,
  upgrade.gems,
  (...piece) => pieceStates().flatMap(({ told }) => told(...piece)),
  trait.awakening,
  trait.description,
  trait.divineWeapon,
  trait.source,
  trait.recycling,
];
