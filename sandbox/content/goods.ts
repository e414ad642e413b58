import type { Content } from './Content';

/** Reads "name count, name count" as a reward. */
export const reward = (c: Content, text: string): string =>
  text
    .split('，')
    .filter(Boolean)
    .map(part => {
      const [name, count] = part.split(' ');
      return `${c.id('item', name)}#${count}`;
    })
    .join('&');

/** Something that is paid for, with vouchers as well as with money. Gives its number. */
export function sale(c: Content, name: string, rmb: number): number {
  const id = 2001 + Object.keys(c.tables.recharge ?? {}).filter(key => Number(key) > 2000).length;
  c.row('recharge', id, { id, rmb, name, cost: `${c.id('item', '代金券')}#${rmb}` });
  return id;
}
