import { QUALITY } from '../../../src/art/palette';
import { title_type } from '../../../src/core/title_type';
import { bless } from '../blessing';
import type { Content } from '../Content';
import { levels, openAt } from '../steps';

const { cloth, weapon, foot, title, huiji, flying, zuoqi, matrix, chibang } = title_type;

/** Appearances by kind, that a role can put on over its gear: what each has from the start, and what it gives. */
const LOOKS: [type: number, id: number, name: string, model: number, attribute: string, from?: string][] = [
  [title, 1, '初入江湖', 0, '1#120'],
  [title, 2, '青岚守灯人', 0, '1#260|6#12|7#24', '守满青岚镇七夜的灯。'],
  [title, 3, '山君之敌', 0, '1#480|4#18|5#36', '击败牛角山君一百次。'],
  [cloth, 101, '雪夜行衣', 91401, '1#300|6#20|7#40'],
  [cloth, 102, '朱雀羽衣', 91402, '1#520|6#36|7#70', '朱雀匣里有机会找到。'],
  [cloth, 103, '听雨蓑衣', 91403, '1#380|6#24|7#52'],
  [cloth, 104, '山河锦袍', 91404, '1#760|6#52|7#98', '灯会时向锦绣坊换取。'],
  [weapon, 201, '月下霜刃', 92401, '4#20|5#44'],
  [weapon, 202, '裂岳古刃', 92402, '4#36|5#80', '从山君的宝箱里得来。'],
  [chibang, 301, '纸鸢之翼', 94001, '1#400|11#12'],
  [chibang, 302, '流萤之翼', 94002, '1#680|11#20', '集齐四只灯笼换取。'],
  [zuoqi, 401, '赤虎', 95001, '1#600|12#16'],
  [zuoqi, 402, '白鹤', 95002, '1#820|12#24', '喂养鹤雏三十日。'],
  [foot, 551, '莲步', 0, '12#8'],
  [foot, 552, '踏火', 0, '12#14', '走过焚天谷的人才有。'],
  [flying, 601, '青霜飞剑', 96001, '4#24|5#50', '以残剑三柄重铸。'],
  [matrix, 701, '八卦光环', 7010, '6#16|7#30'],
  [huiji, 801, '守夜徽记', 0, '1#90'],
  [huiji, 802, '追风徽记', 0, '12#6', '在竞速中名列前三。'],
];
/** What every role begins with. */
export const FIRST_LOOKS = [1, 101, 103, 201, 301, 401, 551, 701, 801];
/** Appearances that rise level by level. */
const RISING = [101, 102, 103, 104, 201, 202, 301, 302, 401, 402, 601];
/** Boxes that hold an appearance. */
const BOXES: [look: number, name: string, icon: string][] = [
  [101, '雪夜行衣匣', 'robe'],
  [102, '朱雀羽衣匣', 'layered-armor'],
  [302, '流萤之翼匣', 'fluffy-wing'],
  [601, '青霜飞剑匣', 'shining-sword'],
];
const LEVELS = 10;
/** What each devoured look adds. */
const DEVOURED = 70_401;
const SWORD_BUFF = 6601;

const times = (attribute: string, factor: number): string => attribute.replace(/#(\d+)/g, (_, value) => `#${Math.round(value * factor)}`);

export function write(c: Content): void {
  const [feather, bone] = ['灵羽', '龙骨'].map(name => c.id('item', name));
  c.refers('fashionlevel', 'cost', 'item', 'cost');
  for (const [type, id, name, model, attribute, from] of LOOKS) {
    // A mount comes with its rider, who wears neither hat nor weapon.
    const gear = type === zuoqi ? 2 : 1;
    c.row('title', id, {
      id,
      type,
      name,
      attribute,
      roles: gear,
      weapons: gear,
      index: id,
      isShow: 1,
      ...(from ? { showText: from } : {}),
      ...(model && { model }),
      ...(type === flying && { effectmodel: model }),
      ...([cloth, weapon].includes(type as 0) && { paging: 1 }),
      ...(RISING.includes(id) && { fslevelup: 1 }),
      ...(id === 102 && { tips: '行走时脚下有火羽飘落。', devour: 1 }),
      ...(id === 3 && { percentage: '5#300' }),
    });
    if (!RISING.includes(id)) continue;
    const row = (level: number) => ({
      level,
      fashiontype: type,
      attr: times(attribute, 1 + level / 5),
      cost: `${type === zuoqi ? bone : feather}#${level * 2}`,
      ...(level === LEVELS && { percent: '5#500' }),
      ...(type === flying && level >= 5 && { buff2: `${SWORD_BUFF}#1` }),
    });
    c.row('fashionlevel', id, levels(LEVELS, row));
  }
  for (const [id, name, icon] of BOXES) c.item({ name, icon, quality: 5, useType: 4, useParam: String(id), description: '打开便可穿上。' });
  c.row('global', DEVOURED, { value: '1#60|4#3|5#6' });
  c.row('global', 28_102, { value: '4' }); // pixels between two titles
  const stars = (title: number, icon: string) =>
    levels(30, level => ({
      title,
      icon,
      level,
      condition: openAt(level),
      cost: `${bone}#${Math.ceil(level / 3)}`,
      attribute: `1#${90 + level * 60}|4#${level * 2}|5#${level * 4}`,
    }));
  c.row('titleStreng', 1, { 801: stars(801, 'lantern'), 802: stars(802, 'eagle-head') });
  bless(c, SWORD_BUFF, '剑气', 'spinning-sword', { 攻击: 80 });
  c.row('effect', 7010, { name: '八卦', model: 87010, action: 1, dir: 0, x: 0, y: 0 });
  for (const level of [1, 2, 3, 4]) c.row('chenghaoStrengthen', level, { cost: `${c.id('item', '称号灵石')}#1` });
  // A glint on an icon. Files of such effects have room around them, so cells show them far off.
  c.row('effect', 620, { name: '宝光', model: 80620, action: 1, dir: 0, x: -684, y: -646 });
  c.row('modelInfo', 80620, { 1: { intval: 120, modelSize: 75 } });
  for (const [quality, { text }] of QUALITY.entries()) c.row('qualitycolor', quality, { color: text.slice(1).toLowerCase() });
  c.row('activitys', 1, { id: 1, group: 1, index: 1, name: '灯会签到', showType: 1, conditions: 5 });
  c.row('dailyActivityTime', 1, { id: 1, name: '夜巡青岚', activityType: 1, startTime: 20 * 60, overTime: 20 * 60 + 30, weekday: '' });
}
