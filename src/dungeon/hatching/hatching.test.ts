import { afterEach, beforeEach, expect, it, test } from 'vitest';
import { gd } from '../../core/live';
import { UIData } from '../../core/UIData';
import { requests } from '../../data/testGame';
import '../../game/features';
import { HatchingModel } from '../../net/modules/HatchingModel';
import { IllustrationModel } from '../../net/modules/IllustrationModel';
import { testWindows } from '../../ui/testWindows';
import { torchGoals, torchRows } from '../../ui/torchGoals';
import { DateUtil } from '../../util/DateUtil';
import { type LayEggsAdd2Render, LayEggsAddAlert, type LayEggsAddRender } from './LayEggsAddAlert';
import { LayEggsPanel } from './LayEggsPanel';
import { LayEggsTJPanel } from './LayEggsTJPanel';
import { LayEggsWayAlert } from './LayEggsWayAlert';

const minutes = [60, 30, 90, 45];
const tables = {
  item: Object.fromEntries(minutes.map((time, at) => [at + 1, { 0: at + 1, 2: `胚${at + 1}`, 22: `${time};0` }])),
  global: { 51001: { value: '1;3;4' } },
  purchase: { 4598: { a: { index: 2, rmb: 12 }, b: { index: 1, rmb: 6 }, c: { index: 3, rmb: 30 } } },
  milin: { 1: { id: 1, reward: '1#1' }, 2: { id: 2, reward: '1#1' }, 3: { id: 3, reward2: '1#1' } },
};

let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  world = testWindows(tables);
  gd.serv.servertime = 1e9;
});
afterEach(() => world.close());

const platform = (queue: number[], seconds = 0, reward: number[] = []) => ({
  queue,
  completionTime: queue.length ? DateUtil.serverNow() / 1000 + seconds : 0,
  reward: reward.map(itemId => ({ itemId, count: 1 })),
});

it('counts a platform down through its whole queue, and asks when the first embryo is done', () => {
  const sent = requests(HatchingModel.ins(), 'send1');
  gd.layeggs.setLayEggsInfo([platform([1, 2, 3], 100), platform([1], 500)]);
  expect([gd.layeggs.getAllTime(0), gd.layeggs.getAllTime(0, true), gd.layeggs.getAllTime(5)]).toEqual([7300, 100, 0]);
  world.pass(99_000);
  expect(sent).toHaveLength(0);
  world.pass(1500);
  expect(sent).toHaveLength(1);
  gd.layeggs.setLayEggsInfo([platform([]), platform([], 0, [1])]);
  expect(gd.layeggs.getHint()).toBe(true);
  world.pass(900_000);
  expect(sent).toHaveLength(1);
});

it('leads to an open platform, and to the offer for a closed one', () => {
  gd.layeggs.setLayEggsInfo([platform([]), platform([])]);
  const page = world.open(LayEggsPanel);
  const opened: unknown[][] = [];
  world.live({
    uim: { show: (type: number, data: UIData) => opened.push([type, data.data, ...data.args]), hide: () => undefined } as never,
  });
  for (const at of [1, 4]) world.tap(page.list_eggs.cells[at]!);
  world.live({ uim: world.uim });
  expect(opened).toEqual([
    [563, 1],
    [575, 4598, 4],
  ]);
});

test.each([
  [1, '6元购买'],
  [3, '30元购买'],
  [5, '购买'],
])('offers platform %i for its price', (index, label) => {
  expect(world.open(LayEggsWayAlert, new UIData(4598, index)).btn_get.label).toBe(label);
});

it('shows the queue with what can be taken back, and how long each embryo takes', () => {
  gd.layeggs.setLayEggsInfo([platform([1, 2], 100), platform([])]);
  const window = world.open(LayEggsAddAlert, new UIData(0));
  const places = window.list_queue.cells as LayEggsAdd2Render[];
  expect(places.slice(0, 4).map(({ btn_out, txt_time, img_egg }) => [btn_out.visible, txt_time.visible, img_egg.source])).toEqual([
    [false, true, expect.anything()],
    [true, false, expect.anything()],
    [false, false, 'icon_tyzys_01'],
    [false, false, 'icon_tyzys_01'],
  ]);
  expect((window.list_embryos.cells as LayEggsAddRender[]).map(({ txt_time }) => txt_time.text)).toEqual([
    '解封时间：1小时',
    '解封时间：1.5小时',
    '解封时间：45分钟',
  ]);
});

it('shows paid goals once the free ones are claimed, and what was claimed last', () => {
  const goals = (...states: number[]) => {
    const levels = states.map((state, at) => [at + 1, { freeRewardState: state, payRewardState: state }]);
    gd.activity.KaoshangdDic = { 9: Object.fromEntries(levels) };
    return torchGoals(9).map(({ id }) => id);
  };
  expect([goals(2, 1, 0), goals(2, 2, 0)]).toEqual([
    [2, 1],
    [3, 1, 2],
  ]);
});

it('lights a paid reward that waits only once it is paid', () => {
  gd.activity.KaoshangdDic = { 9: { 3: { freeRewardState: 0, payRewardState: 1 } } };
  const statusOf = (isPaid: boolean) => {
    gd.activity.buyKaoshangDic = { 9: isPaid };
    return torchRows(9).map(({ status, button }) => [status, button]);
  };
  expect([statusOf(false), statusOf(true)]).toEqual([[[0, '可领取']], [[1, '可领取']]]);
});

it('raises the chosen illustration, and has totals only once every group of its kind has some', () => {
  const sent = requests(IllustrationModel.ins(), 'send2');
  const told: string[] = [];
  world.live({ ncm: { err: (text: string) => void told.push(text) } as never });
  const page = world.open(LayEggsTJPanel);
  page.btn_sj.emit('tap', undefined as never);
  const card = (id: number, type: number) => ({ id, type, level: 0, show: '', banner: `兽${id}`, cost: '1#1' });
  gd.layeggs.initIllustration([card(1, 1), card(2, 2), card(3, 2)]);
  world.pass();
  world.tap(page.btn_list.cells[1]!);
  world.pass();
  world.tap(page.list1.cells[1]!);
  gd.layeggs.updateIllustration({ ...card(3, 2), level: 4 });
  world.pass();
  world.tap(page.btn_sj);
  expect(sent).toEqual([['send2', 3]]);
  world.tap(page.btn_attr);
  gd.layeggs.tujianGroup = [
    [2, 1, 0, 5],
    [2, 2, 0, 0],
  ];
  world.tap(page.btn_attr);
  expect(told).toEqual(['暂无属性', '暂无属性']);
});
