import { afterEach, beforeEach, expect, it } from 'vitest';
import { gd } from '../../core/live';
import { UIData } from '../../core/UIData';
import { requests } from '../../data/testGame';
import { clock } from '../../engine/clock';
import { PlayModel } from '../../net/modules/PlayModel';
import { XuanshangModel } from '../../net/modules/XuanshangModel';
import '../../map';
import '../../ui';
import { testWindows } from '../../ui/testWindows';
import '../../game/features';
import { JinDiPanel, NewJinDiPanel, YijiPanel } from './pages';

const HOLDS = 1;
const FAILS = 2;
const conditions = {
  [HOLDS]: { conditionType: 1, conditionParam: 0 },
  [FAILS]: { conditionType: 1, conditionParam: 999, txt: '达到999级' },
};
const NOW = 1_000_000;
const area = (type: number, type1: number, more: object = {}) => ({
  type,
  type1,
  typeName: `${type}`,
  showid: `${10 * type}#${10 * type + 1}`,
  openCondition: HOLDS,
  param: `3#${type}#99`,
  deliver: type,
  ...more,
});

let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  const item = (id: number) => [id, `物品${id}`];
  world = testWindows({
    conditions,
    getMonsterConfig: (id: number) => ({ id, name: `首领${id}` }),
    item: { 7: item(7), 8: item(8) },
    box: { 70: { items: '7-2;8-3' } },
    deliver: { 5: { condition: FAILS } },
    bossTiaoZhan: {
      1: area(1, 9),
      2: area(2, 9, { showReward: '70|8#7' }),
      3: area(3, 9, { openCondition: `${HOLDS}&${FAILS}` }),
      4: area(4, 10),
      5: area(5, 10, { showReward: '70|' }),
    },
  });
  gd.serv.servertime = NOW * 1000 - clock.now;
  gd.miBao.mibaoDate = [{ suitId: 3, itemIds: [2, 99], level: 1, count: 1, maxLevel: 1 }];
});
afterEach(() => world.close());

const back = (monsterId: number, reliveTime: number) => ({ monsterId, reliveTime });

it('refuses a closed area, which names what is missing, and asks when the bosses of the others are back', () => {
  requests(PlayModel.ins(), 'send36');
  const sent = requests(XuanshangModel.ins(), 'send3', 'send6');
  const { list_Btn } = world.open(JinDiPanel);
  const closed = list_Btn.cells[2] as unknown as { lab_condition: { text: string } };
  for (const at of [1, 2]) world.tap(list_Btn.cells[at]!);
  expect([sent, list_Btn.selectedIndex, closed.lab_condition.text, world.notices]).toEqual([
    [['send6'], ['send3', 1], ['send3', 2]],
    1,
    '达到999级',
    [['err', expect.stringMatching(/开启$/)]],
  ]);
});

it('opens where a piece of a treasure can be won, else at the deepest open area', () => {
  requests(PlayModel.ins(), 'send36');
  requests(XuanshangModel.ins(), 'send6');
  const firsts = [0, 60].map(wait => {
    gd.xuanShang.setMapMonsterTime({ monsters: [10, 20].map(id => back(id, wait && NOW + wait)), maps: [] });
    return world.open(NewJinDiPanel).list_Btn.selectedIndex;
  });
  const page = world.open(NewJinDiPanel);
  const waiting = page.txt_time.text;
  world.pass(61_000);
  expect([firsts, waiting, page.txt_time.text]).toEqual([[0, 1], '复活时间：00:01:00', '已刷新']);
});

it('gives each boss its own rewards, and a relic two lists', () => {
  requests(PlayModel.ins(), 'send36');
  requests(XuanshangModel.ins(), 'send3', 'send6');
  const ids = (list: { data: { items: readonly unknown[] } }) => (list.data.items as { itemId: number }[]).map(({ itemId }) => itemId);
  const page = world.open(NewJinDiPanel);
  const first = ids(page.list_reward);
  world.tap(page.list_boss.cells[1]!);
  const relic = world.open(YijiPanel, new UIData(null, 0, 1), 5001);
  expect([first, ids(page.list_reward), ids(relic.list_reward), ids(relic.list_more)]).toEqual([[7, 8], [8, 7], [7, 8], []]);
  expect(relic.btn_go.label).not.toBe('前往挑战');
});
