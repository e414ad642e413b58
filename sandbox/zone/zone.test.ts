/*
 * Plays through a game zone with test clients and checks both the messages that they hear and the
 * state that the zone holds afterwards. A helper puts a zone in the shared variable before each
 * test; a test then enters roles, sends numbered requests and awaits the numbered answers, often
 * with a condition that picks the right one. Where playing would take long or depend on luck, a
 * test reaches into the zone instead: it places a role, changes a monster, or calls a tick with a
 * later time.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { sampleContent } from '../content';
import { strike } from './fight';
import { learnsTimes } from './lasting';
import { mapHandlers } from './map';
import { TestClient } from './testClient';
import { testZone } from './testZone';
import { Zone } from './Zone';

let zone: Zone;

beforeEach(async () => {
  zone = await testZone();
});

/**
 * Gives the zone's own live role, so tests can change it as well as read it. Call it once the role
 * is online: otherwise the result is undefined in spite of the `!`.
 */
const player = (name: string) => zone.online.find(one => one.character.name === name)!;

it('leads a new account from the roles to the map, in the order that the client needs', async () => {
  const client = await TestClient.play(zone, '青客', 2);
  const needed = [1035, 8025, 102003, 10002, 13001, 9002, 8033, 28006, 8002, 8011, 67009];
  // A Set keeps the place where an id was first heard, so repeats don't disturb the order, and ids
  // outside the list may come in between.
  expect([...new Set(client.heard)].filter(id => needed.includes(id))).toEqual(needed);
  const { uid } = await client.hear(1035);
  expect(await client.hear(8002)).toMatchObject({ name: '青客', level: 1, career: 2, sex: 1 });
  const worn = await client.hear(13001);
  expect(worn.equipList.map(piece => piece!.index)).toEqual([1, 5]);
  expect((await client.hear(67009)).lid).toEqual(uid);
});

it('refuses a name that is taken, and lets an account return to its role', async () => {
  const first = await TestClient.play(zone, '青客');
  const other = new TestClient(zone);
  other.ask(1001, 'another');
  other.ask(1003, '青客', 1, 1);
  expect((await other.hear(1006)).code).not.toBe(0);
  first.close();
  const again = await TestClient.play(zone, '青客');
  expect((await again.hear(8002)).name).toBe('青客');
});

it('resumes after a lost connection without a new map, and names what has gone meanwhile', async () => {
  const watcher = await TestClient.play(zone, '甲');
  const other = await TestClient.play(zone, '乙');
  const gone = player('乙');
  // The watcher must have seen 乙 before the connection is lost, so that the exit list below is
  // about somebody it knew.
  await watcher.hear(67001, view => view.addPlayers.some(one => one?.lid.toNumber() === gone.lid));
  zone.drop();
  // Removed only after the drop, so it is the first view of the new connection that has to tell of
  // it.
  zone.world(1001).remove(gone);
  const back = new TestClient(zone);
  back.ask(1034, '甲');
  const view = await back.hear(67001);
  // Means something only after the view has arrived: before that, the message could still be on
  // its way.
  expect(back.heard).not.toContain(67018);
  expect(view.addPlayers[0]!.name).toBe('甲');
  expect(view.exitIdList.map(Number)).toContain(gone.lid);
  other.close();
});

it('shows steps to others only, and sets back who walks into a wall', async () => {
  const [walker, watcher] = [await TestClient.play(zone, '甲'), await TestClient.play(zone, '乙')];
  const { lid, x, y } = player('甲');
  walker.ask(68001, x + 1, y);
  expect(await watcher.hear(68004, step => step.lid.toNumber() === lid)).toMatchObject({ x: x + 1, y });
  walker.ask(68002, x + 9, y);
  // The wall sends the walker back to x + 1, the last step that was accepted, and not to the x
  // where it began.
  expect(await walker.hear(67011, ({ moveBack }) => moveBack === 1)).toMatchObject({ x: x + 1, y, moveBack: 1 });
  expect(walker.heard).not.toContain(68004);
});

