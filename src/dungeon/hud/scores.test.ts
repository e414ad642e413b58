import { afterEach, beforeEach, expect, it, test } from 'vitest';
import { fromZone } from '../../control/fromZone';
import { gd } from '../../core/live';
import { UIData } from '../../core/UIData';
import { requests } from '../../data/testGame';
import '../../game/features';
import { RoleModel } from '../../net/modules/RoleModel';
import { testWindows } from '../../ui/testWindows';
import { H5BiQiCtrlFight, H5ShengShouCtrlFight, JiFenRewardDialog, type JiFenRewardRender } from './scores';

const tiers = [100, 300, 600].map((needPoints, at) => [at + 1, { id: at + 1, type: 1, needPoints, reward: `${at + 1}#1` }]);
const tables = {
  biqiReward: { ...Object.fromEntries(tiers), 9: { id: 9, type: 2, ranking: '1#3', reward: '3#1' } },
  item: Object.fromEntries([1, 2, 3].map(id => [id, { 0: id }])),
  global: { 630001: { value: '100#7&200#8' } },
  box: { 7: { items: '1-1' }, 8: { items: '2-1' } },
};

let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  world = testWindows(tables);
});
afterEach(() => world.close());

test.each([
  [50, '再获得50积分奖励升级为', [1], '', []],
  [350, '当前奖励：', [2], '再获得250积分奖励升级为', [3]],
  [600, '当前奖励：', [3], '', []],
])('in the melee %i points bring', (score, now, reward, more, next) => {
  const page = world.open(H5BiQiCtrlFight);
  fromZone(79007, { rank: 1, score });
  const items = (list: typeof page.reward_list) => list.data.items.map(({ itemId }) => itemId);
  expect([page.txt_cur.text, items(page.reward_list), page.txt_needScore.text, items(page.reward_list2)]).toEqual([
    now,
    reward,
    more,
    next,
  ]);
  expect(page.grp_reward2.visible).toBe(next.length > 0);
});

it('lists the best five, and the own place wherever it is', () => {
  const page = world.open(H5BiQiCtrlFight);
  fromZone(
    79004,
    [1, 2, 3, 4, 5, 6, 7, 8].map(rank => ({ rank, name: `${rank}`, score: 900 - rank, self: Number(rank === 8) })),
  );
  expect([page.list_ranks.data.length, page.txt_myrank.text, page.txt_myscore.text]).toEqual([5, '8', '892']);
});

it('pays the points of the sacred beasts step by step', () => {
  const sent = requests(RoleModel.ins(), 'send84');
  const page = world.open(H5ShengShouCtrlFight);
  const reach = (score: number, ...claimed: number[]) => {
    gd.player.jifenList = Object.fromEntries(claimed.map(point => [point, true]));
    gd.player.setSYFYInfo({ key: [100], fenyinValue: [score] });
    return [page.txt_cur.text, page.btn_get.visible];
  };
  expect(reach(150, 100)).toEqual(['再获得50积分奖励升级为', false]);
  const window = world.open(JiFenRewardDialog, new UIData(gd.player.getJiFenConfig()), 3041);
  expect((window.list_steps.cells as JiFenRewardRender[]).map(({ txt_state }) => txt_state.text)).toEqual(['已领取', '未达成']);
  world.uim.hide(3041);
  expect(reach(200, 100)).toEqual(['当前奖励：', true]);
  world.tap(page.btn_get);
  expect([sent, reach(200, 100, 200)]).toEqual([[['send84', 200]], ['当前奖励：无', false]]);
});
