import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ActivityModel } from '../../net/modules/ActivityModel';
import { testWindows } from '../../ui/testWindows';
import '../../ui/hints/hintWorld';
import { RechargePopRenderer } from './RechargePopRenderer';

let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  world = testWindows({ item: { 7: { 0: 7, 2: '金锤' } } });
});
afterEach(() => world.close());

test.each([
  ['a free pack', { zkbuy: 0 }, 0, '', true],
  ['a free pack that was taken', { zkbuy: 0 }, 1, '', false],
  ['one without a limit', { zkbuy: 0, limit: 0 }, 1, '', true],
  ['one for money', { zkbuy: 6, buy: 6 }, 0, '￥6', false],
])('%s tells its price, and pays unless it is sold out', (_, more, buyNum, price, hasDot) => {
  const paid = vi.spyOn(ActivityModel.ins(), 'send115').mockReturnValue(undefined as never);
  const cell = world.stage.addChild(new RechargePopRenderer());
  cell.data = { giftCfg: { id: 1, limit: 1, name: '福利', reward: '7#1', ...more }, buyNum };
  world.pass();
  expect([cell.txt_price.text, cell.img_dot.visible, cell.list_give.data.length]).toEqual([price, hasDot, price ? 0 : 1]);
  cell.emit('tap', null as never);
  expect(paid).toHaveBeenCalledTimes(hasDot || price ? 1 : 0);
  paid.mockRestore();
  cell.dispose();
});
