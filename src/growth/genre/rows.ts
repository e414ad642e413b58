import { type Cell, rowsOf, type Table } from '../../config/cm';
import { splitNum } from '../../config/split';
import { cm } from '../../core/live';
import type { Gains } from '../../util/gains';

declare module '../../config/rows' {
  interface FeijianRow extends Gains {
    /** The scene effect that shows the sword. */
    effectmodel?: Cell;
  }
  interface FeijianTaskRow {
    id: number;
    reward?: Cell;
  }
}
declare module '../../config/cm' {
  interface Cm {
    /** The genres of the flying sword, three for each career, and what their skills give at each level of the sword. */
    feijian_genre: Table<GenreRow>;
    feijian_skill: Table<GenreSkillRow>;
  }
}

export interface GenreRow {
  id: number;
  name: string;
  /** The career that it belongs to. */
  profession: number;
  artName?: string;
  /** The appearance of the figure on its card. */
  model?: number;
  /** The row of its skills. */
  buffs: number;
}
export interface GenreSkillRow extends Gains {
  genreId: number;
  /** Of the sword. */
  level: number;
  buffs: Cell;
  /** For each skill the level of the sword that unlocks it. */
  showLock: Cell;
}

/** A skill of a genre, for a cell. */
export interface GenreSkill {
  row: GenreSkillRow;
  buff: number;
  /** Whether it is dark until the sword has unlocked it. */
  locks: boolean;
}

export const genresOf = (career: number): GenreRow[] => rowsOf(cm.feijian_genre).filter(({ profession }) => profession === career);

export function skillsOf(genre: GenreRow | undefined, locks: boolean): GenreSkill[] {
  const row = cm.feijian_skill[genre?.buffs ?? 0];
  return row ? splitNum(row.buffs).map(buff => ({ row, buff, locks })) : [];
}
