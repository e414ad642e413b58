import type { FashionlevelRow } from '../../config/rows';
import { cm, gd } from '../../core/live';

/** What is special about the row of an appearance's level; those that have none yet count as level `least`. */
export const levelRow = (titleId: number, least = 0): FashionlevelRow | undefined =>
  cm.fashionlevel[titleId]?.[gd.fame.getFashionLevel(titleId) || least || -1];
