import type { Content, ItemWords } from './Content';

/** Worn pieces by tier: name, quality, the level it needs. */
export const TIERS: readonly (readonly [name: string, quality: number, level: number])[] = [
  ['青竹', 0, 1],
  ['赤铜', 1, 8],
  ['玄铁', 2, 16],
  ['寒玉', 3, 25],
  ['流火', 4, 35],
  ['沧浪', 5, 45],
  ['青岚', 6, 55],
  ['沉星', 7, 65],
  ['云篆', 7, 75],
  ['天阙', 8, 85],
  ['墨境', 9, 95],
];
/** How much better a tier is than the one before: the last ones are nearer to each other. */
const growthOf = (tier: number): number => 1.75 ** Math.min(tier, 6) * 1.3 ** Math.max(0, tier - 6);

/** A sign, and the strength from which a map is recommended: what somebody at that level has who wears most of what it offers. */
export function recommendedAt(level: number): string {
  const tier = TIERS.findLastIndex(([, , needs]) => needs <= level);
  return `1${level > 1 ? Math.round(240_000 + 13 * (1.5 * level + 11 * growthOf(tier))) : 0}`;
}

/** A piece of each tier: slot, what it is called, its picture, its attributes at tier 1 (they grow with the tier). */
export const PIECES: { slot: number; kind: string; icon: string; career?: number; attributes: [number, number][] }[] = [
  {
    slot: 1,
    kind: '阔刀',
    icon: 'broadsword',
    career: 1,
    attributes: [
      [4, 6],
      [5, 12],
    ],
  },
  {
    slot: 1,
    kind: '月杖',
    icon: 'crescent-staff',
    career: 2,
    attributes: [
      [92, 6],
      [93, 12],
    ],
  },
  {
    slot: 1,
    kind: '长剑',
    icon: 'pointy-sword',
    career: 3,
    attributes: [
      [94, 6],
      [95, 12],
    ],
  },
  {
    slot: 5,
    kind: '战甲',
    icon: 'chest-armor',
    career: 1,
    attributes: [
      [6, 5],
      [7, 9],
      [1, 60],
    ],
  },
  {
    slot: 5,
    kind: '法袍',
    icon: 'robe',
    career: 2,
    attributes: [
      [6, 3],
      [7, 6],
      [1, 45],
    ],
  },
  {
    slot: 5,
    kind: '道衣',
    icon: 'layered-armor',
    career: 3,
    attributes: [
      [6, 4],
      [7, 7],
      [1, 50],
    ],
  },
  {
    slot: 4,
    kind: '头冠',
    icon: 'crested-helmet',
    attributes: [
      [6, 2],
      [7, 4],
      [1, 20],
    ],
  },
  {
    slot: 8,
    kind: '项链',
    icon: 'gem-necklace',
    attributes: [
      [4, 2],
      [5, 4],
    ],
  },
  {
    slot: 3,
    kind: '护腕',
    icon: 'gauntlet',
    attributes: [
      [6, 1],
      [7, 3],
    ],
  },
  {
    slot: 2,
    kind: '戒指',
    icon: 'diamond-ring',
    attributes: [
      [4, 1],
      [5, 3],
    ],
  },
  { slot: 7, kind: '腰带', icon: 'belt', attributes: [[1, 30]] },
  {
    slot: 6,
    kind: '长靴',
    icon: 'leather-boot',
    attributes: [
      [6, 1],
      [7, 2],
      [1, 15],
    ],
  },
];

/** Body and weapon models: a number for each tier and career, so that better gear looks different. */
const modelOf = (slot: number, tier: number, career: number): number | undefined =>
  slot === 1 ? 92000 + career * 100 + tier : slot === 5 ? 91100 + career * 100 + tier : undefined;

const CURRENCIES: [number, string, string, string][] = [
  [1, '金币', 'coins', '镇上人人都用的钱。'],
  [2, '灵符', 'tied-scroll', '稀罕的符箓，能换来奇物。'],
  [22, '代币', 'two-coins', '特惠里得来的钱。'],
  [6, '绑定灵符', 'knot', '只能自己用的符箓。'],
  [20, '元宝', 'gold-bar', '商铺认的金锭，妖物身上也有。'],
  [41, '绑定元宝', 'coins-pile', '只能自己用的金锭，离线历练也能攒下。'],
  [63, '金票', 'gold-nuggets', '宝库收了旧物付的钱，活动商铺认它。'],
  [222, '盟约令', 'shaking-hands', '为盟会征战所得。'],
  [5961, '猎魂令', 'soul', '猎杀山中首领所得，可在猎魂商铺换物。'],
  [67, '魔神晶', 'crystal-growth', '争夺炼器的积分换来的晶石，可在魔神商铺换物。'],
  [820_000_000, '服战勋章', 'medal', '与别服较量所得，可在服战商铺换物。'],
  [3022812, '商票', 'wax-seal', '材料商铺只收这个。'],
  [2131, '福利券', 'peach', '福利货架上的凭证。'],
  [7, '行会贡献', 'wax-seal', '为行会出力所得。'],
  [11, '声望', 'laurel-crown', '江湖上的名声。'],
];

