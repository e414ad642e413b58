import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { gd } from '../../core/live';
import { UIData } from '../../core/UIData';
import { requests } from '../../data/testGame';
import type { Image } from '../../engine/Image';
import { AncienttreasureModel } from '../../net/modules/AncienttreasureModel';
import { BagModel } from '../../net/modules/BagModel';
import { testWindows } from '../../ui/testWindows';
import '../hints';
import '../../ui/hints/hintWorld';
import { RareTreasurePanel } from './RareTreasurePanel';

const PIECES = [1, 2, 3, 4, 5, 6];
let game: ReturnType<typeof testWindows>;
beforeEach(() => {
  game = testWindows({
    item: Object.fromEntries(PIECES.map(id => [id, { 40: '1#5' }])),
    attribute_score: { 1: { description: '生命', type: 1, sort: 1, display: 1 } },
    mibaoUpgrade: { 1: { equipid: PIECES.join('#'), suitid: '11#12', monsterId: '71#72', typename: '星灯' } },
    mibaoSuit: { 11: { id: 11, param: 3 }, 12: { id: 12, param: 6, grow: 1, times: 20 } },
    mibaoAttr: { 1: { 1: { level: '0#10', attribute: '1#5' }, 2: { level: '10#20', attribute: '1#8|7#1&9#2' } } },
  });
  Object.assign(gd.bag, { getCount: () => 1 });
});
afterEach(() => {
  game.close();
  vi.restoreAllMocks();
});

const suit = (itemIds: number[], level = 0, count = 0) => ({ suitId: 12, itemIds, level, count, maxLevel: 20, percentage: 0 });

it('multiplies the layers of a set by the row of their range', () => {
  expect([10, 11].map(layers => gd.miBao.layerGains(12, layers))).toEqual(['1#50', '1#88|7#11&9#22']);
});

it('calls to a piece that comes into the bag', () => {
  Object.assign(gd.bag, { getCount: () => 0 });
  const page = game.open(RareTreasurePanel);
  const dots = () => [page.list_sets.data.getItemAt(0)?.red, (page.list_pieces.cells[2] as unknown as { img_red: Image }).img_red.visible];
  const before = dots();
  Object.assign(gd.bag, { getCount: (itemId: number) => Number(itemId === 3) });
  gd.bag.itemsChanged();
  game.pass();
  expect([before, dots()]).toEqual([
    [false, false],
    [true, true],
  ]);
});

it('goes on to the next missing piece, and adds layers to a whole set while the button is held', () => {
  const sent = [...[requests(BagModel.ins(), 'send4')], requests(AncienttreasureModel.ins(), 'send3')] as const;
  const page = game.open(RareTreasurePanel, new UIData(null, 16, 1, 3));
  expect([page.list_pieces.selectedIndex, page.txt_count.text]).toEqual([2, '已领次数：0/20\n可领次数：0']);
  gd.miBao.updateDate([suit([1, 2, 4])]);
  game.pass();
  game.tap(page.btn_up);
  expect([page.list_pieces.selectedIndex, sent[0]![0]![2]]).toEqual([2, 3]);
  gd.miBao.updateSingleDate(suit(PIECES, 10, 1));
  game.pass();
  game.tap(page.btn_total);
  game.pass();
  const { btn_put_take0: button } = page.layers;
  const { x, y } = button.localToGlobal(button.width / 2, button.height / 2);
  game.stage.touches.begin(1, x, y);
  game.pass(430);
  gd.miBao.updateSingleDate(suit(PIECES, 11, 0));
  game.pass(350);
  game.pass(2000);
  expect([sent[1], game.notices]).toEqual([[['send3', 12]], [['err', '消耗不足']]]);
});
