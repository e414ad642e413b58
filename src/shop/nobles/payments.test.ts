import { beforeEach, expect, test } from 'vitest';
import { RechargeData } from '../../activity/RechargeData';
import { gd } from '../../core/live';
import { letTell } from '../../data/letTell';
import { testGame } from '../../data/testGame';
import { clock } from '../../engine/clock';
import '../../game/features';
import { testWindows } from '../../ui/testWindows';
import { StoreData } from '../store/StoreData';
import { JuBaoPanel, rewardAt } from '../vault/JuBaoPanel';
import { rebateOffer } from './FanLiPanel';
import { tierToShow, VipTiredPanel } from './VipTiredPanel';

const PACKET = 7;
beforeEach(() => {
  testGame({
    viptired: Object.fromEntries([10, 20, 30].map((money, at) => [at + 1, { level: at + 1, money }])),
    forlifeRebate: Object.fromEntries([0, 100, 500].map((tired, at) => [at + 1, { id: at + 1, tired, money: 10 * (at + 1) }])),
    item: { [PACKET]: { 22: '1#1#4' } },
    recharge: { 4: { rmb: 30 } },
    global: { 135311: { value: '10|20#5;20|20#8;40|20#9' } },
  });
  Object.assign(gd, { recharge: new RechargeData() });
  gd.serv.createDay = 10;
});

test.each([
  ['a player without a tier', 0, [], 1],
  ['the first gift that waits', 20, [], 1],
  ['the next one after it', 20, [1], 2],
  ['the tier to reach next', 20, [1, 2], 3],
  ['the last one', 90, [1, 2, 3], 3],
])('the nobles open on %s', (_, money, claimed, tier) => {
  gd.recharge.vipTiredTotal = money;
  for (const level of claimed) gd.recharge.vipRewards[level] = 1;
  gd.recharge.checkNowVipTired();
  expect(tierToShow()).toBe(tier);
});

test('a tier that asks for a level is reached with the level, though the payments were told before it', () => {
  testGame({ viptired: { 1: { level: 1, money: 10, tabs: 5 } }, conditions: { 5: { conditionType: 1, conditionParam: 50 } } });
  Object.assign(gd, { recharge: new RechargeData() });
  gd.player.level = 0;
  gd.recharge.updateRechargeVip({ money: 10, rewardList: [] });
  const waits = () => [gd.recharge.checkVipTiredHint(), gd.recharge.curRechargeVip];
  const before = waits();
  gd.player.level = 50;
  expect([before, waits()]).toEqual([
    [false, 0],
    [true, 1],
  ]);
});

test.each([
  ['behind one that does not exist yet', 10, [1]],
  ['before one that does not exist yet', 30, [1, 3]],
])('the nobles mark the tier that they show, also %s', (_, money, claimed) => {
  const game = testWindows({
    viptired: {
      1: { level: 1, money: 10 },
      2: { level: 2, money: 20, tabs: 5 },
      3: { level: 3, money: 30, name: '三' },
      4: { level: 4, money: 40, tabs: 5 },
    },
    conditions: { 5: { conditionType: 1, conditionParam: 999 } },
  });
  Object.assign(gd, { recharge: new RechargeData() });
  gd.recharge.vipTiredTotal = money;
  for (const tier of claimed) gd.recharge.vipRewards[tier] = 1;
  expect(game.open(VipTiredPanel).list_tiers.selectedItem).toEqual({ lv: 3, name: '三' });
  game.close();
});

test('a pack of a tier that the player has not reached can not be bought', () => {
  const goods = { id: 5, sellId: 9, itemId: '2#1', moneyType: 2, price: 60 };
  const game = testWindows({ viptired: { 1: { level: 1, money: 10, store: 5 } }, store: { 5: goods }, item: { 2: { 0: 2 } } });
  Object.assign(gd, { recharge: new RechargeData(), store: new StoreData() });
  const page = game.open(VipTiredPanel);
  const pack = () => [page.btn_pack.label, page.btn_pack.enabled, page.grp_price.visible];
  const before = pack();
  gd.recharge.vipTiredTotal = 10;
  gd.recharge.checkNowVipTired();
  letTell(gd.recharge, 'nobles');
  expect([before, pack()]).toEqual([
    ['无法领取', false, false],
    ['领取礼包', true, true],
  ]);
  game.close();
});

const plain = (line: string): string => line.replace(/<[^>]+>/g, '');
test.each([
  [100, 0, 'pay', '再真实充值400元，可立即领取100元红包'],
  [500, 0, 'wait', '明日可领取30元红包'],
  [100, 2, 'claim', '已真实充值100元，可立即领取60元红包'],
  [700, 1, 'claim', '已达到最高档位，可立即领取30元红包'],
])('who has paid %i yuan and has %i packets waiting may %s', (totalMoney, count, act, line) => {
  gd.recharge.rebateData = { totalMoney, totalReward: count ? [{ itemId: PACKET, count }] : [] };
  const offer = rebateOffer();
  expect([offer.act, plain(offer.line)]).toEqual([act, line]);
});

test.each([
  [1, 5],
  [20, 8],
  [39, 8],
  [99, 9],
])('treasures gathered at level %i bring %i', (level, count) => {
  expect(rewardAt(level)).toEqual([20, count]);
});

test('treasures call again as soon as the pause between them is over', () => {
  const game = testWindows({ global: { 135311: { value: '1|20#5' }, 135312: { value: '3' } } });
  Object.assign(gd.serv, { servertime: 100_000 - clock.now, enterComp: true });
  gd.jubao.updateInfo({ juBaoId: 0, hasJuBaoPower: false, count: 1, juBaoTime: 130 });
  const page = game.open(JuBaoPanel);
  const seen = () => [page.txt_cool.text !== '', gd.angler.jubaoHint];
  const during = seen();
  game.pass(31_000);
  game.second();
  expect([during, seen()]).toEqual([
    [true, false],
    [false, true],
  ]);
  game.close();
});
