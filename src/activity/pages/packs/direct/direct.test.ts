import { afterEach, expect, it, vi } from 'vitest';
import { cm, gd } from '../../../../core/live';
import { UIData } from '../../../../core/UIData';
import '../../../../game/features';
import { testWindows } from '../../../../ui/testWindows';
import type { ShopOfferRender } from '../shopOffers';
import { ActivityDirectPurchase } from './ActivityDirectPurchase';

const ID = 7;
let world: ReturnType<typeof testWindows>;
afterEach(() => {
  world.close();
  vi.restoreAllMocks();
});

it('gives what the shop has for nothing, beside packs that are paid with money', () => {
  const row = { id: 1, showText: '每日好礼', itemId: '5#1', singleLimit: '1#1' };
  world = testWindows({
    activitys: { [ID]: { id: ID, group: 1, name: '礼包', param3: '1' } },
    store: { 1: row },
    purchase: { [ID]: { 1: { id: 1, time: 1, rmb: 6, desc: '六元礼包' } } },
    item: { 5: { 0: 5, 2: '石' } },
  });
  vi.spyOn(gd.store, 'getLimitCount').mockReturnValue(1);
  const bought = vi.spyOn(gd.store, 'commonBuy').mockReturnValue(undefined);
  const { list } = world.open(ActivityDirectPurchase, new UIData(cm.activitys[ID]));
  const cells = list.cells as ShopOfferRender[];
  expect(cells.map(({ txt_name, btn_get }) => [txt_name.text, btn_get.label])).toEqual([
    ['每日好礼', '免费'],
    ['六元礼包', '6元购买'],
  ]);
  world.tap(cells[0]!.btn_get);
  expect(bought.mock.calls).toEqual([[row, 1]]);
});
