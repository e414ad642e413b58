import { expect, it } from 'vitest';
import { Item } from '../../src/config/item';
import { Long } from '../../src/net/Long';
import { buyHolding } from './holdings';
import { wear } from './looks';
import { itemRow, powerOf } from './rules';
import { heldBy, playedZone } from './testZone';

const CELLS = 96;

it('tells a changed career with all that hangs on it', async () => {
  const { zone, client, player } = await playedZone();
  player.character.worn[1]!.awake = 2;
  client.forget();
  client.ask(8052, 3);
  expect(await client.hear(8002)).toMatchObject({ career: 3 });
  const skills = (await client.hear(9002)).skillList.map(skill => skill!.skillId);
  const keys = (await client.hear(8033)).flatMap(slot => (slot?.type === 1 ? slot.param : []));
  expect([keys.length > 0, keys.every(skill => skills.includes(skill)), player.character.careerChanges]).toEqual([true, true, 2]);
  expect(player.character.worn[1]).toMatchObject({ itemId: zone.content.id('item', '青竹长剑'), awake: 2 });
});

it('keeps the stars of an inscription that moves to another slot', async () => {
  const { zone, client, player } = await playedZone();
  for (const name of ['锋锐铭文·叁', '赤晶', '灵羽']) zone.give(name, 50);
  for (const slot of [1, 5]) client.ask(213005, 1, slot, 1);
  const set = (slot: number, isAwake: boolean) => {
    const stone = player.character.bag.find(
      ({ itemId, awake }) => itemId === zone.content.id('item', '锋锐铭文·叁') && !!awake === isAwake,
    )!;
    client.ask(213001, 1, new Long(stone.lid, 0), stone.itemId, 1, slot);
  };
  await client.hear(213003, ({ equipIndex }) => equipIndex === 5);
  set(1, false);
  client.ask(213006, 1, 1);
  const { newMingWenList } = await client.hear(213003, ({ newMingWenList: [hole] }) => !!hole?.awake);
  client.ask(182005, false, 1, 1); // it comes out for sure
  client.ask(213002, 1, 1, 1);
  await client.hear(10003, ({ itemList }) => itemList.some(one => one?.extraType.includes(10)));
  zone.give('锋锐铭文·叁', 1);
  set(5, true);
  const moved = await client.hear(213003, ({ equipIndex, newMingWenList: [hole] }) => equipIndex === 5 && !!hole?.itemId);
  expect([moved.newMingWenList[0]?.awake, heldBy(player, '锋锐铭文·叁')]).toEqual([newMingWenList[0]!.awake, 50]);
});

it('lets three titles be worn at once, when their places are open', async () => {
  const { zone, client, player } = await playedZone();
  const worn = async (count: number) =>
    Object.fromEntries((await client.hear(33016, list => list.length === count)).map(slot => [slot!.index, slot!.titleId]));

  for (const title of ['青岚守灯人', '山君之敌']) wear(player, title);
  client.forget();
  client.ask(33020, 2, 2); // has no such place yet
  zone.give('称号玉牌', 1);
  zone.give('称号灵石', 5);
  const power = powerOf(player.attributes);
  client.ask(10004, 1, 4601, Long.Zero, 1);
  expect(await client.hear(33017)).toBe(1);
  expect(powerOf(player.attributes)).toBeGreaterThan(power);
  client.ask(10004, 4, zone.content.id('item', '称号灵石'), Long.Zero, 1);
  expect(await client.hear(33014, level => level > 0)).toBe(4);
  client.ask(10004, 1, zone.content.id('item', '称号灵石'), Long.Zero, 1); // already at the last level
  client.ask(33018, 2);
  expect(await worn(2)).toEqual({ 1: 3, 2: 2 });
  client.ask(33018, 1);
  expect(await worn(3)).toEqual({ 1: 3, 2: 2, 3: 1 });
  client.ask(33015, 1, 3);
  expect(await worn(3)).toEqual({ 1: 1, 2: 2, 3: 3 });
  client.ask(33008, 1);
  expect([await worn(2), heldBy(player, '称号灵石')]).toEqual([{ 2: 2, 3: 3 }, 1]);
});

