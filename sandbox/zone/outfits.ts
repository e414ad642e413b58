import type { Content } from '../content/Content';
import { PIECES, TIERS } from '../content/items';

/** The best pieces that a level allows to a career, by slot. */
export function outfitFor(content: Content, level: number, career = 0): Record<number, number> {
  const [tier] = TIERS.findLast(([, , least]) => least <= level)!;
  const fitting = PIECES.filter(piece => !piece.career || piece.career === career);
  return Object.fromEntries(fitting.map(({ slot, kind }) => [slot, content.id('item', tier + kind)]));
}
