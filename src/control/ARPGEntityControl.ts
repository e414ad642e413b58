import { currentMap } from '../core/currentMap';
import { nestResult } from '../core/doors';
import { emIns, gd, objectCreator, sceneManager } from '../core/live';
import { logOnce } from '../core/logOnce';
import type { IObserver } from '../core/Subject';
import { js_gameVars } from '../core/settings';
import type { MapInstance, ScenePump } from '../core/world';
import { Long } from '../net/Long';
import { MapModel } from '../net/modules/MapModel';
import type { In } from '../net/records';
import { keep, type Routes, Steps } from './defineControl';
import { HandleData } from './HandleData';
import { alwaysRoutes, onMapRoutes } from './sceneRoutes';

declare module '../core/settings' {
  interface StartSettings {
    /** Logs what the scene queue does. */
    showArpgLog?: boolean;
  }
}

const WALK = 68004;
const RUN = 68005;
const DEATH = 69006;
const NEW_LIFE = 67014;
/** What brings others into view. */
const BRING = [67001, 67002, 67003, 67006, 67073];

/** Scene messages that wait in the queue, and how they are applied when their turn comes. */
const queued: Routes = {
  67001: r => currentMap()?.updateView(r),
  67002: (player: In<67002>) => currentMap()?.addPlayer(objectCreator.createRoleByBean(player)),
  67003: (monster: In<67003>) => currentMap()?.checkMonster([monster]),
  67004: addNpc,
  67005: r => currentMap()?.addScenceBuff(r),
  67006: (pet: In<67006>) => currentMap()?.addMinion(objectCreator.createPetByBean(pet)),
  67008: r => currentMap()?.exitView(r),
  67011: [r => currentMap()?.changePosition(r), ownPosition],
  67013: r => currentMap()?.addEvent(r),
  67055: r => currentMap()?.showPiaozi(r),
  67073: (beast: In<67073>) => currentMap()?.addMinion(objectCreator.createHuanShouByBean(beast)),
  67101: r => currentMap()?.updateShild(r),
  68008: r => currentMap()?.changeDir(r),
};
const moves: Routes = {
  [WALK]: r => currentMap()?.moveTo(r),
  [RUN]: (move: In<68005>) => currentMap()?.moveTo(move, 2),
};
/** The fight puts these into the same queue. */
export const queuedFight: Routes = {
  69002: [r => gd.arpgInst.setAttackerRole(r), r => gd.skill.checkUseGYMZ(r), r => currentMap()?.skill(r)],
  69003: r => currentMap()?.ymcz(r),
  69004: r => currentMap()?.updateHpMp(r),
  69005: r => currentMap()?.setskilDc(r),
  69006: r => currentMap()?.die(r),
  69007: r => currentMap()?.kangJu(r),
  69009: r => currentMap()?.updateInner(r),
  69013: r => currentMap()?.pingyi(r),
  69015: keep('skill', 'arpgNextSkill'),
  69016: () => undefined,
  69017: r => currentMap()?.updateHuDun(r),
  70001: r => currentMap()?.removeBuff(r),
  70002: r => currentMap()?.addBuff(r),
  70003: r => currentMap()?.addBuff(r),
  70007: r => currentMap()?.addOnceBuff(r),
};

/** The change of maps: granted or ordered, then confirmed. */
const journey: Routes = {
  67018: ({ mid }: In<67018>) => {
    console.log(`尝试请求进入地图${mid}成功开始请求登录地图`);
    gd.map.prepareToEnterMap(mid);
    MapModel.ins().send12();
  },
  67010: ({ mid }: In<67010>) => {
    nestResult.close();
    gd.map.prepareToEnterMap(mid);
    MapModel.ins().send12();
  },
};
const MAP_LOGIN = 67009;

function addNpc(npc: In<67004>): void {
  const made = objectCreator.createNpcByBean(npc);
  if (made) currentMap()?.addNpc(made, npc.x, npc.y);
}

function ownPosition(record: In<67011>): void {
  if (gd.player.uid?.equals(record.lid)) gd.task.checkChangePos(record);
}

/** The ids of all entities that a record names. */
function* entitiesIn(value: unknown): Generator<string> {
  if (value instanceof Long) yield value.toString();
  else if (value && typeof value === 'object') for (const part of Object.values(value)) yield* entitiesIn(part);
}

const applied = new Steps({ ...queued, ...moves, ...queuedFight, [NEW_LIFE]: onMapRoutes[NEW_LIFE]! });
const waits = new Steps(queued);
const withMap = new Steps(onMapRoutes);
const always = new Steps({ ...alwaysRoutes, ...journey });

