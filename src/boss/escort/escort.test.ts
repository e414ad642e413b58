import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Answer } from '../../core/Answer';
import type { CallBack3 } from '../../core/callbacks';
import { gd } from '../../core/live';
import { UIData } from '../../core/UIData';
import { heard, requests } from '../../data/testGame';
import { Long } from '../../net/Long';
import { EscortModel } from '../../net/modules/EscortModel';
import '../../game/features';
import '../../map';
import '../../ui';
import { testWindows } from '../../ui/testWindows';
import { CrossServerExpress } from './CrossServerExpress';
import { cartOf } from './carts';
import { YaBiaoResult } from './YaBiaoResult';

const cart = (id: number, type: number, biaolv: number, more: object = {}) => [id, { id, type, biaolv, group: 1, ...more }];
let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  const items = [1, 2, 3, 4, 5].map(id => [id, [id, `物品${id}`]]);
  world = testWindows({
    item: Object.fromEntries(items),
    yushoupu: { 1: { cost: '9#1' } },
    biaoche: Object.fromEntries([
      cart(12, 1, 2, { reward: '1#1&2#1&3#1&4#1&5#1' }),
      cart(11, 1, 1, { reward: '1#10&2#1&3#1&4#1', failreward: '5#1', cost: '1#2' }),
      cart(21, 2, 1),
    ]),
    conditions: { 1: { conditionType: 1, conditionParam: 999 } },
    global: { 9603: { value: 1 } },
  });
});
afterEach(() => {
  vi.restoreAllMocks();
  world.close();
});

it('takes a cart where carts are taken, after a question outside the hours with double rewards', () => {
  const sent = requests(EscortModel.ins(), 'send1', 'send9');
  const ways: unknown[] = [];
  world.live({ uim: Object.assign(world.uim, { show: (type: number) => void ways.push(type) }) as never });
  gd.map.curMapId = 5591;
  const page = new CrossServerExpress();
  world.stage.addChild(page);
  page.show(new UIData());
  world.pass();
  expect([page.img_next0.visible, page.img_next1.visible]).toEqual([false, true]);
  world.tap(page.btn_take1);
  world.tap(page.btn_take0);
  const questions = world.questions.splice(0);
  (questions[0]![2] as CallBack3).exec(Answer.AGREE);
  Object.assign(gd.bag, { getCount: (_item: number, bound: boolean) => (bound ? 2 : 0) });
  world.tap(page.btn_take1);
  questions.push(...world.questions.splice(0));
  vi.spyOn(gd.yabiao, 'isDoubleEms').mockReturnValue(true);
  world.tap(page.btn_take0);
  expect([ways, questions.map(([, id]) => id), sent]).toEqual([
    [792],
    [65, 65],
    [
      ['send9', 1],
      ['send1', 11, 1],
      ['send1', 11, 1],
    ],
  ]);
  page.hide();
  page.dispose();
});

it('pays more for an escort in double hours, and what was insured', () => {
  vi.spyOn(gd.yabiao, 'isDoubleEms').mockReturnValue(true);
  gd.player.attribute[1014] = 500;
  const counts = [
    { result: 1, isDouble: 1, emsId: 11, isInsure: 0 },
    { result: 3, isDouble: 0, emsId: 11, isInsure: 0 },
    { result: 3, isDouble: 0, emsId: 11, isInsure: 1 },
  ].map(record => (world.open(YaBiaoResult, new UIData(record)).list_items.data.items as { count: number }[])[0]!.count);
  expect(counts).toEqual([21, 1, 10]);
  gd.yabiao.emsType = 2;
  expect(cartOf({ result: 1 })?.id).toBe(21);
});

const counts = { count: 1, countLimit: 3, crossCount: 0, crossCountLimit: 3 };
const escort = { ...counts, localCfgId: 11, crossCfgId: 0, type: 1, endTime: 0, insure: false, auto: 0 };

it('tells of a cart on its way, and of the counts', () => {
  const told = heard(gd.yabiao);
  gd.map.curMapId = 5591;
  for (const lid of [Long.Zero, Long.createLongFromNumber(7)]) gd.yabiao.updateEms({ ...escort, lid });
  expect(told.map(([id]) => id)).toEqual(['counts', 'cart', 'counts']);
  expect(gd.yabiao.carMap).toBe(5591);
});

it('knows where the cart is beside which the page was loaded anew', () => {
  gd.map.curMapId = 0;
  gd.yabiao.updateEms({ ...escort, lid: Long.createLongFromNumber(8) });
  gd.map.curMapId = 5591;
  gd.yabiao.goOn();
  expect(gd.yabiao.carMap).toBe(5591);
});
