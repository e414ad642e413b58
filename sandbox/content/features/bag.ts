import { Item } from '../../../src/config/item';
import type { Content } from '../Content';
import { TIERS as GEAR } from '../items';

/** Tiers whose pieces are made from two of the tier below, and the stones that it takes. */
const TIERS = GEAR.map(([name]) => name);
const PIECES: [tab: string, kinds: string[]][] = [
  ['兵器', ['阔刀', '月杖', '长剑']],
  ['衣冠', ['战甲', '法袍', '道衣', '头冠']],
  ['饰物', ['项链', '护腕', '戒指', '腰带', '长靴']],
];
const POTIONS: [product: string, materials: string][] = [
  ['回春丹', '金创药#5&灯油#2'],
  ['经验丹', '狼牙#20&灵羽#2&金币#500'],
];
const STONES: [product: string, materials: string, chance?: number][] = [
  ['赤晶', '强化石#10'],
  ['龙骨', '赤晶#30&灵羽#20&金锤#1&元宝#200', 4000],
];
/** Cards that open the window for a new name. */
const RENAMING = [
  [2001147, '改名卡', 'paint-brush', '从此换一个名字闯荡江湖。'],
  [2001148, '行会改名卡', 'scroll-quill', '会长可为行会换一个名字。'],
] as const;
const GEAR_PAGE = 1;
const THINGS_PAGE = 2;
const FORGE_PAGE = 202;
const FUSION_PAGE = 309;
const FIRST = 1001;