it('leads on who stands on a portal, and nobody who runs across it', async () => {
  const client = await TestClient.play(zone, '甲');
  const me = player('甲');
  zone.place(me, 47, 94);
  // Calls the step handler directly and ticks the role with a time `wait` ms ahead, so the test
  // needs no real waiting.
  const mapAfter = (steps: number[], wait: number) => {
    for (const x of steps) mapHandlers[68002]!(me, [x, 94] as never);
    me.tick(zone.now + wait);
    return me.character.map;
  };
  // The three calls run from left to right on the same role. It crosses 49 and ends on 51, where
  // even 5000 ms change nothing; back on 49 it is still on map 1001 after 500 ms, and on 1002
  // after 1500.
  expect([mapAfter([49, 51], 5000), mapAfter([49], 500), mapAfter([], 1500)]).toEqual([1001, 1001, 1002]);
  client.close();
});

it('fights: a monster is hit, dies, leaves experience and a drop, and comes back', async () => {
  const client = await TestClient.play(zone, '甲');
  zone.level(40);
  const hare = zone.world(1001).monsters.find(one => one.name === '草丛灰兔')!;
  zone.place(player('甲'), hare.x, hare.y);
  // The test awaits a drop below, so it sets one itself and doesn't depend on what the hare
  // otherwise leaves.
  hare.facts.drops = { 灯油: 100 };
  const id = hare.lid;
  await client.hear(67001, view => view.addMonsters.some(one => one?.lid.toNumber() === id));
  client.ask(69001, 10001, id, hare.x, hare.y);
  const blow = await client.hear(69002);
  expect(blow).toMatchObject({ skillId: 10001, type: 1 });
  expect(blow.hurtList[0]!.hurt.toNumber()).toBeGreaterThan(0);
  expect((await client.hear(69006)).lid.toNumber()).toBe(id);
  // The factor comes from the same function that the fight is checked against, so the figure isn't
  // tied to one level.
  expect((await client.hear(8003)).exp.toNumber()).toBe(hare.facts.exp * learnsTimes(player('甲')));
  const drop = await client.hear(67015);
  client.ask(67069, [drop.lid]);
  await client.hear(10003, ({ itemList }) => itemList.some(item => item?.itemId === drop.itemId));
  expect((await client.hear(67008)).toNumber()).toBe(drop.lid.toNumber());
  // A tick one minute ahead brings back the same object, so `hare` can still be asked for its
  // health.
  zone.world(1001).tick(zone.now + 60_000);
  expect(hare.hp).toBe(hare.facts.hp);
});

it('wears, takes off and uses what the bag holds', async () => {
  const client = await TestClient.play(zone, '甲');
  zone.level(10);
  zone.give('赤铜阔刀');
  const blade = zone.content.id('item', '赤铜阔刀');
  const { itemList } = await client.hear(10003, change => change.itemList.some(item => item?.itemId === blade));
  client.ask(13017, 1, itemList[0]!.lid, false);
  const { equipChange } = await client.hear(13005);
  expect(equipChange[0]).toMatchObject({ equipIndex: 1, changeEquip: { itemId: blade } });
  player('甲').hp = 1;
  // Finds the balm by its count alone: this relies on the first stack of 20 in a new role's bag
  // being something that heals.
  const balm = player('甲').character.bag.find(stack => stack.count === 20)!;
  client.ask(10004, 1, balm.itemId, balm.lid, 0);
  await client.hear(69004, ({ hp }) => hp.toNumber() > 200); // who stands still may have recovered a little before
});

it('keeps what a setting leaves as it is', async () => {
  const client = await TestClient.play(zone, '甲');
  // After the key come state, state1, value and value2, and -1 means "leave it". Here state1 and
  // value2 were never set, so they read false and 0; the second request leaves state and value,
  // which stay true and 5.
  client.ask(8023, 1171, 1, -1, 5, -1);
  expect(await client.hear(8024)).toEqual({ key: 1171, state: true, state1: false, value: 5, value2: 0 });
  client.ask(8023, 1171, -1, 1, -1, 7);
  expect(await client.hear(8024)).toEqual({ key: 1171, state: true, state1: true, value: 5, value2: 7 });
});

it('lets a role wear titles and ride, and everybody see it', async () => {
  const client = await TestClient.play(zone, '甲');
  zone.command('wear 流萤之翼');
  zone.command('wear 白鹤');
  expect(await client.hear(67027, look => look.fashionType === 13)).toMatchObject({ fashionId: 402 });
  client.ask(33026, 2, 2);
  await client.hear(67081, mount => mount.horseState === 2);
  // 乙 enters only when the clothes and the mount are on, so its view has to carry them as they
  // are: it wasn't there to hear of the changes.
  const watcher = await TestClient.play(zone, '乙');
  zone.world(1001).look(player('乙'), true);
  const view = await watcher.hear(67001);
  const seen = view.addPlayers.find(one => one?.name === '甲')!;
  expect(seen).toMatchObject({ horseState: 2, horseType: 2 });
  expect(seen.fashionList.map(look => look!.fashionId)).toEqual([402, 302]);
});

