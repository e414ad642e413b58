import type { Content } from '../Content';
import { sale } from '../goods';

export const SHOP = 4598;
const FIRST = 51_010;
/** Name, silhouette, quality, minutes, and what comes out. */
export const EMBRYOS: readonly (readonly [string, string, number, number, string])[] = [
  ['青玉胚', 'big-egg', 2, 1, '强化石'],
  ['紫玉胚', 'nautilus-shell', 3, 30, '灵羽'],
  ['赤玉胚', 'floating-crystal', 4, 60, '赤晶'],
  ['龙纹玉胚', 'dragon-orb', 5, 90, '龙骨'],
];

/** Embryos that are unsealed on platforms, and the offers for more of these. */
export function write(c: Content): void {
  const ids = EMBRYOS.map(([name, icon, quality, minutes], at) =>
    c.item({ id: FIRST + at, name, icon, quality, stack: 99, useParam: `${minutes}`, description: '放上石台，时辰一到便自行解封。' }),
  );
  c.row('global', 51_001, { value: ids.join(';') });
  c.row('activitys', SHOP, { id: SHOP, group: 0, showType: 0, name: '石台' });
  const offers = [6, 12, 30, 68, 98].map((rmb, at) => {
    const id = SHOP * 10 + at;
    return [
      at + 1,
      { id, index: at + 1, rmb, recharge: sale(c, '石台', rmb), time: 1, reward: `${ids[Math.min(3, at)]}#${at + 1}` },
    ] as const;
  });
  c.row('purchase', SHOP, Object.fromEntries(offers));
}