/**
 * Brings the scene's messages to the map. What creates, moves or animates entities waits in one queue,
 * which each frame takes up at a rate that grows with it: a burst neither stops the picture nor lingers.
 */
export class ARPGEntityControl implements IObserver, ScenePump {
  static readonly routes: Routes = { ...queued, ...moves, ...onMapRoutes, ...alwaysRoutes, ...journey, [MAP_LOGIN]: () => undefined };

  curInstance: MapInstance | null = null;
  /** Messages of an earlier map stay in it. */
  mActorHandleQueue: HandleData[] = [];
  /** Who waits there to appear: without his first steps he would stand in a wrong place. */
  private readonly coming = new Set<string>();

  update(id: number, record?: unknown): void {
    if (this.curInstance) {
      if (waits.has(id) || (id === NEW_LIFE && this.isFalling(record as In<67014>))) {
        this.queue(id, record);
        if (BRING.includes(id)) for (const key of entitiesIn(record)) this.coming.add(key);
      } else if (id === WALK || id === RUN) this.move(id, record as In<68004>);
      else withMap.run(id, record);
    } else if (waits.has(id)) logOnce(`message ${id} came before ${MAP_LOGIN}, which brings the player onto the map, and was dropped`);
    if (id === MAP_LOGIN) this.enterMap(record as In<67009>);
    else always.run(id, record);
  }

  queue(id: number, record: unknown): void {
    const handle = HandleData.instance();
    handle.type = id;
    handle.msg = record;
    this.mActorHandleQueue.push(handle);
  }

  /** Whether the death of somebody still waits: a new life must not overtake it. */
  private isFalling({ lid }: In<67014>): boolean {
    return this.mActorHandleQueue.some(({ type, msg }) => type === DEATH && (msg as In<69006>).lid.equals(lid));
  }

  /** The own character is put right at once; the others wait their turn. Nobody knows who isn't there and doesn't come. */
  private move(id: number, record: In<68004>): void {
    const key = record.lid.toString();
    const entity = emIns.getEntity(key);
    if (entity && entity === emIns.firstPlayer) entity.setPosition(record.x, record.y);
    else if (entity || this.coming.has(key)) this.queue(id, record);
  }

  private enterMap(record: In<67009>): void {
    this.curInstance = sceneManager.changeMap(gd.map.prepareMapid);
    gd.map.cameBy(record);
    console.log('玩家登录地图成功');
    emIns.firstPlayer = undefined;
    emIns.changeControlPlayer(record.lid as Long);
    gd.setting.stopcheck(); // a way to the healer ends with its map
    gd.setting.startCheck();
  }

  /** Applies this frame's share of the queue; all of it when the page was hidden, where it would grow without an end. */
  Tick(all = false): void {
    if (all) this.leaveOutSteps();
    const waiting = this.mActorHandleQueue.length;
    if (waiting === 0) return;
    const log = js_gameVars.showArpgLog;
    if (log) console.log(`mActorHandleQueue size = ${waiting}`);
    for (let left = all ? waiting : this.getTickStep(waiting); left > 0; left--) {
      const handle = this.mActorHandleQueue.shift()!;
      const { type, msg } = handle;
      handle.dispose();
      if (log) console.log(`andledata.type = ${type}`);
      if (this.curInstance) this.apply(type!, msg);
    }
    if (!this.mActorHandleQueue.length) this.coming.clear();
  }

  /** Of the steps of one entity only the last counts, unless something else happens to it in between. */
  private leaveOutSteps(): void {
    const stepsOn = new Set<string>();
    const kept = this.mActorHandleQueue.reverse().filter(({ type, msg }) => {
      if (type !== WALK && type !== RUN) {
        for (const id of entitiesIn(msg)) stepsOn.delete(id);
        return true;
      }
      const id = (msg as In<68004>).lid.toString();
      return !stepsOn.has(id) && stepsOn.add(id);
    });
    this.mActorHandleQueue = kept.reverse();
  }

  private apply(id: number, record: unknown): void {
    try {
      applied.run(id, record);
    } catch (error) {
      console.error(`scene message ${id} failed:`, error);
    }
  }

  /** How many messages a frame applies when so many wait. */
  getTickStep(waiting: number): number {
    const step = waiting <= 12 ? 4 : waiting <= 30 ? 12 : waiting <= 50 ? 18 : waiting <= 120 ? 22 : 40;
    return Math.min(waiting, step);
  }

  stopDelayFindPath(): void {
    currentMap()?.stopDelayFindPath();
  }
}
