import { afterAll, beforeEach, expect, it, vi } from 'vitest';
import { Item, type ItemRow } from '../src/config/item';
import { drawOf } from './content/features/draws';
import { forgetDevices, openAnew, requestsWith } from './device';
import { loadGame } from './joined';
import { standStill } from './tour';
import { isAnswered } from './zone/Zone';

/** What goes on by itself: timers, clocks, life, where the role stands, and what is said. */
const RUNS_ON = [
  /timer(id)?$|UintID$|(?<!Show)time$|(heardAt|recoversAt|Key|arrived|Lefttime|attIntval|_lastDrug1)$/i,
  /^(player\.([hm]p|oldlevel)|cangbaotu|chat|map|skill|way|hero\.msstate|arpgInst\.(autoFightType|isAtkPlayer|cfgId|uniqueId|dupstate))\b/,
];
/** What was read once, or is worked out as a page needs it. */
const PAST =
  /^(activity\.(lastFirstGetMsg|\w+Result)|bag\.(\w*howArrs|SpecEmptyCnt|ItemLidData|isOpenData|ViewShowId|firstUpdate)|honourbattle\.(myCamp|RankArr\.\d+\.camp)|\w+\.(\w+RedInfo|levelNbvalue|storelv))\b/;
/** What pages ask for when they open, by its store. */
const ASKED: Readonly<Record<string, string>> = {
  activity: 'activityranks|activityTimeInfo|newPrizeWheelJiLu|zaraGuanming\\w+',
  aiguaji: '.*',
  arpgInst: '\\w*[wW]orldBossRank|votbServersInfo',
  bag: 's_maxGridCount',
  boss: 'arpg(Boss(?!Set)|Map)\\w+|mapPlay\\w+|bossDoubleDic|qunxingRankData',
  fame: '.*',
  fish: '.*',
  honourbattle: 'wzzbCountInfo',
  kuafu: 'bossList',
  kuafuDuel: '.*',
  nest: 'nestSingleRewardData',
  paimai: '.*',
  peakRace: '(?!worship).*',
  player: 'gmChangeCareerInfo',
  serverWar: '.*',
  store: 'store(List|Time)Dic|storeInfoDic\\.\\d+\\.storeId',
  tianf: '.*',
  tianti: 'NBPlayerInfo|matchInfo|isClose',
  tuluData: 'tuluSuitInfo',
  tvt: '.*',
  union: 'union(Member)?List|sbk\\w+',
  xuanShang: 'allCsNumData',
  xunbao: '\\w*([rR]ecords|ayCount|8888Info)',
};
const PAGES = Object.entries(ASKED).map(([store, fields]) => new RegExp(`^${store}\\.(${fields})\\b`));
const isKept = (place: string) => ![...RUNS_ON, PAST, ...PAGES].some(one => one.test(place));

const PLENTY = 1e9;
/** So many cells of the bag stay in use. */
const FILLED = 40;
const FIELD = 1002;
const ISLAND = 5;
const ANTIQUES = 1200;

interface Row {
  id: number;
}
interface Find extends Row {
  showId: number;
}
interface Goal extends Row {
  type: number;
  goal: number;
}

const { zone } = (() => {
  standStill();
  return loadGame(true);
})();
const { tables } = zone.content;
const rowsOf = <One>(table: string) => Object.values(tables[table]!) as One[];

beforeEach(() => {
  for (const kind of ['log', 'warn', 'error'] as const) vi.spyOn(console, kind).mockReturnValue();
});
afterAll(forgetDevices);

type Device = Awaited<ReturnType<typeof openAnew>>;
/** What the player knows here and not after the page was loaded anew, or the other way round. */
async function lostBy(device: Device): Promise<string[]> {
  const [player] = zone.online;
  zone.tick();
  device.play();
  for (const monster of [...player!.world.monsters]) player!.world.remove(monster); // nobody fights meanwhile
  const before = device.known();
  const after = (await openAnew(zone)).known();
  expect(after.size).toBeGreaterThan(10_000);
  const lost = [...new Set([...before.keys(), ...after.keys()])].filter(place => before.get(place) !== after.get(place) && isKept(place));
  return lost.map(place => `${place}: ${before.get(place)}, then ${after.get(place)}`);
}

it('tells whoever rises what new levels bring', async () => {
  const device = await openAnew(zone);
  const [player] = zone.online;
  ask(101012);
  player!.learn(PLENTY);
  expect(await lostBy(device)).toEqual([]);
});

/** What a request lacks is there when it is made again. */
function ask(request: number, ...fields: unknown[]): void {
  const [player] = zone.online;
  for (let tries = 0; tries < 5; tries++) {
    zone.handle(player!.session!, request, '', fields);
    const { lacks, character } = player!;
    if (!lacks) return;
    zone.give(lacks, (tables.item as Record<number, ItemRow>)[lacks]![Item.stack] || PLENTY);
    if (character.bag.length > 2 * FILLED) for (const { lid, count } of character.bag.slice(FILLED)) ask(67046, lid, count);
  }
}

it('finds everything again after the page was loaded anew', async () => {
  const device = await openAnew(zone);
  const [player] = zone.online;
  const travel = (map: number) => {
    zone.goto(map);
    device.play();
  };
  const grows = vi.spyOn(player!, 'grow').mockReturnValue(); // it tells everything once it does
  for (const { id } of rowsOf<Row>('recharge')) ask(39024, id);
  for (const id of Object.keys(tables.store!)) ask(16001, Number(id), 1);
  for (const row of rowsOf<ItemRow>('item')) if (row[Item.useType]) ask(10004, 1, row[Item.id], 0, 0);
  for (const number of [1, 2, 3]) for (const [request, fields] of requestsWith(number)) if (isAnswered(request)) ask(request, ...fields);
  for (const { mapType } of rowsOf<{ mapType: number }>('mapPlay')) ask(73009, mapType);
  ask(11011, drawOf('龙珠寻宝'), 10);
  ask(23004, '渡口', 0, true, 1);
  for (const goals of rowsOf<Goal[]>('activitygoals')) for (const { id, type, goal } of goals) ask(4001, id, type, goal, 0);
  grows.mockRestore();

  // He runs away from the battle for the island.
  for (const map of [FIELD, zone.home]) travel(map);
  ask(126001, ISLAND);
  zone.clock(1);
  zone.tick();
  device.play();
  travel(zone.home);
  player!.ending = undefined; // he has read how it has ended

  // What counts payments and monsters follows at once. Some antiques are unknown, and some first finds unclaimed.
  ask(39024, 1);
  player!.rewardFor(zone.world(FIELD).monsters[0]!, zone.now);
  zone.give('蒙尘古物', 4);
  for (const { lid } of player!.character.sideBags![ANTIQUES]!.slice(0, 3)) ask(337001, lid);
  for (const [at, { id, showId }] of rowsOf<Find>('huishouQuanFu').entries()) {
    zone.give(showId);
    if (at < 2) ask(4077, id);
  }
  travel(zone.home);
  expect(await lostBy(device)).toEqual([]);
});
