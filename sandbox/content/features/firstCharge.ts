import type { Content } from '../Content';

/** The boxes of the seven steps of the first charge. */
const STEPS = [
  '灵羽-20;强化石-50;经验丹-2',
  '赤晶-5;回春丹-20',
  '赤晶-5;灵羽-20',
  '经验丹-5;强化石-50',
  '赤晶-10;回春丹-50',
  '灵羽-50;强化石-99',
  '龙骨-3;赤晶-20;山君宝箱-3',
];
const FIRST_BOX = 32_110;

/** Rewards for the first payments. New zones have the seven steps, old ones three sums. */
export function write(c: Content): void {
  for (const [at, items] of STEPS.entries()) {
    c.row('box', FIRST_BOX + at, { items: items.replace(/\p{Script=Han}+/gu, name => String(c.id('item', name))) });
  }
  // The zone has the offer of a box a day. The page names platform 1.
  c.row('global', 38_906, { value: '1#99999' });
  c.row('global', 32_101, { value: STEPS.map((_, at) => FIRST_BOX + at).join('#') });
  if (!(38_905 in c.tables.global!))
    c.row('global', 38_905, { value: [6, 30, 98].map((yuan, at) => `${at + 1}#${yuan}#${FIRST_BOX + at}`).join('&') });
  c.row('global', 12_701, { value: '20' }); // the level at which a tip reminds of it
}
