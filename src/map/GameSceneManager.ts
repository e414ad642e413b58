import type { DeliverRow, MapRow } from '../config/rows';
import { wayHome } from '../config/sharedSettings';
import { agreed } from '../core/Answer';
import { CallBack3 } from '../core/callbacks';
import { arenaHub, battlefields } from '../core/doors';
import { GameDefine } from '../core/GameDefine';
import { hostReload, reloadPage } from '../core/host';
import { alerts, cm, emIns, game, gd, goLive, mStage, ncm, type Question, sounds, uim } from '../core/live';
import { logOnce } from '../core/logOnce';
import { js_gameVars, Vars } from '../core/settings';
import type { MapInstance, SceneManager } from '../core/world';
import { isPlay } from '../data/WayData';
import type { Box } from '../engine/box';
import { clock } from '../engine/clock';
import { Group } from '../engine/Group';
import { paintQueue } from '../engine/pictures';
import { DeliverModel } from '../net/modules/DeliverModel';
import { ActionLoader } from '../scene/ActionLoader';
import { CacheManager } from '../scene/cache/CacheManager';
import type { Entity } from '../scene/Entity';
import { SceneEffectManager } from '../scene/effects/SceneEffectManager';
import { SceneLayer } from '../scene/layers';
import { baseLayer } from '../ui/MainLayer';
import { Logic } from '../util/Logic';
import type { ARPGInstanceBase } from './ARPGInstanceBase';
import { groundPainter } from './ground/groundPicture';
import { MapTileManager } from './ground/MapTileManager';
import { Scenery } from './ground/Scenery';
import { instanceOf } from './instances';
import { checkActBtnState, checkDialogShow } from './leaving';
import { OriginalMapTileManager } from './original/OriginalMapTileManager';
import { WordsBehind } from './wordsBehind';

const { MAP_GRID_WIDTH, MAP_GRID_HEIGHT, BottomBorder } = GameDefine;
/** The layers from the ground up. Only the ground takes touches: all of them land there. */
const LAYERS = [
  SceneLayer.tiles,
  SceneLayer.smallTiles,
  SceneLayer.objects,
  SceneLayer.sceneEffect,
  SceneLayer.static,
  SceneLayer.shadow,
  SceneLayer.effectBelow,
  SceneLayer.role,
  SceneLayer.effectAbove,
  SceneLayer.info,
  SceneLayer.txtInfo,
  SceneLayer.hurtEffect,
];
/** A first look at a map may take this long to paint, in milliseconds. */
const FIRST_PAINT = 250;
/** Entities so many cells outside of the view have a display already. */
const VIEW_MARGIN = 2;
/** Weak hosts show less of the world. */
const NEAR = 1.45;
const USUAL = 1.05;

/** Page and tab of the king contest in its window. */
const KING_CONTEST = 1;
/** A quake: pixels up and down, and how long each way takes. */
const QUAKE = [0, -15, 15, -12, 12, -9, 9, -6, 6, -1.5, 1.5, 0] as const;
const QUAKE_STEP = 70;

const NEAR_NPC = 3;

/** Owns the world on the screen: its layers, the camera, the ground, and the change from map to map. */
export class GameSceneManager implements SceneManager {
  static readonly Instance = new GameSceneManager();

  root!: Group;
  init = false;
  enabled = false;
  mapConfig: MapRow | null = null;
  curInstance: ARPGInstanceBase | null = null;
  private readonly layers: Record<number, Group> = {};
  /** The ground is drawn by one of two: cell by cell from a grid file, or from large pictures. */
  isOriginal = false;
  private nbtiles!: OriginalMapTileManager;
  private mapTiles!: MapTileManager;
  private scenery!: Scenery;
  private readonly wordsBehind = new WordsBehind();
  private _curscaleX = USUAL;
  private _screenX = 0;
  private _screenY = 0;
  private lastTime = 0;
  private quakeBegan = Number.NEGATIVE_INFINITY;
  private question: Question | undefined;

  static start(): void {
    goLive({ sceneManager: GameSceneManager.Instance });
    groundPainter.wake();
  }

  /** Builds the scene, once, before the first map. */
  initCompnents(): void {
    this.init = true;
    this.root = baseLayer.get('sceneLayer').addChild(new Group()).isolate();
    this.root.name = 'sceneRoot';
    for (const number of LAYERS) this.layers[number] = this.root.addChild(new Group()).setSize(0, 0);
    for (const [number, layer] of Object.entries(this.layers)) Object.assign(layer, { name: `layer${number}`, touchChildren: false });
    this.getLayer(SceneLayer.tiles).touchArea = true;
    const [Tiles, smtiles, Objects] = [SceneLayer.tiles, SceneLayer.smallTiles, SceneLayer.objects].map(layer => this.getLayer(layer));
    this.mapTiles = new MapTileManager(Tiles!);
    this.nbtiles = new OriginalMapTileManager({ Tiles: Tiles!, smtiles: smtiles!, Objects: Objects! });
    this.scenery = new Scenery();
    CacheManager.Instance.init();
    game.addUpdate(CacheManager.Instance);
    game.addUpdate(ActionLoader.Instance);
    game.addUpdate(this);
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
    this._curscaleX = Logic.isMiniGame() && !js_gameVars.mGoodEquipment ? NEAR : scale === 1 ? USUAL : scale;
  }

