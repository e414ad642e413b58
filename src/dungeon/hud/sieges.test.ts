import { afterEach, beforeEach, expect, it, test } from 'vitest';
import { gd } from '../../core/live';
import { UIData } from '../../core/UIData';
import '../../game/features';
import { requests } from '../../data/testGame';
import { ShobakModel } from '../../net/modules/ShobakModel';
import { hasDot, testWindows } from '../../ui/testWindows';
import { H5HomeSbkCtrl, H5HomeSbkKDARank, HomeSbkTip } from './castleSiege';
import { H5GangFightingWNFCCtrl } from './guildFight';

const tables = {
  mapPlay: { 1: { mapType: 75 }, 2: { mapType: 34 } },
  dailyActivityTime: { 20: { overTime: 22 * 60 }, 138: { overTime: 24 * 60 } },
  duplicate: { 7: { mapId: 0, totalTime: 600 } },
  global: { 42310: { value: '1200#1260' } },
  gangFightingWNFCReward: { 2: { point: 1000 }, 3: { point: 2000 } },
  lang: { 6059: '<font color="#ff0101">{0}</font>' },
};

let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  world = testWindows(tables);
});
afterEach(() => world.close());

test.each([
  { map: 1, hour: 20.5, shared: true, line: '占领小奖倒计时：00:30:00' },
  { map: 1, hour: 21.5, shared: true, line: '活动倒计时：00:30:00' },
  { map: 2, hour: 20.5, shared: true, line: '活动倒计时：01:30:00' },
  { map: 0, hour: 20.5, shared: false, line: '副本倒计时：00:10:00' },
])('at $hour on map $map it is told that $line', ({ map, hour, shared, line }) => {
  const { serv, arpgInst } = gd;
  const now = Math.round(serv.servertime / 1000) * 1000;
  Object.assign(serv, { servertime: now, curZeroTime: now - hour * 3_600_000 });
  Object.assign(arpgInst, { cfgId: 7, createTime: now / 1000 });
  gd.map.curMapId = map;
  const page = world.open(H5HomeSbkCtrl, new UIData(null, shared));
  expect([page.txt_time.text, page.show_rank.visible]).toEqual([line, map === 1]);
});

it('ranks fighters by kills, then by help, then by how rarely they fell, and asks for more as long as it is open', () => {
  const sent = requests(ShobakModel.ins(), 'send24');
  const window = world.open(H5HomeSbkKDARank);
  const fighter = (roleName: string, kill: number, assist: number, dead: number) => ({
    roleName,
    unionName: '',
    score: 0,
    rank: 1,
    kill,
    assist,
    dead,
  });
  gd.union.setShobakKDAInfo([fighter('d', 4, 9, 0), fighter('c', 5, 2, 1), fighter('b', 5, 3, 4), fighter('a', 5, 3, 2)]);
  world.pass();
  expect([sent.length, window.list_ranks.data.items.map(row => 'roleName' in row && row.roleName).join('')]).toEqual([1, 'abcd']);
  world.pass(5000);
  expect(sent.length).toBe(2);
});

it('tells for three seconds who has taken the castle', () => {
  gd.union.changeUnionData = { unionName: '赤月盟' };
  const tip = world.open(HomeSbkTip, null, 3003);
  expect(tip.lab_tip.runs[0]?.color).toBe(0x00ffff);
  world.pass(2900);
  expect(world.uim.getUI(3003)).toBeTruthy();
  world.pass(200);
  expect(world.uim.getUI(3003)).toBeFalsy();
});

it('shows the way to the next reward, and lights it once', () => {
  const { arpgInst } = gd;
  const page = world.open(H5GangFightingWNFCCtrl);
  const claimable = () => [page.txt_myScore.text, hasDot(page.btn_get)];
  arpgInst.updateGangFightingMyInitData({ score: 800, stage: 2, alreadyStage: 1 });
  const before = claimable();
  arpgInst.updateGangFightingMyScore(1000);
  const reached = claimable();
  arpgInst.updateGangFightingRewardInfo({ stage: 3, alreadyStage: 2 });
  expect([before, reached, claimable()]).toEqual([
    ['我的积分：800/1000', false],
    ['我的积分：1000/1000', true],
    ['我的积分：1000/2000', false],
  ]);
});
