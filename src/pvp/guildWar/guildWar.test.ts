import { beforeEach, expect, it } from 'vitest';
import { gd, goLive } from '../../core/live';
import { heard, testGame } from '../../data/testGame';
import { clock } from '../../engine/clock';
import { Long } from '../../net/Long';
import { hintWorld } from '../../ui/hints/hintWorld';
import { Phase, Stage, stagesAt } from './season';

const id = (value: number): Long => Long.createLongFromNumber(value);
/** A time in China, in the season of March 2026 unless another month is named. */
const at = (day: number, hour: number, minute = 0, month = 3, year = 2026): void => {
  gd.serv.servertime = Date.UTC(year, month - 1, day, hour - 8, minute) - clock.now;
};
const dateList = [4, 5, 6, 7, 8, 9, 10, 14, 15];

beforeEach(() => {
  hintWorld({ global: { 45206: { value: '7&8' } }, conditions: { 7: { conditionParam: 30 } } });
  clock.freeze();
  gd.serverWar.getDateInfo({ month: 3, dateList });
  gd.union.unionInfo = { unionId: id(1) } as never;
  Object.assign(gd.serverWar, { actUnionIdList: [id(1)], curEnemyUnionId: id(5) });
  return () => clock.release();
});

it.each([
  [4, 21, 29, Phase.none],
  [4, 21, 30, Phase.groupDuel],
  [4, 21, 35, Phase.groupDuel],
  [4, 21, 36, Phase.groupMaze],
  [4, 21, 55, Phase.groupMaze],
  [4, 21, 56, Phase.none],
  [4, 22, 1, Phase.none],
  [11, 21, 30, Phase.none],
  [14, 21, 40, Phase.worldMaze],
  [14, 21, 58, Phase.none],
  [15, 22, 5, Phase.worldDuel],
  [15, 22, 6, Phase.worldMaze],
  [15, 22, 26, Phase.none],
])('on day %i at %i:%i phase %i is fought', (day, hour, minute, phase) => {
  at(day, hour, minute);
  expect(gd.serverWar.isNowGameing()).toBe(phase);
});

it('fights nothing without an opponent, and nothing in the world stage once the guild is out', () => {
  const { serverWar } = gd;
  const phases = () =>
    [4, 14].map(day => {
      at(day, 21, 30);
      return serverWar.isNowGameing();
    });
  serverWar.updateWorldState(true);
  expect(phases()).toEqual([Phase.groupDuel, Phase.none]);
  serverWar.curEnemyUnionId = Long.Zero;
  expect(phases()).toEqual([Phase.none, Phase.none]);
});

it('fights nothing for who has left his guild', () => {
  at(4, 21, 30);
  gd.union.unionInfo = undefined;
  expect(gd.serverWar.isNowGameing()).toBe(Phase.none);
});

it.each([
  [2026, 9, 1, 30, true],
  [2026, 9, 2, 30, false],
  [2026, 9, 2, 31, true],
  [2024, 9, 2, 15, true],
  [2024, 10, 2, 23, false],
  [2024, 10, 2, 24, true],
])('in %i-%i, on day %i, a server of %i days may take part: %s', (year, month, day, openDay, may) => {
  gd.serverWar.getDateInfo({ month, dateList });
  at(day, 12, 0, month, year);
  gd.serv.openDay = openDay;
  expect(gd.serverWar.checkCondition()).toBe(may);
});

it('tells how far the stages of the season have come', () => {
  const { toCome, running, over } = Stage;
  const on = (day: number, hour: number, minute = 0) => stagesAt({ month: 3, dateList }, { day, minute: 60 * hour + minute });
  expect([on(1, 19), on(1, 19, 30), on(10, 22), on(15, 20), on(15, 22, 30)]).toEqual([
    [running, toCome, toCome],
    [over, running, toCome],
    [over, over, running],
    [over, over, running],
    [over, over, over],
  ]);
});

const master = (roleName: string) => ({ roleId: id(1), roleName, rank: 1, sex: 1, career: 1, index: 1, result: 0 });
const battle = (own: string[], enemy: string[]) => ({
  selfOrderList: own.map(master),
  selfSid: 1,
  selfServerName: '',
  selfUnionId: id(1),
  selfUnionName: '',
  targetOrderList: enemy.map(master),
  targetSid: 2,
  targetServerName: '',
  targetUnionId: id(2),
  targetUnionName: '',
});

it('opens its window when a battle begins, reveals opponents, and gives a duel that nobody has fought to nobody', () => {
  const { windows } = testGame();
  const { serverWar } = gd;
  const told = heard(serverWar);
  serverWar.updateCurTeamInfo(battle(['甲', '', '乙'], ['丙', '']));
  serverWar.updateCurTeamRoundEnemy({ round: 3, targetRoleId: id(9), targetRoleName: '丁', targetRank: 2, targetSex: 1, targetCareer: 2 });
  for (const round of [0, 1, 2]) serverWar.updateCurTeamRoundResult({ round, result: true });
  expect(serverWar.curMineTeam.map(one => one?.result)).toEqual([1, -1, 1]);
  expect(serverWar.curEnemyTeam.map(one => one?.result)).toEqual([-1, -1, undefined, 0]);
  expect([windows, told]).toEqual([[['show', 331]], [['own'], ['lineUps'], ['enemy'], ['lineUps'], ['lineUps'], ['lineUps']]]);
});

it('forgets a season that is over, but not the past and the calendar', () => {
  testGame();
  const { serverWar } = gd;
  serverWar.getDateInfo({ month: 3, dateList });
  serverWar.updateStarList(['2026-2']);
  serverWar.updateScore({ selfScore: 5, targetScore: 4 });
  serverWar.getCleanState(-1);
  expect(serverWar).toMatchObject({ mineScore: 0, isBetweenSeasons: true, starList: ['2026-2'], dateInfo: { month: 3 } });
});

it('names the capture points in view after their holders', () => {
  const names: unknown[] = [];
  const npc = (mapnpcid: number) => ({ mapnpcid, updateGsName: (text: string, color: number) => void names.push([mapnpcid, text, color]) });
  testGame({ xiandao: { 1: { npcid: 5, type: 1, round: 3 }, 2: { npcid: 6, type: 1, round: 3 } } });
  goLive({ emIns: { getAllNpc: () => ({ a: npc(5), b: npc(6), c: npc(7) }) } as never });
  gd.player.unionid = id(77);
  const held = { state: 2, occupyTime: id(0), occupyUnionId: id(0) };
  gd.serverWar.updatePoint([
    { cfgId: 1, ...held, unionName: '听雨楼', unionId: id(77) },
    { cfgId: 9, ...held, unionName: '云海阁', unionId: id(78) },
  ]);
  expect(names).toEqual([
    [5, '（听雨楼）', 0x28ef01],
    [6, '（无归属）', 0xfcd123],
  ]);
});
