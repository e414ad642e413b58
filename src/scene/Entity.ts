import { emIns, sceneManager } from '../core/live';
import { Group } from '../engine/Group';
import type { Long } from '../net/Long';
import type { AnimationPlayer } from './AnimationPlayer';
import type { EntityAI } from './ai/EntityAI';
import type { EntityInfo } from './EntityInfo';
import { EntityFreeFsm, type EntityFSM, EntityMoveFsm } from './fsm';
import type { GameObject } from './GameObject';

export const MAP_GRID_WIDTH = 48;
export const MAP_GRID_HEIGHT = 32;
/** The middle of a cell in map pixels. */
export const cellCenter = (gridX: number, gridY: number): { x: number; y: number } => ({
  x: gridX * MAP_GRID_WIDTH + MAP_GRID_WIDTH / 2,
  y: gridY * MAP_GRID_HEIGHT + MAP_GRID_HEIGHT / 2,
});

/** Speeds are pixels for a sixtieth of a second. */
const FRAME = 1000 / 60;

/** A move that is under way. */
export interface EntityMoveInfo {
  gridX: number;
  gridY: number;
  x: number;
  y: number;
  speed: number;
  /** 1 walk, 2 run. */
  kind: number;
}

/** Anything that stands on the map: it knows its cell, moves from cell to cell, and has a display only while it is in view. */
export class Entity {
  readonly uid: string;
  /** The drawn figure with its shadow; none out of view. */
  display: Group | null = null;
  animal: AnimationPlayer | null = null;
  _entityInfo: EntityInfo | null = null;
  gameObject!: GameObject;
  layer = 6;
  enabled = true;
  isMove = false;
  movePostion: EntityMoveInfo | null = null;
  /** Cells still to walk, the next one first. */
  pathArr: { x: number; y: number }[] | null = null;
  curFsm: EntityFSM = EntityFreeFsm;
  strategyTick = 0;
  idleInterval = 0;
  _entityAI: EntityAI | null = null;
  _entityTargetId: string | undefined;
  /** Paralysed, rooted, slowed. */
  mabi = false;
  dingshen = false;
  conntRun = false;
  isBusy = false;
  /** Charging: the move leaves afterimages. */
  yeman = false;
  cancross = true;
  /** Takes its cell, so that nobody walks there. */
  _seat = false;
  protected _hideDisplay = false;
  protected _hideInfo = false;
  private _inView = false;
  private _x = 0;
  private _y = 0;
  disposed = false;

  constructor(
    readonly realUid: Long,
    readonly entityType: number,
  ) {
    this.uid = realUid.toString();
  }

  get id(): string {
    return this.uid;
  }
  get mine(): boolean {
    return this.gameObject.group === 1;
  }
  get gridX(): number {
    return this.gameObject.gridX;
  }
  get gridY(): number {
    return this.gameObject.gridY;
  }
  get isDead(): boolean {
    return false;
  }

  createComponents(object: GameObject): void {
    this.gameObject = object;
  }

  get x(): number {
    return this._x;
  }
  get y(): number {
    return this._y;
  }

  /** Places the entity in map pixels. */
  setPixelPosition(x: number, y: number): void {
    this._x = x;
    this._y = y;
    this.gameObject.x = x;
    this.gameObject.y = y;
    this.display?.setPosition(Math.round(x), Math.round(y));
    this._entityInfo?.setPosition(Math.round(x), Math.round(y));
  }

  /** The cell on which the entity counts as standing. */
  setPosition(gridX: number, gridY: number): void {
    this.gameObject.gridX = gridX;
    this.gameObject.gridY = gridY;
  }

  /** Plans a step to a cell; the move state carries it out. */
  prepareToMove(gridX: number, gridY: number, speed: number, _own = false, kind = 1): void {
    this.movePostion = { gridX, gridY, ...cellCenter(gridX, gridY), speed, kind };
  }

  /** Moves on towards the prepared cell. */
  moveStep(ms: number): void {
    const move = this.movePostion;
    if (!move) return;
    const dx = move.x - this._x;
    const dy = move.y - this._y;
    const left = Math.hypot(dx, dy);
    const step = (move.speed * ms) / FRAME;
    if (step < left) return this.setPixelPosition(this._x + (dx / left) * step, this._y + (dy / left) * step);
    this.setPixelPosition(move.x, move.y);
    this.movePostion = null;
    // What is left of the time belongs to the next step: a figure that walks on never stands still at a border.
    this.onMoveComplete();
    if (this.movePostion && step > left) this.moveStep(((step - left) * FRAME) / move.speed);
  }

  /** A cell is reached. */
  protected onMoveComplete(): void {
    this.isMove = false;
    this._entityAI?.moveComplete(this);
    if (!this.movePostion && this.curFsm === EntityMoveFsm) this.changeFSMState(EntityFreeFsm);
  }

  changeFSMState(state: EntityFSM, parameter = 0): void {
    this.curFsm.exit(this);
    this.curFsm = state;
    state.enter(this, parameter);
  }

  updateLogic(now: number): void {
    this.curFsm.executeLogic(this, now);
  }

  update(now: number, ms: number): void {
    this.curFsm.execute(this, ms);
    this.animal?.render(now);
  }

  get inView(): boolean {
    return this._inView;
  }
  /** The entity came into the visible part of the map or left it. */
  setInView(on: boolean): void {
    if (on === this._inView) return;
    this._inView = on;
    this.checkDisplayInview();
  }

  /** Builds or releases display and texts as the view and the settings want. */
  checkDisplayInview(): void {
    const wanted = this._inView && !this._hideDisplay && !this.disposed;
    if (wanted && !this.display) this.initDisplay();
    else if (!wanted && this.display) this.removeFromView();
    this.checkInfoInview();
  }
  checkInfoInview(): void {
    if (this._entityInfo) this._entityInfo.visible = this._inView && !this._hideInfo && !this._hideDisplay;
  }

  hideDisplay(hide: boolean): void {
    this._hideDisplay = hide;
    this.checkDisplayInview();
  }
  hideInfo(hide: boolean): void {
    this._hideInfo = hide;
    this.checkInfoInview();
  }
  /** Applies the settings that hide this kind of entity. */
  checkHide(): void {}
  checkSystemSet(_setting: number): void {}

  initDisplay(): void {
    this.display = sceneManager.getLayer(this.layer).addChild(new Group());
    this.display.name = this.uid;
    this.display.setPosition(Math.round(this._x), Math.round(this._y));
  }

  removeFromView(): void {
    this.display?.dispose();
    this.display = null;
    this.animal = null;
  }

  /** It became the selected one, or stops being it. */
  noCore(_unselected: boolean): void {}

  /** Whether a point of the map lies on the figure. */
  hitTest(x: number, y: number): boolean {
    return this.display !== null && Math.abs(x - this._x) < 26 && y > this._y - 78 && y < this._y + 12;
  }

  dispose(): void {
    if (this.disposed) return;
    this.disposed = true;
    if (emIns.lastSelect === this.uid) emIns.selectEntity();
    this.removeFromView();
    this._entityInfo?.dispose();
    this._entityInfo = null;
  }
}
