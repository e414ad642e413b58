import { Item, type ItemRow } from '../../../src/config/item';
import type { Content } from '../Content';
import { ALWAYS, closedTabs, levels, needOf, openAt, suitOfSix } from '../steps';

/** What strengthening adds to each slot at its first level: for all careers, or for each one. */
const GAINS: Record<number, [attribute: number, value: number][][]> = {
  1: [
    [
      [4, 3],
      [5, 6],
    ],
    [
      [92, 3],
      [93, 6],
    ],
    [
      [94, 3],
      [95, 6],
    ],
  ],
  2: [
    [
      [4, 1],
      [5, 2],
    ],
    [
      [92, 1],
      [93, 2],
    ],
    [
      [94, 1],
      [95, 2],
    ],
  ],
  3: [
    [
      [6, 1],
      [7, 2],
    ],
  ],
  4: [
    [
      [6, 1],
      [7, 2],
      [1, 12],
    ],
  ],
  5: [
    [
      [6, 2],
      [7, 4],
      [1, 20],
    ],
  ],
  6: [
    [
      [7, 1],
      [1, 10],
    ],
  ],
  7: [[[1, 25]]],
  8: [
    [
      [4, 1],
      [5, 3],
    ],
    [
      [92, 1],
      [93, 3],
    ],
    [
      [94, 1],
      [95, 3],
    ],
  ],
};
/** The second ring and the second bracelet. */
const TWINS: Record<number, number> = { 9: 2, 10: 3 };
/** The forge, and those of its tabs that the sample content has nothing for. */
const FORGE = 708;
const CLOSED_TABS = [3, 4, 17];
/** The ring that is infused. */
const RING = 431;
/** Pieces that take gems. */
const GEM_SLOTS = [1, 5, 4, 8];
const SLOTS = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10];

const grown = (slot: number, times: number): string =>
  GAINS[TWINS[slot] ?? slot]!.map(gains => gains.map(([id, value]) => `${id}#${Math.round(value * times)}`).join('|')).join('&');

