import { afterEach, beforeEach, expect, it } from 'vitest';
import { skin, withSkin } from '../../engine/skin';
import '../../game/features';
import { boxOf } from '../../engine/box';
import { testWindows } from '../testWindows';
import { UIBase } from '../UIBase';
import { type Channel, NoticeColumn } from './NoticeColumn';
import type { NoticeLine } from './NoticeLine';

const gains: Channel = { gains: true };
const news: Channel = { stay: 4000 };

let world: ReturnType<typeof testWindows>;
let column: NoticeColumn;
beforeEach(() => {
  world = testWindows({});
  column = new NoticeColumn();
});
afterEach(() => {
  world.pass(10_000);
  world.close();
});
const texts = () => (column.children as NoticeLine[]).filter(({ visible }) => visible).map(({ label }) => label.text);

it('shows four lines at most, of which the oldest goes; gains only push gains, and wait where none stands', () => {
  column.show(news, '甲');
  for (const text of ['一', '二', '三', '四']) column.show(gains, text);
  const first = texts();
  for (const text of ['乙', '丙', '丁', '戊']) column.show(news, text);
  column.show(gains, '五');
  const second = texts();
  world.pass(4400);
  expect([first, second, texts()]).toEqual([['甲', '二', '三', '四'], ['乙', '丙', '丁', '戊'], ['五']]);
});

it('hides or clears one channel and leaves the others where they are', () => {
  column.show(gains, '一');
  column.show(news, '甲');
  column.setVisible(gains, false);
  column.show(gains, '二');
  const hidden = [texts(), column.children[1]!.y];
  column.setVisible(gains, true);
  column.clear(news);
  expect([hidden, texts()]).toEqual([
    [['甲'], 0],
    ['一', '二'],
  ]);
});

it('steps aside when a window opens that says something where it stands', () => {
  const Result = withSkin(UIBase, skin('ResultSkin', { w: 680, h: 560, parts: { txt_score: { text: '12 : 9', w: 680, h: 560 } } }));
  world.stage.addChild(column);
  column.show(gains, '一');
  const { y } = column;
  const window = world.open(Result);
  world.pass(500);
  const score = boxOf(window.txt_score);
  expect([column.x + 60 <= score.x || column.x - 60 >= score.x + score.width, column.y]).toEqual([true, y]);
});