it('leaves buffs: who is rooted stays where it is', async () => {
  const client = await TestClient.play(zone, '甲', 1);
  zone.level(20);
  const hare = zone.world(1001).monsters.find(one => one.name === '草丛灰兔')!;
  // Enough health to outlive the blow: a dead hare would stay where it is too, and prove nothing
  // about the root.
  Object.assign(hare, { hp: 1e6 });
  zone.place(player('甲'), hare.x, hare.y);
  await client.hear(67001, view => view.addMonsters.some(one => one?.lid.toNumber() === hare.lid));
  client.ask(69001, 12021, hare.lid, hare.x, hare.y);
  expect(await client.hear(70002)).toMatchObject({ buffId: 504 });
  const { x, y } = hare;
  // Fifteen turns, from 0 to 1400 ms ahead, in which an unbound hare could have moved.
  for (let ms = 0; ms < 1500; ms += 100) hare.act(zone.now + ms);
  expect([hare.x, hare.y]).toEqual([x, y]);
});

it('counts the beasts of the rift, and says where the next one lives', async () => {
  const client = await TestClient.play(zone, '甲');
  zone.level(60);
  zone.goto(1304);
  client.ask(67012);
  const { ciyuanMonsters } = await client.hear(73047);
  expect(ciyuanMonsters.map(one => one!.state)).toEqual([1, 1, 1, 1, 1, 1]);
  client.ask(67082);
  const { x, y } = await client.hear(67083);
  // The answer holds only a place; that a monster stands exactly there shows that the place is
  // right.
  const beast = zone.world(1304).monsters.find(one => one.x === x && one.y === y)!;
  player('甲').rewardFor(beast, zone.now);
  expect(await client.hear(73048)).toMatchObject({ monsterId: beast.monsterId });
});

it('takes the next port beside another zone, with characters of its own, and finds them again', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'zone-'));
  // Keeps its port until the test ends, so the zones below, which ask for the same one, have to
  // move on to a higher one.
  await zone.open(0);
  onTestFinished(() => zone.close());
  const names = [];
  for (const account of ['甲', '乙', '']) {
    // A new Zone each round, so that the folder is what links one round to the next.
    const beside = new Zone(sampleContent().content);
    await beside.open(zone.port, folder);
    expect(beside.port).toBeGreaterThan(zone.port);
    // Read before the round's own account enters, so each list shows what the earlier rounds left:
    // nobody, then 甲, then 甲 and 乙.
    names.push(beside.characters.everybody.map(({ name }) => name));
    if (account) await TestClient.play(beside, account);
    await beside.close();
  }
  rmSync(folder, { recursive: true });
  expect(names).toEqual([[], ['甲'], ['甲', '乙']]);
});

it('says why nothing comes of a request', async () => {
  const client = await TestClient.play(zone, '甲');
  client.ask(212003);
  expect(await client.hear(7002)).toMatch(/不足$/);
  client.ask(10004, 1, zone.content.id('item', '回城卷'), 0, 0);
  expect(await client.hear(7002)).toBe('回城卷不足');
});

it('fills stacks up when the bag is tidied, and loses nothing', async () => {
  const client = await TestClient.play(zone, '甲');
  const { bag } = player('甲').character;
  const itemId = zone.content.id('item', '灯油');
  // 600 + 500 + 7 make 1107, which is one full stack of 999 and 108 left over.
  bag.push({ lid: 1, itemId, count: 600 }, { lid: 2, itemId, count: 500 }, { lid: 3, itemId, count: 7 });
  // Entering the game has already sent a 10002; without this, `hear` could answer with that older
  // bag.
  client.forget();
  client.ask(10034);
  const { itemList } = await client.hear(10002);
  expect(itemList.filter(item => item?.itemId === itemId).map(item => item!.count)).toEqual([999, 108]);
});

