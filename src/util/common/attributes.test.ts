import { afterEach, beforeEach, expect, test } from 'vitest';
import type { Cm } from '../../config/cm';
import { cm, gd, goLive } from '../../core/live';
import type { Gd } from '../../data/gd';
import { CommonUtils } from '../CommonUtils';
import { Html } from '../Html';

const before = { cm, gd };
const player = { career: 1, getLvParam: () => 400 };

beforeEach(() => {
  const attribute_score = {
    1: { description: '生命', type: 2, display: 1 },
    4: { description: '攻击下限', type: 1, display: 1, sort: 1, color: '00ff00' },
    5: { description: '攻击上限', type: 1, display: 1, sort: 1 },
    6: { description: '防御下限', type: 1, display: 1, sort: 2 },
    9: { description: '幸运', type: 1 },
    11: { description: 'MP恢复', type: 1, display: 1, group: 1, xldescription: '灵力' },
    12: { description: '暴击', type: 3, display: 1, group: 2 },
    ...Object.fromEntries([7, 20, 21, 92, 93, 94, 95].map(id => [id, { description: `${id}`, type: 1, display: 1 }])),
  };
  goLive({ cm: { attribute_score, textstyle2: {} } as unknown as Cm, gd: { player } as unknown as Gd });
});
afterEach(() => {
  player.career = 1;
  goLive(before);
});

/** What a label shows of a rich text. */
const shown = (markup: string): string =>
  Html.toEle(markup)
    .map(run => run.text)
    .join('');

test.each([
  ['a range', '4#10|5#20', '攻击：10-20'],
  ['a range without its upper value', '4#10', '攻击：10'],
  ['percents', '1#500', '生命：5%'],
  ['percents with decimals', '1#550|11#3', '生命：5.5%\nMP恢复：3'],
  ['the order of the table, without hidden and unknown attributes', '12#8|9#1|77#1|5#2|4#1', '攻击：1-2\n暴击：8'],
  ['the part of the career', '1#100&1#200', '生命：2%', 2],
  ['one part for all careers', '1#100', '生命：1%', 3],
  ['nothing', '', ''],
])('getAttr shows %s', (_what, text, lines, career = 1) => {
  player.career = career;
  expect(shown(CommonUtils.getAttr(text))).toBe(lines);
});

test('getAttr: columns, share of the level, multiplier, values only', () => {
  const text = '11#3|12#8|6#5';
  expect(shown(CommonUtils.getAttr(text, true, null, null, 2, 12))).toBe('防御：5     MP恢复：3\n暴击：8');
  expect(shown(CommonUtils.getAttr('12#8', true, null, null, 1, 0, true))).toBe('暴击：8(2.00%)');
  expect(shown(CommonUtils.getAttr(text, true, null, null, 1, 0, false, false, false, true, false, 2))).toBe('10\n6\n16');
  expect(CommonUtils.getCurData().map(([name, value]) => shown(name + value))).toEqual(['防御：10', 'MP恢复：6', '暴击：16']);
  expect(shown(CommonUtils.getXianLingAttr('11#3'))).toBe('灵力：3');
});

test('getAttrSimple joins the attacks of all careers and both defences', () => {
  const level = '4#320|5#400|92#320|93#400|94#320|95#400|6#160|7#200|20#160|21#200|1#5000';
  expect(shown(CommonUtils.getAttrSimple(level, true, 1, 2))).toBe('攻  魔  道：320-400\n双       防：160-200\n生命：50%');
  expect(shown(CommonUtils.getAttrSimple('4#10|5#20', true, 1, 2, false, 3))).toBe('攻击：30-60');
  expect(Html.toEle(CommonUtils.getAttrSimple('4#10', true, 1, 2, false, 1, 1, 0, true, false))[0]!.color).toBe(1);
});

test('bonuses in percent', () => {
  const lines = (list: { name: string; attribute: string }[]) => list.map(line => shown(line.name + line.attribute));
  expect(lines(CommonUtils.getpreceAttr('1#550|11#5', 1, 2, 2, '1#1000'))).toEqual(['生命加成：11%  (满级:20%)']);
  expect(lines(CommonUtils.getpreceAttrSimple('5#100|93#200|95#300|21#100|1#100'))).toEqual([
    '攻  魔  道：2%',
    '生命加成：1%',
    '魔防增加：1%',
  ]);
  expect(lines(CommonUtils.getpreceAttr1('4#50|5#150|1#9'))).toEqual(['攻击下限：0.50%', '攻击上限：1.50%']);
});

test('tooltips show three groups', () => {
  expect(CommonUtils.getTipsAttr('4#1|5#2|11#3|12#400', 1, ['4#10']).map(shown)).toEqual(['攻击：11-2', 'MP恢复：3', '暴击：4%']);
});

test('sums and differences', () => {
  expect(CommonUtils.mergeAttrObj1('7#5|1#3&7#9', '1#2')).toBe('1#5|7#5');
  expect(CommonUtils.mergeAttrObj1('', '1#2')).toBe('1#2');
  expect(CommonUtils.getNewAttr(['7#5|1#3', '1#2'])).toBe('7#5|1#5');
  expect(CommonUtils.getNewAttr(['7#5|1#3', '1#2'], null, { 7: 1 })).toBe('1#5');
  expect(CommonUtils.getNewAttr([])).toBe('');
  expect(CommonUtils.spliceSrt('4#10|5#20|1#3&1#9')).toBe('4#20|1#3');
  expect(CommonUtils.get2AttributeDiff('1#10|7#5', '1#12|7#5|9#1')).toBe('1#2|9#1');
  expect(CommonUtils.getNewAttrMap('1#2|4#3', 10)).toBe('1#20|4#30');
  expect(CommonUtils.getZeroAttr('1#2|4#3')).toBe('1#0|4#0');
  expect(CommonUtils.divideAttrByGrp('1#2|11#3|4#1')).toEqual(['1#2|4#1', '11#3', '']);
});
