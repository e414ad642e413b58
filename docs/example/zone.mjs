/**
 * A small zone server, and a web server for the game's files: `npm run build`, `node docs/example/zone.mjs`, and open the address
 * that it prints. Whoever opens it twice meets himself. It speaks as docs/messages.md says; the numbers below are explained there.
 */
import { readFile } from 'node:fs/promises';
import { createServer } from 'node:http';
import { WebSocketServer } from 'ws';
import * as activity from './activity.mjs';
import { BLADE, blowOf, FERRY, files, HOST, PLACES, WOLF } from './content.mjs';
import * as instance from './instance.mjs';
import * as letter from './letter.mjs';
import * as belongings from './role.mjs';
import * as shop from './shop.mjs';
import { read, write } from './wire.mjs';

/**
 * Each piece stands in a file of its own, and each but the first can be left out. It may bring `tables`, `npcs` on the map, what it tells a role
 * that `enters` the game, what becomes of a monster that was `slain`, and its `answers` to messages.
 */
const pieces = [belongings, shop, letter, activity, instance];

const TYPES = { html: 'text/html', js: 'text/javascript', css: 'text/css', json: 'application/json', svg: 'image/svg+xml' };

let own = {};
const web = createServer(async (request, response) => {
  let path = '';
  let file;
  try {
    path = decodeURIComponent(new URL(request.url, 'http://localhost').pathname).replace(/\/$/, '/index.html');
    if (!path.includes('..')) file = own[path] ?? (await readFile(`dist${path}`));
  } catch {
    // There is no such file, or the address makes no sense.
  }
  response.writeHead(file === undefined ? 404 : 200, { 'content-type': TYPES[path.split('.').pop()] ?? 'application/octet-stream' });
  response.end(file);
});

/** The roles by account. A role has the fields of the record `Role`. */
const roles = new Map();
let lastId = 1000;

/** A place is a map with who is there. Everybody comes to the ferry; an instance makes a place of its own for each visit. */
const wolf = { lid: 1, mid: WOLF, name: '灰狼', ...PLACES[WOLF], dir: 4, hp: 30, maxHp: 30, level: 1 };
const host = { lid: 2, nid: HOST, mapNpcId: HOST, npcName: '船家', ...PLACES[HOST], dir: 4 };
const npcs = [host, ...pieces.flatMap(piece => piece.npcs ?? [])];
const ferry = { map: FERRY, x: 10, y: 10, players: new Set(), monsters: [wolf], npcs };
const drops = new Map();
const tellAll = ({ players }, id, ...values) => {
  for (const player of players) player.tell(id, ...values);
};

/** Who goes is seen no more; the client then asks for the new map (67012). */
function leave(me) {
  if (me.place?.players.delete(me)) tellAll(me.place, 67008, me.role.lid);
}
function goTo(me, place) {
  leave(me);
  me.place = place;
  Object.assign(me.role, { x: place.x, y: place.y });
  me.tell(67010, { mid: place.map });
}

