import { afterEach, beforeEach, expect, it } from 'vitest';
import { Answer } from '../../core/Answer';
import type { CallBack3 } from '../../core/callbacks';
import { gd } from '../../core/live';
import { letTell } from '../../data/letTell';
import { heard, requests } from '../../data/testGame';
import { clock } from '../../engine/clock';
import '../../game/features';
import { Long } from '../../net/Long';
import { GamepvpModel } from '../../net/modules/GamepvpModel';
import { MochaoModel } from '../../net/modules/MochaoModel';
import { AlertDialog } from '../../ui/AlertDialog';
import { testWindows } from '../../ui/testWindows';
import { ChooseNewSkillPop } from '../honour/ChooseNewSkillPop';
import { MoChaoChooseSkillPop } from './MoChaoChooseSkillPop';
import type { Nest } from './MoChaoData';
import { MoChaoItemRender } from './MoChaoItemRender';
import { MoChaoJiFenReward } from './MoChaoJiFenReward';
import { recordLines } from './MoChaoRecord';
import { broughtBy, heldTime } from './nests';

const id = (value: number): Long => Long.createLongFromNumber(value);
const row = { id: 101, type: 1, jifen: 4, reward: '2#3', maxTime: 600 };
const tables = {
  mochao: { 1: { 101: row, 102: { ...row, id: 102 } } },
  mochaojifen: { 1: { id: 1, type: 2, point: 1, reward: '2#1' }, 2: { id: 2, type: 2, point: 2, reward: '2#1' } },
  global: { 44101: { value: '20#0' }, 44106: { value: '1#聚灵炉' } },
  item: { 2: { 0: 2, 2: '灵羽' } },
  buffchoose: { 7: { name: '铁壁' }, 8: { name: '疾风' } },
  duplicate: { 900: {} },
};
const now = (): number => gd.serv.servertime + clock.now;
const nest = (more: Partial<Nest> = {}): Nest => ({
  moChaoId: 101,
  status: 1,
  occupyRid: id(2),
  occupySid: 3,
  occupyUnionId: id(0),
  occupyUnionName: '',
  occupyRoleName: '乙',
  occupyStartTime: id(now() - 150_000),
  guardEndTime: id(0),
  beAttackEndTime: 0,
  ...more,
});

let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  world = testWindows(tables);
  gd.serv.servertime = new Date(2026, 2, 7, 21, 59, 59).getTime() - clock.now;
  gd.player.uid = id(1);
});
afterEach(() => world.close());

it.each([
  [5, 12, 0, false],
  [6, 9, 59, false],
  [6, 21, 59, true],
  [7, 22, 0, false],
])('on weekday %i at %i:%i the nests are open: %s', (weekday, hour, minute, isOpen) => {
  gd.serv.curWeekDay = weekday;
  gd.serv.servertime = new Date(2026, 2, 7, hour, minute, 59).getTime() - clock.now;
  expect(gd.mochao.isPlayTime()).toBe(isOpen);
});

it('counts full minutes, and none beyond the time that a nest can be held', () => {
  expect([broughtBy(nest(), row), heldTime(nest(), row)?.text]).toEqual(['此次已产出8积分和6灵羽', '00:02:30']);
  const long = nest({ occupyStartTime: id(now() - 3_600_000) });
  expect([broughtBy(long, row), heldTime(long, row)?.text]).toEqual(['此次已产出40积分和30灵羽', '占领时间已达上限']);
  expect(heldTime(nest({ occupyStartTime: id(0) }), row)).toBeUndefined();
});

it('tells how an attempt has ended, also when the nest stays as it was', () => {
  const told = heard(gd.mochao);
  gd.mochao.updateMoChaoState({ lootStatus: 5, moChaoInfoBean: undefined as never });
  gd.mochao.updateMoChaoState({ lootStatus: 6, moChaoInfoBean: nest({ occupyRid: id(1) }) });
  expect([world.notices, told]).toEqual([[['err', '正在被攻击！']], [['nest'], ['nest']]]);
  expect(gd.mochao.getMyMoChaoData()?.moChaoId).toBe(101);
  gd.mochao.updateMoChaoState({ lootStatus: 7, moChaoInfoBean: nest({ occupyRid: id(1), status: 0 }) });
  expect(gd.mochao.getMyMoChaoData()).toBeUndefined();
});