/** What raises worn pieces: steps, their costs, and what they add. */
export function write(c: Content): void {
  for (const table of ['strengthen', 'niepan', 'refines', 'ringlv']) c.refers(table, 'condition', 'conditions', 'ids');
  for (const table of ['strengthen', 'refines', 'ringlv']) c.refers(table, 'cost', 'item', 'cost');
  c.refers('niepan', 'itemid', 'item', 'cost');
  c.row('open_level', FORGE, closedTabs(CLOSED_TABS));
  c.refers('refines', 'choiceCost', 'item', 'cost');
  c.refers('niepanopen', 'condition', 'conditions', 'ids');
  const [stone, crystal, feather, hammer] = ['强化石', '赤晶', '灵羽', '金锤'].map(name => c.id('item', name));

  for (const slot of SLOTS) {
    c.row(
      'strengthen',
      slot,
      levels(50, level => ({
        type: 1,
        condition: openAt(level),
        cost: `${stone}#${1 + Math.floor(level / 4)}&1#${level * 60}`,
        probability: level <= 5 ? 10_000 : Math.max(3500, 10_000 - level * 150),
        attribute: grown(slot, level * (1 + level / 25)),
      })),
    );
    c.row(
      'refines',
      slot,
      levels(12, level => ({
        condition: needOf(level * 4),
        showCondition: `${needOf(level * 4) === ALWAYS ? 1 : needOf(level * 4)}级可淬炼`,
        cost: `${crystal}#${level}&1#${level * 800}`,
        ...(level > 3 && { choiceCost: `${hammer}#1` }),
        chance: Math.max(2500, 10_000 - level * 600),
        attribute: grown(slot, level * 4),
      })),
    );
    const isJewel = [2, 3, 8, 9, 10].includes(slot);
    c.row('niepanopen', slot, { condition: ALWAYS, showType: isJewel ? 7 : 6, showTypeName: isJewel ? '首饰' : '兵甲' });
    c.row(
      'niepan',
      slot,
      levels(18, level => ({
        condition: needOf(level * 3),
        itemid: `${feather}#${level * 2}&1#${level * 1500}`,
        attribute: grown(slot, level * 9),
        ...(level % 3 === 0 && { add: 1, text: `剑身常温，雪落即化。` }),
      })),
    );
  }
  c.item({
    name: '长青石',
    icon: 'cut-diamond',
    kind: 903,
    quality: 3,
    stack: 99,
    step: 2,
    attributes: '1#400',
    description: '石中有一点不谢的绿。',
  });
  c.refers('gemSet', 'cost', 'item', 'cost');
  c.row('global', 135610, { value: GEM_SLOTS.join('#') });
  const groove = (index: number) => ({ type: 1, group: 901 + index, groove: index, cost: `${crystal}#${2 + index * 3}` });
  for (const slot of GEM_SLOTS) c.row('gemSet', slot, { 0: groove(0), 1: groove(1), 2: groove(2) });
  const souls = [...'角鳞爪牙骨睛须尾翼心血珠'];
  const soulSuits = ['腾渊', '御风'].map((name, half) =>
    suitOfSix(c, 831 + 10 * half, name, 531 + 6 * half, souls.slice(6 * half, 6 * half + 6), num => `1#${num * 150}|7#${num * 10}`),
  );
  for (const [i, part] of souls.entries()) {
    const gains = i % 2 ? `1#${240 + i * 30}` : `6#${12 + i}|7#${20 + i * 2}`;
    const look = { quality: i < 6 ? 4 : 5, step: 1, stack: 1, power: 900, suits: soulSuits[Math.floor(i / 6)] };
    c.item({ name: `龙魂·${part}`, slot: 531 + i, attributes: gains, ...look, description: '龙眠之地拾来，仍有余温。' });
  }
  c.refers('awakeStrong', 'cost', 'item', 'cost');
  c.rows(
    'awakeStrong',
    levels(20, level => ({ cost: `${feather}#${1 + Math.floor(level / 2)}`, attribute: `1#${level * 60}|6#${level * 3}|7#${level * 5}` })),
  );
  const pill = { quality: 5, stack: 99, description: '在龙魂页服下，永久提升属性。' };
  c.item({ id: 113, useType: 406, name: '龙血丹', icon: 'drop', ...pill });
  c.item({ id: 114, useType: 406, name: '龙髓丹', icon: 'prayer-beads', ...pill });
  c.rows('itemdanyao', { 113: { num: 20, attribute: '1#80' }, 114: { num: 10, attribute: '6#6|7#10' } });
  const worn = SLOTS.join('#');
  for (const [index, [name, level]] of (
    [
      ['初淬', 2],
      ['百炼', 5],
      ['千锤', 8],
      ['不朽', 12],
    ] as const
  ).entries())
    c.row('refineSuit', index + 1, { id: index + 1, name, level, equipSlot: worn, attribute: `1#${level * 220}|7#${level * 12}` });

  c.row(
    'ringlv',
    RING,
    levels(10, level => ({
      type: RING,
      rank: level,
      condition: needOf(level * 5),
      cost: `${feather}#${level * 3}`,
      attribute: `1#${level * 160}|6#${level * 5}|7#${level * 9}`,
    })),
  );
}

/** Every great piece can be cast anew. */
export function complete(c: Content): void {
  const great = Object.keys(c.tables.item).filter(id => {
    const row = c.tables.item[id] as ItemRow;
    return SLOTS.includes(row[Item.slot] ?? 0) && (row[Item.step] ?? 0) >= 4;
  });
  c.refers('equipshenzhu', 'cost', 'item', 'cost');
  for (const stage of [1, 2, 3]) {
    const row = (id: string) => {
      const slot = (c.tables.item[id] as ItemRow)[Item.slot]!;
      const marks = { jiaobiaoChange: `sz_star_${3 - stage}`, qualityChange: 22 + stage };
      return { cost: `${c.id('item', '龙骨')}#${stage}`, ...marks, equip_add: stage * 1000, attribute: grown(slot, stage * 30) };
    };
    c.row('equipshenzhu', stage, Object.fromEntries(great.map(id => [id, row(id)])));
  }
}
