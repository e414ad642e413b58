import { afterEach, beforeEach, describe, expect, it, test } from 'vitest';
import { fromZone } from '../../control/fromZone';
import { guildHub } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { heard, requests } from '../../data/testGame';
import type { Button } from '../../engine/Button';
import type { Label } from '../../engine/Label';
import '../../game/features';
import { Long } from '../../net/Long';
import { UnionModel } from '../../net/modules/UnionModel';
import { testWindows } from '../../ui/testWindows';
import { DateUtil } from '../../util/DateUtil';
import { UnionDonateNew } from './donations';
import { luckySum } from './eights';
import { absence } from './offline';
import { UnionBatchDelPop } from './UnionBatchDelPop';
import type { HelpCall, Member, Union } from './UnionData';
import type { UnionInfoPop } from './UnionInfoPop';
import { UnionPopList } from './UnionPopList';
import { UnionPopMember } from './UnionPopMember';
import { UnionPopRedInfo } from './UnionPopRedInfo';

const NOW = 1_700_000_000;
const id = (low: number) => new Long(low, 0);
const EACH_DAY = 86_400;

let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  world = testWindows({
    union: { 1: { needGold: 100, member: 20 } },
    global: { 370110: { value: '7' }, 42309: { value: '5&&' } },
  });
  gd.serv.servertime = NOW * 1000 - (DateUtil.serverNow() - gd.serv.servertime);
  gd.player.uid = id(1);
});
afterEach(() => world.close());

test.each([
  [5000, 8888],
  [8888, null],
  [9000, 8888],
  [10_000, 8888],
  [88_888, null],
  [90_000, 88_888],
])('a red packet of %s becomes one of %s where eights bring luck', (sum, lucky) => expect(luckySum(sum)).toBe(lucky));

test.each([
  [0, '在线'],
  [59, '离线：1分钟'],
  [2 * 3600 + 300, '离线：2小时'],
  [29 * EACH_DAY, '离线：29天'],
  [30 * EACH_DAY, '离线：超过1个月'],
])('who left %s seconds ago reads "%s"', (seconds, text) => expect(absence(seconds && NOW - seconds)).toBe(text));

test.each([
  ['20', '21', '红包个数不能超过本行会人数上限'],
  ['8888', '5', null],
])('a red packet of 8888 in %s and %s shares', (_, count, refusal) => {
  requests(UnionModel.ins(), 'send39', 'send36');
  gd.union.unionInfo = { unionLevel: 1 } as never;
  Object.assign(gd.bag, { getCount: () => 9999 });
  const page = world.open(UnionPopRedInfo);
  page.txt_num.text = count;
  world.tap(page.btn_send);
  const said = world.notices.filter(([name]) => name === 'err').map(([, text]) => text);
  expect([said, world.questions.map(([, question]) => question)]).toEqual(refusal ? [[refusal], []] : [[], [92]]);
});

test('who has just left a guild must wait before the next one, and nothing is sent', () => {
  const sent = requests(UnionModel.ins(), 'send1', 'send2');
  const union = {
    unionId: id(5),
    unionName: '云海阁',
    unionLevel: 1,
    leaderName: '',
    autoEnter: 1,
    applyState: 1,
    unionNum: 1,
    enterLevel: 1,
  };
  gd.union.unionList = [{ ...union, augmentCount: 0 } as Union];
  gd.union.joinCd = NOW + 61;
  const page = world.open(UnionPopList);
  const row = page.list.cells[0] as unknown as { btn_apply: Button; txt_leader: Label };
  world.tap(row.btn_apply);
  expect([sent, row.btn_apply.visible, row.txt_leader.text, world.notices.at(-1)]).toEqual([
    [['send2']],
    true,
    '会长竞选中',
    ['err', '退会冷却中，00:01:01后可申请加入行会！'],
  ]);
});

test('who is let into a guild finds it in the window, also when the zone tells of the guild only afterwards', () => {
  const sent = requests(UnionModel.ins(), 'send10');
  const shown = () => {
    world.pass();
    const { radioName, page } = guildHub.window as UnionInfoPop;
    return [radioName.length, page?.constructor.name];
  };
  guildHub.open();
  fromZone(23013, undefined);
  expect([shown(), sent]).toEqual([[1, 'UnionPopList'], [['send10']]]);
  const unionInfo = { unionId: id(5), unionName: '云海阁', unionLevel: 1, unionGold: 0, unionNum: 1, announcement: '', leaderName: '' };
  fromZone(23005, {
    memberList: [],
    logList: [],
    settingList: [],
    unionInfo: { ...unionInfo, assistCompetence: 0 },
    contribution: 0,
    contributionHistory: Long.Zero,
    leftItemDonateCount: 0,
  });
  expect(shown()).toEqual([5, 'UnionPopInfo']);
});