it('gives what awakened skills, recycled inscriptions and antiques promise, and says when the bag is full', async () => {
  const { zone, client, player } = await playedZone();
  zone.give('赤晶', 50);
  zone.give('金币', 5000);
  const power = powerOf(player.attributes);
  client.ask(9009, zone.content.id('skill', '断水'));
  await client.hear(9010, list => list.length > 0);
  expect(powerOf(player.attributes)).toBeGreaterThan(power);

  zone.give('破军刻纹', 1);
  const [antique] = Object.values(zone.content.tables.curio as Record<number, { showCurio: number }>);
  zone.give(String(antique!.showCurio), 1);
  const [inscription] = player.character.pieceInscriptions!;
  const [old] = player.character.sideBags![1200]!;
  const worth = [inscription!.mingWenId, old!.itemId].map(id => Number(String(itemRow(zone.content, id)[Item.recycle]).split('#')[1]));
  const copper = player.character.coins[1]!;
  client.ask(
    10007,
    [inscription!, old!].map(({ lid }) => new Long(lid, 0)),
    2,
  );
  await client.hear(10003, ({ coinList }) => coinList[0]?.count.toNumber() === copper + worth[0]! + worth[1]!);
  expect([player.character.pieceInscriptions, player.character.sideBags![1200]]).toEqual([[], []]);

  while (player.character.bag.length < CELLS) zone.give('青竹戒指', 1);
  client.ask(13003, 1);
  expect(JSON.stringify(await client.hear(7002))).toContain('背包已满');
  expect(player.character.worn[1]).toBeDefined();
});

it('buys what a blessing lacks only for who wants it, and for the price that the page names', async () => {
  const { zone, client, player } = await playedZone();
  zone.give('元宝', 100);
  const ingots = player.character.coins[20]!;
  const [, price] = /(\d+)元宝/.exec(JSON.stringify(zone.content.tables.lang![1149]))!;
  client.forget();
  client.ask(18004, false, 1);
  client.ask(18004, true, 1);
  client.ask(198003, 1);
  await client.hear(198004);
  expect([player.character.ring?.count, player.character.coins[20]]).toEqual([20, ingots - 2 * Number(price)]);
});

it('shows others of a role what it reads itself', async () => {
  const { client, player } = await playedZone();
  Object.assign(player.character, { reputation: { since: [0, 0], points: [0, 0], total: 0, claimed: [[], []], rank: 3 } });
  Object.assign(player.character, { raised: { stars: { 7: 21 }, rebirth: { 0: 2 } } });
  player.character.worn[453] = { lid: 1, itemId: player.character.worn[1]!.itemId, count: 1 };
  client.ask(6006, new Long(player.lid, 0));
  expect(await client.hear(6007)).toMatchObject({
    rein: 2,
    junxianid: 3,
    fashenInfoList: [{ type: 7, level: 21 }],
    shengxiaoList: [{ index: 453 }],
  });
});

it('offers the gift of the platform on the second day and gives it once, recycling from the bag with a card, and fame for deeds', async () => {
  const { zone, client, player } = await playedZone();
  expect(await client.hear(44053)).toEqual({ state: 0 });
  zone.clock(24 * 60);
  expect(await client.hear(44053)).toEqual({ state: 1 });
  for (let tries = 0; tries < 2; tries++) {
    client.ask(44052, 1);
    expect(await client.hear(44053)).toEqual({ state: 2 });
  }
  expect(heldBy(player, '赤晶')).toBe(5);
  const { rechargeId } = zone.content.tables.monthCard![1] as { rechargeId: number };
  buyHolding(player, rechargeId, '');
  expect(await client.hear(28001, cards => cards.length > 0)).toMatchObject([{ cardId: 1 }]);

  const power = powerOf(player.attributes);
  player.character.coins[19] = 499;
  const [monster] = player.world.monsters;
  player.rewardFor(monster!, zone.now);
  expect(await client.hear(33001)).toMatchObject({ level: 1, roleName: '甲' });
  expect(powerOf(player.attributes)).toBeGreaterThan(power);
});
