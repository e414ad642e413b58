import { afterAll, beforeEach, expect, it, vi } from 'vitest';
import { Item, type ItemRow } from '../src/config/item';
import { hideAllPopup } from '../src/util/logic/links';
import { drawOf } from './content/features/draws';
import { forgetDevices, known, openAnew, requestsWith, settle } from './device';
import { joinGame, pass } from './joined';
import { standStill } from './tour';
import { isAnswered } from './zone/Zone';

/** What goes on by itself: timers, clocks, life, where the role stands, and what is said. */
const RUNS_ON = [
  /timer(id)?$|UintID$|time$|(At|Key|arrived|Lefttime|attIntval|_lastDrug1)$/i,
  /^(player\.([hm]p|oldlevel)|cangbaotu|chat|map|skill|way|hero\.msstate|arpgInst\.(isAtkPlayer|cfgId|uniqueId|dupstate))\b/,
];
/** What was read once, or is worked out as a page needs it. */
const PAST =
  /^(activity\.(lastFirstGetMsg|\w+Result)|bag\.(showArrs|SpecShowArrs|ItemLidData|isOpenData|ViewShowId|firstUpdate)|\w+\.(\w+RedInfo|levelNbvalue|storelv))\b/;
/** What pages ask for when they open, by its store. */
const ASKED: Readonly<Record<string, string>> = {
  activity: 'activityranks|activityTimeInfo|newPrizeWheelJiLu|zaraGuanming\\w+',
  aiguaji: '.*',
  arpgInst: '\\w*[wW]orldBossRank|votbServersInfo',
  bag: 's_maxGridCount',
  boss: 'qunxingRankData',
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
const PAGES = new RegExp(
  `^(${Object.entries(ASKED)
    .map(([store, fields]) => `${store}\\.(${fields})`)
    .join('|')})\\b`,
);
const isKept = (place: string) => ![...RUNS_ON, PAST, PAGES].some(one => one.test(place));

const PLENTY = 1e9;
/** So many cells of the bag stay in use. */
const FILLED = 40;
const FIELD = 1002;
const ISLAND = 5;

interface Goal {
  id: number;
  type: number;
  goal: number;
}

beforeEach(() => {
  for (const kind of ['log', 'warn', 'error'] as const) vi.spyOn(console, kind).mockReturnValue();
});
afterAll(forgetDevices);

it('finds everything again after the page was loaded anew', async () => {
  standStill();
  const { zone, stage } = joinGame(true);
  const [player] = zone.online;
  const { tables } = zone.content;
  const travel = (map: number) => {
    hideAllPopup();
    zone.goto(map);
    pass(40, stage);
  };
  const rowsOf = <Row>(table: string) => Object.values(tables[table]!) as Row[];
  /** What a request lacks is there when it is made again. */
  const ask = (request: number, ...fields: unknown[]): void => {
    for (let tries = 0; tries < 5; tries++) {
      zone.handle(player!.session!, request, '', fields);
      const { lacks } = player!;
      if (!lacks) return;
      zone.give(lacks, (tables.item as Record<number, ItemRow>)[lacks]![Item.stack] || PLENTY);
      const { bag } = player!.character;
      if (bag.length > 2 * FILLED) for (const { lid, count } of bag.slice(FILLED)) ask(67046, lid, count);
    }
  };

  const grows = vi.spyOn(player!, 'grow').mockReturnValue(); // it tells everything once it does
  zone.level(90);
  for (const { id } of rowsOf<{ id: number }>('recharge')) ask(39024, id);
  for (const id of Object.keys(tables.store!)) ask(16001, Number(id), 1);
  for (const row of rowsOf<ItemRow>('item')) if (row[Item.useType]) ask(10004, 1, row[Item.id], 0, 0);
  for (const number of [1, 2, 3]) for (const [request, fields] of requestsWith(number)) if (isAnswered(request)) ask(request, ...fields);
  ask(11011, drawOf('龙珠寻宝'), 10);
  ask(23004, '渡口', 0, true, 1);
  for (const goals of rowsOf<Goal[]>('activitygoals')) for (const { id, type, goal } of goals) ask(4001, id, type, goal, 0);
  grows.mockRestore();
  // He runs away from the battle for the island.
  travel(FIELD);
  ask(126001, ISLAND);
  pass(100, stage);
  travel(FIELD);
  // What counts payments, monsters and levels follows at once.
  ask(39024, 1);
  player!.rewardFor(player!.world.monsters[0]!, zone.now);
  player!.learn(PLENTY);
  travel(zone.home);
  settle(stage);
  for (const monster of [...player!.world.monsters]) player!.world.remove(monster); // nobody fights meanwhile

  const before = known();
  const after = (await openAnew(zone)).known();
  const lost = [...new Set([...before.keys(), ...after.keys()])].filter(place => before.get(place) !== after.get(place) && isKept(place));
  expect([after.size > 10_000, lost.map(place => `${place}: ${before.get(place)}, then ${after.get(place)}`)]).toEqual([true, []]);
});