  // The change of maps

  /** Ends the old map and builds the next one; its controller takes up what the zone tells from then on. */
  changeMap(mapId: number): MapInstance {
    const { map } = gd;
    const comesFromPlay = isPlay(this.mapConfig?.id);
    // After a long absence the same map is built anew: a cruise goes on there.
    if (this.mapConfig?.id === mapId) gd.xunhang.next_go ||= gd.xunhang.cruises;
    map.enterMap(mapId);
    const own = emIns.firstPlayer;
    if (own) own._entityTargetId = undefined;
    this.destroy();
    uim.hideArpgEnterUI();
    checkDialogShow(this.mapConfig, cm.map[mapId] ?? null);
    checkActBtnState(this.mapConfig, mapId);
    map.checkXingDou(mapId);
    this.initMap(mapId);
    uim.coverHome();
    this.openWaysOn(comesFromPlay);
    this.goOnCruising();
    gd.newFakeVipData.checkGoalGuide();
    gd.task.endQuestion();
    gd.xuanShang.resetNeedMonsters();
    gd.boss.bossHurtRankInfo = {};
    sounds?.playSound(10);
    return this.curInstance!;
  }

  /** Who has left a fight for its hub finds it open. Who was sent home before he asked for it has gone on to somewhere else by now. */
  private openWaysOn(comesFromPlay: boolean): void {
    const { openNest, openKfzb } = gd.player;
    Object.assign(gd.player, { openNest: false, openKfzb: false });
    if (!comesFromPlay) return;
    if (openNest) battlefields.open(null, 1);
    if (openKfzb) arenaHub.open(null, KING_CONTEST, KING_CONTEST);
  }

  private initMap(mapId: number): void {
    this.mapConfig = cm.map[mapId] ?? null;
    const { mapConfig } = this;
    if (!cm.mapDatas[mapId]) logOnce(`the map pack has no map ${mapId}: nobody can walk there`);
    if (mapConfig) {
      this.getLayer(SceneLayer.tiles).setSize(mapConfig.width, mapConfig.height);
      this.layGround(mapConfig);
    }
    this.question?.closeUI(); // about the map before
    this.question = mapConfig ? undefined : askToReload();
    gd.arpgInst.onMap();
    gd.player.onMap();
    const instance = instanceOf(mapConfig);
    instance.init();
    this.curInstance = instance;
  }

  private layGround(row: MapRow): void {
    this.exit();
    this.scenery.setMap(row, gd.map.grid);
    this.isOriginal = Vars.newmap && Boolean(row.fmap);
    if (!this.isOriginal) return this.mapTiles.setMap(row, gd.map.grid);
    this.nbtiles.initTiles(row, gd.map.grid);
    void cm.readOriginal(row.fmap!, this.nbtiles);
  }

  /** A cruise leads from map to map. */
  private goOnCruising(): void {
    const { xunhang } = gd;
    if (xunhang.relive_go) {
      gd.xunhang.goNextMap();
      xunhang.relive_go = false;
    } else if (xunhang.leadsTo(gd.map.curMapId)) xunhang.next_go = false;
    else xunhang.endXunHang();
    if (xunhang.cruises && this.mapConfig?.cls !== 1) xunhang.endXunHang();
  }

  destroy(): void {
    this.curInstance?.dispose();
    this.curInstance = null;
    this.exit();
    SceneEffectManager.Instance.destoryAllEffect();
    emIns.destoryAllEntity();
  }

  exit(): void {
    this.mapTiles?.clear();
    this.nbtiles?.clear();
    this.scenery?.clear();
  }

  /** The own character has come: camera and ground go there, and what is seen first is painted at once. */
  enter(): void {
    this.enabled = true;
    this.follow();
    paintQueue(FIRST_PAINT);
  }

  resize(): void {
    if (this.enabled) this.follow();
  }

  // What is seen

  /** What is seen, in map pixels. */
  get view(): { x: number; y: number; width: number; height: number } {
    const scale = this.root.scaleX;
    return { x: -this._screenX, y: -this._screenY, width: mStage.stageWidth / scale, height: mStage.stageHeight / scale };
  }

  updateMap(_mode: number): void {
    if (this.enabled) this.follow();
  }

  /** Every frame: figures move, the camera follows, the ground and the displays come and go with the view. */
  update(): void {
    const { now } = clock;
    const ms = Math.min(250, now - this.lastTime);
    this.lastTime = now;
    if (!this.enabled) return;
    emIns.update(now, ms);
    this.follow();
    SceneEffectManager.Instance.update(now, ms);
  }

