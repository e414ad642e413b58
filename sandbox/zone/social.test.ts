import { beforeEach, expect, it } from 'vitest';
import { strike } from './fight';
import { TestClient } from './testClient';
import { testZone } from './testZone';
import type { Zone } from './Zone';

let zone: Zone;
beforeEach(async () => {
  zone = await testZone();
});

const idOf = (name: string): number => zone.characters.named(name)!.id;
const two = async () => [await TestClient.play(zone, '甲'), await TestClient.play(zone, '乙')] as const;
const player = (name: string) => zone.online.find(one => one.character.name === name)!;

it('hands out what is attached to a letter once, and never deletes what still holds items', async () => {
  const client = await TestClient.play(zone, '甲');
  const [letter] = await client.hear(348001);
  const { coins } = player('甲').character;
  const before = coins[1]!;
  client.ask(348003, 2, 0);
  expect(await client.hear(348004)).toEqual([]);
  client.ask(348003, 1, letter!.id);
  client.ask(348003, 1, letter!.id);
  expect((await client.hear(348002)).state).toBe(2);
  client.ask(348003, 2, letter!.id);
  expect(await client.hear(348004)).toEqual([letter!.id]);
  expect(coins[1]).toBe(before + 2000);
});

it('makes friends of two only when both want it, and tells both when it ends', async () => {
  const [one, other] = await two();
  one.ask(349007, idOf('乙'), true); // nobody has asked
  one.ask(349006, idOf('乙'));
  const wishes = await other.hear(349003, ({ type, list }) => type === 5 && list.length > 0);
  expect(wishes.list[0]!.name).toBe('甲');
  expect(zone.characters.named('甲')!.friends ?? []).toEqual([]);
  other.ask(349007, idOf('甲'), true);
  expect((await one.hear(349003, ({ type, list }) => type === 1 && list.length > 0)).list[0]!.name).toBe('乙');
  one.ask(349008, idOf('乙'));
  expect((await other.hear(349004, ({ type }) => type === 1)).uid.toNumber()).toBe(idOf('甲'));
});

it('makes friends of two who ask each other, and takes a request to somebody who is away', async () => {
  const [one, other] = await two();
  one.ask(349006, idOf('乙'));
  other.ask(349006, idOf('甲'));
  const [first, second] = ['甲', '乙'].map(name => zone.characters.named(name)!);
  expect([first!.friends, second!.friends, first!.wishes, second!.wishes]).toEqual([[second!.id], [first!.id], [], []]);
  const away = await TestClient.play(zone, '丙');
  away.close();
  one.forget();
  one.ask(349006, idOf('丙'));
  expect([await one.hear(7001), zone.characters.named('丙')!.wishes]).toEqual(['申请已发送', [first!.id]]);
});

it('lets somebody be declined who has gone meanwhile', async () => {
  const [one, other] = await two();
  const id = idOf('乙');
  one.ask(101012);
  other.ask(101006, (await one.hear(101008, record => !!record?.groupBean))!.groupBean!.groupId);
  other.ask(356001, idOf('甲'));
  other.close();
  one.forget();
  one.ask(101005, id, false);
  one.ask(356005, id, false);
  expect([await one.hear(7001), await one.hear(7001)]).toEqual(['已拒绝', '已拒绝']);
});

it('tells all guilds that somebody has asked when one has taken him', async () => {
  const [one, other] = await two();
  const applicant = await TestClient.play(zone, '丙');
  for (const [client, name, leader] of [
    [one, '听松会', '甲'],
    [other, '月下楼', '乙'],
  ] as const) {
    client.ask(23004, name, 1, false, 1);
    applicant.ask(23001, player(leader).character.guild!.id);
    await client.hear(23012, list => list.length === 1);
  }
  one.ask(23014, idOf('丙'), true);
  expect(await other.hear(23012)).toEqual([]);
  other.ask(23014, idOf('丙'), true);
  expect(await other.hear(7002)).toBe('申请已失效');
});

it('speaks to a guild, a group and a partner alone', async () => {
  const [one, other] = await two();
  const stranger = await TestClient.play(zone, '丙');
  one.ask(101004, idOf('乙'));
  const [invitation] = await other.hear(101016, list => list.length > 0);
  other.ask(101014, invitation!.groupId);
  await one.hear(101008, record => record?.groupBean?.members.length === 2);
  one.ask(23004, '云海阁', 1, true, 1);
  other.ask(23002);
  await one.hear(23013);
  other.ask(23002);
  const { unionInfo } = await other.hear(23003, record => record.unionInfo.length > 0);
  other.ask(23001, unionInfo[0]!.unionId);
  await other.hear(23013);
  for (const [channel, text] of [
    [2, '会'],
    [5, '队'],
    [100, '私'],
    [1, '众'],
  ] as const) {
    one.ask(6003, channel === 100 ? idOf('乙') : 0, channel, text, [], []);
    expect((await other.hear(6001, line => line.content === text)).type).toBe(channel);
  }
  // Lines come in order: what the stranger hears first is what all hear.
  expect((await stranger.hear(6001, line => line.otherMsgBean !== null)).content).toBe('众');
});