it('asks before it robs, names the wait, and asks no more once that was ticked', () => {
  const sent = requests(MochaoModel.ins(), 'send3');
  gd.mochao.moChaoInfo = { 101: nest() };
  gd.mochao.myMoChaoInfo = { cd: now() / 1000 + 90 } as never;
  const cell = world.stage.addChild(new MoChaoItemRender());
  cell.data = row;
  gd.map.curMapId = 900;
  cell.btn_go.emit('tap', undefined as never);
  gd.map.curMapId = 1;
  cell.btn_go.emit('tap', undefined as never);
  expect([world.notices, sent]).toEqual([[['err', '请退出当前地图后再进行操作']], []]);
  const [, question, answer, more] = world.questions[0] as [string, number, CallBack3, string[]];
  expect([question, more]).toEqual([1044, ['<br>当前剩余：1分30秒']]);
  answer.exec(Answer.AGREE_SELECT);
  cell.btn_go.emit('tap', undefined as never);
  expect([world.questions.length, sent]).toEqual([
    1,
    [
      ['send3', 101, 1],
      ['send3', 101, 1],
    ],
  ]);
  AlertDialog.agreeSelectArr[1044] = 0;
  gd.mochao.moChaoInfo = { 101: nest({ occupyRid: id(1) }) };
  cell.data = row;
  expect(cell.btn_go.visible).toBe(false);
  cell.dispose();
});

it('lists attempts from the newest on, without those at nests that are no more', () => {
  const attempt = (moChaoId: number, moChaoResult: number, minute: number) => ({
    moChaoId,
    moChaoResult,
    updateTime: id(new Date(2026, 2, 7, 20, minute).getTime()),
    attackRid: id(1),
    attackSid: 3,
    attackUnionName: '听雨楼',
    attackName: '甲',
    beAttackRid: id(2),
    beAttackSid: 0,
    beAttackName: '乙',
    beAttackUnionName: '',
  });
  gd.mochao.setMoChaoRecored({ type: 1, moChaoRecordList: [attempt(101, 2, 1), attempt(999, 1, 2), attempt(102, 3, 3)] });
  expect(recordLines(1).map(line => line.replace(/<[^>]*>/g, ''))).toEqual([
    '3-7 20:03 S.3甲(听雨楼)对S.0乙发起攻击，抢夺聚灵炉成功。',
    '3-7 20:01 S.3甲(听雨楼)占领聚灵炉失败。',
  ]);
});

it('shortens the scores of guilds above ten thousand', () => {
  requests(MochaoModel.ins(), 'send13');
  const window = world.open(MoChaoJiFenReward);
  gd.mochao.updateMoChaoUnionRank([12_345, 10_000].map(score => ({ unionId: id(1), unionName: '', score: id(score), hostId: 1 })));
  expect(window.list_ranks.data.items.map(({ value }) => value)).toEqual(['1.23万', '10000']);
});

it('lets the player choose one boon, and begins the fight when the time is up', () => {
  const sent = requests(GamepvpModel.ins(), 'send39');
  world.live({ tips: { closeTip() {} } as never });
  const told = heard(gd.arpgInst);
  Object.assign(gd.arpgInst, { cfgId: 81, createTime: now() / 1000 });
  const offer = (select: number) => {
    gd.honourbattle.mochaoBuffPanelInfo = { select, cfgId: [7, 8] } as never;
    letTell(gd.honourbattle, 'boons');
  };
  const window = world.open(MoChaoChooseSkillPop, null, 474);
  offer(0);
  world.pass();
  world.tap(window.list_boons.cells[1]!);
  world.tap(window.btn_xz);
  expect(sent).toEqual([['send39', 81, 8]]);
  offer(7);
  world.pass();
  world.tap(window.list_boons.cells[1]!);
  expect([window.btn_xz.label, window.list_boons.selectedIndex]).toEqual(['已选择', 0]);
  world.pass(30_000);
  expect([world.uim.getUI(474), told]).toEqual([undefined, [['fightBegins']]]);
});

it('shows in a battle of two camps who has picked what', () => {
  const entry = (who: number, camp: number, select = 0) => ({ rId: id(who), roleName: `甲${who}`, camp, select, cfgId: [7, 8] });
  const { honourbattle } = gd;
  honourbattle.myBuffPanelInfo = entry(1, 2);
  honourbattle.allBuffPanelInfo = { 1: entry(1, 2), 2: entry(2, 1), 3: entry(3, 2, 7) };
  world.live({ tips: { closeTip() {} } as never });
  Object.assign(gd.arpgInst, { createTime: now() / 1000 });
  const window = world.open(ChooseNewSkillPop, null, 752);
  const line = ([0, 1, 2, 3, 4] as const).map(slot => `${window[`txt_name${slot}`].text} ${window[`txt_state${slot}`].text}`);
  expect(line).toEqual(['甲1 挑选中', '甲3 已选择', '虚位以待 正在连接', '甲2 挑选中', '虚位以待 正在连接']);
});