  private follow(): void {
    this.renderMapByRole();
    const { view } = this;
    const { x, y, width, height } = view;
    this.scenery.update(x, y, width, height);
    (this.isOriginal ? this.nbtiles : this.mapTiles).update(x, y, width, height);
    SceneEffectManager.Instance.setRect(view);
    const [mx, my] = [VIEW_MARGIN * MAP_GRID_WIDTH, VIEW_MARGIN * MAP_GRID_HEIGHT];
    // Feet may be below the edge while the head is seen.
    emIns.look(x - mx, y - my, x + width + mx, y + height + 3 * my);
  }

  /** Ten times a second: entities decide, and figures are stacked by where they stand. */
  updateLogic(): void {
    emIns.updateLogic();
    if (!this.enabled) return;
    this.scenery.updateLogic();
    this.getLayer(SceneLayer.role).sortChildren((a, b) => a.y - b.y);
    const { curscale } = this;
    const toMap = (box: Box): Box => {
      const { x, y } = this.toWorld(box.x, box.y);
      return { x, y, width: box.width / curscale, height: box.height / curscale };
    };
    this.wordsBehind.update(toMap, this.scenery.boards);
  }

  get covered(): readonly Box[] {
    return this.wordsBehind.covered;
  }
  get names(): readonly Box[] {
    return this.wordsBehind.names;
  }

  /** The camera keeps the own character in the middle, as far as the map reaches. */
  renderMapByRole(): void {
    const { root, mapConfig } = this;
    const own = emIns.firstPlayer;
    const focus = own ?? gd.map.lastLoginData;
    if (!focus || !mapConfig) return;
    own?.checkPos(own.x, own.y);
    if (root.scaleX !== this._curscaleX) root.scale = this._curscaleX;
    const scale = root.scaleX;
    const [width, height] = [mStage.stageWidth / scale, mStage.stageHeight / scale];
    this._screenX = scroll(width / 2 - focus.x, width, mapConfig.width);
    this._screenY = scroll((height - BottomBorder) / 2 - focus.y + 2 * MAP_GRID_HEIGHT, height, mapConfig.height);
    root.setPosition(Math.floor(this._screenX * scale), Math.floor(this._screenY * scale) + this.tremor());
  }

  /** The ground shakes for a moment. */
  shake(): void {
    this.quakeBegan = clock.now;
  }
  private tremor(): number {
    const at = (clock.now - this.quakeBegan) / QUAKE_STEP;
    const from = QUAKE[Math.floor(at)];
    const to = QUAKE[Math.floor(at) + 1];
    return from === undefined || to === undefined ? 0 : Math.round(from + (to - from) * (at % 1));
  }

  /** A stage point in map pixels. */
  toWorld(stageX: number, stageY: number): { x: number; y: number } {
    return { x: stageX / this.root.scaleX - this._screenX, y: stageY / this.root.scaleY - this._screenY };
  }

  // Where one can go

  isNpcNear(kind: number): boolean {
    const player = emIns.firstPlayer;
    if (!player) return false;
    const near = (npc: Entity) => Math.max(Math.abs(npc.gridX - player.gridX), Math.abs(npc.gridY - player.gridY)) <= NEAR_NPC;
    return Object.values(emIns.getAllNpc()).some(npc => npc.npcObject.config.kind === kind && near(npc));
  }

  /** Sends the own character to a place of the teleport table, or on foot to an NPC of this map. */
  travelTo(place: DeliverRow, teleport: boolean): boolean {
    if (emIns.firstPlayer?.isDead) {
      ncm.err('当前状态无法移动！！');
      return false;
    }
    const npc = place.toNpcId ? cm.mapnpc[place.toNpcId] : undefined;
    const wanted = { npc: npc && place.toNpcId };
    if (npc && !teleport && npc.mapid === gd.map.curMapId) gd.map.gotoStagePoint(npc.x, npc.y, npc.mapid, wanted);
    else {
      const leadsHome = place.id === wayHome();
      // The zone may put him down further off: he walks on to whom he wants.
      const mapId = place.toMapId || npc?.mapid;
      const isThere = npc?.mapid === mapId && !gd.xunhang.cruises;
      const to = { mapId, ...(isThere && { x: npc?.x, y: npc?.y, ...wanted }) };
      gd.way.setOut(to, () => DeliverModel.ins().send1(place.id), leadsHome ? 'zone' : undefined);
    }
    return true;
  }
}

/** The tables are as old as the page, and lack a new map. */
function askToReload(): Question | undefined {
  const answer = new CallBack3(chosen => void (agreed(chosen) && reloadPage(hostReload)));
  return alerts.showAlert('这张地图是新开放的，刷新游戏后才能看到。是否刷新？', '提示', ['取消', '确定'], answer);
}

/** Where a map begins on the screen: in the middle when it is smaller, else as near to the wish as its edges allow. */
const scroll = (wish: number, room: number, size: number): number =>
  size < room ? (room - size) / 2 : Math.min(0, Math.max(room - size, wish));
