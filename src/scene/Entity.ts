import { GameDefine } from '../core/GameDefine';
import { emIns, gd } from '../core/live';
import { clock } from '../engine/clock';
import { Group } from '../engine/Group';
import { type FilterKind, renderer } from '../engine/view';
import type { Long } from '../net/Long';
import type { AnimationPlayer } from './AnimationPlayer';
import { Action } from './AnimationType';
import type { ArpgAI } from './ai/ArpgAI';
import type { EntityEffect } from './effects/EntityEffect';
import { EntityFreeFsm, type EntityFSM, EntityMoveFsm } from './fsm';
import type { GameObject } from './GameObject';
import type { EntityInfo } from './info/EntityInfo';
import { layer, SceneLayer } from './layers';

const { MAP_GRID_WIDTH, MAP_GRID_HEIGHT } = GameDefine;

/** The middle of a cell in map pixels. */
export const cellCenter = (gridX: number, gridY: number): { x: number; y: number } => ({
  x: gridX * MAP_GRID_WIDTH + MAP_GRID_WIDTH / 2,
  y: gridY * MAP_GRID_HEIGHT + MAP_GRID_HEIGHT / 2,
});

/** Speeds are pixels for a sixtieth of a second. */
const FRAME = 1000 / 60;
const NEXT_STEP = 120;

/** A step that is under way. */
export interface EntityMoveInfo {
  gridX: number;
  gridY: number;
  /** The middle of that cell in map pixels. */
  x: number;
  y: number;
  speed: number;
  /** 1 walk, 2 run. */
  kind: number;
  /** Half of its way in pixels; 0 once it has been passed. */
  half: number;
}

/** Anything that stands on the map: it knows its cell, moves from cell to cell, and has a display only while it is in view. */
export class Entity {
  uid: string;
  /** The drawn figure with its effects; none out of view. */
  display: Group | null = null;
  animal: AnimationPlayer | null = null;
  _entityInfo: EntityInfo | null = null;
  gameObject!: GameObject;
  enabled = true;
  isMove = false;
  movePostion: EntityMoveInfo | null = null;
  /** Cells still to walk, the next one first. */
  pathArr: { x: number; y: number }[] | null = null;
  curFsm: EntityFSM = EntityFreeFsm;
  strategyTick = 0;
  idleInterval = 0;
  _entityAI: ArpgAI | null = null;
  _entityTargetId: string | undefined;
  /** Key of the drop that it goes for. */
  _dropTargetId: string | undefined;
  /** Paralysed, rooted, slowed. */
  mabi = false;
  dingshen = false;
  conntRun = false;
  /** Sees nobody's name and bars but its own. */
  blind = false;
  isBusy = false;
  /** Charging: the move leaves afterimages. */
  yeman = false;
  /** Others may walk through it. */
  cancross = true;
  /** It has taken its cell, so that nobody walks there. */
  _seat = false;
  /** How far a flying appearance lifts the figure; effects on it are lifted, too. */
  modelAddY = 0;
  disposed = false;
  readonly _effects = new Set<EntityEffect>();
  protected _hideDisplay = false;
  protected _hideInfo = false;
  private _inView = false;
  private _x = 0;
  private _y = 0;

  constructor(
    public realUid: Long,
    readonly entityType: number,
  ) {
    this.uid = realUid.toString();
  }

  get id(): string {
    return this.uid;
  }
  /** It belongs to the own side. */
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
  /** The role that this client controls. */
  get isFirst(): boolean {
    return emIns.firstPlayer === (this as unknown);
  }

