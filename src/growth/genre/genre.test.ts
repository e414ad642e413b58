import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { gd, uim } from '../../core/live';
import { UIData } from '../../core/UIData';
import { requests } from '../../data/testGame';
import { FeijianModel } from '../../net/modules/FeijianModel';
import { StandingFigure } from '../../ui/figures/StandingFigure';
import { testWindows } from '../../ui/testWindows';
import '../../ui/hints/hintWorld';
import { FjlpFeiJianPanel } from './FjlpFeiJianPanel';
import { FjlpLiuPaiPanel } from './FjlpLiuPaiPanel';
import { FjlpTaskDialog } from './FjlpTaskDialog';

const ITEM = 7;
const genre = (id: number, profession: number) => ({ id, name: `派${id}`, profession, buffs: id * 10, model: 100 + id });
const skills = (genreId: number, level: number, showLock: string) => ({ genreId, level, buffs: '1#2', showLock, attribute: `1#${level}` });
const tables = {
  item: { [ITEM]: {} },
  attribute_score: { 1: { description: '生命', type: 1, sort: 1, display: 1 } },
  buff: { 1: { icon: 'a', tipstxt: '甲' }, 2: { icon: 'b', tipstxt: '乙' } },
  feijian: {
    0: { level: 0, cost: `${ITEM}#1` },
    1: { level: 1, cost: `${ITEM}#1`, attribute: '1#10' },
    2: { level: 2, cost: `${ITEM}#3`, attribute: '1#20' },
    3: { level: 3, attribute: '1#30' },
  },
  feijian_genre: Object.fromEntries([1, 2, 3, 4, 5, 6].map(id => [id, genre(id, id < 4 ? 1 : 2)])),
  feijian_skill: { 10: skills(1, 9, '2#3'), 11: skills(1, 2, '4#3'), 40: skills(4, 9, '2#3'), 60: skills(6, 9, '2#3') },
  feijian_task: Object.fromEntries([1, 2, 3, 4].map(id => [id, { id, goals: 100 + id, reward: `${ITEM}#1` }])),
  goals: Object.fromEntries([101, 102, 103, 104].map(id => [id, { id, count: 5, goInfo: `${id}` }])),
  global: { 500301: { value: `${ITEM}#2` } },
};
let game: ReturnType<typeof testWindows>;
let looks: number[];
beforeEach(() => {
  looks = [];
  vi.spyOn(StandingFigure.prototype, 'showLook').mockImplementation(look => void looks.push(look));
  game = testWindows(tables);
  Object.assign(gd.bag, { getCount: () => 2 });
  Object.assign(gd.player, { career: 1, sex: 1 });
});
afterEach(() => {
  game.close();
  vi.restoreAllMocks();
});

const reach = (feiJianId: number, feiJianGenreId = 1, beans: object[] = []) =>
  gd.feijian.updateFjlpData({ feiJianId, feiJianGenreId, beans: beans as never });

it('shows what the sword gives at each level, and offers the next one until there is none', () => {
  const page = game.open(FjlpFeiJianPanel);
  const seen = (level: number) => {
    reach(level);
    game.pass();
    const { txt_level, grp_sword, txt_gains, btn_up } = page;
    const [isNew, isFull] = ['暂无属性', '已满级'].map(words => txt_gains.text.includes(words));
    return [txt_level.text, grp_sword.filter, isNew, isFull, btn_up.label, btn_up.enabled];
  };
  expect([0, 1, 3].map(seen)).toEqual([
    ['', 'grey', true, false, '升 级', true],
    ['1阶', null, false, false, '升 级', true],
    ['3阶', null, false, true, '已满级', false],
  ]);
});

it('asks once for a level, however often the button is tapped while the bar fills', () => {
  const page = game.open(FjlpFeiJianPanel);
  const sent = requests(FeijianModel.ins(), 'send1');
  const shown = vi.spyOn(uim, 'show');
  game.tap(page.btn_up);
  game.pass(300);
  game.tap(page.btn_up);
  game.tap(page.btn_gift);
  expect([sent.length, shown.mock.calls.length]).toEqual([0, 0]);
  game.pass(200);
  game.pass(500);
  expect(sent).toEqual([['send1']]);
});

it('locks skills above the level of the sword and tells what the next step of each one needs', () => {
  const told = vi.fn();
  game.live({ tips: { showTips: told, closeTip() {} } as never });
  const page = game.open(FjlpFeiJianPanel);
  reach(2);
  game.pass();
  const cells = page.list_skills.cells as unknown as { txt_lock: { text: string } }[];
  for (const cell of page.list_skills.cells) game.tap(cell);
  const texts = told.mock.calls.map(([, text]) =>
    String(text)
      .replace(/<[^>]*>/g, '')
      .split('\n')
      .slice(0, 2),
  );
  expect(cells.map(cell => cell.txt_lock.text)).toEqual(['', '飞剑3阶解锁']);
  expect(texts).toEqual([
    ['飞剑4阶激活下一级技能', '甲'],
    ['飞剑3阶激活技能', '乙'],
  ]);
  reach(2, 0);
  game.pass();
  expect([page.txt_full2.visible, page.scro_skills.visible]).toEqual([true, false]);
});

it('turns the tapped card to the front and asks for its genre, of the career that is shown', () => {
  const page = game.open(FjlpLiuPaiPanel);
  const sent = requests(FeijianModel.ins(), 'send4');
  const cards = [...page.grp_cards.children].sort((a, b) => b.scale - a.scale || b.x - a.x);
  const places = () => cards.map(({ x }) => Math.round(x));
  const [front, right, left] = places();
  game.tap(cards[2]!);
  game.tap(page.btn_choose);
  game.tap(cards[1]!);
  game.tap(page.radio_career2);
  expect([sent.length, page.radio_career1.selected]).toEqual([0, true]);
  game.pass(500);
  expect(places()).toEqual([right, left, front]);
  game.tap(page.btn_choose);
  game.tap(page.radio_career2);
  game.tap(page.btn_choose);
  expect(sent).toEqual([
    ['send4', 3],
    ['send4', 6],
  ]);
  expect(looks).toEqual([101, 102, 103, 104, 105, 106]);
});

it('names the chosen genre and the price of another one; the first is free', () => {
  const page = game.open(FjlpLiuPaiPanel, new UIData());
  const seen = (id: number) => {
    reach(1, id);
    return [page.txt_title.text, (page as unknown as { _useConsumption: { visible: boolean } | null })._useConsumption?.visible ?? false];
  };
  expect([2, 0].map(seen)).toEqual([
    ['派2', true],
    ['未选择', false],
  ]);
});

it('lists tasks that can be claimed first and claimed ones last, and leaves out those that the zone does not name', () => {
  const dialog = game.open(FjlpTaskDialog);
  const sent = requests(FeijianModel.ins(), 'send5');
  reach(1, 1, [
    { goalId: 101, curCount: 5, state: 1 },
    { goalId: 102, curCount: 4, state: 0 },
    { goalId: 104, curCount: 5, state: 0 },
  ]);
  game.pass();
  const rows = dialog.list_tasks.data.items as { text: string; status: number }[];
  expect(rows.map(({ text, status }) => [text, status])).toEqual([
    ['104', 1],
    ['102', 0],
    ['101', 2],
  ]);
  game.tap((dialog.list_tasks.cells[0] as unknown as { btn_get: never }).btn_get);
  expect(sent).toEqual([['send5', 4]]);
});