it('pays for gifts to a guild with what its store takes', async () => {
  const client = await TestClient.play(zone, '甲');
  client.ask(23004, '云海阁', 1, true, 1);
  await client.hear(23013);
  player('甲').character.coins[1] = 10_000;
  client.ask(23018, 1, 10);
  await client.hear(23005, record => (record.contribution ?? 0) > 0);
  const offers = Object.values(zone.content.tables.store as Record<number, { id: number; moneyType: number; price: number }>);
  const [offer] = offers.filter(({ moneyType }) => moneyType === 7).sort((one, other) => one.price - other.price);
  client.ask(16001, offer!.id, 1);
  expect(await client.hear(16004)).toMatchObject({ storeId: offer!.id });
});

it('says so when a partner has gone', async () => {
  const [one, other] = await two();
  const id = idOf('乙');
  other.close();
  one.ask(6003, id, 100, '在吗', [], []);
  expect(await one.hear(7002)).toBe('对方不在线');
});

it('spares a role the channels that it has switched off', async () => {
  const [one, other] = await two();
  other.ask(8023, 2024, 0, -1, -1, -1);
  await other.hear(8024);
  one.ask(6003, 0, 1, '众', [], []);
  one.ask(6003, 0, 4, '近', [], []);
  expect((await other.hear(6001, line => line.otherMsgBean !== null)).content).toBe('近');
});

it.each([
  ['groups', 1193, 101004],
  ['friends', 1194, 349006],
  ['trades', 1196, 356001],
])('spares a role the wishes of others that it does not welcome: %s', async (_, setting, request) => {
  const [one, other] = await two();
  other.ask(8023, setting, 0, -1, -1, -1);
  await other.hear(8024);
  one.ask(request, idOf('乙'));
  expect(await one.hear(7002)).toContain('对方不接受');
});

it('lets only those of a rank decide in a guild, and gives it a new leader when its own one leaves', async () => {
  const [leader, member] = await two();
  leader.ask(23004, '云海阁', 1, false, 1);
  await leader.hear(23013);
  member.ask(23002);
  const { unionInfo } = await member.hear(23003);
  member.ask(23001, unionInfo[0]!.unionId);
  expect((await leader.hear(23012, list => list.length > 0))[0]!.name).toBe('乙');
  leader.ask(23014, idOf('乙'), true);
  await member.hear(23013);
  member.ask(23006, '乱写');
  member.ask(23130, [idOf('甲')]);
  leader.ask(23006, '欢迎');
  expect((await member.hear(23005, ({ unionInfo: own }) => !!own?.announcement)).unionInfo!.announcement).toBe('欢迎');
  leader.ask(23008);
  expect((await member.hear(23005, ({ memberList }) => memberList.length === 1)).unionInfo!.leaderName).toBe('乙');
});

it('shares out the whole sum of a red packet, one share for each', async () => {
  const [one, other] = await two();
  one.ask(23004, '云海阁', 1, true, 1);
  await one.hear(23013);
  other.ask(23002);
  other.ask(23001, (await other.hear(23003)).unionInfo[0]!.unionId);
  await other.hear(23013);
  const purse = (name: string) => player(name).character.coins[2]!;
  const all = purse('甲') + purse('乙');
  one.ask(23036, 100, '同喜', 2);
  const { unionRedPackList } = await other.hear(23040, ({ unionRedPackList: list }) => list.length > 0);
  for (const client of [one, other, other]) client.ask(23041, unionRedPackList[0]!.id);
  const { records } = (await one.hear(23040, ({ unionRedPackList: [packet] }) => !!packet?.isNull)).unionRedPackList[0]!;
  expect(records.reduce((sum, share) => sum + share!.money, 0)).toBe(100);
  expect(purse('甲') + purse('乙')).toBe(all);
  const late = await TestClient.play(zone, '丙');
  late.ask(23001, player('甲').character.guild!.id);
  await late.hear(23013);
  late.ask(23041, unionRedPackList[0]!.id);
  expect(await late.hear(7002)).toBe('红包已被领完');
});

