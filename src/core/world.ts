/** The world on the screen, as far as stores and controls know it. Types only. */

import type { DeliverRow, MapRow } from '../config/rows';
import type { Group } from '../engine/Group';
import type { ARPGInstanceBase } from '../map/ARPGInstanceBase';
import type { Long } from '../net/Long';
import type { GameObjectCreator } from '../scene/GameObjectCreator';

export interface Entity {
  readonly id: string;
  readonly gridX: number;
  readonly gridY: number;
  setPosition(gridX: number, gridY: number): void;
  /** Puts it into the middle of a cell, without a step. */
  standOn(gridX: number, gridY: number): void;
}

/** What is known of a player. */
export interface PlayerFacts {
  /** The camp. */
  league: number;
  groupId?: Long;
  /** The row of the divine seal. */
  shenyinCfg?: { effect?: number };
  /** Life and mana as they are shown. */
  readonly truehp: number;
  readonly delayhp: number;
  readonly maxHp: number;
  readonly delayMp: number;
  readonly maxMp: number;
  readonly arpgBuffList?: Record<string, { buffId: number }>;
}

export interface PlayerEntity extends Entity {
  readonly playerObject: PlayerFacts;
  setNameColor(color: number): void;
  updateTitle(title: number, slot: number, effect: number): void;
  /** Marks the camp in the war of gods and demons; no text takes the mark away. */
  updateShenMo(mark?: string): void;
  updateName(name: string): void;
  updateShenYin(): void;
  updateTeamIcon(): void;
  /** Ends whatever the character is doing. */
  standFree(): void;
  /** The level of the platform's membership on the head bar. */
  setBlueZuan(record: null, level: number): void;
  /** What the auto-fight can be asked to do. */
  readonly ai: {
    findAttEnemy(): Entity | null;
    WaiuseSkill(skillId: number, cell?: { x: number; y: number }): void;
    /** The next monster or player in turn; none when nobody can be attacked. */
    tabSelectMonster(): Entity | null;
    tabSelectPlayer(): Entity | null;
  };
  /** What is drawn around the figure. */
  readonly _entityInfo?: { addEclipse(cells: number, color: number, alpha: number, fade: boolean): void } | null;
  /** Key of the entity that the character attacks. */
  readonly _entityTargetId?: string;
}

export interface MonsterEntity extends Entity {
  /** `nextRecoverHpTime`: the second of the server's time at which it gets its life back. */
  readonly monsterObject: { nextRecoverHpTime: number };
}

export interface NpcEntity extends Entity {
  /** Its row of the `mapnpc` table. */
  readonly mapnpcid: number;
  /** Marks who takes the finished task. */
  setTask(on: boolean): void;
}

export interface DropEntity extends Entity {
  readonly dropObject: { dropdata?: { [column: number]: unknown }; ownerId: Long; dropTime: number; protectedTime: number };
  updateNameShow(): void;
}

/** The entities of the map, by their id as text. */
export interface Entities {
  /** The own character, while it stands on the map. */
  firstPlayer?: PlayerEntity;
  /** The entity under the mouse. */
  mouseRole?: Entity;
  getEntity(id: string): Entity | undefined;
  /** For developers: shows an action of a model in another size, place or pace. */
  setModelInfo(model: number, size?: number, x?: number, y?: number, action?: number, interval?: number, sizeKey?: string): void;
  getAllPlayer(): Record<string, PlayerEntity>;
  getAllNpc(): Record<string, NpcEntity>;
  getAllMonster(): Record<string, MonsterEntity>;
  getAllDrop(): Record<string, DropEntity>;
  /** Takes an entity off the map. */
  destoryEntity(id: string): boolean;
  changeControlPlayer(id: Long): void;
  selectEntity(id?: string): void;
  /** Key of the selected entity. */
  lastSelect?: string;
}

/** The scene: its layers, the change of maps and the camera. */
export interface SceneManager {
  /** Whether the parts of the scene are built. */
  readonly init: boolean;
  initCompnents(): void;
  /** The own character stands there: camera and ground come to it. */
  enter(): void;
  /** Switches to a map and gives its controller. */
  changeMap(mapId: number): MapInstance;
  /** Sends the own character to a place, by walking or by teleport; true when it has set out. */
  travelTo(place: DeliverRow, teleport: boolean): boolean;
  /** Whether an NPC of a kind (1 the healer) stands near the own character. */
  isNpcNear(kind: number): boolean;
  /** One of the layers of the scene, by its number. */
  getLayer(layer: number): Group;
  /** The row of the present map. */
  readonly mapConfig: MapRow | null;
  /** Lays the ground out: 1 anew, 2 where the camera has moved. */
  updateMap(kind: number): void;
  setRootScale(scale?: number): void;
  /** The stage has another size. */
  resize(): void;
  readonly root: { readonly scaleX: number };
  readonly scrollX: number;
  readonly scrollY: number;
}

/** The controller of the present map. */
export type MapInstance = ARPGInstanceBase;

/** Queues what the server tells about the scene, and applies it frame by frame. */
export interface ScenePump {
  /** The controller of the present map; null before the first one. */
  curInstance: MapInstance | null;
  /** Once a frame; `all` when the page was hidden. */
  Tick(all?: boolean): void;
  stopDelayFindPath(): void;
}

/** Makes the data objects of entities from the server's records. */
export type ObjectCreator = typeof GameObjectCreator;