it('lets a monster that gave up walk home unharmed, and be fought again there', async () => {
  const client = await TestClient.play(zone, '甲');
  const [world, me] = [zone.world(1001), player('甲')];
  const hare = world.monsters.find(one => one.name === '草丛灰兔')!;
  const birth = { x: hare.x, y: hare.y };
  // Steps up to the hare, strikes, and tells whether it is below full health. An earlier wound
  // would count as well, so a false also shows that the hare was healed before.
  const hit = (now: number) => {
    zone.place(me, hare.x, hare.y);
    strike(me, hare, 10101, now);
    return hare.hp < hare.facts.hp;
  };
  const now = zone.now + 10_000;
  // So much defence that the first blow wounds the hare but doesn't kill it.
  hare.facts.defence = 1e6;
  expect(hit(now)).toBe(true);
  [hare.x, hare.y] = [birth.x - 20, birth.y - 20];
  hare.act(now);
  // The health is read before the second blow falls: giving up has healed the hare, and on its way
  // home the blow leaves no mark.
  expect([hare.hp, hit(now + 1)]).toEqual([hare.facts.hp, false]);
  [hare.x, hare.y] = [birth.x, birth.y];
  hare.act(now + 2);
  expect(hit(now + 3)).toBe(true);
  client.close();
});

it('refuses what no client asks for, and goes on', async () => {
  const client = await TestClient.play(zone, '甲');
  const { character, x, y } = player('甲');
  const silent = vi.spyOn(console, 'error').mockImplementation(() => {});
  client.ask(67084, 2 ** 52, 2 ** 52);
  for (const [request, ...fields] of [
    [13064, 1_000_000],
    [4188, 1, 1e6],
    [170002, 1], // a map that doesn't exist
  ]) {
    client.ask(request!, ...fields);
    expect(await client.hear(7002)).toBe('条件还未达到');
  }
  expect([player('甲').x, player('甲').y, character.starGroups]).toEqual([x, y, undefined]);
  silent.mockRestore();
});

it('lets a role go when its connection enters with another one', async () => {
  const client = await TestClient.play(zone, '甲');
  // 乙 has to exist before the other connection can enter with it, so it is made here and left at
  // once.
  (await TestClient.play(zone, '乙')).close();
  client.ask(1034, '乙');
  await client.hear(1035, ({ loginName }) => loginName === '乙');
  expect(zone.online.map(({ character }) => character.name)).toEqual(['乙']);
});

it('lets each thing keep its cell until it leaves the bag', async () => {
  const client = await TestClient.play(zone, '甲');
  const { bag } = player('甲').character;
  // Keyed by item, so two stacks of one item would show as one; the things in this test all
  // differ.
  const cells = () => Object.fromEntries(bag.map(({ itemId, cell }) => [itemId, cell]));
  const [first, second, third] = bag;
  // Throws away the whole second stack, which frees cell 1. The third thing stays in cell 2, and
  // the next new thing fills the gap.
  client.ask(67046, second!.lid, second!.count);
  await client.hear(10003, ({ removedIdList }) => removedIdList.length > 0);
  const after = cells();
  expect(after[third!.itemId]).toBe(2);
  zone.give('龙骨', 1);
  expect(cells()).toEqual({ ...after, [zone.content.id('item', '龙骨')]: 1 });
  client.forget();
  // Moving the first thing to cell 2, where the third lies, makes them change places: the third
  // ends up in cell 0.
  client.ask(10033, first!.lid, 2);
  const { itemList } = await client.hear(10002);
  expect(itemList.find(one => one!.itemId === third!.itemId)!.gridIndex).toBe(0);
});

it('makes the next wings of those on the back, which everybody sees', async () => {
  const client = await TestClient.play(zone, '甲', 2);
  const { character } = player('甲');
  // The order matters: the second pair is made of the first, which is on the back by then and must
  // not turn up in the bag afterwards.
  for (const [name, look] of [
    ['初翎羽翼', 311],
    ['流光羽翼', 312],
  ] as const) {
    zone.give('灵羽', 25);
    const recipe = Object.values(zone.content.tables.compound_id!).find(
      row => (row as { product: string }).product === `${zone.content.id('item', name)}#1`,
    );
    client.ask(31003, (recipe as { id: number }).id, 1, false);
    expect(await client.hear(67027, ({ fashionType }) => fashionType === 21)).toMatchObject({ fashionId: look });
    expect(character.worn[404]!.itemId).toBe(zone.content.id('item', name));
  }
  expect(character.bag.some(({ itemId }) => itemId === zone.content.id('item', '初翎羽翼'))).toBe(false);
  client.ask(13003, 404);
  expect(await client.hear(67027, ({ fashionType }) => fashionType === 21)).toMatchObject({ fashionId: 0 });
});
