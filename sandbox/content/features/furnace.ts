import { title_type } from '../../../src/core/title_type';
import type { Content } from '../Content';
import { closedTabs, levels, openAt } from '../steps';

/** Tabs of the furnace without sample content, and one whose page stands in the window of the war spirits too. */
const FURNACE = 560;
const CLOSED_TABS = [1, 2, 4, 12];

/** Pieces of the special slots: slot, name, picture, quality. */
const SPECIAL: readonly (readonly [slot: number, name: string, icon: string, quality: number])[] = [
  [401, '虚空之眼', 'sheikah-eye', 4],
  [402, '圣光之眼', 'beams-aura', 4],
  [403, '半神之心', 'hearts', 5],
  [405, '回春宝珠', 'potion-ball', 3],
  [406, '流云面纱', 'cowled', 3],
  [601, '光明纹章', 'sun', 4],
  [602, '虚空纹章', 'wind-hole', 4],
  [603, '混沌纹章', 'flame-spin', 4],
  [604, '秩序纹章', 'scales', 4],
  [723, '夜明宝珠', 'dragon-orb', 5],
];
const WINGS = ['初翎', '流光', '踏雪', '惊鸿', '垂天'];
const WING_ICONS = ['feathered-wing', 'angel-wings', 'fluffy-wing', 'liberty-wing', 'spiky-wing'];
const WING_SLOT = 404;
/** What is seen of the wings on one's back. */
const FIRST_WINGS = { look: 311, model: 94_003 } as const;
const VEIL_SLOT = 406;
const VEIL = 92406;
const REALMS = ['凝气', '筑基', '结丹', '元婴', '化神', '合道', '渡劫', '飞升'];
const STARS = [9, 10, 11];
const SLOTS: readonly (readonly [slot: number, name: string])[] = [
  [1, '武器'],
  [5, '衣服'],
  [4, '头盔'],
  [8, '项链'],
  [3, '护腕'],
  [2, '戒指'],
  [7, '腰带'],
  [6, '鞋子'],
];
/** What can be god-cast: the main pieces, and the soul rings. */
const CAST: readonly number[] = [...SLOTS.map(([slot]) => slot), 408, 409, 410, 411, 412];

const NOT_AGAIN = '今日不再提示';
/** What the player is asked: before something is made, insured, or insured again and again. */
const QUESTIONS: Readonly<Record<number, string>> = {
  184: '确定要合成{0}吗？',
  105: '是否消耗{0}个{1}为这件装备投保？',
  219: '开启{0}后，每次赔付都会再次扣除材料。是否开启？',
};

