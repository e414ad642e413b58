/** The least content that plays: a map, a wolf with its blade, a host with a task, and a blow for each career. */
import { deflateSync } from 'node:zlib';

const VERSION = '1.0.1';
const COLUMNS = 40;
const ROWS = 40;
const CELL = { width: 48, height: 32 };

/** The map on which everybody begins. */
export const FERRY = 1;
export const WOLF = 501;
export const HOST = 41;
export const BLADE = { id: 601, slot: 1 };
export const SOUP = 602;
/** Where wolf and host stand. */
export const PLACES = { [WOLF]: { x: 14, y: 13 }, [HOST]: { x: 12, y: 9 } };
/** The tasks, one after the other. Each has a `next`, or it isn't listed; behind the last one there is none, and the story ends. */
export const STORY = [
  {
    id: 1,
    type: 1,
    name: '渡口有狼',
    fnpc: HOST,
    tnpc: HOST,
    goals: 1,
    next: 2,
    completeinfo: '狼走了。|船家',
    tip3: '狼走了？来，喝碗热汤。',
    reward: '鱼汤×2#收下',
    sec: 60,
  },
];
/** The usual blow of a career: 1, 2 or 3. */
export const blowOf = career => 10000 + career;

const byId = rows => Object.fromEntries(rows.map(row => [row.id ?? row[0], row]));
const careers = [1, 2, 3];
const tables = {
  map: byId([{ id: FERRY, name: '柳渡', img: 1, cls: 1, width: COLUMNS * CELL.width, height: ROWS * CELL.height }]),
  monster: byId([{ id: WOLF, name: '灰狼', type: 9, level: 1, model: 4002, head: 4002, scale: 100 }]),
  npc: byId([{ id: HOST, name: '船家', model: 3001, depiction: '河上风大，坐稳了。' }]),
  mapnpc: byId([{ id: HOST, mapid: FERRY, ...PLACES[HOST] }]),
  task: byId(STORY),
  goals: byId([{ id: 1, type: 1, param: WOLF, count: 1, goInfo: '赶走灰狼', mapId: FERRY, ...PLACES[WOLF] }]),
  // The columns of items are numbers: 1 is what it is (2 to wear, 3 other things), 19 its picture, 23 the slot, 39 its power, 32 whether it is used one at a time.
  item: byId([
    { 0: BLADE.id, 1: 2, 2: '狼牙刀', 9: 2, 19: 'broadsword', 23: BLADE.slot, 39: 10 },
    { 0: SOUP, 1: 3, 2: '鱼汤', 9: 1, 19: 'cauldron', 21: 1, 32: 1 },
  ]),
  skill: byId(
    careers.map(career => ({
      id: blowOf(career),
      name: '普通攻击',
      releaseType: 1,
      reach: career === 1 ? 2 : 6,
      kind: career === 2 ? 0 : 4, // a plain blow (4) is none to a mage: left alone, mages strike with single skills (0)
      isshow: 3,
      cls: career,
    })),
  ),
  // Windows show the hero when his plain bodies (by sex) and hats (by career and sex) have a row.
  modelInfo: Object.fromEntries(
    [91018, 91019, 92011, 92012, 92021, 92022, 92031, 92032].map(model => [
      model,
      { 99: { intval: 100, standx: 88, standy: 124, modelSize: 100 } },
    ]),
  ),
  skills_condition: Object.fromEntries(careers.map(career => [blowOf(career), { 1: { effLevelID: blowOf(career), show: '普通攻击' } }])),
};

/** All maps have the same ground, with water around it: nobody can walk there (1), and it looks like water (4, in the upper six bits). */
function ground(maps) {
  const isEdge = (x, y) => x === 0 || y === 0 || x === COLUMNS - 1 || y === ROWS - 1;
  const cells = Array.from({ length: COLUMNS * ROWS }, (_, at) => (isEdge(Math.floor(at / ROWS), at % ROWS) ? 1 | (4 << 2) : 0));
  const block = Buffer.from([0, COLUMNS, 0, ROWS, ...cells]);
  const count = Buffer.from([0, maps.length]);
  const blocks = maps.flatMap(map => {
    const head = Buffer.alloc(8);
    head.writeInt32BE(map);
    head.writeInt32BE(block.length, 4);
    return [head, block];
  });
  return deflateSync(Buffer.concat([count, ...blocks]));
}

/** What the game asks for, by address beside its page. The pieces add rows to the tables. */
export function files(port, pieces) {
  for (const piece of pieces) for (const [name, rows] of Object.entries(piece.tables ?? {})) tables[name] = { ...tables[name], ...rows };
  // Without a domain in the list the name of a zone is its host.
  const zone = ['localhost', 1, 1, port - 8000, 1, VERSION];
  const list = { refer: zone, random_refer: [zone], resver: `?v=${VERSION}`, serverGroup: [{ tag: 1, name: '1-10' }] };
  const data = '/assets/resource/data';
  return {
    '/operator/new_server/1/list_1.txt': JSON.stringify(list),
    '/operator/new_server/1/list_1_1.txt': JSON.stringify([zone]),
    ...Object.fromEntries([0, 1, 2, 3, 4, 5].map(pack => [`${data}/${pack}config${VERSION}.json`, JSON.stringify(pack ? {} : tables)])),
    [`${data}/map${VERSION}.dat`]: ground(Object.keys(tables.map).map(Number)),
  };
}
