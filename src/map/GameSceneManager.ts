import type { DeliverRow, MapRow } from '../config/rows';
import { GameDefine } from '../core/GameDefine';
import { cm, emIns, game, gd, goLive, mStage, ncm, sounds, uim } from '../core/live';
import { js_gameVars } from '../core/settings';
import { toStore } from '../core/toStore';
import type { MapInstance, SceneManager } from '../core/world';
import { clock } from '../engine/clock';
import { Group } from '../engine/Group';
import { paintQueue } from '../engine/pictures';
import { ActionLoader } from '../scene/ActionLoader';
import { CacheManager } from '../scene/cache/CacheManager';
import type { Entity } from '../scene/Entity';
import type { EntityManager } from '../scene/EntityManager';
import { SceneEffectManager } from '../scene/effects/SceneEffectManager';
import { baseLayer } from '../ui/MainLayer';
import { Logic } from '../util/Logic';
import type { ARPGInstanceBase } from './ARPGInstanceBase';
import { instanceOf } from './instances';
import { MapTileManager } from './MapTileManager';

const { MAP_GRID_WIDTH, MAP_GRID_HEIGHT } = GameDefine;
/** Layers of the scene from the ground up, by their numbers. Only the ground takes touches: all of them land there. */
const LAYERS = [0, 1, 8, 2, 3, 4, 5, 6, 7, 9, 10, 11];
const GROUND = 0;
const FIGURES = 6;
/** The bottom bar covers so much of the view; the character stands above the middle of what is left. */
const BottomBorder = 125;
/** A first look at a map may take this long to paint, in milliseconds. */
const FIRST_PAINT = 250;
/** Entities so many cells outside of the view have a display already. */
const VIEW_MARGIN = 2;

/** Owns the world on the screen: its layers, the camera, the ground, and the change from map to map. */
export class GameSceneManager implements SceneManager {
  static readonly Instance = new GameSceneManager();

  root!: Group;
  init = false;
  enabled = false;
  mapConfig: MapRow | null = null;
  curInstance: ARPGInstanceBase | null = null;
  private readonly layers: Record<number, Group> = {};
  private mapTiles!: MapTileManager;
  private _curscaleX = 1.05;
  private _screenX = 0;
  private _screenY = 0;
  private lastTime = 0;

  static start(): void {
    goLive({ sceneManager: GameSceneManager.Instance });
  }

  /** Builds the scene, once, before the first map. */
  initCompnents(): void {
    this.init = true;
    this.root = baseLayer.get('sceneLayer').addChild(new Group());
    this.root.name = 'sceneRoot';
    for (const number of LAYERS) {
      const layer = this.root.addChild(Object.assign(new Group(), { name: `layer${number}` }));
      layer.touchChildren = false;
      layer.touchArea = number === GROUND;
      this.layers[number] = layer;
    }
    this.mapTiles = new MapTileManager(this.getLayer(GROUND), this.getLayer(FIGURES));
    this.getLayer(GROUND).touchArea = true;
    clock.onFrame(now => this.update(now));
    CacheManager.Instance.init();
    game.addUpdate(CacheManager.Instance);
    game.addUpdate(ActionLoader.Instance);
  }

  getLayer(layer: number): Group {
    return this.layers[layer]!;
  }

  get scrollX(): number {
    return this._screenX;
  }
  get scrollY(): number {
    return this._screenY;
  }
  get curscale(): number {
    return this._curscaleX;
  }

  setRootScale(scale = 1): void {
    this._curscaleX = Logic.isMiniGame() && !js_gameVars.mGoodEquipment ? 1.45 : scale === 1 ? 1.05 : scale;
  }

  /** Ends the old map and builds the next one; its controller takes up what the zone tells from then on. */
  changeMap(mapId: number): MapInstance {
    gd.map.enterMap(mapId);
    if (emIns.firstPlayer) (emIns.firstPlayer as unknown as Entity)._entityTargetId = undefined;
    this.destroy();
    toStore('inst', 'hideArpgEnterUI');
    this.enterMapAfterhandle(mapId);
    gd.map.checkXingDou(mapId);
    this.initMap(mapId);
    if (gd.player.openNest) {
      gd.player.openNest = false;
      uim.show(404);
    }
    sounds?.playSound(10);
    return this.curInstance as unknown as MapInstance;
  }

  private initMap(mapId: number): void {
    this.mapConfig = cm.map[mapId] ?? null;
    const { mapConfig } = this;
    if (!mapConfig) console.error(`no map has the id ${mapId}`);
    else {
      this.mapTiles.setMap(mapConfig, gd.map.grid);
      this.getLayer(GROUND).setSize(mapConfig.width, mapConfig.height);
    }
    gd.arpgInst.sendNotif(433);
    const instance = instanceOf(mapConfig);
    instance.init();
    this.curInstance = instance;
  }

