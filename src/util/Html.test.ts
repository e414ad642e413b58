import { afterEach, expect, test } from 'vitest';
import type { Cm } from '../config/cm';
import { cm, goLive, platform } from '../core/live';
import { js_gameVars } from '../core/settings';
import { clock } from '../engine/clock';
import { Label } from '../engine/Label';
import './Logic';
import { Html } from './Html';

const before = { cm, platform };
afterEach(() => {
  goLive(before);
  js_gameVars.WXGS = js_gameVars.isIOS = js_gameVars.wxSelfChecking = undefined;
  clock.release();
});

test('markup becomes runs', () => {
  const nested = Html.str(`前${Html.str('红', 0xff0000)}后`, 0x00ff00);
  expect(Html.toEle(nested)).toEqual([
    { text: '前', color: 0x00ff00 },
    { text: '红', color: 0xff0000 },
    { text: '后', color: 0x00ff00 },
  ]);
  expect(Html.toEle(Html.str('前往获取', 0x01f801, true))).toEqual([{ text: '前往获取', color: 0x01f801, underline: true }]);
  expect(Html.toEle(Html.str('大', 1, false, 20))).toEqual([{ text: '大', color: 1, size: 20 }]);
  expect(Html.toEle(`<a href='event:5'>去</a><font color="#ff0000" size="14.5">MP</font>`)).toEqual([
    { text: '去', href: 'event:5' },
    { text: 'MP', color: 0xff0000, size: 14.5 },
  ]);
});

test('breaks, missing texts and texts that only look like markup', () => {
  expect(Html.toEle('一<BR/>二<br>三')).toEqual([{ text: '一\n二\n三' }]);
  expect([Html.toEle(undefined), Html.toEle(0), Html.toEle(7)]).toEqual([[], [], [{ text: '7' }]]);
  expect(Html.toEle('3 < 5 </font> <b>')).toEqual([{ text: '3 < 5 ' }, { text: ' <b>' }]);
});

test.each([
  ['<font color="#ff0000" size="14">甲</font>乙', { size: 14 }],
  ["<font size='14' color='0x00ff00'>甲</font>乙", { size: 14 }],
  [`${Html.str('甲', 0xff0000)}乙`, {}],
])('a rich text in one colour, and without any: %s', (markup, look) => {
  const runs = (color: object) => [
    { text: '甲', ...look, ...color },
    { text: '乙', ...color },
  ];
  expect(Html.toEle(Html.inOneColor(markup, 9))).toEqual(runs({ color: 9 }));
  expect(Html.toEle(Html.inOneColor(markup))).toEqual(runs({}));
  expect(Html.inOneColor('', 9)).toBe('');
});

test('a name from outside can neither colour nor link', () => {
  const name = '</font><a href="x">&lt;';
  expect(Html.toEle(Html.str(Html.esc(name), 7))).toEqual([{ text: name, color: 7 }]);
});

test('review builds show no pay words, and self-checking builds say so once a second', () => {
  const boxes: string[] = [];
  goLive({ platform: { ...platform, showModal: (_title, text) => boxes.push(text) } });
  clock.freeze(5000);
  js_gameVars.WXGS = js_gameVars.wxSelfChecking = true;
  expect(Html.toEle('充值100元，关注公众号')[0]!.text).toBe('充值100元，');
  js_gameVars.isIOS = true;
  expect(Html.toEle('首充100元红包')[0]!.text).toBe('100★福利');
  expect(boxes).toHaveLength(1);
  clock.advance(1001);
  Html.toEle('付费');
  expect(boxes).toHaveLength(2);
});

test.each([
  [9999, '9999', '9999'],
  [11_500, '1.15万', '1万'],
  [19_999, '1.99万', '1万'],
  [123_456, '12.34万', '12万'],
  [1_234_567, '123.4万', '123万'],
  [99_999_999, '9999万', '9999万'],
  [123_456_789, '1.23亿', '1亿'],
  [5e12, '50000亿', '5万亿'],
  [23_456_000_000_000_000, '234560000亿', '2亿亿'],
  [Number.NaN, '0', '0'],
])('%d reads %s, without decimals %s', (value, short, whole) => {
  expect(Html.numToWan(value)).toBe(short);
  expect(Html.numToWan7(value)).toBe(whole);
});

test.each([
  [9999, '9999'],
  [19_999, '2万'],
  [123_400, '12.34万'],
  [1_234_567, '123.5万'],
  [99_999_999, '1亿'],
])('a cost of %d is never told lower: %s', (cost, told) => expect(Html.costToWan(cost)).toBe(told));

test.each([
  ['a number, whatever it counts', '12999999/12999999', 60, '12999999/12999999'],
  ['a code', '群号583920123', 60, '群号583920123'],
  ['a short amount', '1.25亿', 24, '1.25亿'],
  ['a player', 'S1234.轻舟已过万重山', 130, '轻舟已过万重山'],
  ['a player with a number for a name', 'S1286.叶888888', 80, '叶888888'],
  ['a player with nothing else', 'S1286.583920123', 60, '583920123'],
  ['a thing', '·神话·九天玄雷沧浪战甲', 100, '·神话·…浪战甲'],
  ['several lines', '战力 28643501357\nS12.云海阁', 90, '战力 28643501357云海阁'],
])('a text that is too long keeps what counts: %s', (_, text, width, read) => {
  const label = new Label({ text, size: 16 }).setSize(width, Number.NaN) as Label;
  expect(label.lines.flatMap(({ pieces }) => pieces.map(piece => piece.text)).join('')).toBe(read);
  expect(label.textWidth).toBeLessThanOrEqual(width + 1);
});

test('quality colours: table, then lists, then red', () => {
  goLive({ cm: { qualitycolor: { 3: { color: '123456' } } } as unknown as Cm });
  expect([3, 15, 127, 200].map(Html.getItemColor)).toEqual([0x123456, 0xfb65c9, 0xe70909, 0xff0000]);
});