/** What the zone does with each message; `me` is the player who sent it. */
const on = {
  // The login: which roles an account has, and which one enters. A real zone first checks the token that comes with the account.
  1001(me, account) {
    const role = roles.get(account);
    me.account = account;
    me.tell(
      1002,
      role
        ? { uid1: role.lid, lastLoginUid: role.lid, roleName1: role.name, level1: 1, career1: role.career, sex1: role.sex }
        : { randomRoleName: '柳一' },
    );
  },
  1030(me, name, sex, career) {
    const role = { lid: ++lastId, rid: lastId, name, sex, career, dir: 4, hp: 100, maxHp: 100, mp: 50, maxMp: 50, level: 1 };
    roles.set(me.account, Object.assign(role, belongings.newcomer()));
    me.tell(1006, { code: 0 });
    me.tell(1029, role.lid);
  },
  1028: (me, role) => me.tell(1029, role),

  // The game: the time, what the role has, and the home screen last. Then the map.
  1034(me, account) {
    const role = roles.get(account);
    if (!role) return me.socket.close();
    if (role.player) {
      leave(role.player);
      role.player.tell(1041); // somebody else plays this role now, or its player after he has lost the line
    }
    role.player = me;
    me.role = role;
    const blow = blowOf(role.career);
    const midnight = new Date().setHours(0, 0, 0, 0);
    const calendar = { time: Date.now(), curZeroTime: midnight, curWeekDay: new Date().getDay() || 7, openDay: 1, openTime: midnight };
    me.tell(1035, { uid: role.lid, loginName: account, createDay: 1, ...calendar }); // this zone is always on its first day
    me.tell(
      8025,
      [1192, 1159, 1151, 1195, 1131, 2012].map(key => ({ key, state: 1 })),
    ); // names, damage and life are shown
    for (const piece of pieces) piece.enters?.(me);
    me.tell(9002, { fightValue: 1, skillList: [{ skillId: blow, level: 1 }] });
    me.tell(
      8033,
      [0, 20].map(index => ({ index, type: 1, param: blow })),
    );
    me.tell(8002, { ...role, sid: 1 });
    me.goTo(ferry);
  },
  1009: me => me.tell(1010, Date.now()),

  // The map: first the own place in pixels, then everybody who stands there.
  67012(me) {
    const { role, place } = me;
    me.tell(67009, { lid: role.lid, x: role.x * 48 + 24, y: role.y * 32 + 16 });
    place.players.add(me);
    me.tellAll(67002, role);
    for (const other of place.players) if (other !== me) me.tell(67002, other.role);
    for (const monster of place.monsters) if (monster.hp > 0) me.tell(67003, monster);
    for (const npc of place.npcs) me.tell(67004, npc);
  },
  68001: (me, x, y) => step(me, 68004, x, y), // walking
  68002: (me, x, y) => step(me, 68005, x, y), // running
  6003: (me, _to, type, content) =>
    me.tellAll(6001, { type, content, otherMsgBean: { sendUid: me.role.lid, sendName: me.role.name, sendSid: 1 } }),

  // A fight: the hit, the life that is left, and the end.
  69001(me, skillId, targetId, x, y) {
    const monster = me.place.monsters.find(({ lid }) => lid === targetId);
    if (!monster || monster.hp <= 0) return;
    monster.hp = Math.max(0, monster.hp - 12);
    me.tellAll(69002, { attackerId: me.role.lid, targetId, skillId, level: 1, x, y, hurtList: [{ targetId, hurt: 12 }] });
    me.tellAll(69004, { lid: targetId, hp: monster.hp });
    if (monster.hp > 0) return;
    me.tellAll(69006, { lid: targetId, killerId: me.role.lid });
    for (const player of me.place.players) for (const piece of pieces) piece.slain?.(player, monster);
    if (monster === wolf) dropBlade();
  },
  67069(me, picked) {
    for (const drop of picked.map(id => drops.get(id)).filter(Boolean)) {
      if (!belongings.give(me, drop.itemId)) return;
      drops.delete(drop.lid);
      tellAll(ferry, 67008, drop.lid);
    }
  },
  ...Object.assign({}, ...pieces.map(piece => piece.answers)),
};

function step(me, id, x, y) {
  Object.assign(me.role, { x, y });
  for (const other of me.place.players) if (other !== me) other.tell(id, { lid: me.role.lid, x, y });
}

/** The wolf leaves its blade on the ground, and comes back after a while. */
function dropBlade() {
  const drop = { lid: ++lastId, itemId: BLADE.id, count: 1, x: wolf.x, y: wolf.y, dropTime: Date.now() / 1000 };
  drops.set(drop.lid, drop);
  tellAll(ferry, 67015, drop);
  setTimeout(() => tellAll(ferry, 67003, Object.assign(wolf, { hp: wolf.maxHp })), 20_000);
}

new WebSocketServer({ server: web }).on('connection', socket => {
  const me = { socket, tell: (id, ...values) => socket.send(write(id, ...values)) };
  me.tellAll = (id, ...values) => tellAll(me.place, id, ...values);
  me.goTo = (place = ferry) => goTo(me, place);
  socket.on('message', bytes => {
    try {
      const [id, ...values] = read(bytes);
      if (me.role || id < 2000) on[id]?.(me, ...values); // nobody plays before he has entered
    } catch (error) {
      console.error('A request failed:', error); // it ends for this player alone
    }
  });
  socket.on('error', () => socket.terminate()); // he has broken the rules of the line
  socket.on('close', () => leave(me));
});

web.listen(Number(process.env.PORT ?? 8300), () => {
  const { port } = web.address();
  own = files(port, pieces);
  console.log(`http://localhost:${port}/`);
});
