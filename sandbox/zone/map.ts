import { distance, facing } from './Body';
import { FULL, fits, gain, gainAsIs, pay } from './bag';
import { pointOut, tombsOf } from './bosses';
import { accompany } from './companion';
import { callPet } from './companions';
import { cast, modeOf, showLife } from './fight';
import { admit } from './lairs';
import { happens } from './moments';
import { showWave } from './nest';
import type { Player } from './Player';
import { refuse } from './refuse';
import { tellForLong } from './retold';
import type { Handlers } from './Session';
import type { Drop, World } from './World';
import { takeApart } from './workshop';

/** The town and the fields of the story: nobody has to leave them. */
const FIELDS = [1001, 1002, 1004, 1005, 1006];
/** What it costs to stand up where one fell. */
const PRICE = '2#10';
/** Milliseconds that gathering takes. */
const GATHER = 2000;
/** Longer than a step takes. */
const ON_PORTAL = 1000;

/** A step of one or two cells. The walker hears nothing unless it is refused and set back. */
function step(player: Player, x: number, y: number, cells: 1 | 2): void {
  const { world } = player;
  const way = distance(player, { x, y });
  if (!player.alive || !way || way > cells || !world.place.ground.free(x, y)) {
    return player.send(67011, { lid: player.lid, x: player.x, y: player.y, moveBack: 1 });
  }
  if (player.gathers) player.send(67056);
  player.gathers = undefined;
  player.dir = facing(player, { x, y }, player.dir);
  [player.x, player.y] = [x, y];
  world.tell(player, cells === 1 ? 68004 : 68005, { lid: player.lid, x, y });
  const map = doorAt(world, x, y);
  player.portal = map ? { map, from: player.zone.now + ON_PORTAL } : undefined;
}

/** The cells around a portal belong to it. */
const AROUND = [-1, 0, 1];

/** A portal leads from the town to the valley, from everywhere else to the town. */
function doorAt(world: World, x: number, y: number): number | undefined {
  const isNear = AROUND.some(dx => AROUND.some(dy => world.place.ground.look(x + dx, y + dy) === 'O'));
  return isNear ? (world.id === 1001 ? 1002 : 1001) : undefined;
}

function pickUp(player: Player, lids: number[]): void {
  for (const lid of lids) {
    const drop = player.world.bodies.get(lid);
    if (drop?.kind !== 'drop') continue;
    const { itemId, count, owner, fell, piece } = drop as Drop;
    const mine = !owner || owner === player.lid || player.zone.now - fell > 10_000;
    if (!mine) continue;
    if (!fits(player, `${itemId}#${count}`)) {
      refuse(player, FULL);
      continue;
    }
    player.world.remove(drop);
    if (piece) {
      gainAsIs(player, piece);
      continue;
    }
    gain(player, itemId, count);
    takeApart(player, itemId);
  }
}

function cure(player: Player): void {
  if (!player.alive) return;
  player.hp = player.attributes[1];
  player.character.mp = player.attributes[36];
  showLife(player);
}

export const mapHandlers: Handlers = {
  /** The client has prepared the map that 67018 named. */
  67012(player) {
    player.journeys = Math.max(0, player.journeys - 1);
    if (player.journeys) return; // it has been sent on meanwhile, and doesn't know yet
    const { world, entered } = player;
    // Somebody else may have come first.
    if (!player.present) [player.x, player.y] = world.freeSpot(player.x, player.y, 'player');
    player.present = player.entered = true;
    world.put(player);
    callPet(player);
    accompany(player);
    player.send(67009, { lid: player.lid, x: player.x * 48 + 24, y: player.y * 32 + 16 });
    happens('arrives', player);
    player.seen.clear();
    player.left.clear();
    world.look(player, true);
    // It has been put down here: where a task led it, the fight begins.
    player.send(67011, { lid: player.lid, x: player.x, y: player.y, moveBack: 0 });
    showWave(player);
    player.send(67030, modeOf(player));
    player.send(67040, tombsOf(world));
    pointOut(player);
    if (!entered) player.retell();
  },
  68001: (player, [x, y]: [number, number]) => step(player, x, y, 1),
  68002: (player, [x, y]: [number, number]) => step(player, x, y, 2),
  68003(player, [dir]: [number]) {
    player.dir = dir & 7;
    player.world.tell(player, 68008, { lid: player.lid, dir: player.dir });
  },
  67029(player, [mode]: [number]) {
    if (player.world.hasSides) refuse(player, '比赛中不能切换攻击模式');
    else player.mode = mode;
    player.send(67030, modeOf(player));
  },
  /** Begins to gather a plant next to the role. */
  67041(player, [, lid]: [number, number]) {
    const target = player.world.monsters.find(one => one.lid === lid);
    if (!target?.gatherable || target.died || distance(player, target) > 2) return player.send(67056);
    player.gathers = { target, until: player.zone.now + GATHER };
    player.world.tellAll(player, 67043, { lid: player.lid, time: GATHER });
  },
  /** The healer's quick cure, and the free one, which is to be had once a minute. */
  67054: cure,
  344002(player) {
    cure(player);
    tellForLong(player, 344001, Math.ceil(player.zone.now / 1000) + 60);
  },
  67069: (player, [lids]: [number[]]) => pickUp(player, lids),
  67084(player, [x, y]: [number, number]) {
    if (player.alive && player.world.place.ground.inside(x, y)) player.zone.place(player, x, y);
  },
  69001: (player, [skillId, target, x, y]: [number, number, number, number]) => cast(player, skillId, target, x, y, player.zone.now),
  /** Stands up again: 1 here and now for ingots, else where the map begins. */
  67120(player, [kind]: [number]) {
    const here = kind === 1;
    if (player.hp <= 0 && (!here || pay(player, PRICE))) player.relive(here);
  },
  /** Travels by a row of the teleport table, or to a cell of a map. */
  346001: (player, [id]: [number]) => player.zone.travelBy(player, id),
  346004(player, [map, x, y]: [number, number, number]) {
    if (player.zone.content.places.get(map)?.ground.inside(x, y)) player.zone.travel(player, map, x, y);
  },
  /** Enters a dungeon or a map of its own kind: the sample content has one row for each of its maps. */
  71002(player, [id]: [number]) {
    if (admit(player, id)) player.zone.travelBy(player, id);
  },
  73003: (player, [id]: [number]) => player.zone.travelBy(player, id),
  /** Leaves an instance or a lair. Who closes its result may be on the road again already. */
  71003(player) {
    if (!FIELDS.includes(player.world.id)) player.zone.travel(player, player.zone.home);
  },
};
