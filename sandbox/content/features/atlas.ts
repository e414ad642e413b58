import type { Content } from '../Content';

/** Groups of sets: each set is a tier of worn pieces. */
const GROUPS = Object.entries({ 凡品: ['青竹', '赤铜', '玄铁', '寒玉'], 灵品: ['流火', '沧浪', '青岚'] });
const KINDS = '阔刀 战甲 头冠 项链 护腕 戒指 腰带 长靴'.split(' ');

/** The equipment atlas: whoever has held all pieces of a tier takes its reward. */
export function write(c: Content): void {
  let id = 0;
  for (const [at, [nametype1, tiers]] of GROUPS.entries()) {
    const sets = tiers.map((tier, i) => {
      id++;
      const pieces = KINDS.map((kind, place) => [`subType${place + 1}`, c.id('item', tier + kind)]);
      const gains = { reward: `${c.id('item', '赤晶')}#${id * 5}`, attribute: `1#${id * 150}|4#${id * 5}|5#${id * 10}` };
      return [i + 1, { id, nametype1, nametype2: tier, ...gains, ...Object.fromEntries(pieces) }] as const;
    });
    c.row('illustrated', at + 1, Object.fromEntries(sets));
  }
}
