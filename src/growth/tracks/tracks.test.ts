import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { gd } from '../../core/live';
import { letTell } from '../../data/letTell';
import { FashenModel } from '../../net/modules/FashenModel';
import { testWindows } from '../../ui/testWindows';
import '../../ui/hints/hintWorld';
import '../../game/features';
import { ChiBangPanel } from './ChiBangPanel';
import { JianZhenPanel } from './JianZhenPanel';
import { stageSigns } from './JingMaiPanel';
import { WangGuanPanel } from './plainTracks';
import { ShenYinPanel } from './ShenYinPanel';
import type { TrackPage } from './TrackPage';
import { TRACK } from './trackTable';

const row = (type: number, lv: number, group: number, more = {}) => ({ type, lv, group, attribute: `1#${lv}`, cost: '7#3', ...more });
const wings = [20, 21, 31].map(lv => row(TRACK.wings, lv, Math.ceil(lv / 10)));
const FAILS = 9;
const tables = {
  conditions: { [FAILS]: { conditionType: 1, conditionParam: 999 } },
  shenyin: { 1: { number: 10 }, 2: { number: 20 }, 3: { number: 30, showcondition: FAILS } },
  item: { 7: {} },
  attribute_score: { 1: { description: '生命', type: 1, sort: 1, display: 1 } },
  fashenlv: {
    [TRACK.crown]: { 0: row(5, 0, 0, { attribute: '' }), 1: row(5, 1, 0), 7: row(5, 7, 1), 8: row(5, 8, 1, { cost: '' }) },
    [TRACK.wings]: Object.fromEntries(wings.map(one => [one.lv, one])),
    [TRACK.formation]: Object.fromEntries(
      ['', 'a#1', 'a#1', 'b#2', 'a#1'].map((skillsepcial, lv) => [lv, row(12, lv, 0, { skillsepcial })]),
    ),
  },
  fashen: { [TRACK.wings]: { 2: { 20: wings[0] }, 3: { 21: wings[1] }, 4: { 31: wings[2] } } },
};

let game: ReturnType<typeof testWindows>;
const reach = (type: number, star: number) => gd.fashen.updateFsData({ type, rank: 0, star, huanhuaId: 0 });
const lit = (page: TrackPage) => page.list_marks.data.items.filter(({ picture }) => /^(y_circle|fb_star_0)$/.test(picture)).length;
beforeEach(() => {
  game = testWindows(tables);
  Object.assign(gd.activity, { checkIsOpenActivity: () => false });
});
afterEach(() => {
  game.close();
  vi.restoreAllMocks();
});

it('raises a track level by level until it ends', () => {
  const asked = vi.spyOn(FashenModel.ins(), 'send1').mockImplementation(() => {});
  const page = game.open(WangGuanPanel);
  expect([page.txt_attr1.text, page.txt_title.text, lit(page)]).toEqual(['暂无属性 生命 › 1', '飞剑 · 0阶', 0]);
  reach(TRACK.crown, 7);
  expect([page.txt_attr1.text, page.txt_title.text, lit(page)]).toEqual(['生命 7 › 8', '飞剑 · 1阶', 2]);
  game.tap(page.btn_up);
  reach(TRACK.crown, 8);
  expect([asked.mock.calls, page.btn_up.visible, page.txt_attr1.text]).toEqual([[[TRACK.crown]], false, '生命 8 当前已提升至最大等级']);
});

it('leads to no other wings before the first level', () => {
  const page = game.open(ChiBangPanel);
  expect([page.btn_left.visible, page.btn_right.visible]).toEqual([false, false]);
});

it('keeps a full stage of wings lit, and shows the next stage on demand', () => {
  reach(TRACK.wings, 20);
  const page = game.open(ChiBangPanel);
  expect([lit(page), page.btn_left.visible, page.btn_right.visible]).toEqual([10, false, true]);
  game.tap(page.btn_right);
  letTell(gd.bag, 'items'); // what falls meanwhile
  expect([page.btn_left.visible, page.btn_right.visible]).toEqual([true, false]);
  reach(TRACK.wings, 21);
  expect(lit(page)).toBe(1);
});

it('offers each new skill of the sword formation once', () => {
  const page = game.open(JianZhenPanel);
  expect(page.list_skills.data.items.map(({ lv }) => lv)).toEqual([1, 3, 4]);
});

it.each([
  [0, []],
  [7, ['jieji7_png']],
  [20, ['jieji02_png', 'jieji010_png']],
  [105, ['jieji01_png', 'shuziji_0', 'jieji05_png']],
])('writes the stage %i of the meridians in pictures', (stage, signs) => expect(stageSigns(stage)).toEqual(signs));

it.each([
  ['before its first level', 0, 20, { viewed: '1阶神印', lock: '神印1阶激活', rises: true, points: '20/10', back: false, on: true }],
  [
    'at the last level that can be seen',
    2,
    0,
    { viewed: '3阶神印', lock: '神印3阶激活', rises: false, points: '0/30', back: true, on: false },
  ],
  ['at its highest level', 3, 0, { viewed: '3阶神印', lock: '', rises: false, points: '0/0', back: true, on: false }],
])('shows the divine seal %s', (_, lv, point, expected) => {
  const page = game.open(ShenYinPanel);
  gd.player.updateShenYinInfo({ lv, point });
  const { lab_viewed, txt_lock, btn_up, bar_points, img_left, img_right, grp_progress } = page;
  expect({
    viewed: lab_viewed.text,
    lock: txt_lock.text,
    rises: btn_up.visible && grp_progress.visible,
    points: bar_points.labelDisplay.text,
    back: img_left.visible,
    on: img_right.visible,
  }).toEqual(expected);
});

it('looks at the seal two levels ahead, and shows a new level on the character', () => {
  const own = { playerObject: {} as { shenyinCfg?: object }, updateShenYin: vi.fn() };
  game.live({ emIns: { firstPlayer: own } as never });
  const page = game.open(ShenYinPanel);
  game.tap(page.img_right);
  expect([page.img_state.visible, page.img_state.caption, page.img_right.visible]).toEqual([true, '未达成', false]);
  gd.player.updateShenYinInfo({ lv: 1, point: 0 });
  expect([own.playerObject.shenyinCfg, own.updateShenYin.mock.calls.length]).toEqual([tables.shenyin[1], 1]);
});