test('what a player holds in its bound form can be donated, as the red dot says', () => {
  const sent = requests(UnionModel.ins(), 'send18');
  Object.assign(cm, { unionContribution: { 2: { id: 2, cost: '8#2', contribution: 20, gold: 20 } } });
  Object.assign(gd.bag, { getCount: (_: number, withBound = false) => (withBound ? 2 : 0) });
  gd.union.leftItemDonateCount = 1;
  const [row] = world.open(UnionDonateNew).list.cells;
  world.tap((row as unknown as { btn_one: Button }).btn_one);
  expect(sent).toEqual([['send18', 2, 1]]);
});

test.each([
  [23013, 'show', '你已加入行会'],
  [23015, 'err', '你已离开行会'],
  [23060, 'err', '你已被请离行会'],
])('message %i opens no window by itself', (message, ...word) => {
  fromZone(message as 23013, undefined);
  expect([guildHub.window, world.notices]).toEqual([undefined, [word]]);
});

test.each([
  ['the leader', 5, [3, 2]],
  ['a vice leader', 4, [3]],
])('%s sends away only those below, in the order in which they were marked', (_, own, expected) => {
  const sent = requests(UnionModel.ins(), 'send130');
  const member = (low: number, position: number) =>
    ({ id: id(low), position, offlineTime: Long.Zero, memberName: '', memberLevel: 1, career: 1 }) as Member;
  gd.union.unionMemberList = [member(1, own), member(2, 4), member(3, 1), member(4, own === 5 ? 1 : 5)];
  const window = world.open(UnionBatchDelPop);
  for (const at of [2, 1, 0]) world.tap((window.list.cells[at] as unknown as { check_btn: never }).check_btn);
  world.tap(window.btn_remove);
  expect(sent.map(([, ids]) => (ids as Long[]).map(Number))).toEqual([expected]);
});

test.each([
  ['a vice leader', 4, true, [1]],
  ['a common member', 1, false, [1, 2]],
])('%s may or may not know who is online', (_, own, shown, listed) => {
  const member = (low: number, offlineTime: Long) =>
    ({ id: id(low), position: low === 1 ? own : 1, offlineTime, memberName: '', memberLevel: 1, career: 1 }) as Member;
  gd.union.unionMemberList = [member(1, Long.Zero), member(2, id(77))];
  const window = world.open(UnionPopMember);
  window.check_btn.selected = true;
  window.refr();
  expect([window.check_btn.visible, window.list.data.items.map(row => Number((row as Member).id))]).toEqual([shown, listed]);
});

describe('calls for help', () => {
  const call = (recordId: number, seeker = 2, assistType = 1) =>
    ({ recordId: id(recordId), seekerId: id(seeker), assistType, assistMapId: 1, x: 0, y: 0 }) as HelpCall;
  beforeEach(() => {
    gd.map.config = { id: 1, convene: 1 } as never;
  });

  it('light the hint until the call is over; the own one lights nothing', () => {
    const told = heard(gd.union);
    gd.union.updateSingleAssistInfo({ type: 1, infos: call(7, 1) });
    expect([told, gd.union.assistHint]).toEqual([[['calls']], false]);
    gd.union.updateSingleAssistInfo({ type: 1, infos: call(8) });
    expect(gd.union.assistHint).toBe(true);
    gd.union.updateSingleAssistInfo({ type: 2, infos: call(8) });
    expect([gd.union.assistHint, gd.union.assistList.map(({ recordId }) => recordId.toNumber())]).toEqual([false, [7]]);
  });

  it('open the prompt where the player wants it; a summons only where the map allows it', () => {
    const shown: unknown[][] = [];
    world.live({
      uim: { show: (type: number) => shown.push(['show', type]), hide: (type: number) => shown.push(['hide', type]) } as never,
    });
    gd.player.settingDic[1225] = { state: true } as never;
    gd.union.updateSingleAssistInfo({ type: 1, infos: call(8) });
    gd.union.updateSingleAssistInfo({ type: 2, infos: call(8) });
    gd.union.updateSingleAssistInfo({ type: 1, infos: call(9, 2, 11) });
    expect([shown, gd.union.assistList]).toEqual([
      [
        ['show', 834],
        ['hide', 834],
      ],
      [],
    ]);
  });
});

test('the castle of several servers opens on its day, one day earlier for who looks ahead', () => {
  gd.kuafu.isMidKuafu = true;
  gd.serv.openDay = 4;
  expect([gd.union.checkMidSbkOpen(), gd.union.checkMidSbkOpen(1)]).toEqual([false, true]);
  expect([1024, 1025, 1030, 1031].map(map => gd.union.checkInSbk({ id: map }))).toEqual([false, true, true, false]);
});
