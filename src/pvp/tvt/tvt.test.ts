import { beforeEach, expect, it } from 'vitest';
import { cm, gd } from '../../core/live';
import { clock } from '../../engine/clock';
import { Long } from '../../net/Long';
import { hintWorld } from '../../ui/hints/hintWorld';
import { Season } from './calendar';

const id = (value: number): Long => Long.createLongFromNumber(value);
const at = (day: number, minute = 0): void => {
  gd.serv.servertime = new Date(2026, 0, day, 0, minute).getTime() - clock.now;
};

beforeEach(() => {
  const rows = { 330001: '1#3|8#10|15#17', 330002: '10#11#12|18#20', 330003: '600#660', 330006: '1#3', 330015: '5' };
  hintWorld({ global: Object.fromEntries(Object.entries(rows).map(([row, value]) => [row, { value }])) });
  clock.freeze();
  return () => clock.release();
});

it.each([
  { day: 2, minute: 0, round: 0, season: Season.signUp },
  { day: 2, minute: 0, round: 2, season: Season.none },
  { day: 11, minute: 660, round: 0, season: Season.match },
  { day: 11, minute: 661, round: 0, season: Season.matchDay },
  { day: 13, minute: 0, round: 0, season: Season.none },
  { day: 19, minute: 0, round: 2, season: Season.between },
])('on day $day, minute $minute, a team of round $round finds season $season', ({ day, minute, round, season }) => {
  gd.tvt.round = round;
  at(day, minute);
  expect(gd.tvt.curContestState()).toBe(season);
});

it.each([
  { day: 2, shown: 1, open: 1 },
  { day: 9, shown: 2, open: 2 },
  { day: 12, shown: 3, open: 0 },
  { day: 20, shown: 1, open: 0 },
])('tells players without a team on day $day of round $shown', ({ day, shown, open }) => {
  at(day);
  expect([gd.tvt.getShowRound(), gd.tvt.getTrueBmRound()]).toEqual([shown, open]);
});

it('lets old servers begin with the first round', () => {
  Object.assign(cm.global, { 330017: { value: '7' } });
  Object.assign(cm.conditions, { 7: { conditionParam: 100 } });
  const round = (day: number, openDay: number) => {
    at(day);
    gd.serv.openDay = openDay;
    return gd.tvt.getShowRound();
  };
  expect([round(9, 101), round(9, 100), round(15, 101), round(2, 500)]).toEqual([1, 2, 1, 1]);
});

it('knows the leader, the members and the wait for a forced match', () => {
  const member = (memberId: number) => ({ memberId: id(memberId), name: '', level: 1, attack: Long.Zero, online: true });
  const team = (...members: number[]) => ({
    teamId: id(1),
    signUp: false,
    round: 1,
    teamInfoList: members.map(member),
    hasInviteRisList: [],
  });
  gd.tvt.setTeamInfo(team(5, 6));
  expect([5, 6, 7].map(role => gd.tvt.getTeamPos(id(role)))).toEqual([1, 2, 0]);
  gd.tvt.setTeamInfo(team());
  expect(gd.tvt.getTeamPos(id(5))).toBe(0);
  at(1);
  const now = (gd.serv.servertime + clock.now) / 1000;
  const wait = (lastStart: number) => Object.assign(gd.tvt, { lastOperateStartMatchTime: lastStart }).getMatchCd();
  expect([wait(now - 60), wait(now - 900)]).toEqual([240, 0]);
});

it('keeps invitations by who sent them', () => {
  const change = (leader: number, type: number) =>
    gd.tvt.updateNotifyInviteTipList({ leaderId: id(leader), leaderName: `${leader}`, type });
  change(3, 1);
  change(4, 1);
  change(3, 1);
  change(4, 2);
  change(9, 2);
  expect(Object.values(gd.tvt.tvtInviteTipsList).map(({ leaderName }) => leaderName)).toEqual(['3']);
});
