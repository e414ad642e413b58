import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { lists, texts } from '../../config/setting';
import { goLive } from '../../core/live';
import { Subject } from '../../core/Subject';
import { DataBase } from '../../data/DataBase';
import { clock } from '../../engine/clock';
import { NpcModel } from '../../net/modules/NpcModel';
import { ShobakModel } from '../../net/modules/ShobakModel';
import { VipModel } from '../../net/modules/VipModel';
import type { NpcRow } from '../../scene/rows';
import { NpcCallBossDialog } from './NpcCallBossDialog';
import { NpcCleanRedNameDialog } from './NpcCleanRedNameDialog';
import { openPlaces } from './NpcCommonDialog';
import { mainWords, waysOf } from './NpcDeliverAndWaygetDialog';
import { NpcDialog2 } from './NpcDialog2';
import { instancesOf } from './NpcDuplicateDialog1';
import { NpcId } from './NpcId';
import { curePrice } from './NpcNewFunction';
import { experienceIn } from './NpcTrainRoomDialog';

const npc = (row: Partial<NpcRow>): NpcRow => ({ id: 1, name: '阿灯', ...row });
const player = Object.assign(new DataBase(), {
  level: 20,
  attribute: { 1040: 1, 1041: 3600 } as Record<number, number>,
  punishmentTime: 0,
});
const union = Object.assign(new Subject(), { haveUnion: false, checkMidSbkOpen: vi.fn(() => false) });
const inst = { sendReqEnterArpgMapMessaged: vi.fn() };
const shown: number[] = [];

beforeEach(() => {
  clock.freeze();
  shown.length = 0;
  goLive({
    mStage: { stageWidth: 1136, stageHeight: 640, safeLeft: 0 } as never,
    game: { addUpdate() {}, removeUpdate() {} } as never,
    uim: { show: (type: number) => void shown.push(type), hide() {}, getUI() {} } as never,
    gd: { player, union, inst, serv: { servertime: 10_000_000 } } as never,
    cm: {
      modelInfo: {},
      effect: {},
      global: {},
      textstyle2: {},
      textstyle: {},
      conditions: { 30: { conditionType: 1, conditionParam: 30 } },
      duplicate: { 5: { id: 5 } },
      mapPlay: { 6: { id: 6 } },
      deliver: { 1: { id: 1 }, 2: { id: 2, showCondition: 30 } },
      liangongfang: { 7: { pointXp: '10#0#100|20#0#250|30#0#900' } },
    } as never,
  });
});
afterEach(() => {
  vi.restoreAllMocks();
  clock.release();
});

test('places show once their need is met; ids without a row are left out', () => {
  const ids = () => openPlaces('1#2#99').map(({ id }) => id);
  expect(ids()).toEqual([1]);
  player.level = 30;
  expect(ids()).toEqual([1, 2]);
  player.level = 20;
});

test('a keeper offers the instances that there are, and the console names the others', () => {
  const told = vi.spyOn(console, 'error').mockReturnValue();
  expect([instancesOf('5#6#7').map(({ id }) => id), told.mock.calls]).toEqual([[5, 6], [[expect.stringContaining('instance 7')]]]);
});

test('an NPC tells ways to get items, then answers questions', () => {
  const row = npc({ wayGet: '3#1017', button: '首页&灯&山君', depiction: '你好&灯油尽了&他在塔底' });
  expect(waysOf(row)).toEqual([null, [3, 1017], [0, '灯', '灯油尽了'], [0, '山君', '他在塔底']]);
  expect([mainWords(row), mainWords(npc({ depiction: 'A&B' })), mainWords(npc({}))]).toEqual(['你好', 'A&B', '']);
});

test.each([
  [0, '1#10'],
  [3, '1#10'],
  [4, '1#50'],
  [9, '1#90'],
])('after %i quick cures the next one costs %s', (taken, price) => {
  const steps = lists('&', texts('|')).read('1|1#10&5|1#50&10|1#90');
  expect(curePrice('1#5', steps, taken)).toBe(price);
});
test('without steps a quick cure has its base price', () => expect(curePrice('1#5', [], 3)).toBe('1#5'));

test('a training room gives what the level has reached', () => {
  const at = (level: number) => {
    player.level = level;
    return experienceIn(7);
  };
  expect([at(9), at(10), at(29), at(90), experienceIn(8)]).toEqual([0, 100, 250, 900, 0]);
  player.level = 20;
});

test('a boss is called by its own number; names without one are not offered', () => {
  const send = vi.spyOn(NpcModel.ins(), 'send1').mockImplementation(() => {});
  const dialog = new NpcCallBossDialog();
  dialog.show(npc({ button: '甲#乙#丙', param: '501#502' }));
  expect(dialog.list_deliver.cells).toHaveLength(2);
  dialog.list_deliver.cells[1]!.emit('tap', undefined as never);
  expect(send).toHaveBeenCalledExactlyOnceWith(502);
  dialog.hide();
});

test('the way into the siege opens the guild window for those without a guild, and is asked for all the same', () => {
  const dialog = new NpcDialog2();
  dialog.show(npc({ id: NpcId.SBKEntrance, deliver: '2&进入' }));
  dialog.checkDialogShow(0);
  expect(shown).toEqual([506]);
  expect(inst.sendReqEnterArpgMapMessaged).toHaveBeenCalledExactlyOnceWith(1026);
  dialog.hide();
  const send = vi.spyOn(ShobakModel.ins(), 'send14').mockImplementation(() => {});
  dialog.show(npc({ id: NpcId.sbkhg, deliver: '2&进宫#31#32' }));
  dialog.checkDialogShow(0);
  expect(send).toHaveBeenCalledExactlyOnceWith(31);
  dialog.hide();
});

test.each([
  ['never cleaned', 0, '00:00:00', 0],
  ['cleaned 50 minutes ago', 10_000 - 3000, '00:10:00', 1],
  ['cleaned long ago', 10_000 - 9000, '00:00:00', 0],
])('the cooldown of a red name: %s', (_what, punishmentTime, shownTime, timers) => {
  player.punishmentTime = punishmentTime;
  vi.spyOn(VipModel.ins(), 'send70').mockImplementation(() => {});
  const dialog = new NpcCleanRedNameDialog();
  const before = clock.pending + 1; // an open panel watches its height
  dialog.show(npc({}));
  expect(dialog.txt_special0.text).toBe(`冷却时间: ${shownTime}`);
  expect(clock.pending - before).toBe(timers);
  expect(dialog.btn_clean.enabled).toBe(timers === 0);
  clock.advance(600_000, 1000);
  expect(dialog.txt_special0.text).toBe('冷却时间: 00:00:00');
  expect(clock.pending).toBe(before);
  dialog.hide();
});