const THINGS: ItemWords[] = [
  { id: 404, name: '随机传送卷', icon: 'teleport', quality: 2, stack: 99, useType: 5, useMode: 1, description: '送往本图任意一处。' },
  { id: 405, name: '回城卷', icon: 'scroll-unfurled', quality: 2, stack: 99, useType: 6, useMode: 1, description: '送回青岚镇。' },
  {
    name: '金创药',
    icon: 'round-potion',
    quality: 1,
    stack: 99,
    useType: 1,
    useMode: 1,
    useParam: '1#200#10',
    cooldown: 5000,
    description: '立即恢复一成生命，至少 200 点。',
  },
  {
    name: '回春丹',
    icon: 'health-potion',
    quality: 3,
    stack: 99,
    useType: 1,
    useMode: 1,
    useParam: '1#1200#30',
    cooldown: 5000,
    description: '立即恢复三成生命，至少 1200 点。',
  },
  {
    name: '凝神散',
    icon: 'standing-potion',
    quality: 1,
    stack: 99,
    useType: 1,
    useMode: 1,
    useParam: '2#150#30',
    cooldown: 5000,
    description: '立即恢复三成内力，至少 150 点。',
  },
  { name: '强化石', icon: 'minerals', quality: 2, stack: 999, description: '铁匠用它淬炼兵器。' },
  { name: '金锤', icon: 'flat-hammer', quality: 5, stack: 99, description: '淬炼时用上它，失败也不会降级。' },
  { name: '赤晶', icon: 'fire-gem', quality: 4, stack: 999, description: '火脉里凝出的晶石。' },
  { name: '灵羽', icon: 'feather', quality: 3, stack: 999, description: '羽翼进阶所需。' },
  { name: '龙骨', iconEffect2: 620, icon: 'bone', quality: 7, stack: 99, description: '传说中的神兵之骨。' },
  { name: '新手礼包', icon: 'present', quality: 3, stack: 9, useType: 3, useParam: '1', description: '打开后获得金币与药品。' },
  { name: '山君宝箱', icon: 'chest', quality: 5, stack: 99, useType: 3, useParam: '2', description: '赤鬃山君守着的箱子。' },
  {
    name: '经验丹',
    icon: 'dragon-balls',
    quality: 4,
    stack: 99,
    useType: 2,
    useParam: '10',
    description: '服下获得升一级所需经验的一成。',
  },
  {
    name: '聚灵香',
    icon: 'incense',
    quality: 4,
    stack: 99,
    useType: 331,
    useMode: 1,
    useParam: '1800',
    description: '点燃后半小时内，斩妖的经验翻倍。',
  },
  {
    name: '虚空烙印',
    icon: 'wind-hole',
    quality: 5,
    stack: 9,
    useType: 332,
    useMode: 1,
    useParam: '602',
    attributes: '4#30|5#66|1#480',
    description: '烙在虚空纹章上，让它觉醒。',
  },
  { name: '狼牙', icon: 'fangs', quality: 0, stack: 999, description: '青岚镇的猎户收这个。' },
  { name: '代金券', icon: 'ticket', quality: 4, stack: 9999, useParam: '0#0#46004', description: '充值时可代替同额的钱。' },
  { name: '灯油', icon: 'square-bottle', quality: 1, stack: 999, description: '点一盏灯，照一段路。' },
  // The client asks for these by their numbers.
  {
    id: 87,
    name: '拾宝灵狐',
    icon: 'fox',
    quality: 5,
    stack: 9,
    useType: 331,
    useParam: '3600',
    description: '放出后一小时内，替你拾取掉落。',
  },
  { id: 403, name: '传音号角', icon: 'hunting-horn', quality: 3, stack: 99, wayGeter: 1, description: '让所有区服都听见你的话。' },
  { id: 3030, name: '羽翼基金', icon: 'feathered-wing', quality: 5, description: '一次投资，羽翼随等级而来。' },
  { id: 4601, name: '称号玉牌', icon: 'stone-tablet', quality: 5, useType: 111, attributes: '1#500', description: '开启特殊称号栏。' },
  {
    name: '称号灵石',
    icon: 'rune-stone',
    quality: 4,
    stack: 99,
    useType: 112,
    wayGeter: 1,
    description: '强化称号栏，满级后可多佩戴一个称号。',
  },
  { id: 8244, name: '幻境时砂', icon: 'hourglass', quality: 4, stack: 99, wayGeter: 1, description: '延长停留在幻境中的时间。' },
  { id: 160_003, name: '神龙召唤令', icon: 'dragon-orb', quality: 6, stack: 99, wayGeter: 1, description: '召来沉睡的神龙。' },
];

/** Currencies, seven tiers of worn pieces and what fills a bag. */
export function writeItems(c: Content): void {
  for (const [id, name, icon, description] of CURRENCIES)
    c.item({ id, name, icon, description, bigType: 1, quality: 4, stack: 2_000_000_000 });

  for (const [tier, [prefix, quality, level]] of TIERS.entries()) {
    for (const { slot, kind, icon, career = 0, attributes } of PIECES) {
      const grown = attributes.map(([id, value]) => [id, Math.round(value * growthOf(tier))]);
      const model = modelOf(slot, tier + 1, career);
      c.item({
        name: prefix + kind,
        icon,
        slot,
        career,
        quality,
        level,
        step: tier + 1,
        stack: 1,
        ...(model && { model }),
        power: grown.reduce((sum, [id, value]) => sum + value * (id === 1 ? 1 : 8), 0),
        attributes: grown.map(pair => pair.join('#')).join('|'),
        description: `${prefix}所制。`,
      });
    }
  }
  for (const thing of THINGS) c.item(thing);
  c.row('box', 1, { items: `1-2000;${c.id('item', '金创药')}-20;${c.id('item', '凝神散')}-20;405-5;${c.id('item', '代金券')}-6` });
  c.row('box', 2, { items: `${c.id('item', '赤晶')}-2;${c.id('item', '龙骨')}-1;1-50000` });
}
