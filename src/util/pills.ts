import { cm, gd } from '../core/live';
import { getAttrSimple } from './common/attrText';
import { Html } from './Html';
import { ink } from './logic/colours';

/** Pills that add attributes for good, each a limited number of times. */
const usedOf = (pill: number): number => gd.bag.attrItemList[pill] ?? 0;
const mostOf = (pill: number): number => cm.itemdanyao[pill]?.num ?? 0;
const LATER = 0x9a9da0;

/** Whether the player holds such a pill and may take one more. */
export const canTakePill = (pill: number): boolean => gd.bag.getCount(pill) > 0 && usedOf(pill) < mostOf(pill);

/** How many were taken, of how many. */
export const pillLimit = (pill: number): string => `累计上限 ${Html.str(`${usedOf(pill)}/${mostOf(pill)}`, ink.good)}`;

/** What the taken pills add, and in grey what it will be with the next one. */
export function pillGains(pill: number): string {
  const used = usedOf(pill);
  const lines = (uses: number, color: number) =>
    getAttrSimple(cm.itemdanyao[pill]?.attribute, null, color, color, false, uses, 1, 0, true, false).split('\n');
  const later = lines(used + 1, LATER).map(line => Html.str('(下级：', LATER) + line + Html.str(')', LATER));
  if (used === 0) return later.join('\n');
  return lines(used, ink.plain)
    .map((line, i) => (used < mostOf(pill) ? `${line} ${later[i]}` : line))
    .join('\n');
}
