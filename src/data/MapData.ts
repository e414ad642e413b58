import { rowsOf } from '../config/cm';
import type { DeliverRow, MapRow } from '../config/rows';
import { lists, named, numbers, setting } from '../config/setting';
import { currentMap } from '../core/currentMap';
import { crossServerHub } from '../core/doors';
import { cm, emIns, gd, ncm, sceneManager } from '../core/live';
import { MapModel } from '../net/modules/MapModel';
import type { In } from '../net/records';
import { DateUtil } from '../util/DateUtil';
import { Logic } from '../util/Logic';
import { type Cell, MapGrid } from './MapGrid';
import type { Goal } from './WayData';

declare module './gd' {
  interface Gd {
    map: MapData;
  }
}

declare module '../config/rows' {
  interface MapRow {
    /** 1 when the whole map is safe. */
    safe?: number;
    fishing?: number;
    /** 1 hides the numbers of hit points. */
    hpType?: number;
    /** Set where nobody may teleport within the map. */
    maptransmit?: number;
    /** A character and the value from which the map is recommended. */
    recommend?: string | number;
  }
}

/** The maps of the star fight: the left edge of the screen tells who holds the boss that is near. */
const starMaps = setting(135124, numbers());
/** Crowded maps, on which figures are drawn without titles, wings and other ornaments. */
const simpleMaps = setting(145005, numbers());
/** The beams over what lies on map 321008. What isn't named has its own; without this setting nothing has one. */
const beams = setting(135639, lists('&', named('item#effect', numbers())));
const MELEE_MAP = 419;
const BEAM_MAP = 321008;
const CELL_WIDTH = 48;
const CELL_HEIGHT = 32;
/** Attribute of those who may teleport within a map. */
const TELEPORT = 1006;

/** The current map and the change to the next one. */
export class MapData {
  curMapId = 0;
  config?: MapRow;
  prepareMapid = 0;
  /** The zone has named a map, be it the same one anew, and hasn't let the character onto it yet. */
  isOnTheWay = false;
  lastLoginData?: { x: number; y: number };
  _safe = false;
  hideFish = false;
  kuafuluandou = false;
  isXingdou = false;
  isMapSimple = false;
  attractLid: Record<string, true> = {};
  /** Where dead bosses lie, and when they return. */
  tombInfo?: In<67040>;
  /** Server seconds from which a teleport within the map is allowed again. */
  csCD = 0;
  /** Where the target of a thrust may stand: two cells away in each facing. */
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
  /** Facing of the joystick, -1 when it is idle; its step is 2 running, 1 walking. */
  autoMoveDir = -1;
  autoMoveStep = 2;
  joyEnd = true;
  /** The cell to which the character's AI is to walk. */
  lastTouchedPoint: Cell | null = null;
  guajiArea: object | null = null;
  mapTransmitPointData?: object;

  grid = new MapGrid(new Uint8Array());
  private recommended?: { from: number; row: MapRow }[];

  /** Drops that fly to the bag as they go, when the player wants to see it. */
  attract(ids: In<67070>): void {
    if (!gd.player.getSetState(2013)) return;
    for (const id of ids) this.attractLid[id.toString()] = true;
  }

  /** A change to a map has begun. */
  prepareToEnterMap(mapId: number): void {
    if (!sceneManager.init) sceneManager.initCompnents();
    console.log(`准备进入地图 ${mapId}`);
    gd.way.enters(mapId);
    this.prepareMapid = mapId;
    this.isOnTheWay = true;
  }

  /** The scene switches to a map. */
  enterMap(mapId: number): void {
    this.curMapId = mapId;
    this.isOnTheWay = false;
    this.kuafuluandou = mapId === MELEE_MAP;
    this.config = cm.map[mapId];
    this._safe = this.config?.safe === 1;
    this.hideFish = this.config?.fishing === 1;
    this.grid = new MapGrid(cm.mapDatas[mapId] ?? new Uint8Array());
    this.isSimpleDisplay(mapId);
  }

  checkXingDou(mapId: number): void {
    this.isXingdou = starMaps().includes(mapId);
    if (this.isXingdou) crossServerHub.close();
  }

  /** Whether entities leave out what only decorates them. */
  isSimpleDisplay(mapId: number): void {
    this.isMapSimple = simpleMaps().includes(mapId);
  }

  /** The beam over a drop. One map has beams of its own. */
  getMapItemBeam(itemId: number, beam: number): number | undefined {
    if (this.curMapId !== BEAM_MAP) return beam;
    return beams().length ? (beams().findLast(([item]) => item === itemId)?.[1] ?? beam) : undefined;
  }

  isXingZhuangKFMap(): boolean {
    return this.config?.cls === 191;
  }

