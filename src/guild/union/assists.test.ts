import { beforeEach, expect, test } from 'vitest';
import { gd } from '../../core/live';
import { UIData } from '../../core/UIData';
import { requests, testGame } from '../../data/testGame';
import { Long } from '../../net/Long';
import { AssistModel } from '../../net/modules/AssistModel';
import { UnionModel } from '../../net/modules/UnionModel';
import { testWindows } from '../../ui/testWindows';
import { DateUtil } from '../../util/DateUtil';
import type { HelpCall } from './UnionData';
import '../../game/features';
import { AssistTip } from './Assist';
import { answer, availability, rewardOf, SUMMONS } from './assistKinds';

const long = Long.createLongFromNumber;
const ME = long(500);
const [HERE, ELSEWHERE] = [5, 6];
let game: ReturnType<typeof testGame>;
let sent: unknown[][];
beforeEach(() => {
  game = testGame({
    mapPlay: { [HERE]: { condition: 20 }, [ELSEWHERE]: {} },
    conditions: { 20: { conditionType: 1, conditionParam: 20, txt: '达到20级' } },
    xiezhu: { 1: { 1: { reward: '7#2&8#1' } }, 3: { 1: {} }, 6: { 1: {} }, 9: { 1: {} }, 10: { 1: {} } },
    item: { 7: { 2: '灵羽' }, 8: { 2: '赤晶' } },
  });
  gd.player.uid = ME;
  gd.player.level = 1;
  gd.map.curMapId = HERE;
  Object.assign(gd.map, { gotoStagePoint: () => undefined });
  sent = requests(UnionModel.ins(), 'send88');
});

const call = (assistType: number, assistMapId = HERE, seekerId = long(7)): HelpCall => ({
  recordId: long(3),
  seekerId,
  seekerName: '甲',
  seekerLv: 9,
  assistType,
  assistMapId,
  assistMonsterId: 0,
  x: 1,
  y: 2,
  endTime: 0,
  uniqueMid: long(99),
  goldWashAssistInfo: null,
});

test.each([
  ['a boss on the own map', 1, HERE, [['send88', long(3)]]],
  ['a boss elsewhere', 1, ELSEWHERE, [['send1', long(7), ELSEWHERE, Long.Zero, 1]]],
  ['a cart', 6, HERE, [['send1', long(7), HERE, Long.Zero, 6]]],
  ['one certain monster', 9, HERE, [['send1', long(7), HERE, long(99), 9]]],
])('helps with %s', (_, kind, map, wanted) => {
  const others = requests(AssistModel.ins(), 'send1');
  answer(call(kind, map));
  expect([...sent, ...others]).toEqual(wanted);
});

test('nobody helps himself', () => {
  answer(call(1, HERE, ME));
  expect([sent, game.notices]).toEqual([[], [['err', '您无法协助自己']]]);
});

test.each([
  ['the map asks for more', 1, HERE, false, '达到20级'],
  ['the map asks for nothing', 10, ELSEWHERE, true, ''],
  ['the map is none for it', 1, 77, false, ''],
  ['a robbery has no condition', 3, HERE, false, ''],
  ['carts are for all', 6, 77, true, ''],
])('%s', (_, kind, map, open, why) => {
  expect(availability(call(kind, map))).toEqual({ open, why });
});

test('names all parts of the reward', () => {
  expect(rewardOf(call(1))).toBe('灵羽*2赤晶*1');
});

const summons = { mapId: ELSEWHERE, x: 1, y: 2, name: '甲' };
test.each([
  ['a summons goes', summons, undefined, false],
  ['a summons stays where people may be summoned from', summons, 1, true],
  ['a call for help stays', call(1), undefined, true],
])('on a new map %s', (_, told, convene2, stays) => {
  const world = testWindows();
  const tip = world.open(AssistTip, new UIData(told));
  Object.defineProperty(gd.map, 'config', { value: { convene2 }, configurable: true });
  gd.arpgInst.entered();
  expect(tip.disposed).toBe(!stays);
  world.close();
});

test('a leader who calls from the castle says where he wants everybody', () => {
  const world = testWindows({ map: { [ELSEWHERE]: { name: '外城' } } });
  const { text } = world.open(AssistTip, new UIData(call(SUMMONS, ELSEWHERE))).txt_text;
  expect(text).toBe('甲召集行会成员前往外城');
  world.close();
});

test('a call without an end shows no seconds of the one before', () => {
  const world = testWindows();
  const tip = (endTime: number) => world.open(AssistTip, new UIData({ ...call(1), endTime })).txt_time.text;
  expect([tip(Math.floor(DateUtil.serverNow() / 1000) + 30), tip(0)]).toEqual(['(30秒)', '']);
  world.close();
});
