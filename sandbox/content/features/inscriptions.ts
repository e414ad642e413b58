import type { Content } from '../Content';
import { levels, openAt } from '../steps';

/** Families of inscriptions: their number, name, icon, and what the first level gives. */
const FAMILIES: [group: number, name: string, icon: string, attribute: string][] = [
  [11, '锋锐', 'sharp', '4#20|5#44'],
  [12, '磐石', 'stone', '6#16|7#34'],
  [13, '长生', 'life', '1#260'],
];
const ICONS: Record<string, string[]> = {
  sharp: ['sword-slice', 'blade-fall', 'sword-array'],
  stone: ['stone-tablet', 'rune-stone', 'minerals'],
  life: ['lotus', 'lotus-flower', 'twirly-flower'],
};
/** Inscriptions of single pieces. */
const PIECE_FAMILIES: [name: string, icon: string, tips: string][] = [
  ['破军', 'crossed-swords', '刻痕如刃，见光则鸣'],
  ['守心', 'magic-shield', '字迹温润，久握不凉'],
];
const COIN = 1;
const STEPS = 12;
const SIGNS = ['壹', '贰', '叁'];
const STONE = '混沌原石';
const ABOVE = 3;
const FIRST_MARK = 1000;

/** Inscriptions for the slots of equipment, and the stones that hold them. */
export function write(c: Content): void {
  const [feather, bone, crystal] = ['灵羽', '龙骨', '赤晶'].map(name => c.id('item', name));
  const atlas: Record<number, object> = {};
  for (const [group, name, icons, attribute] of FAMILIES) {
    const items = SIGNS.map((sign, i) =>
      c.item({
        name: `${name}铭文·${sign}`,
        icon: ICONS[icons]![i]!,
        quality: 3 + i,
        stack: 99,
        useType: 228,
        description: '刻在兵甲上的古字。',
      }),
    );
    for (const [i, item] of items.entries()) {
      const level = i + 1;
      const gains = attribute.replace(/#(\d+)/g, (_, value) => `#${Number(value) * level}`);
      c.row('mingwen', item, {
        name: `${name}·${SIGNS[i]}`,
        level,
        group,
        type1: 2,
        quality: 1 + i,
        attribute: gains,
        juexing: level === ABOVE ? 1 : 0,
        ...(level > 1 && { percentage: `5#${level * 50}` }),
        ...(level === ABOVE && { probabilityCost: `${crystal}#3` }),
      });
      const next = items[i + 1];
      if (next) c.row('upgrade', item, { cost: `${item}#1&${feather}#${level * 4}&${bone}#${level}`, product: `${next}#1` });
    }
    // Rows of a family follow each other; a gap ends them.
    for (const star of [1, 2, 3])
      c.row('mwjuexing', group * 10 + star, {
        id: group * 10 + star,
        group,
        starlv: star,
        cost: `${crystal}#${star * 5}`,
        name: `${star}星·`,
        tipstxt: `觉醒${star}星`,
        txt: `<font color="#E59BFF">觉醒${star}星：效果提高${star * 10}%</font>`,
      });
    atlas[group] = { 1: levels(3, level => ({ itemId: items[level - 1], name1: name, name2: '全部' })) };
  }
  for (const [name, icon, tips] of PIECE_FAMILIES) {
    const item = c.item({
      name: `${name}刻纹`,
      icon,
      quality: 4,
      stack: 1,
      useType: 228,
      recycle: `${COIN}#2000`,
      description: '刻在一件兵甲上，随它而去。',
    });
    c.row('mingwen', item, {
      name: `${name}刻纹`,
      level: 1,
      type1: 1,
      quality: 2,
      tips,
      cost: `${feather}#3`,
      probabilityCost: `${crystal}#3`,
    });
  }
  // Pieces of every step take inscriptions of their own.
  for (let step = 1; step <= STEPS; step++) c.row('equipQuality', step, { inscription: 1 });
  c.rows('mingwenTujian', atlas);
  for (const [i, name] of ['初识', '通晓', '融会'].entries())
    c.row('mingwensuit', i + 1, {
      level: 2 + i * 4,
      name: `${name}古字`,
      attribute: `1#${(i + 1) * 500}|4#${(i + 1) * 20}|5#${(i + 1) * 40}`,
      percentage: `5#${(i + 1) * 100}`,
      txt: '古字相映，出手更重。',
    });
  c.item({
    name: STONE,
    icon: 'rune-stone',
    quality: 4,
    stack: 99,
    useType: 229,
    useParam: `${crystal}#2`,
    description: '切开才知道里面有什么。',
  });
  c.rows('global', {
    36701: { value: '2' },
    36702: { value: '1#5#4#8#3#2' },
    36704: { value: `${feather}#5|${feather}#15|${bone}#5` },
    36705: { value: '13#3' },
    370107: { value: openAt(1) },
  });
  for (const [i, num] of [5, 20, 50].entries()) c.row('xunbaoNum', FIRST_MARK + i, { id: FIRST_MARK + i, type: 4, num });
  c.row('tipsBox', 187, { id: 187, title: '铭文', text: '同种铭文最多{0}枚生效，仍要镶嵌吗？', buttons: '取 消#确 定' });
  c.row('lang', 2053, '每个部位有三个孔。同一种铭文只有最强的几枚生效。');
}
