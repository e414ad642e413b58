import { rowsOf } from '../../config/cm';
import type { DuplicateRow } from '../../config/rows';
import { cm } from '../../core/live';

declare module '../../config/rows' {
  interface DuplicateRow {
    /** "title#rules" */
    showText?: string;
  }
}

const TERRITORY = 96;

/** What the alliances fight for. */
export const territories = (): DuplicateRow[] => rowsOf(cm.duplicate).filter(({ duplicateType }) => duplicateType === TERRITORY);

/** The name of a territory, and its rules. */
export function wordsOf({ showText = '' }: DuplicateRow): readonly [title: string, rules: string] {
  const [title = '', ...rules] = showText.split('#');
  return [title, rules.join('#')];
}
