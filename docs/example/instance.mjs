/** An instance: its keeper lets a player onto a map of his own, where a boss waits. Who has slain it is paid and leaves. */
import { BLADE } from './content.mjs';
import { give, hasRoom } from './role.mjs';

const KEEPER = 43;
const DEN = { id: 1, map: 2, seconds: 600 };
const BOSS = { id: 502, name: '狼王' };

export const tables = {
  map: { [DEN.map]: { id: DEN.map, name: '狼穴', img: 1, cls: 1, duplicate: 1, width: 1920, height: 1280 } },
  monster: { [BOSS.id]: { id: BOSS.id, name: BOSS.name, type: 4, level: 5, model: 4002, head: 4002, scale: 140 } },
  npc: { [KEEPER]: { id: KEEPER, name: '猎户', model: 3003, depiction: '狼王就在里面。', dialog: 621, duplicateId: DEN.id } },
  duplicate: { [DEN.id]: { id: DEN.id, mapId: DEN.map, duplicateType: 26, totalTime: DEN.seconds } },
};
export const npcs = [{ lid: 4, nid: KEEPER, mapNpcId: KEEPER, npcName: '猎户', x: 14, y: 8, dir: 4 }];

/** A place for one visit: who enters next finds a living boss. */
function makeDen() {
  const boss = { lid: 5, mid: BOSS.id, name: BOSS.name, x: 14, y: 13, dir: 4, hp: 60, maxHp: 60, level: 5 };
  return { map: DEN.map, x: 10, y: 10, players: new Set(), monsters: [boss], npcs: [] };
}

/** The boss is dead: its slayer gets what the result shows. */
export function slain(me, monster) {
  if (monster.mid !== BOSS.id) return;
  give(me, BLADE.id);
  me.tell(71021, 1);
  me.tell(71012, { duplicateId: DEN.id, success: true, dropType: 1, itemBean: [{ itemId: BLADE.id, count: 1 }] });
}

export const answers = {
  // He enters: the instance first, then its map, as at the login.
  71002(me, id) {
    if (id !== DEN.id || !hasRoom(me)) return;
    me.tell(71021, 0);
    me.tell(71001, { cfgId: id, createTime: Date.now() / 1000 });
    const den = makeDen();
    me.goTo(den);
    setTimeout(() => den.players.has(me) && me.goTo(), DEN.seconds * 1000);
  },
  // He leaves. Who stays too long is led out.
  71003: me => me.goTo(),
};
