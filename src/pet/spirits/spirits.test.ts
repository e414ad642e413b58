import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Answer } from '../../core/Answer';
import type { CallBack3 } from '../../core/callbacks';
import { gd } from '../../core/live';
import { heard, requests } from '../../data/testGame';
import { NewzhanlingModel } from '../../net/modules/NewzhanlingModel';
import type { TabRecord } from '../../ui/tabs';
import { testWindows } from '../../ui/testWindows';
import '../../ui/hints/hintWorld';
import { ZlEquipPop } from './windows';
import { ZlEquipPanel } from './ZlEquipPanel';
import { ZlEquipPanel2 } from './ZlEquipPanel2';

const [HOLDS, FAILS] = [1, 2];
const ranks = Object.fromEntries(Array.from({ length: 36 }, (_, level) => [level, { level, cost: '7#1', condition: HOLDS, model: 0 }]));
const tables = {
  conditions: { [HOLDS]: { conditionType: 1, conditionParam: 0 }, [FAILS]: { conditionType: 1, conditionParam: 999, txt: '九百级开启' } },
  item: { 7: {}, 8: {} },
  zhanlingup: {
    0: { level: 0, cost: '7#5&8#3', condition: HOLDS },
    1: { level: 1, condition: HOLDS },
    2: { level: 2, cost: '7#1', condition: FAILS },
  },
  zhanlingtwo: ranks,
  global: { 145003: { value: HOLDS }, 145004: { value: '10#20#30' } },
  title: { 401: { id: 401, type: 13, name: '虎' } },
  fashionlevel: { 401: {} },
};

let game: ReturnType<typeof testWindows>;
const held: Record<number, number> = {};
beforeEach(() => {
  game = testWindows(tables);
  Object.assign(held, { 7: 5, 8: 3 });
  Object.assign(gd.bag, { getCount: (id: number) => held[id] ?? 0 });
});
afterEach(() => {
  game.close();
  vi.restoreAllMocks();
});

it.each([
  ['all parts of the cost are there', 0, 3, true],
  ['one is short', 0, 2, false],
  ['there is no cost', 1, 3, false],
  ['the condition does not hold', 2, 3, false],
])('can raise the mounts when %s: level %i', (_, level, count, rises) => {
  held[8] = count;
  gd.zhanling.zlLevel = level;
  expect(gd.zhanling.checkZhanlingUp()).toBe(rises);
});

it('ignores a level of 0, and shows a form when it is had for the first time', () => {
  const told = heard(gd.zhanling);
  const show = vi.spyOn(game.uim, 'show').mockReturnValue(null as never);
  gd.zhanling.setZhanlingLevel(12);
  gd.zhanling.setZhanlingLevel(0);
  gd.zhanling.changeZhanlingHuanhuaInfo({ type: 3, level: 0 });
  gd.zhanling.changeZhanlingHuanhuaInfo({ type: 4, level: 2 });
  gd.zhanling.changeZhanlingHuanhuaInfo(null);
  expect([gd.zhanling.zlLevel, told, gd.zhanling.huanhuaDic]).toEqual([12, [['mount'], ['form'], ['form'], ['form']], { 3: 0, 4: 2 }]);
  expect(show.mock.calls).toEqual([[3005, expect.objectContaining({ args: [1] })]]);
});

it('has a tab for awakening only while a mount that can awaken is owned', () => {
  const names = () => {
    const names = (game.open(ZlEquipPop).radioList!.data.items as TabRecord[]).map(({ showDesc }) => showDesc);
    game.uim.hide(5000);
    return names;
  };
  expect(names()).not.toContain('觉醒');
  gd.fame.titleDic[401] = { titleId: 401, level: 1, timeout: 0, attrFloor: null };
  expect(names()).toContain('觉醒');
});

it('raises the mounts at a tap, and says what the next level asks for', () => {
  const sent = requests(NewzhanlingModel.ins(), 'send1');
  const page = game.open(ZlEquipPanel);
  game.tap(page.btn_up);
  gd.zhanling.setZhanlingLevel(1);
  expect([page.btn_up.enabled, page.txt_condition.visible, page.txt_condition.text]).toEqual([false, true, '九百级开启']);
  gd.zhanling.setZhanlingLevel(2);
  expect([page.btn_up.label, sent]).toEqual(['已满级', [['send1']]]);
});

it.each([
  [5, false, ''],
  [15, true, '获取直升卡，直升20阶战灵'],
  [35, false, ''],
])('offers the card that leads further at rank %i: %s', (rank, isOffered, words) => {
  gd.zhanling.zlLevel2 = rank;
  const page = game.open(ZlEquipPanel2);
  expect([page.lab_tip.visible, page.lab_tip.visible ? page.lab_tip.text : '']).toEqual([isOffered, words]);
});

it('asks before a rank is paid that a card would give, until the player wants no more questions', () => {
  const sent = requests(NewzhanlingModel.ins(), 'send15');
  gd.zhanling.zlLevel2 = 15;
  const page = game.open(ZlEquipPanel2);
  const answer = (value: number) => (game.questions.at(-1)![2] as CallBack3).exec(value);
  game.tap(page.btn_up);
  answer(Answer.CANCEL);
  game.tap(page.btn_up);
  answer(Answer.AGREE_SELECT);
  game.tap(page.btn_up);
  expect([game.questions.length, sent.length]).toEqual([2, 2]);
});

it('shows earlier looks of the spirit, and no later ones', () => {
  gd.zhanling.zlLevel2 = 21;
  const page = game.open(ZlEquipPanel2);
  const arrows = () => [page.img_left.visible, page.img_right.visible];
  const seen = [arrows()];
  for (let i = 0; i < 2; i++) {
    game.tap(page.img_left);
    seen.push(arrows());
  }
  expect(seen).toEqual([
    [true, false],
    [true, true],
    [false, true],
  ]);
});
