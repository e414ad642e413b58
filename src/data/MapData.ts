import type { MapRow } from '../config/rows';

declare module './gd' {
  interface Gd {
    map: MapData;
  }
}

/** The current map and the change to the next one. */
export class MapData {
  curMapId = 0;
  config?: MapRow;
  prepareMapid = 0;
  lastLoginData?: object;
  _safe = false;
  hideFish = false;
  kuafuluandou = false;
  isXingdou = false;
  isMapSimple = false;
  attractLid: Record<string, true> = {};
  tombInfo?: object;
  csCD = 0;
  readonly csPos = [
    [-2, 0],
    [0, 2],
    [0, -2],
    [2, -2],
    [2, 0],
    [2, 2],
    [-2, 2],
    [-2, -2],
  ] as const;
  autoMoveDir = -1;
  autoMoveStep = 2;
  joyEnd = true;
  lastTouchedPoint: { x: number; y: number } | null = null;
  guajiArea: object | null = null;
  mapTransmitPointData?: object;
}
