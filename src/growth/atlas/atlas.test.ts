import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { gd } from '../../core/live';
import { requests } from '../../data/testGame';
import { EquipModel } from '../../net/modules/EquipModel';
import { testWindows } from '../../ui/testWindows';
import '../../ui/hints/hintWorld';
import { TuJianPanel } from './TuJianPanel';

const FAILS = 2;
const pieces = Object.fromEntries([1, 2, 3, 4, 5, 6, 7, 8].map(number => [`subType${number}`, number === 8 ? '8|9' : String(number)]));
let game: ReturnType<typeof testWindows>;
beforeEach(() => {
  game = testWindows({
    conditions: { [FAILS]: { conditionType: 1, conditionParam: 999 } },
    item: Object.fromEntries([1, 2, 3, 4, 5, 6, 7, 8, 9].map(id => [id, { 1: 2, 2: `件${id}` }])),
    illustrated: {
      1: { 1: { id: 11, condition: FAILS, ...pieces, nametype1: '上古' }, 2: { id: 12, ...pieces, nametype2: '二' } },
      2: { 1: { id: 21, ...pieces, nametype1: '中古' } },
    },
  });
});
afterEach(() => {
  game.close();
  vi.restoreAllMocks();
});

it('shows what was collected, and gives the reward of a whole set once, also where an earlier one is hidden', () => {
  const sent = requests(EquipModel.ins(), 'send54');
  gd.player.sex = 2;
  gd.player.tuJianData = { 12: { equipId: [1, 2, 9], hasReward: false } };
  const page = game.open(TuJianPanel);
  expect(page.topTitleList.data.items.map(({ title }) => title)).toEqual(['上古', '中古']);
  const own = () => page.list_pieces.data.items.filter(({ bGet }) => bGet).map(({ itemId }) => itemId);
  expect([own(), page.btn_get.label, page.btn_get.enabled]).toEqual([[1, 2, 9], '不可领取', false]);
  const whole = (hasReward: boolean) => gd.player.setTuJIanData([{ cfgId: 12, equipId: [1, 2, 3, 4, 5, 6, 7, 9], hasReward }]);
  whole(false);
  game.pass();
  game.tap(page.btn_get);
  whole(true);
  expect([sent, page.btn_get.label, page.btn_get.enabled]).toEqual([[['send54', 12]], '已领取', false]);
});