/** What the furnace raises, and what the forge raises beside the plain steps. */
export function write(c: Content): void {
  const [crystal, feather, bone] = ['赤晶', '灵羽', '龙骨'].map(name => c.id('item', name));
  for (const table of ['zhuhun', 'shenZhu', 'jinglian', 'chanshi', 'xiuxian', 'hunzhu', 'yihuo'])
    c.refers(table, 'condition', 'conditions', 'ids');
  for (const table of ['zhuhun', 'shenZhu', 'chanshi', 'xiuxian', 'fashenIds', 'hunzhu']) c.refers(table, 'cost', 'item', 'cost');
  c.row('open_level', FURNACE, closedTabs(CLOSED_TABS));

  for (const [id, text] of Object.entries(QUESTIONS))
    c.row('tipsBox', id, { id: Number(id), title: '提示', text, buttons: '取 消#确 定', ...(id !== '219' && { select: NOT_AGAIN }) });

  const look = { step: 1, stack: 1, power: 700, description: '熔炉前的匠人说，它还能更亮。' };
  for (const [slot, name, icon, quality] of SPECIAL)
    c.item({ name, slot, icon, quality, attributes: '1#180|7#12', ...look, ...(slot === VEIL_SLOT && { model: VEIL }) });

  for (const [slot, name] of [[WING_SLOT, '羽翼'] as const, ...SPECIAL]) {
    c.row(
      'zhuhun',
      slot,
      levels(15, level => ({
        type: slot,
        level,
        name,
        condition: openAt(level * 3),
        cost: `${crystal}#${level}`,
        attribute: `1#${level * 90}|6#${level * 4}|7#${level * 7}`,
        ...(level > 5 && { percentage: `1#${level * 10}` }),
        ...(level % 5 === 0 && {
          skillCondition: 1,
          conditionTxt: `${level}级激活`,
          specialIcon: 100 + level,
          specialTips: `铸魂 ${level} 级：炉火映出它的旧名。`,
        }),
      })),
    );
  }
  for (const [sort, slot] of CAST.entries())
    c.row(
      'shenZhu',
      slot,
      levels(12, level => ({
        type: slot,
        sort,
        level,
        condition: openAt(1),
        cost: `${bone}#${Math.ceil(level / 4)}&${crystal}#${level}`,
        attribute: `4#${level * 5}|5#${level * 9}`,
        specialAtt: `34#${level * 20}`,
        miniTips: '首领伤害：',
        ...(level >= 4 && { prefix: level >= 8 ? '神·' : '灵·' }),
        ...(level % 4 === 0 && {
          skillCondition: 1,
          conditionTxt: `${level}级激活`,
          specialIcon: 200 + level,
          specialTxt: `神铸 ${level} 级：刃上留着一线天火。`,
        }),
      })),
    );
  for (const [sort, [slot, name]] of SLOTS.entries()) {
    const bands = [10, 20, 30].map((bound, i) => `${crystal}#${2 + i * 3}|${bound}`);
    const refined = { levelMax: 30, condition: openAt(1), cost: bands.join(';'), attadd: '50#10&100#20&150#30' };
    c.row('jinglian', sort + 1, { id: sort + 1, subtype: slot, name, attribute: '1#40|7#3', ...refined });
    c.row(
      'chanshi',
      sort + 1,
      levels(10, level => ({
        level,
        subtype: slot,
        condition: openAt(level * 5),
        cost: `${feather}#${level * 2}`,
        pos: level * 150,
        attribute: `1#${level * 110}|6#${level * 3}`,
      })),
    );
  }

  const wings = WINGS.map((name, i) =>
    c.item({
      name: `${name}羽翼`,
      slot: WING_SLOT,
      icon: WING_ICONS[i]!,
      quality: 2 + i,
      step: i + 1,
      stack: 1,
      power: 800 * (i + 1),
      attributes: `1#${300 * (i + 1)}|4#${12 * (i + 1)}|5#${20 * (i + 1)}`,
      description: '风从翅下生。',
    }),
  );
  for (const [i, product] of wings.entries()) {
    const seen = { type: title_type.chibang, name: `${WINGS[i]}羽翼`, model: FIRST_WINGS.model + i, isShow: 0, roles: 1, weapons: 1 };
    c.row('title', FIRST_WINGS.look + i, { id: FIRST_WINGS.look + i, ...seen });
    const before = wings[i - 1];
    const itemid1 = [before && `${before}#1`, `${feather}#${10 + i * 15}`, i > 1 && `${crystal}#${i * 5}`].filter(Boolean).join('&');
    const recipe = 50_401 + i;
    c.row('compound_id', recipe, { id: recipe, hero: 1, page1: 504, page2: 2, name: '羽翼', product: `${product}#1`, itemid1, prompt1: 1 });
    const txt = `羽分${'一二三四五六七八九'[i]}色，行处生风。`;
    const row = { typename: `${WINGS[i]}羽翼`, compound: recipe, product: `${product}#1`, condition: openAt(1) };
    c.row('yihuo', i + 1, { id: i + 1, ...row, txt, txt2: '背上它，人人都看得见。' });
  }

  for (const [i, name] of REALMS.entries()) {
    const level = i + 1;
    const gains = `1#${level * 500}|4#${level * 10}|5#${level * 18}|7#${level * 20}`;
    const cost = `${crystal}#${level * 4}&${feather}#${level * 6}`;
    c.row('xiuxian', level, {
      id: level,
      rank: level,
      name,
      condition: openAt(level * 5),
      attribute: gains,
      cost,
      txt: '心灯长明，百邪不侵。',
    });
  }
  for (const type of STARS)
    for (let lv = 0; lv <= 20; lv++)
      c.row('fashenIds', type * 1000 + lv, {
        type,
        group: 1 + Math.floor(lv / 10),
        lv,
        ...(lv && { attribute: `1#${lv * 70}|${type - 5}#${lv * 3}`, attributeAdd: lv > 9 ? `1#${lv * 5}` : '' }),
        ...(lv < 20 && { cost: `${feather}#${1 + lv}` }),
      });
  for (let level = 1; level <= 30; level++)
    c.row('hunzhu', level, {
      group: Math.floor((level - 1) / 10),
      lv: level,
      cost: `${crystal}#${level}`,
      attribute: `1#${level * 60}`,
      attribute1: `7#${level * 4}`,
    });
}
