import { sceneManager } from '../core/live';
import type { Group } from '../engine/Group';

/** The layers of the scene by their numbers. */
export const SceneLayer = {
  tiles: 0,
  smallTiles: 1,
  objects: 8,
  sceneEffect: 2,
  static: 3,
  shadow: 4,
  effectBelow: 5,
  role: 6,
  effectAbove: 7,
  info: 9,
  txtInfo: 10,
  hurtEffect: 11,
} as const;

export const layer = (number: number): Group => sceneManager.getLayer(number);
