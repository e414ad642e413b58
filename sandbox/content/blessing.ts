import type { Content } from './Content';

const NAMES = { 1: '生命', 5: '攻击', 7: '防御' } as const;
type Shares = { readonly [Attribute in keyof typeof NAMES]?: number };

/** What shares of attributes, in percent, are called, and how a table holds them. */
export const raises = (shares: Shares): string =>
  Object.entries(shares)
    .map(([attribute, percent]) => `${NAMES[Number(attribute) as keyof typeof NAMES]}提高${percent}%`)
    .join('，');
export const percentage = (shares: Shares): string =>
  Object.entries(shares)
    .map(([attribute, percent]) => `${attribute}#${percent * 100}`)
    .join('|');

/** A buff whose words tell what it gives: the zone counts it as long as the role has what brings it. */
export function blessing(c: Content, id: number, name: string, icon: string, shares: Shares): void {
  const words = raises(shares);
  c.row('buff', id, { id, buffName: name, name, icon, txt: words, tipstxt: words, percentage: percentage(shares) });
}
