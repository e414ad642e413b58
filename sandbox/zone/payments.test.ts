import { expect, it } from 'vitest';
import { type Cell, rowsOf } from '../../src/config/cm';
import { splitCosts } from '../../src/config/split';
import { Help } from './assistants';
import { TestClient } from './testClient';
import { type AnyRow, heldBy, rowsBelow, testZone } from './testZone';

/** What a row says of its payment, and of what that brings at once. */
const PAYMENT = ['recharge', 'rechargeId', 'rechargeid'];
const GOODS = ['reward', 'item', 'itemId', 'reward2', 'rewards', 'showReward', 'zsReward'];
/** What tells how much a voucher is worth: nobody sells it. */
const WORTH = 46_004;
/** The first two bring no goods; assistants bring more attempts as well. */
const POWERS = { vault: 986, robot: 40_013, ...Help } as const;
const SEA = 9;
const WEEK = 8 * 24 * 60;

type Ask = [request: number, ...fields: Cell[]];
/** What the buttons ask for that give by and by what was paid for, by the table with their rows. */
const CLAIMS: Record<string, (row: AnyRow) => Ask[]> = {
  purchase: ({ id }) => [[39010, id]],
  vipfuli: ({ recharge }) => [[39014, recharge]],
  payTZ: ({ activityId, day }) => [[4051, activityId, day]],
  milin: ({ id }) => [
    [4147, id, 1],
    [4121, id, 1],
  ],
  milin1: ({ id }) => [1, 2].map(side => [4319, id, side]),
  activityzhanling: ({ id }) => [[4194, id, 4]],
  activityinvest: ({ id, type, overtime }) => [[4201, id, type, overtime, 0]],
  TowerFund: ({ id }) => [[215009, id]],
  hjztFund: ({ id }) => [[326008, id]],
  activitymilin: ({ id }) => [[4325, id]],
  activitys: ({ id, showType }) => (showType === 2002 ? [[4156, id]] : showType === 720 ? [1, 2, 3].map(step => [4266, id, step]) : []),
};

it('gives for every payment what its row promises, at once or when it is claimed', async () => {
  const zone = await testZone();
  const client = await TestClient.play(zone, '甲');
  zone.level(100);
  const [player] = zone.online;
  const { character } = player!;
  // Whoever pays here has reached all that is to be reached.
  const climber = { tier: 8, star: 0, point: 0, fights: 1e6, wins: 0, streak: 0, day: zone.midnight, fought: 0, bought: 0 };
  Object.assign(character, { climb: { storey: 99, fund: [] }, trials: { floor: 99, claimed: [], gate: 0 }, climber });

  const { recharge, activitys, ...tables } = zone.content.tables as unknown as Record<string, Record<number, AnyRow>>;
  const sold = Object.values(tables).flatMap(table =>
    rowsBelow(table).flatMap(row => PAYMENT.flatMap(column => (row[column] ? [{ payment: row[column], row }] : []))),
  );
  /** Presses the buttons of the pages that a payment opens, and of those that ask for any. */
  const claim = (payment: Cell) => {
    const pages = rowsOf(activitys!).filter(({ param }) => String(param).split(/[#&|]/).includes(String(payment)));
    const isOpened = ({ activityId, activityid }: AnyRow) =>
      !(activityId ?? activityid) || pages.some(({ id }) => id === (activityId ?? activityid));
    for (const [table, asks] of Object.entries(CLAIMS))
      for (const ask of (table === 'activitys' ? pages : rowsBelow(tables[table]).filter(isOpened)).flatMap(asks)) client.ask(...ask);
  };
  const held = (item: number): number =>
    character.bag.reduce((sum, { itemId, count }) => sum + (itemId === item ? count : 0), character.coins[item] ?? 0);

  const broken: unknown[] = [];
  for (const { id, name } of rowsOf(recharge!)) {
    if ([WORTH, POWERS.vault, POWERS.robot].some(one => one === id)) continue;
    character.bag = [];
    zone.give('代金券', 1000);
    zone.give('狼牙', 999);
    Object.assign(character.deeds!, { kills: 1e6, slain: 1e6, logins: 100 });
    const before = { ...character.coins };
    client.ask(39024, id!);
    // Some follow others, or come when those are over.
    if (heldBy(player!, '代金券') === 1000) {
      claim(id);
      zone.clock(WEEK);
      character.bag = character.bag.slice(0, 2);
      client.ask(39024, id!);
    }
    const hasMore = () =>
      character.bag.length > 2 || Object.entries(character.coins).some(([item, count]) => count > (before[Number(item)] ?? 0));
    if (!hasMore()) claim(id);
    const promised = sold
      .filter(({ payment }) => payment === id)
      .flatMap(({ row }) => [GOODS.map(column => row[column]).find(Boolean), row.rmb && row.reward2])
      .flatMap(goods => splitCosts(goods));
    if (!hasMore() || promised.some(([item, count]) => held(item) - (before[item] ?? 0) < count))
      broken.push([name, heldBy(player!, '代金券'), promised]);
  }
  expect(broken).toEqual([]);

  zone.give('代金券', 1000);
  for (const id of Object.values(POWERS)) client.ask(39024, id);
  await client.hear(218003, ({ hasJuBaoPower }) => hasJuBaoPower);
  await client.hear(318002, ({ endTime }) => endTime > 0);
  await client.hear(71061, ({ beans }) => beans[0]!.totalCount === 12);
  await client.hear(162001, counts => counts.some(one => one?.groupId === SEA && one.countLimit === 12));
});