it('gives back what nobody has taken of a red packet when the last member leaves', async () => {
  const client = await TestClient.play(zone, '甲');
  client.ask(23004, '云海阁', 1, true, 1);
  await client.hear(23013);
  const { coins } = player('甲').character;
  const before = coins[2]!;
  client.ask(23036, 100, '同喜', 3);
  const { unionRedPackList } = await client.hear(23040, ({ unionRedPackList: list }) => list.length > 0);
  client.ask(23041, unionRedPackList[0]!.id);
  client.ask(23008);
  const [letter] = await client.hear(348001, ([first]) => first!.title === '红包退回');
  client.ask(348003, 1, letter!.id);
  expect(coins[2]).toBe(before);
});

it('allies two guilds when the one that is asked agrees', async () => {
  const [one, other] = await two();
  one.ask(23004, '听松会', 1, true, 1);
  other.ask(23004, '月下楼', 1, true, 1);
  await Promise.all([one, other].map(client => client.hear(23005, ({ unionInfo: own }) => !!own)));
  const guild = (name: string) => player(name).character.guild!.id;
  one.ask(23044, guild('乙'), 2);
  const [asking] = await other.hear(23122, list => list.length > 0);
  expect(asking!.unionName).toBe('听松会');
  other.ask(23132, guild('甲'), true);
  const { allianceList } = await one.hear(23125, record => record.allianceList.length > 0);
  expect(allianceList[0]!.unionId.toNumber()).toBe(guild('乙'));
  expect(await other.hear(23122, list => list.length === 0)).toEqual([]);
});

it('lets the members of a guild fight the beast that they fed together, and nobody else', async () => {
  const [one, other] = await two();
  const stranger = await TestClient.play(zone, '丙');
  one.ask(23004, '云海阁', 1, true, 1);
  await one.hear(23013);
  const [fox] = await one.hear(23028);
  stranger.ask(71024, fox!.monsterId);
  other.ask(23001, player('甲').character.guild!.id);
  await other.hear(23013);
  zone.give('灵羽', 25);
  for (const member of [one, other]) for (let meals = 0; meals < 5; meals++) member.ask(23073, fox!.monsterId);
  await one.hear(23074, ({ process }) => process === 10);
  one.ask(23075, fox!.monsterId);
  expect(await other.hear(23131)).toBe(fox!.monsterId);
  for (const member of [one, other]) {
    member.ask(71024, fox!.monsterId);
    await member.hear(67018, ({ mid }) => mid === 7501);
    member.ask(67012);
    await member.hear(67001, view => view.addMonsters.length > 0);
  }
  const [first, second] = [player('甲'), player('乙')];
  expect([first.world === second.world, first.world.monsters.length, player('丙').world.id]).toEqual([true, 1, 1001]);
  const [beast] = first.world.monsters;
  beast!.provoke(second, 1);
  beast!.hp = 1;
  zone.place(first, beast!.x + 1, beast!.y);
  one.ask(69001, 10001, beast!.lid, beast!.x, beast!.y);
  for (const member of [one, other]) expect((await member.hear(71012)).itemBean).toHaveLength(3);
  expect(await other.hear(23074, ({ process }) => process === 0)).toMatchObject({ state: 0 });
});

it('calls the guild to a boss, and pays who helps to beat it', async () => {
  const [one, other] = await two();
  one.ask(23004, '云海阁', 1, true, 1);
  await one.hear(23013);
  other.ask(23002);
  const { unionInfo } = await other.hear(23003, record => record.unionInfo.length > 0);
  other.ask(23001, unionInfo[0]!.unionId);
  await other.hear(23013);
  const LAIR = 2101;
  for (const [at, client] of [one, other].entries()) {
    zone.travel(zone.online[at]!, LAIR);
    client.ask(67012);
    await client.hear(67009);
  }
  const [seeker] = zone.online;
  const boss = seeker!.world.monsters.find(({ isBoss }) => isBoss)!;
  one.ask(23085, 1, LAIR, boss.monsterId, boss.lid);
  const { infos } = await other.hear(23091, ({ type }) => type === 1);
  other.ask(23088, infos!.recordId);
  await other.hear(23089, ({ seekerName }) => seekerName === '甲');
  boss.hp = 1;
  strike(seeker!, boss, 10_101, zone.now);
  expect((await other.hear(23108)).itemBean.length).toBe(1);
  expect((await other.hear(23089, ({ seekerName }) => !seekerName)).renownList).toMatchObject([{ assistType: 1, AlreadyCount: 1 }]);
  await other.hear(23091, ({ type }) => type === 2);
});
