import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Answer } from '../../core/Answer';
import type { CallBack3 } from '../../core/callbacks';
import { cm, gd } from '../../core/live';
import { requests } from '../../data/testGame';
import { clock } from '../../engine/clock';
import { Long } from '../../net/Long';
import { DailyactiveModel } from '../../net/modules/DailyactiveModel';
import { MapModel } from '../../net/modules/MapModel';
import { XuanshangModel } from '../../net/modules/XuanshangModel';
import { YushoupuModel } from '../../net/modules/YushoupuModel';
import '../../game/features';
import '../../map';
import '../../ui';
import { testWindows } from '../../ui/testWindows';
import { Logic } from '../../util/Logic';
import { YuShouPuPop } from '../escort/YuShouPuPop';
import { isThere, nextGreatDay } from './beasts';
import { HunShouRuQin, type HunShouRuQinBossHeadItem } from './HunShouRuQin';
import { ShouShenJiangLin } from './ShouShenJiangLin';

const beast = (id: number) => [id, { id, xingdou: id, monster: 900 + id }] as const;
const place = (id: number) => [id, { id, map: id, deliver1: 5, condition: '', xscondition: '', showRewards: '1#2' }] as const;
const ids = [1, 2, 101, 201];
let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  world = testWindows({
    getMonsterConfig: (id: number) => ({ id, name: `妖兽${id}` }),
    hunshou_ruqin: Object.fromEntries(ids.map(beast)),
    xingdou: Object.fromEntries(ids.map(place)),
    global: { 197001: { value: '1200#每日20:00&1210#二十时十分' } },
    item: { 1: [1], 2: [2], 9: [9, '兽魂'] },
    yushoupu: { 1: { cost: '9#3', attribute: '' } },
  });
});
afterEach(() => {
  vi.restoreAllMocks();
  world.close();
});

/** Sets the clock of the server, in January 2026: the first was a Thursday. */
function at(day: number, hour: number, minute = 0, second = 0): void {
  const midnight = new Date(2026, 0, day).getTime();
  const servertime = new Date(2026, 0, day, hour, minute, second).getTime() - clock.now;
  Object.assign(gd.serv, { curZeroTime: midnight, curWeekDay: new Date(midnight).getDay() || 7, servertime });
}

it.each([
  ['before the ordinary beasts', [5, 19, 59, 59], false, false, '1月5日'],
  ['as they come', [5, 20, 0, 0], true, false, '1月5日'],
  ['with the great one', [5, 20, 10, 0], true, true, '1月5日'],
  ['at the end of the half hour', [5, 20, 30, 0], false, false, '1月5日'],
  ['late in the evening', [5, 21, 0, 0], false, false, '1月7日'],
  ['on an even day', [6, 20, 15, 0], true, false, '1月7日'],
  ['on an odd day of the weekend', [11, 20, 15, 0], true, false, '1月13日'],
] as const)('knows who is there %s, and the next day of the great one', (_, time, ordinary, great, next) => {
  at(...(time as unknown as [number, number]));
  expect([isThere(cm.hunshou_ruqin[1]!), isThere(cm.hunshou_ruqin[201]!), nextGreatDay()]).toEqual([ordinary, great, next]);
});

it('lets each player choose one of the ordinary beasts that still live', () => {
  at(5, 20, 15);
  gd.arpgInst.hunShouMapID = 0;
  const asked = [requests(MapModel.ins(), 'send86'), requests(XuanshangModel.ins(), 'send17')];
  const travel = vi.spyOn(Logic, 'deliverToFindNpc').mockReturnValue(false);
  const page = world.open(HunShouRuQin);
  expect([asked, page.btn_go.visible]).toEqual([[[['send86']], [['send17', [201, 1, 2]]]], false]);
  gd.xuanShang.setMapMonsterTime({ monsters: [{ monsterId: 901, reliveTime: 5 }], maps: [] });
  world.pass();
  const cells = page.list_heads.cells as HunShouRuQinBossHeadItem[];
  world.tap(page.btn_go);
  world.tap(cells[1]!); // beaten already
  expect(page.list_heads.selectedIndex).toBe(0);
  world.tap(cells[2]!);
  world.tap(page.btn_go);
  expect([travel.mock.calls.length, world.questions.length]).toEqual([1, 1]);
  (world.questions[0]!.find(one => typeof one === 'object' && one && 'exec' in one) as CallBack3).exec(Answer.AGREE);
  expect([travel.mock.calls.length, gd.lilian.ruqinCfg]).toEqual([2, cm.hunshou_ruqin[2]]);
});

it('shows the own guild below the ranking, with or without a place', () => {
  requests(DailyactiveModel.ins(), 'send14', 'send15');
  const page = world.open(ShouShenJiangLin);
  const id = (value: number) => Long.createLongFromNumber(value);
  const guild = (value: number) => ({ unionId: id(value), unionName: `第${value}`, count: 10 * value });
  gd.union.unionName = '青岚';
  const own = [3, 9, undefined].map(mine => {
    gd.player.unionid = mine === undefined ? undefined : id(mine);
    gd.lilian.sendUnionsRankInfo([guild(1), guild(2), guild(3)]);
    const [{ rank, entry }] = page.list_own.data.items as [{ rank: number; entry: { unionName: string; count: number } }];
    return [rank, entry.unionName, entry.count];
  });
  expect([own, page.grp_rank.visible]).toEqual([
    [
      [3, '第3', 30],
      [0, '青岚', 0],
      [0, '青岚', 0],
    ],
    true,
  ]);
});

it('opens the book of beasts for who can pay, and tells others what they lack', () => {
  const sent = requests(YushoupuModel.ins(), 'send2');
  const lacks: number[] = [];
  let held = 2;
  Object.assign(gd.bag, { getCount: () => held, showLack: (id: number) => lacks.push(id) });
  const book = world.open(YuShouPuPop);
  const seen = [book.btn_ok.label];
  world.tap(book.btn_ok);
  held = 3;
  gd.bag.itemsChanged();
  seen.push(book.btn_ok.label);
  world.tap(book.btn_ok);
  gd.yabiao.setYspActive(true);
  seen.push(book.btn_ok.label);
  world.tap(book.btn_ok);
  gd.yabiao.setYspActive(false);
  expect([seen, lacks, sent]).toEqual([['未激活', '可激活', '已激活'], [9], [['send2']]]);
});
