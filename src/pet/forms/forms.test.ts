import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { gd } from '../../core/live';
import { UIData } from '../../core/UIData';
import { letTell } from '../../data/letTell';
import { requests } from '../../data/testGame';
import { NewzhanlingModel } from '../../net/modules/NewzhanlingModel';
import { TitleModel } from '../../net/modules/TitleModel';
import type { PopCommon } from '../../ui/PopCommon';
import { testWindows } from '../../ui/testWindows';
import '../../ui/hints/hintWorld';
import { divineSkill } from './DivineSkill';
import type { FormFace } from './FormCard';
import { XiuLuoHuanhuaPanel, ZhanlingHuanhuaPanel2 } from './families';
import { ZhanlingJueXingPanel, ZhanlingTuPoPanel } from './steps';
import { ZhanlingHuanhuaPanel } from './ZhanlingHuanhuaPanel';

const [HOLDS, FAILS] = [1, 2];
const form = (type: number, show: number) => ({ 0: { type, level: 0, name: `形${type}`, show, cost: '7#1', attribute: '1#5' } });
const stages = {
  0: { level: 0, cost: '8#1', attribute: '1#1' },
  1: { level: 1, cost: '8#2', attribute: '1#2' },
  2: { level: 2, condition: FAILS, attribute: '1#3' },
};
const fit = (level: number, isshow?: number) => ({
  titleid: 401,
  level,
  isshow,
  cost: level < 2 ? '7#1' : undefined,
  attribute: `1#${level}`,
});
const tables = {
  conditions: { [HOLDS]: { conditionType: 1, conditionParam: 0 }, [FAILS]: { conditionType: 1, conditionParam: 999 } },
  item: { 7: {}, 8: {} },
  title: {
    401: { id: 401, type: 13, name: '虎', cost: '8#3', attribute: '1#100' },
    402: { id: 402, type: 13, name: '鹤' },
    400: { id: 400, type: 13, name: '鹿' },
  },
  zhanlinghuanhua: { 1: form(1, 1), 2: form(2, 0), 3: form(3, 1) },
  zhanhun: { 1: stages },
  xiuluohuanhua: { 5: form(5, 1) },
  newhuashen: { 5: stages },
  zhanhunqihe: { 401: { 0: fit(0, 1), 1: fit(1), 2: fit(2) }, 402: { 0: fit(0, 0) }, 400: { 0: fit(0) } },
  fashionlevel: { 401: { 1: { level: 1, attr: '1#7', cost: '7#1' }, 2: { level: 2, attr: '1#9', cost: '7#1', condition: FAILS } } },
  zhanhuntupo: { 401: { 0: { level: 0, cost: '7#2' }, 1: { level: 1, attribute: '1#9' } } },
  attribute_score: { 1: { description: '生命', type: 1, sort: 1, display: 1 } },
};

let game: ReturnType<typeof testWindows>;
let sent: unknown[][];
const own = (...ids: number[]) => {
  for (const titleId of ids) gd.fame.titleDic[titleId] = { titleId, level: 1, timeout: 0, attrFloor: null };
};
beforeEach(() => {
  game = testWindows(tables);
  sent = requests(NewzhanlingModel.ins(), 'send6', 'send8', 'send11', 'send21');
  vi.spyOn(gd.bag, 'sendReqUseItem').mockImplementation((...use) => void sent.push(['use', ...use]));
});
afterEach(() => {
  game.close();
  vi.restoreAllMocks();
});

const step = (level: number, buff2?: string, condition = HOLDS) => ({ level, buff2, condition });
const SKILLS = [step(0), step(1, '10#1'), step(2, '10#1'), step(3, '20#1'), step(4, '30#1', FAILS)];
it.each([
  ['before the first one', 0, true, { buff: 10, isReached: false, from: 1 }],
  ['at the first one', 1, true, { buff: 10, isReached: true, from: 1, next: { buff: 20, level: 3 } }],
  ['at a later one whose successor is closed', 3, true, { buff: 20, isReached: true, from: 1 }],
  ['where only the first one counts', 3, false, { buff: 10, isReached: true, from: 1 }],
])('knows the divine skill %s', (_, level, hasLater, view) => {
  expect(divineSkill(SKILLS, SKILLS[level], hasLater)).toEqual(view);
});

