import { afterEach, beforeEach, expect, it, test } from 'vitest';
import { fromZone } from '../../control/fromZone';
import { gd } from '../../core/live';
import { UIData } from '../../core/UIData';
import { requests } from '../../data/testGame';
import '../../game/features';
import { clock } from '../../engine/clock';
import { Long } from '../../net/Long';
import { FairyislandModel } from '../../net/modules/FairyislandModel';
import { testWindows } from '../../ui/testWindows';
import { H5ShenMoWarCtrl } from './campWar';
import { H5XianDaoRaceGRJF, H5XianDaoRaceRank, nextStep } from './flagRace';
import { H5SKLFCtrl } from './rift';
import { XianDaoProgress } from './XianDaoProgress';

const BOSS = 3209;
const id = (value: number): Long => Long.createLongFromNumber(value);
const tables = {
  xiandaoreward: { 1: Object.fromEntries([100, 300, 600].map((param, at) => [at + 1, { id: at + 7, type: 1, param, reward: '5#1' }])) },
  xiandao: { 4: { id: 4, name: '东旗', npcid: 40, time: 10, posX: 1, posY: 1, round: 1 } },
  item: { 5: { 0: 5 } },
  dailyActivityTime: { 91: { overTime: 10 } },
  getMonsterConfig: () => undefined,
};

let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  world = testWindows(tables);
  world.live({ emIns: { getAllNpc: () => ({}) } as never, reminders: { sklfActId: 91 } as never });
  Object.assign(gd.serv, { servertime: 1e12 - clock.now, curZeroTime: 1e12 });
});
afterEach(() => world.close());

test.each([
  { score: 50, taken: [], shown: '50/100', claims: 7, ready: false },
  { score: 300, taken: [1], shown: '300/300', claims: 8, ready: true },
  { score: 900, taken: [2, 1, 3], shown: '900/600', claims: undefined, ready: false },
])('with $score points and steps $taken taken the race shows $shown', ({ score, taken, shown, claims, ready }) => {
  const sent = requests(FairyislandModel.ins(), 'send3');
  const page = world.open(H5XianDaoRaceGRJF);
  gd.xdRace.setPersonScore({ personScore: score, hasReward: taken });
  expect([page.txt_jifen.text, page.txt_get.filter === null, nextStep().next?.id]).toEqual([shown, ready, claims]);
  world.tap(page.txt_get);
  expect(sent).toEqual(claims ? [['send3', claims]] : []);
});

it('ranks the guilds and finds the own one', () => {
  const page = world.open(H5XianDaoRaceRank);
  expect([page.txt_myName.text, page.txt_rank.text, page.txt_rank.visible]).toEqual(['未上榜', '999', true]);
  gd.player.unionid = id(2);
  const guild = (rank: number) => ({ rank, unionId: id(rank), unionName: `${rank}`, score: 10 });
  gd.xdRace.updateUnionScore({ unionInfos: [guild(3), guild(2)], isEnd: false });
  expect([page.list_rank.data.items.map(({ rank }) => rank), page.txt_myName.text, page.txt_rank.visible]).toEqual([[2, 3], '2', false]);
});

it('fills the bar while a flag is taken, and stops when it has been', () => {
  const flag = { cfgId: 4, unionName: '', unionId: id(0), state: 1, occupyUnionId: id(2), occupyTime: id(1e12 + 6000) };
  gd.union.unionName = '听雨楼';
  const bar = world.open(XianDaoProgress, new UIData(flag));
  expect(bar.scroll.value).toBeCloseTo(0.4, 1);
  expect([bar.txt_name.text, bar.txt_zd.text]).toEqual(['(未占领)东旗', '听雨楼 抢夺中...']);
  world.pass(9000);
  expect(bar.scroll.value).toBe(1);
});

it('names the commander of the demons and counts anew to each end of the war', () => {
  const page = world.open(H5ShenMoWarCtrl);
  expect([page.txt_boss.text, page.txt_time.text]).toEqual(['魔族统帅: 暂无', '']);
  for (const end of [60, 30]) {
    fromZone(194001, { bossId: id(1), state: 2, bossName: '甲', overTime: id(1e12 + 1000 * end) });
  }
  world.pass(1000);
  expect([page.txt_boss.text, page.txt_time.text]).toEqual(['魔族统帅: 甲', '本场倒计时：00:00:29']);
});

it('marks the dead beasts of the rift and counts the living', () => {
  const page = world.open(H5SKLFCtrl);
  gd.arpgInst.updateSKLFAllMonsterData({ flushTime: 0, ciyuanMonsters: [BOSS, 5, 6].map(monsterId => ({ monsterId, state: 1 })) });
  world.pass();
  gd.arpgInst.updateSKLFMonsterDie({ monsterId: 5, state: 0 });
  world.pass();
  const dead = page.list_monster.cells.map(cell => (cell as unknown as { img_die: { visible: boolean } }).img_die.visible);
  expect([dead, page.txt_boss.text, page.txt_monster.text]).toEqual([[true, false, false], '剩余兽王之王数量: 1', '剩余兽王数量: 1']);
});
