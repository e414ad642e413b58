/** The world on the screen, as far as stores and controls know it. Types only. */

import type { DeliverRow, MapRow } from '../config/rows';
import type { Box } from '../engine/box';
import type { Group } from '../engine/Group';
import type { ARPGInstanceBase } from '../map/ARPGInstanceBase';
import type { GameObjectCreator } from '../scene/GameObjectCreator';

/** The entities of the map, by their id as text. */
export type Entities = import('../scene/EntityManager').EntityManager;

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
  /** Where words and controls of the screen lie on the map. */
  readonly covered: readonly Box[];
  /** Where names of the map can be read, on the map. */
  readonly names: readonly Box[];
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
