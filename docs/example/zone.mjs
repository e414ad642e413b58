/**
 * A small zone server, and a web server for the game's files: `npm run build`, `node docs/example/zone.mjs`, and open the address
 * that it prints. Whoever opens it twice meets himself. It speaks as docs/messages.md says; the numbers below are explained there.
 */
import { readFile } from 'node:fs/promises';
import { createServer } from 'node:http';
import { WebSocketServer } from 'ws';
import { BLADE, blowOf, files, HOST, PLACES, WOLF } from './content.mjs';
import { give, newcomer, roleAnswers, slain, tellRole } from './role.mjs';
import { read, write } from './wire.mjs';

const TYPES = { html: 'text/html', js: 'text/javascript', css: 'text/css', json: 'application/json', svg: 'image/svg+xml' };

let own = {};
const web = createServer(async (request, response) => {
  const path = decodeURIComponent(new URL(request.url, 'http://localhost').pathname).replace(/\/$/, '/index.html');
  const file = own[path] ?? (path.includes('..') ? undefined : await readFile(`dist${path}`).catch(() => undefined));
  response.writeHead(file === undefined ? 404 : 200, { 'content-type': TYPES[path.split('.').pop()] ?? 'application/octet-stream' });
  response.end(file);
});

/** The roles by account, and who is on the map. A role has the fields of the record `Role`. */
const roles = new Map();
const present = new Set();
const tellAll = (id, ...values) => {
  for (const player of present) player.tell(id, ...values);
};
const wolf = { lid: 1, mid: WOLF, name: '灰狼', ...PLACES[WOLF], dir: 4, hp: 30, maxHp: 30, level: 1 };
const host = { lid: 2, nid: HOST, mapNpcId: HOST, npcName: '船家', ...PLACES[HOST], dir: 4 };
const drops = new Map();
let lastId = 1000;

/** What the zone does with each message; `me` is the player who sent it. */
const on = {
  // The login: which roles an account has, and which one enters.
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
    const role = { lid: ++lastId, rid: lastId, name, sex, career, x: 10, y: 10, dir: 4, hp: 100, maxHp: 100, mp: 50, maxMp: 50, level: 1 };
    roles.set(me.account, Object.assign(role, newcomer()));
    me.tell(1006, { code: 0 });
    me.tell(1029, role.lid);
  },
  1028: (me, role) => me.tell(1029, role),

  // The game: the time, what the role has, and the home screen last. Then the map.
  1034(me, account) {
    const role = (me.role = roles.get(account));
    if (!role) return me.socket.close();
    const blow = blowOf(role.career);
    me.tell(1035, {
      uid: role.lid,
      loginName: account,
      time: Date.now(),
      curZeroTime: new Date().setHours(0, 0, 0, 0),
      openDay: 1,
      createDay: 1,
    });
    me.tell(
      8025,
      [1192, 1159, 1151, 1195, 1131, 2012].map(key => ({ key, state: 1 })),
    ); // names, damage and life are shown
    tellRole(me);
    me.tell(9002, { fightValue: 1, skillList: [{ skillId: blow, level: 1 }] });
    me.tell(
      8033,
      [0, 20].map(index => ({ index, type: 1, param: blow })),
    );
    me.tell(8002, { ...role, sid: 1 });
    me.tell(67010, { mid: 1 });
  },
  1009: me => me.tell(1010, Date.now()),

  // The map: first the own place in pixels, then everybody who stands there.
  67012(me) {
    const { role } = me;
    me.tell(67009, { lid: role.lid, x: role.x * 48 + 24, y: role.y * 32 + 16 });
    present.add(me);
    me.isThere = true;
    tellAll(67002, role);
    for (const other of present) if (other !== me) me.tell(67002, other.role);
    if (wolf.hp > 0) me.tell(67003, wolf);
    me.tell(67004, host);
    me.tell(6001, { type: 1, content: `欢迎来到柳渡，${role.name}` });
  },
  68001: (me, x, y) => step(me, 68004, x, y), // walking
  68002: (me, x, y) => step(me, 68005, x, y), // running
  6003: (me, _to, type, content) =>
    tellAll(6001, { type, content, otherMsgBean: { sendUid: me.role.lid, sendName: me.role.name, sendSid: 1 } }),

  // A fight: the hit, the life that is left, and at the end a blade on the ground.
  69001(me, skillId, targetId, x, y) {
    if (targetId !== wolf.lid || wolf.hp <= 0) return;
    wolf.hp = Math.max(0, wolf.hp - 12);
    tellAll(69002, { attackerId: me.role.lid, targetId, skillId, level: 1, x, y, hurtList: [{ targetId, hurt: 12 }] });
    tellAll(69004, { lid: wolf.lid, hp: wolf.hp });
    if (wolf.hp > 0) return;
    tellAll(69006, { lid: wolf.lid, killerId: me.role.lid });
    const drop = { lid: ++lastId, itemId: BLADE.id, count: 1, x: wolf.x, y: wolf.y, dropTime: Date.now() / 1000 };
    drops.set(drop.lid, drop);
    tellAll(67015, drop);
    for (const player of present) slain(player);
    setTimeout(() => tellAll(67003, Object.assign(wolf, { hp: wolf.maxHp })), 20_000);
  },
  67069(me, picked) {
    for (const drop of picked.map(id => drops.get(id)).filter(Boolean)) {
      if (!give(me, drop.itemId)) return;
      drops.delete(drop.lid);
      tellAll(67008, drop.lid);
    }
  },
  ...roleAnswers,
};

function step(me, id, x, y) {
  Object.assign(me.role, { x, y });
  for (const other of present) if (other !== me) other.tell(id, { lid: me.role.lid, x, y });
}

new WebSocketServer({ server: web }).on('connection', socket => {
  const me = { socket, tell: (id, ...values) => socket.send(write(id, ...values)), tellAll };
  socket.on('message', bytes => {
    const [id, ...values] = read(bytes);
    on[id]?.(me, ...values);
  });
  socket.on('close', () => present.delete(me) && tellAll(67008, me.role.lid));
});

web.listen(Number(process.env.PORT ?? 8300), () => {
  const { port } = web.address();
  own = files(port);
  console.log(`http://localhost:${port}/`);
});
