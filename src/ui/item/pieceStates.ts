import { featured } from '../../core/features';
import type { ArmSection } from '../../tips/equip/sections';

/** A state that a feature can put a piece of equipment into. */
export interface PieceState {
  has(lid: { toString(): string }): boolean;
  /** A piece in this state can't be traded, put up for auction, thrown away or used up. Recycling and stalls don't ask. */
  name: string;
  /** Its mark on the cell. */
  mark: string;
  /** What the tooltip of the piece tells of it. */
  told: ArmSection;
}
declare module '../../core/features' {
  interface Contributions {
    pieceStates: Record<string, PieceState>;
  }
}

export const pieceStates = (): PieceState[] => Object.values(featured('pieceStates')).flatMap(state => state ?? []);

/** The state that keeps a piece with its owner, if there is one. */
export const keptBy = (lid: { toString(): string } | null | undefined): string | undefined =>
  lid ? pieceStates().find(state => state.has(lid))?.name : undefined;
