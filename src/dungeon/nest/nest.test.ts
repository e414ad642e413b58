import { afterEach, beforeEach, expect, it } from 'vitest';
import { gd } from '../../core/live';
import { UIData } from '../../core/UIData';
import { requests } from '../../data/testGame';
import '../../game/features';
import { Long } from '../../net/Long';
import { SpiritmonsterModel } from '../../net/modules/SpiritmonsterModel';
import { testWindows } from '../../ui/testWindows';
import type { NestItemRender } from './NestItemRender';
import { NestPop } from './NestPop';
import { NestTeamDialog } from './NestTeamDialog';
import { NestTeamRank } from './NestTeamRank';
import { offerOf } from './nests';
import { listedRewards } from './singleRewards';

const NEVER = 7;
const OFFER = 60;
const BEFORE = 61;
const numbers = [1, 2, 3, 4, 5, 6, 7, 8];
const tables = {
  getMonsterConfig: () => undefined,
  duplicate: {
    ...Object.fromEntries(numbers.map(id => [id, { id, duplicateType: 10, mapId: id, sequence: id }])),
    9: { id: 9, duplicateType: 69, mapId: 9 },
  },
  map: Object.fromEntries(numbers.map(id => [id, { id, name: `巢${id}` }])),
  nestReward: Object.fromEntries(
    numbers.map(id => [id, { 1: { singleReward: '5#1', param: `${OFFER}#${BEFORE}`, startTime: 1, overTime: 9 } }]),
  ),
  shouchaorewardrank: Object.fromEntries(numbers.map(id => [id, { id, reward: '5#1' }])),
  activitys: { [OFFER]: { id: OFFER }, [BEFORE]: { id: BEFORE } },
  purchase: { [OFFER]: { 1: { id: 601, time: 1 } }, [BEFORE]: { 1: { id: 611, time: 1 } } },
  conditions: { [NEVER]: { conditionType: 1, conditionParam: 999 } },
  item: { 5: { 0: 5, 2: '赤晶' } },
};

let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  world = testWindows(tables);
  world.live({ activityTimes: { checkActivityState: () => true } as never });
  gd.serv.openDay = 3;
});
afterEach(() => world.close());

const killed = (duplicateId: number[], currentScore = 0) => gd.nest.setKillList({ duplicateId, currentScore, maxSweepDuplicateId: 0 });

it('lists what can be claimed first, five more at most, and then what was claimed', () => {
  const listed = (...states: number[]) => {
    gd.nest.setSingleRewardInfo(states.map((state, at) => ({ duplicateId: at + 1, state })));
    return listedRewards(gd.nest.nestSingleRewardData!).map(({ duplicateId }) => duplicateId);
  };
  expect(listed(2, 1, 0)).toEqual([2, 3, 4, 5, 6, 1]);
  expect(gd.nest.isSingleRewardHint).toBe(true);
  expect(listed(0, 0, 0, 0, 0, 0, 0, 2)).toEqual([1, 2, 3, 4, 5, 8]);
  expect(gd.nest.isSingleRewardHint).toBe(false);
});

it('grades nests, and opens one after the other', () => {
  requests(SpiritmonsterModel.ins(), 'send1');
  const page = world.open(NestPop);
  const rows = (kills: number[], score: number) => {
    killed(kills, score);
    world.pass();
    return (page.flist.cells as NestItemRender[])
      .slice(0, 3)
      .map(({ img_point, btn_sd, filter }) => [img_point.visible && img_point.source, btn_sd.visible, filter]);
  };
  expect(rows([1], 0)).toEqual([
    ['icon_pinji_0', false, null],
    [false, true, null],
    [false, false, 'grey'],
  ]);
  expect(rows([1], 3)[1]).toEqual(['icon_pinji_2', false, null]);
});

it('offers a pack once the one before it is sold out', () => {
  const offered = (PurchaseInfo: object) => {
    Object.assign(gd.recharge, { PurchaseInfo });
    return !!offerOf(1);
  };
  expect([offered({}), offered({ 611: { count: 1 } }), offered({ 611: { count: 1 }, 601: { count: 1 } })]).toEqual([false, true, false]);
});

it('forms a team, waits for everybody, and begins', () => {
  const sent = requests(SpiritmonsterModel.ins(), 'send3', 'send5', 'send7', 'send11');
  gd.player.uid = new Long(1, 0);
  const window = world.open(NestTeamDialog, new UIData({ dupId: 2, lookOtherTeam: true }));
  const join = (leader: number, ...ready: boolean[]) => {
    const memberList = ready.map((prepare, at) => ({
      rid: new Long(at + 1, 0),
      name: '',
      level: 1,
      career: 1,
      sex: 1,
      power: Long.Zero,
      prepare,
    }));
    gd.nest.setTeamInfo({ teamId: Long.Zero, duplicateId: 2, leaderId: new Long(leader, 0), memberList });
    world.pass();
    world.tap(window.btn_go);
  };
  world.tap(window.btn_go);
  join(1, false, false);
  join(1, false, true);
  join(2, true, false);
  expect(sent).toEqual([['send3', 2], ['send5', 2, 2, Long.Zero], ['send11'], ['send7', false]]);
});

it('shows every rank with its reward, and the own one below', () => {
  requests(SpiritmonsterModel.ins(), 'send19');
  const entry = (rank: number) => ({ rank, roleName: `人${rank}`, duplicateId: 3, useTime: 90 });
  Object.assign(gd.nest, { nestTeamRankData: [entry(1), entry(2)], nestSelfRankData: entry(26) });
  const window = world.open(NestTeamRank);
  const lines = window.list_ranks.data.items;
  expect(lines.map(({ name, layer, rewards }) => [name, layer, rewards?.length])).toEqual(
    numbers.map(rank => [rank < 3 ? `人${rank}` : undefined, rank < 3 ? '3层' : '', 1]),
  );
  expect([window.list_own.visible, window.scro_ranks.height]).toEqual([true, 280]);
  gd.nest.setRanks({ SpiritRankList: [], personBean: null });
  expect([window.list_own.visible, window.scro_ranks.height]).toEqual([false, 330]);
});

it('goes on to the next nest until the player chooses one', () => {
  requests(SpiritmonsterModel.ins(), 'send1');
  const page = world.open(NestPop);
  const shown = (...kills: number[]) => {
    killed(kills);
    world.pass();
    return page.flist.selectedIndex + 1;
  };
  const seen = [shown(1, 2), shown(1, 2, 3)];
  world.tap(page.flist.cells[1]!);
  expect([...seen, shown(1, 2, 3, 4)]).toEqual([3, 4, 2]);
});