  /** Takes its data, also after a return or a new life. */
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
    this.placeDisplay(Math.round(x), Math.round(y));
  }

  /** Everything that shows the entity follows it, at whole pixels. */
  protected placeDisplay(x: number, y: number): void {
    this.display?.setPosition(x, y);
    this._entityInfo?.setPosition(x, y + this.modelAddY);
  }

  /** The cell on which the entity counts as standing. One that lets nobody pass takes it. */
  setPosition(gridX: number, gridY: number): void {
    // The own character never stands in its own way.
    const blocks = !this.cancross && !this.isDead && !this.isFirst;
    if (this._seat) gd.map.removeUnWalk(this.gridX, this.gridY);
    this.gameObject.gridX = gridX;
    this.gameObject.gridY = gridY;
    this._seat = blocks;
    if (blocks) gd.map.addUnWalk(gridX, gridY);
  }

  /** Puts the entity into the middle of a cell, without a step. */
  standOn(gridX: number, gridY: number): void {
    const { x, y } = cellCenter(gridX, gridY);
    this.setPosition(gridX, gridY);
    this.setPixelPosition(x, y);
  }

  /** Gives its cell back. */
  protected standUp(): void {
    if (this._seat) gd.map.removeUnWalk(this.gridX, this.gridY);
    this._seat = false;
  }

  /** Plans a step to a cell; the move state carries it out. */
  prepareToMove(gridX: number, gridY: number, speed: number, _own = false, kind = 1): void {
    const { x, y } = cellCenter(gridX, gridY);
    this.movePostion = { gridX, gridY, x, y, speed, kind, half: Math.hypot(x - this._x, y - this._y) / 2 };
  }

  /** Moves on towards the prepared cell. What is left of the time belongs to the next step: nobody halts at a border. */
  moveStep(ms: number): void {
    const move = this.movePostion;
    if (!move) return;
    const dx = move.x - this._x;
    const dy = move.y - this._y;
    const left = Math.sqrt(dx * dx + dy * dy);
    const step = (move.speed * ms) / FRAME;
    this.onMoveStep();
    if (step < left) {
      this.setPixelPosition(this._x + (dx / left) * step, this._y + (dy / left) * step);
      if (move.half && left - step <= move.half) {
        move.half = 0;
        this.onMoveHalf();
      }
      return;
    }
    this.setPixelPosition(move.x, move.y);
    this.movePostion = null;
    this.onMoveComplete();
    if (this.movePostion && step > left) this.moveStep(((step - left) * FRAME) / move.speed);
  }

  protected onMoveStep(): void {}
  protected onMoveHalf(): void {}

  /** A cell is reached: the AI may set out for the next one at once. */
  protected onMoveComplete(): void {
    this.isMove = false;
    this._entityAI?.moveComplete(this);
    if (this.movePostion || this.curFsm.getState() !== EntityMoveFsm.getState()) return;
    // The zone tells the next step of others a moment later: their legs go on until then.
    if (this.isFirst) this.changeFSMState(EntityFreeFsm);
    else this.strategyTick = clock.now + NEXT_STEP;
  }

  changeFSMState(state: EntityFSM, parameter = 0): void {
    this.curFsm.exit(this);
    this.curFsm = state;
    state.enter(this, parameter);
  }

  /** Stands still, with nothing to do. */
  rest(): void {
    this.setAction(Action.IDLE);
  }

  /** Plays an action; entities without actions stay as they are. */
  setAction(_action: number, _facing = -1, _force = false): void {}

  updateLogic(now: number): void {
    if (this.enabled) this.curFsm.executeLogic(this, now);
  }

  update(now: number, ms: number): void {
    this.curFsm.execute(this, ms);
    this.animal?.render(now);
    if (this._effects.size > 0) for (const effect of this._effects) effect.update(now);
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

  /** Builds or releases the display as the view and the settings want. */
  checkDisplayInview(): void {
    const wanted = this._inView && !this._hideDisplay && !this.disposed;
    if (wanted && !this.display) {
      this.initDisplay();
      this.updateEffect();
    } else if (!wanted && this.display) this.removeFromView();
    this.checkInfoInview();
  }
  checkInfoInview(): void {
    if (!this._entityInfo) return;
    const seen = this.isFirst || !emIns.firstPlayer?.blind;
    this._entityInfo.visible = seen && this._inView && !this._hideInfo && !this._hideDisplay;
  }

  hideDisplay(hide: boolean): void {
    if (hide === this._hideDisplay) return;
    this._hideDisplay = hide;
    this.checkDisplayInview();
  }
  getHideDisplay(): boolean {
    return this._hideDisplay;
  }
  hideInfo(hide: boolean): void {
    this._hideInfo = hide;
    this.checkInfoInview();
  }
  /** Applies the settings that hide this kind of entity. */
  checkHide(): void {}
  /** A setting of the role has changed. */
  checkSystemSet(_setting: number): void {}

  initDisplay(): void {
    this.display = layer(SceneLayer.role).addChild(new Group(renderer.bundle()));
    this.display.name = this.uid;
    this.display.setSize(0, 0);
    this.placeDisplay(Math.round(this._x), Math.round(this._y));
  }

  removeFromView(): void {
    for (const effect of this._effects) effect.leave();
    this.display?.dispose();
    this.display = null;
    this.animal = null;
  }

  /** An effect goes with the entity from now on. */
  addEffect(effect: EntityEffect): void {
    this._effects.add(effect);
    if (this.display) effect.show(this.display);
  }
  removeEffect(effect: EntityEffect): void {
    this._effects.delete(effect);
    effect.hide();
  }
  /** Attaches every effect anew: the display was rebuilt. */
  updateEffect(): void {
    if (this.display) for (const effect of this._effects) effect.show(this.display);
  }

  setMouseFilter(_filter: FilterKind | null): void {}

  /** It became the selected one, or stops being it. */
  noCore(_unselected: boolean): void {}

  /** Whether a point of the map lies on the figure. */
  hitTest(x: number, y: number): boolean {
    return this.display !== null && Math.abs(x - this._x) < 26 && y > this._y - 78 && y < this._y + 12;
  }

  dispose(): void {
    if (this.disposed) return;
    this.disposed = true;
    this._inView = false;
    if (emIns.lastSelect === this.uid) emIns.selectEntity();
    this.standUp();
    this.removeFromView();
    for (const effect of [...this._effects]) effect.die();
    this._entityInfo?.dispose();
    this._entityInfo = null;
  }
}