  destroy(): void {
    this.curInstance?.dispose();
    this.curInstance = null;
    this.mapTiles?.clear();
    (emIns as unknown as EntityManager).destoryAllEntity();
    SceneEffectManager.Instance.destoryAllEffect();
  }

  /** Buttons and windows of the home screen that belong to the map that is left or entered. */
  private enterMapAfterhandle(mapId: number): void {
    const special = (id?: number) => id !== undefined && (cm.duplicate[id] !== undefined || cm.mapPlay[id] !== undefined);
    if (mapId === 62001 || mapId === 53001) gd.player.sendNotif(314);
    else if (special(mapId)) {
      gd.boss.oldActBtnState = gd.boss.actBtnState;
      gd.player.sendNotif(313, false);
    } else if (special(this.mapConfig?.id)) gd.player.sendNotif(313, gd.boss.oldActBtnState);
  }

  /** The own character has come: camera and ground go there, and what is seen first is painted at once. */
  enter(): void {
    this.enabled = true;
    this.renderMapByRole();
    this.showGround();
    paintQueue(FIRST_PAINT);
  }

  resize(): void {
    if (this.enabled) this.enter();
  }

  /** What is seen, in map pixels. */
  get view(): { x: number; y: number; width: number; height: number } {
    const scale = this.root.scaleX;
    return { x: -this._screenX, y: -this._screenY, width: mStage.stageWidth / scale, height: mStage.stageHeight / scale };
  }

  private showGround(): void {
    const { x, y, width, height } = this.view;
    this.mapTiles.update(x, y, width, height);
  }

  updateMap(_mode: number): void {
    if (this.enabled) this.showGround();
  }

  /** Every frame: figures move, the camera follows, the ground and the displays come and go with the view. */
  private update(now: number): void {
    const ms = Math.min(250, now - this.lastTime);
    this.lastTime = now;
    if (!this.enabled) return;
    const entities = emIns as unknown as EntityManager;
    entities.update(now, ms);
    this.renderMapByRole();
    this.showGround();
    const { view } = this;
    SceneEffectManager.Instance.setRect(view);
    SceneEffectManager.Instance.update(now, ms);
    const { x, y, width, height } = view;
    const [mx, my] = [VIEW_MARGIN * MAP_GRID_WIDTH, VIEW_MARGIN * MAP_GRID_HEIGHT];
    for (const entity of entities.getAllEntity())
      entity.setInView(entity.x > x - mx && entity.x < x + width + mx && entity.y > y - my && entity.y < y + height + 3 * my);
  }

  /** Ten times a second: entities decide, and figures are stacked by where they stand. */
  updateLogic(): void {
    (emIns as unknown as EntityManager).updateLogic();
    if (this.enabled) this.getLayer(FIGURES).sortChildren((a, b) => a.y - b.y);
  }

  /** The camera keeps the own character in the middle, as far as the map reaches. */
  renderMapByRole(): void {
    const { root, mapConfig } = this;
    const focus = (emIns.firstPlayer as unknown as Entity | undefined) ?? gd.map.lastLoginData;
    if (!focus || !mapConfig) return;
    if (root.scaleX !== this._curscaleX) root.scale = this._curscaleX;
    const scale = root.scaleX;
    const width = mStage.stageWidth / scale;
    const height = mStage.stageHeight / scale;
    this._screenX =
      mapConfig.width < width ? (width - mapConfig.width) / 2 : Math.max(Math.min(width / 2 - focus.x, 0), width - mapConfig.width);
    const middle = (height - BottomBorder) / 2 - focus.y + 2 * MAP_GRID_HEIGHT;
    this._screenY = mapConfig.height < height ? (height - mapConfig.height) / 2 : Math.min(Math.max(middle, height - mapConfig.height), 0);
    root.setPosition(Math.floor(this._screenX * scale), Math.floor(this._screenY * scale));
  }

  /** A stage point in map pixels. */
  toWorld(stageX: number, stageY: number): { x: number; y: number } {
    return { x: stageX / this.root.scaleX - this._screenX, y: stageY / this.root.scaleY - this._screenY };
  }

  isNpcNear(kind: number): boolean {
    const player = emIns.firstPlayer;
    return Object.values((emIns as unknown as EntityManager).getAllNpc()).some(
      npc =>
        npc.npcObject.config.kind === kind &&
        !!player &&
        Math.max(Math.abs(npc.gridX - player.gridX), Math.abs(npc.gridY - player.gridY)) <= 3,
    );
  }

  travelTo(_place: DeliverRow, _teleport: boolean): boolean {
    ncm.err('当前无法前往');
    return false;
  }
}
