import { afterEach, beforeEach, expect, it, test, vi } from 'vitest';
import { packs } from '../../core/doors';
import { gd } from '../../core/live';
import { requests } from '../../data/testGame';
import '../../game/features';
import { QunxingModel } from '../../net/modules/QunxingModel';
import { TuluModel } from '../../net/modules/TuluModel';
import { testWindows } from '../../ui/testWindows';
import { HuanJingFundPop, HuanJingTowerRewardsPop, type HuanJingTowerRewardsRender } from './dialogs';
import { trialFloors } from './floors';
import { HuanJingTowerPanel } from './HuanJingTowerPanel';

const NEVER = 7;
const FLOORS = 100;
const numbers = Array.from({ length: FLOORS }, (_, at) => at + 1);
const tables = {
  item: { 5: { 0: 5 } },
  hjztReward: Object.fromEntries(numbers.map(id => [id, { id, duplicate: id, ...(id > 60 && { showCondition: NEVER }) }])),
  duplicate: Object.fromEntries(numbers.map(id => [id, { id, showRewards: '5#1' }])),
  hjztFund: { 1: { 1: { id: 1, nun: 0 }, 2: { id: 2, nun: 5 } } },
  purchase: { 900516: { 1: { id: 1, time: 1 } } },
  conditions: { [NEVER]: { conditionType: 1, conditionParam: 999 } },
};

let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  world = testWindows(tables);
});
afterEach(() => world.close());
const reach = (cfgId: number, isActive = 1) => gd.boss.setQunXingData({ cfgId, turn: 1, reward: [], isActive });

test.each([
  ['32 floors from the next one up', 10, 41, 10],
  ['only what is offered', 40, 60, 40],
  ['the highest floor once all are won', 61, 60, 60],
])('shows %s', (_, next, top, chosen) => {
  reach(next);
  const shown = trialFloors();
  expect([shown.floors[0]!.cfg.id, shown.floors[shown.chosen]!.cfg.id, shown.floors.at(-1)!.end]).toEqual([top, chosen, true]);
});

it('challenges the next floor, whichever is looked at', () => {
  const sent = requests(QunxingModel.ins(), 'send2', 'send3');
  reach(3);
  const page = world.open(HuanJingTowerPanel);
  page.list_floor.selectedIndex = 0;
  world.tap(page.btn_go);
  expect(sent).toEqual([['send2'], ['send3']]);
});

it('calls for its packs until the player has looked at them', () => {
  const opened = vi.spyOn(packs, 'toggle').mockReturnValue(undefined);
  reach(3);
  const page = world.open(HuanJingTowerPanel);
  const before = page.img_actRed.visible;
  world.tap(page.btn_act);
  expect([before, opened.mock.calls.length, page.btn_act.visible, page.img_actRed.visible]).toEqual([true, 1, true, false]);
});

it('pays each floor that was won once', () => {
  const sent = requests(TuluModel.ins(), 'send7');
  reach(3);
  gd.boss.setQunXingHasReward([1]);
  const window = world.open(HuanJingTowerRewardsPop);
  expect([...window.list_rewards.data.items].slice(0, 2)).toEqual([2, 3]);
  for (const cell of (window.list_rewards.cells as HuanJingTowerRewardsRender[]).slice(0, 2)) world.tap(cell.btn_get);
  expect(sent).toEqual([['send7', 2]]);
});

it('lets the first step of the fund be taken as soon as it is active', () => {
  const steps = (active: number) => {
    reach(1, active);
    const window = world.open(HuanJingFundPop);
    return window.list_fund.data.items.map(({ label, state }) => [label, state]);
  };
  expect(steps(0)[0]).toEqual(['激活后即可领取', 'inactive']);
  expect(steps(1)).toEqual([
    ['激活后即可领取', 'ready'],
    ['通关群星试炼5层', 'open'],
  ]);
});