it('activates, raises and wears forms of the war spirit', () => {
  const page = game.open(ZhanlingHuanhuaPanel2);
  const seen = () => [page.btn_act.visible, page.btn_up0.visible && page.btn_up0.label, page.btn_choose.visible];
  expect([page.itemlist.data.length, seen()]).toEqual([2, [true, false, false]]);
  game.tap(page.btn_act);
  gd.zhanling.setZhanlingHuanhuaInfo({ huanHuanList: [{ type: 1, level: 0 }], moduleType: 0 });
  gd.zhanling.getHuanhuaZLDic([]);
  expect(seen()).toEqual([false, '升 阶', true]);
  game.tap(page.btn_up0);
  game.tap(page.btn_choose);
  gd.zhanling.zlHuanhuaType = 1;
  gd.zhanling.updateHuanhuaZLDic({ type: 1, level: 1 });
  expect(seen()).toEqual([false, '已满阶', false]);
  expect(sent).toEqual([
    ['use', 1, 7],
    ['send8', 1],
    ['send6', 1],
  ]);
});

it('stays with the form that was activated', () => {
  const window = game.uim.show(3005, new UIData(null, 1)) as unknown as PopCommon;
  game.pass();
  const page = window.page as ZhanlingHuanhuaPanel2;
  const chosen = () => (page.itemlist.selectedItem as FormFace).id;
  page.itemlist.selectedIndex = 1;
  expect(chosen()).toBe(3);
  gd.zhanling.changeZhanlingHuanhuaInfo({ type: 3, level: 0 });
  game.pass();
  expect([window.page === page, chosen(), page.btn_up0.visible]).toEqual([true, 3, true]);
});

it('stays with a mount when another one comes before it', () => {
  own(402);
  const page = game.open(ZhanlingHuanhuaPanel);
  const chosen = () => (page.itemlist.selectedItem as FormFace).id;
  page.itemlist.selectedIndex = 1;
  gd.fame.updateFashionInfo([]);
  const before = chosen();
  own(400);
  letTell(gd.fame, 'titleWorn');
  expect([before, page.itemlist.data.length, chosen()]).toEqual([402, 3, 402]);
});

it('drops asura forms that a new list lacks', () => {
  gd.zhanling.updateXiuLuoHuanHua({ huanHuanList: [{ type: 5, level: 0 }], moduleType: 0 });
  const page = game.open(XiuLuoHuanhuaPanel);
  game.tap(page.btn_up0);
  game.tap(page.btn_choose);
  gd.zhanling.updateXiuLuoHuanHua({ huanHuanList: [], moduleType: 0 });
  expect(page.btn_act.visible).toBe(true);
  expect(sent).toEqual([
    ['send21', 5, 1],
    ['send21', 5, 2],
  ]);
});

it('lists a mount before it is owned where its row says so, and gets it out of its items', () => {
  const page = game.open(ZhanlingHuanhuaPanel);
  expect([page.itemlist.data.length, page.btn_up0.label, page.img_huanhua.enabled]).toEqual([1, '激 活', false]);
  game.tap(page.btn_up0);
  own(401, 402);
  letTell(gd.fame, 'titleWorn');
  expect([page.itemlist.data.length, page.btn_up0.label, page.img_huanhua.enabled]).toEqual([2, '升 阶', true]);
  expect(sent).toEqual([['use', 3, 8]]);
});

it('raises the fit while the button is held: after a second, then after each answer', () => {
  own(401);
  const page = game.open(ZhanlingHuanhuaPanel);
  const { x, y } = page.btn_up0.localToGlobal(20, 20);
  game.stage.touches.begin(1, x, y);
  game.pass(1100);
  gd.zhanling.updateNewHuanHua({ type: 401, level: 1 });
  game.pass(250);
  expect(sent).toEqual([
    ['send11', 401],
    ['send11', 401],
  ]);
  gd.zhanling.updateNewHuanHua({ type: 401, level: 2 });
  game.pass(250);
  game.stage.touches.end(1, x, y);
  expect([sent.length, page.txt_steps.text]).toEqual([2, '2%']);
});

it('awakens and breaks through owned mounts as far as there are open steps', () => {
  own(401);
  const titles = requests(TitleModel.ins(), 'send24', 'send33');
  const awakening = game.open(ZhanlingJueXingPanel, null, 5001);
  const seen = () => [awakening.txt_steps.text, awakening.btn_juexing.visible, awakening.img_tip.visible && awakening.img_tip.caption];
  expect(seen()).toEqual(['0级 › 1级', true, false]);
  game.tap(awakening.btn_juexing);
  gd.fame.updateFashionInfo([{ titleId: 401, level: 1 }]);
  expect(seen()).toEqual(['1级', false, '未开放']);
  game.uim.hide(5001);
  const limits = game.open(ZhanlingTuPoPanel, null, 5002);
  game.tap(limits.btn_juexing);
  expect(titles).toEqual([
    ['send24', 401],
    ['send33', 401],
  ]);
});