  hideBloadValue(): boolean {
    return this.config?.hpType === 1;
  }

  /** The two maps to fight on: the best ones that the player is strong enough for, else the easiest. */
  getTuijianMap(): MapRow[] {
    this.recommended ??= rowsOf(cm.map)
      .filter(row => row.recommend)
      .map(row => ({ from: Number(String(row.recommend).slice(1)), row }))
      .sort((a, b) => a.from - b.from);
    const fit: MapRow[] = [];
    for (const { from, row } of this.recommended.toReversed()) {
      if (from < gd.player.tuiJianValue && Logic.checkCondition(row.condition)) fit.push(row);
      if (fit.length === 2) return fit;
    }
    return this.recommended.slice(0, 2).map(map => map.row);
  }

  /** Asks the server for a jump to a cell of this map; false when the character has to walk. */
  directChuanSong(x: number, y: number): boolean {
    if (!(gd.player.attribute[TELEPORT]! > 0) || this.config?.maptransmit) return false;
    const wait = DateUtil.leftServerTime(this.csCD);
    if (wait > 0) {
      ncm.err(`冷却时间:${wait}`);
      return false;
    }
    gd.arpgInst.isDirectFly = true;
    MapModel.ins().send84(x, y);
    return true;
  }

  updateChuanSongCd(seconds: number): void {
    this.csCD = seconds;
  }

  checkCanStand(x: number, y: number): boolean {
    return this.grid.checkCanStand(x, y);
  }

  isSafe(x: number, y: number): boolean {
    return this._safe || this.grid.isSafe(x, y);
  }

  /** The cell that a step in a facing reaches, walking 1 or running 2 cells; null when the way is blocked. */
  caluOnePath(x: number, y: number, facing: number, step: number): Cell | null {
    return this.grid.stepTo(x, y, facing, step);
  }

  /** The cells on the way; with `standOn` false it ends beside the goal. */
  findPath(fromX: number, fromY: number, toX: number, toY: number, standOn = true): Cell[] {
    return this.grid.findPath(fromX, fromY, toX, toY, standOn);
  }

  isOpenFrom(fromX: number, fromY: number, toX: number, toY: number): boolean {
    return this.grid.isOpenFrom(fromX, fromY, toX, toY);
  }

  /** The cell of a point in the scene. */
  getBlockCellXY(x: number, y: number): Cell {
    return { x: Math.floor(x / CELL_WIDTH), y: Math.floor(y / CELL_HEIGHT) };
  }

  /** Whether a thrust reaches from one cell to the other. */
  isCSPos(fromX: number, fromY: number, toX: number, toY: number): boolean {
    return this.csPos.some(([dx, dy]) => fromX + dx === toX && fromY + dy === toY);
  }

  /** An entity that lets nobody pass takes its cell, and gives it back. */
  addUnWalk(x: number, y: number): void {
    this.grid.take(x, y);
  }

  removeUnWalk(x: number, y: number): void {
    this.grid.free(x, y);
  }

  /** Switches the joystick between running and walking. */
  updateRockerMoveStep(): void {
    this.autoMoveStep = this.autoMoveStep === 2 ? 1 : 2;
  }

  /** Where the character is about to stand: the camera goes there first. */
  cameBy(record: MapData['lastLoginData']): void {
    this.lastLoginData = record;
  }
  setTombs(tombs: In<67040>): void {
    this.tombInfo = tombs;
  }

  /** Sends the own character to a cell, to fight there. To another map it travels first, and walks on when it has arrived. */
  gotoStagePoint(x: number, y: number, mapId: number = this.curMapId, wanted: Goal = {}): void {
    const { way } = gd;
    const to = { mapId, x, y, ...wanted };
    if (mapId === this.curMapId) {
      way.setOut(to);
      return way.walk();
    }
    const wayBy = (leadsThere: (row: DeliverRow) => boolean) =>
      rowsOf(cm.deliver).find(row => leadsThere(row) && Logic.checkCondition(row.condition));
    // Ways to somebody may be meant for those who are there already.
    const place =
      wayBy(({ toMapId }) => toMapId === mapId) ?? wayBy(({ toMapId, toNpcId = 0 }) => !toMapId && cm.mapnpc[toNpcId]?.mapid === mapId);
    const isUnderWay = way.isAwaited && way.to.mapId === mapId;
    if (isUnderWay || (place && Logic.deliverToFindNpc(place.id))) way.to = to;
  }

  /** The own character goes nowhere by itself any more, not even after an interruption. */
  halt(): void {
    this.lastTouchedPoint = null;
    currentMap()?.stopDelayFindPath();
    if (emIns.firstPlayer) emIns.firstPlayer.pathArr = null;
  }
}
