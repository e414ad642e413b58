import type { Content } from './Content';

/** What a buff raises: attacks and defences at both ends. */
const RAISES = { 生命: [1], 攻击: [4, 5], 防御: [6, 7] } as const;
export type Blessing = { readonly [What in keyof typeof RAISES]?: number };

const entries = (blessing: Blessing) => Object.entries(blessing) as [keyof typeof RAISES, number][];
/** So many times as much. */
export const times = (blessing: Blessing, factor: number): Blessing =>
  Object.fromEntries(entries(blessing).map(([what, value]) => [what, value * factor]));
/** What it gives in words, and as tables hold it. */
export const wordsOf = (blessing: Blessing): string =>
  entries(blessing)
    .map(([what, value]) => `${what}提高${value}`)
    .join('，');
export const gainsOf = (blessing: Blessing): string =>
  entries(blessing)
    .flatMap(([what, value]) => RAISES[what].map(id => `${id}#${value}`))
    .join('|');

/** A buff that lasts as long as the role has what brings it. Its words tell what the zone counts. */
export function bless(c: Content, id: number, name: string, icon: string, blessing: Blessing): void {
  const words = wordsOf(blessing);
  c.row('buff', id, { id, buffName: name, name, icon, txt: words, tipstxt: words, attribute: gainsOf(blessing) });
}
