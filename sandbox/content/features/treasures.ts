import { gainsOf, wordsOf } from '../blessing';
import type { Content } from '../Content';
import { levels, openAt } from '../steps';

const MAGIC: [group: number, name: string, treasures: [type: number, name: string, icon: string, attribute: string][]][] = [
  [
    1,
    '凡品',
    [
      [11, '照妖镜', 'shinto-shrine-mirror', '1#80|6#4|7#8'],
      [12, '定风珠', 'dragon-orb', '1#110|12#2'],
      [13, '引魂灯', 'lantern', '4#4|5#9'],
      [14, '缚龙索', 'prayer-beads', '4#5|5#8|11#2'],
      [15, '乾坤袋', 'swap-bag', '1#160'],
    ],
  ],
  [
    2,
    '灵品',
    [
      [21, '青莲宝座', 'lotus-flower', '1#240|6#8|7#16'],
      [22, '八荒鼓', 'drum', '4#9|5#18'],
      [23, '太极图', 'yin-yang', '6#9|7#20|20#9|21#20'],
    ],
  ],
];
const STARS = 10;
/** Stars at which a treasure unlocks a buff. */
const BUFFS: Record<number, number> = { 3: 6611, 6: 6612, 10: 6613 };
const BUFF_NAMES = ['护心', '疾行', '焚灯'];

const times = (attribute: string, factor: number): string => attribute.replace(/#(\d+)/g, (_, value) => `#${Number(value) * factor}`);

const ARTEFACTS: [type: number, attribute: string][] = [
  [1, '4#12|5#26'],
  [2, '1#300|6#12|7#24'],
  [3, '11#6|12#6'],
  [4, '20#12|21#26'],
];

/** Magic treasures in their groups, and the four artefacts. */
export function write(c: Content): void {
  c.refers('faBao_new', 'cost', 'item', 'cost');
  c.refers('faBao_new', 'cost2', 'item', 'cost');
  c.refers('faqi', 'item1', 'item', 'cost');
  c.refers('faqi', 'item2', 'item', 'cost');
  const [stone, crystal, feather, bone] = ['强化石', '赤晶', '灵羽', '龙骨'].map(name => c.id('item', name));
  for (const [i, id] of Object.values(BUFFS).entries())
    c.row('buff', id, { id, name: BUFF_NAMES[i], icon: ['healing-shield', 'wind-hole', 'flame-spin'][i], tipstxt: '法宝在身时一直有效。' });
  for (const [group, groupname, treasures] of MAGIC) {
    const rows = treasures.map(([type, name, icon, attribute]) => {
      const row = (lv: number) => ({
        group,
        groupname,
        type,
        name,
        icon,
        lv,
        upWay: group,
        condition: openAt(lv),
        attribute: lv ? times(attribute, lv) : '',
        ...(lv >= 8 && { percentage: '5#100' }),
        ...(group === 2 ? { cost2: `${crystal}#${2 + lv}`, limit2: 100 + lv * 50 } : { cost: `${feather}#${1 + lv}` }),
        ...(BUFFS[lv] && { showbuff: BUFFS[lv] }),
      });
      return [type, { 0: row(0), ...levels(STARS, row) }];
    });
    c.row('faBao_new', group, Object.fromEntries(rows));
    const suit = (level: number) => {
      const gives = { 生命: level * 100, 攻击: level * 5, 防御: level * 5 };
      return { buffdesc: wordsOf(gives), attribute: gainsOf(gives) };
    };
    c.row('newfbsuit', group, { 2: { 1: suit(1), 5: suit(5), 10: suit(10) }, 3: { 1: suit(2), 5: suit(8), 10: suit(16) } });
  }
  for (const [type, attribute] of ARTEFACTS) {
    const row = (level: number) => ({
      attribute: level ? times(attribute, level) : '',
      probability1: Math.max(1500, 9000 - level * 900),
      probability2: 500,
      upProbability: 10_000,
      // What the next tier costs: the last one has none.
      ...(level < STARS && { item1: `${stone}#${2 + level}&1#${500 * (1 + level)}`, item2: `${bone}#${1 + level}` }),
    });
    c.row('faqi', type, { 0: row(0), ...levels(STARS, row) });
  }
}
