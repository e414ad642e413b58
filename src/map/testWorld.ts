import { emIns, gd, goLive, type Live } from '../core/live';
import { requests, testGame } from '../data/testGame';
import { clock } from '../engine/clock';
import { Stage } from '../engine/Stage';
import { Drop, Monster, Npc, Role } from '../net/beans';
import { Input } from '../net/Input';
import { Long } from '../net/Long';
import { FightModel } from '../net/modules/FightModel';
import { MapModel } from '../net/modules/MapModel';
import { MoveModel } from '../net/modules/MoveModel';
import { type Fields, readerOf, type Value } from '../net/schema';
import { EntityManager } from '../scene/EntityManager';
import { startCreator } from '../scene/GameObjectCreator';
import type { Player } from '../scene/Player';
import { baseLayer } from '../ui/MainLayer';
import type { ARPGInstanceBase } from './ARPGInstanceBase';
import { GameSceneManager } from './GameSceneManager';
import './index';

import.meta.glob('../{bag,boss,guild,pvp,role,settings}/**/index.ts', { eager: true });

export const id = (value: number): Long => Long.fromString(String(value));
export const ME = id(7);

/** A record of a layout in which nothing is set but what the test names. */
export const bean = <F extends Fields>(layout: F, values: Partial<Value<F>>): Value<F> =>
  Object.assign(readerOf(layout)(new Input(new Uint8Array(500))) as object, values) as Value<F>;

export const role = (lid: Long, x: number, y: number, more: Partial<Value<typeof Role>> = {}): Value<typeof Role> =>
  bean(Role, { lid, rid: lid, name: `role ${lid}`, x, y, hp: id(100), maxHp: id(100), career: 1, sex: 1, ...more });
export const monster = (lid: Long, x: number, y: number, mid = 1): Value<typeof Monster> =>
  bean(Monster, { lid, mid, name: `monster ${lid}`, x, y, hp: id(50), maxHp: id(50) });
export const npc = (lid: Long, x: number, y: number): Value<typeof Npc> => bean(Npc, { lid, nid: 1, mapNpcId: 11, x, y });

export const drop = (lid: Long, x: number, y: number, itemId = 5): Value<typeof Drop> => bean(Drop, { lid, itemId, x, y, count: 1 });

/** Open ground of 60 by 40 cells; "x,y" names the cells on which nobody can stand. */
export function ground(blocked: readonly string[] = []): Uint8Array {
  const [columns, rows] = [60, 40];
  const cells = Array.from({ length: columns * rows }, (_, at) => Number(blocked.includes(`${Math.floor(at / rows)},${at % rows}`)));
  return new Uint8Array([0, columns, 0, rows, ...cells]);
}

const SIZE = { width: 60 * 48, height: 40 * 32 };

/** Tests: two maps, a stage to touch, and the own character on the first map. What it asks of the zone is remembered. */
export function testWorld(tables: Record<string, unknown> = {}, live: Partial<Live> = {}) {
  const { map = {}, mapDatas = {}, ...more } = tables as Record<string, object>;
  const stage = new Stage();
  const game = testGame({
    map: {
      1: { id: 1, cls: 1, img: 1, name: 'one', ...SIZE, ...(map as Record<number, object>)[1] },
      2: { id: 2, cls: 1, img: 2, name: 'two', ...SIZE, ...(map as Record<number, object>)[2] },
    },
    mapDatas: { 1: ground(), 2: ground(), ...mapDatas },
    monster: { 1: { id: 1, name: 'wolf', type: 9, model: 500 }, 2: { id: 2, name: 'herb', type: 7, model: 501 } },
    npc: { 1: { id: 1, name: 'mayor', model: 600 } },
    getMonsterConfig: (row: number) => (more.monster as Record<number, object> | undefined)?.[row] ?? { id: row, type: 1 },
    ...more,
  });
  const arpgControl = { curInstance: null as unknown, stopDelayFindPath: () => undefined, Tick: () => undefined };
  const scene = new GameSceneManager();
  let open: { uiType: number }[] = [];
  const uim = {
    get open() {
      return open;
    },
    show: (uiType: number) => void open.push({ uiType }),
    hide: (uiType: number) => {
      open = open.filter(window => window.uiType !== uiType);
    },
    getUI: () => undefined,
    checkHasPopUI: () => false,
    getMain: () => undefined,
    hideArpgEnterUI: () => undefined,
    coverHome: () => undefined,
  };
  goLive({ mStage: stage, sceneManager: scene, arpgControl: arpgControl as never, uim: uim as never, ...live });
  EntityManager.init();
  startCreator();
  baseLayer.initContainer(stage);
  scene.initCompnents();
  gd.player.uid = ME;
  gd.player.career = 1;
  const asked = {
    steps: requests(MoveModel.ins(), 'send1', 'send2'),
    blows: requests(FightModel.ins(), 'send1', 'send14'),
    map: requests(MapModel.ins(), 'send69', 'send41', 'send82'),
  };

  /** Enters a map, as the zone's confirmation does it; the own character comes with the first view. */
  const enter = (mapId: number, x = 10, y = 10): ARPGInstanceBase => {
    const instance = scene.changeMap(mapId) as unknown as ARPGInstanceBase;
    arpgControl.curInstance = instance;
    emIns.firstPlayer = undefined;
    emIns.changeControlPlayer(ME);
    instance.updateView({ addPlayers: [role(ME, x, y)] } as never);
    return instance;
  };
  /** Lets the world run: frames of 20 ms, and a logic tick in every fifth. */
  const run = (ms: number): void => {
    for (let at = 20; at <= ms; at += 20) {
      clock.advance(20);
      scene.update();
      if (at % 100 === 0) scene.updateLogic();
    }
  };
  return {
    ...game,
    ...asked,
    stage,
    scene,
    enter,
    run,
    /** The windows that are open, by their types. */
    get open(): number[] {
      return open.map(({ uiType }) => uiType);
    },
    get me(): Player {
      return emIns.firstPlayer!;
    },
    end(): void {
      scene.destroy();
      scene.root.dispose();
      gd.setting.stopcheck?.();
    },
  };
}