/** Item types that mark what is offered as soon as the player gets it, and what the bag makes, recycles and takes apart. */
export function write(c: Content): void {
  const id = (name: string): number => c.id('item', name);
  const parts = (text: string): string => text.replace(/[^#&|\d]+(?=#)/g, name => String(id(name)));

  const items = c.tables.item as Record<number, Record<number, unknown>>;
  for (const name of ['新手礼包', '山君宝箱', '经验丹']) items[id(name)]![Item.quickUse] = 1;
  c.item({
    name: '四方匣',
    icon: 'open-treasure-chest',
    quality: 5,
    stack: 99,
    useType: 222,
    useParam: parts('赤晶#20&灵羽#30&经验丹#5&金锤#1').replaceAll('&', ';'),
    quickUse: 1,
    description: '匣中四物，只可取其一。',
  });

  c.item({
    name: '小财神',
    icon: 'receive-money',
    quality: 5,
    stack: 1,
    useType: 275,
    useParam: parts('金币#600#3'),
    description: '他在包里住下，每天可求三次。',
  });

  c.rows('global', {
    66: { value: '2#3#4' }, // what has a red dot: elixirs, boxes and looks, but no potions and scrolls, which one keeps
    10801: { value: '10801' }, // the ways to who buys old gear, and to who keeps a warehouse
    10802: { value: '10802' },
    11401: { value: '60' }, // below this level better pieces are put on by themselves
    135320: { value: `${id('灵符')}|144#10&240#20` }, // what further cells of the warehouse cost
  });

  for (const [id, name, icon, description] of RENAMING) c.item({ id, name, icon, quality: 4, stack: 99, link: `1#771#${id}`, description });

  for (const [at, [name, kinds]] of PIECES.entries())
    for (const [tier, prefix] of TIERS.entries())
      for (const [place, kind] of kinds.entries()) {
        const index = 1000 * at + 10 * tier + place;
        c.row('equipbag', index + 1, { page: at + 1, name, itemid: id(prefix + kind), index });
      }

  let recipe = FIRST;
  const make = (row: Record<string, unknown>): void => {
    c.row('compound_id', recipe, { id: recipe, hero: 1, ...row });
    recipe++;
  };
  for (const [tab, [name, kinds]] of PIECES.entries())
    for (const [tier, prefix] of TIERS.entries())
      if (tier > 0)
        for (const kind of kinds) {
          const itemid1 = parts(`${TIERS[tier - 1]}${kind}#2&强化石#${tier * 5}&金币#${tier * 300}`);
          make({ page1: GEAR_PAGE, page2: tab + 1, name2: '装备', name, product: `${id(prefix + kind)}#1`, itemid1, prompt1: 1 });
        }
  for (const [product, materials] of POTIONS)
    make({ page1: THINGS_PAGE, page2: 1, name2: '杂物', name: '丹药', product: `${id(product)}#1`, itemid1: parts(materials), prompt2: 1 });
  for (const [product, materials, chance] of STONES) {
    const row = { page2: 2, name: '晶石', product: `${id(product)}#1`, itemid1: parts(materials) };
    if (chance) make({ ...row, page1: FORGE_PAGE, page2: 1, probability: chance, probability4: 500 });
    else make({ ...row, page1: THINGS_PAGE, name2: '杂物', prompt2: 1 });
  }

  for (const [page, name2, product, itemid1] of [
    [106, '绝学', '龙骨#1', '赤晶#10&灵羽#10&金币#2000'],
    [106, '绝学', '金锤#1', '强化石#60&灯油#20&金币#900'],
    [488, '飞升', '龙骨#2', '赤晶#20&灵羽#20&经验丹#5'],
    [488, '飞升', '金锤#2', '龙骨#1&强化石#80'],
    [998, '合成', '金锤#1', '强化石#50&赤晶#4&元宝#100'],
    [999, '兑换', '灵符#1000', '金币#25000'],
  ] as const)
    make({ page1: page, page2: 1, name: name2, name2, product: parts(product), itemid1: parts(itemid1) });

  const fused: [product: string, pieces: string][] = [
    ['寒玉戒指', '玄铁戒指#1&玄铁项链#1&金币#3000'],
    ['流火长靴', '寒玉长靴#1&寒玉腰带#1&金币#6000'],
  ];
  for (const [product, pieces] of fused)
    make({ page1: FUSION_PAGE, page2: 1, name: '合铸', name2: '合铸', type: 202, product: `${id(product)}#1`, itemid1: parts(pieces) });

  const cast: [name: string, from: string, to: string][] = [
    ['玄铁重铸', '玄铁', '寒玉'],
    ['寒玉重铸', '寒玉', '流火'],
    ['流火重铸', '流火', '沧浪'],
  ];
  for (const [at, [name, from, to]] of cast.entries()) {
    const kinds = ['阔刀', '战甲', '头冠', '项链', '戒指', '长靴'];
    const choices = kinds.map(kind => `${id(from + kind)}#1`).join('|');
    c.row('shieldCompound', at + 1, {
      id: at + 1,
      type: at + 1,
      name,
      name3: `随机${to}`,
      product: `${id(`${to}阔刀`)}#1`,
      itemid1: parts(`强化石#${20 * (at + 1)}`),
      item2: choices,
      item3: parts(`金币#${800 * (at + 1)}`),
      increase: parts('赤晶#500|灵羽#300'),
      probability: 6000,
      upProbability: 10_000,
      showRewards: kinds.map(kind => id(to + kind)).join('#'),
      param: 5,
      desc1: `${to}阔刀`,
    });
  }

  const apart = [
    {
      name: '装备',
      txt: '分解装备可得强化石',
      items: TIERS.flatMap((tier, i) =>
        PIECES.flatMap(([, kinds]) => kinds.map(kind => [tier + kind, `强化石#${i < 2 ? i + 1 : (i - 1) * 4}`])),
      ),
    },
    {
      name: '材料',
      txt: '分解材料可得金币',
      items: [
        ['狼牙', '金币#20'],
        ['灯油', '金币#35'],
        ['赤晶', '强化石#6&金币#100'],
      ],
    },
  ];
  for (const [at, { name, txt, items: rows }] of apart.entries()) {
    const type = at + 1;
    c.row(
      'resolve',
      type,
      Object.fromEntries(rows.map(([item, harvest]) => [id(item!), { itemid: id(item!), type, name, txt, harvest: parts(harvest!) }])),
    );
  }

  for (const [tier, prefix] of TIERS.entries()) {
    const itemId = PIECES.flatMap(([, kinds]) => kinds.map(kind => id(prefix + kind)));
    for (const item of itemId) items[item]![Item.recycle] = parts(`金币#${40 * 2 ** tier}&强化石#${tier + 1}`);
    const row = { id: tier + 1, name: `${prefix}装备`, index: tier, type: 1, itemId: itemId.join('#') };
    c.row('huishou', 20 + tier, { ...row, id: 20 + tier, type: 2 });
    c.row('huishou', 40 + tier, { ...row, id: 40 + tier, type: 3 });
    c.row('huishou', tier + 1, { ...row, ...(tier < 5 ? { group: 1, groupName: '装备' } : { group: 2, groupName: '珍品' }) });
  }
}
