import { Capability } from '../core/Capability';
import { GameEvent, GameEventCenter } from '../core/GameEventCenter';
import { mStage, tips } from '../core/live';
import { Button } from '../engine/Button';
import { clock } from '../engine/clock';
import type { DisplayObject, Point } from '../engine/DisplayObject';
import type { Touch } from '../engine/events';
import { Group } from '../engine/Group';
import { Image } from '../engine/Image';
import type { Long } from '../net/Long';
import { UISceneEffectAnimation } from '../scene/preview/UISceneEffectAnimation';
import { baseLayer } from './MainLayer';
import type { UIBase } from './UIBase';

/** What is dragged: 1 a skill, 2 an item. */
export interface DragRecord {
  type: 1 | 2;
  id: number;
  lid?: Long;
  count?: number;
  /** The slot that it comes from. */
  index?: number;
  heroType?: number;
}

/** A cell whose thing is carried: it shows the thing again when the drag ends. */
interface Source extends DisplayObject {
  carried?(away: boolean): void;
}

/**
 * Told to everybody when a drag begins and ends. Who owns the place under the point takes the thing; without a point it was taken back.
 */
export class DragEventData {
  constructor(
    readonly targetObj: DisplayObject,
    readonly targetData: DragRecord,
    readonly from: number,
    readonly stopP: Point | null = null,
  ) {}

  /** The thing was let go over the map: no window and no control lies there. */
  get isOverMap(): boolean {
    const { stopP } = this;
    if (!stopP) return false;
    const map = baseLayer.get('sceneLayer');
    for (let at: DisplayObject | null = mStage.touches.find(stopP.x, stopP.y); at; at = at.parent) if (at === map) return true;
    return false;
  }

  /** The thing was let go over a place, and no other window lies in front of it. */
  isOver(place: DisplayObject): boolean {
    if (!this.stopP) return false;
    const { x, y } = this.stopP;
    return place.contains(x, y) && windowOf(mStage.touches.find(x, y)) === windowOf(place);
  }
}

function windowOf(part: DisplayObject | null): UIBase | undefined {
  for (let at = part; at; at = at.parent) if ((at as UIBase).uiType) return at as UIBase;
  return undefined;
}

/** What things of the quick bar are carried as. */
export const QUICK_BAR = 6;
const ICON = 48;
/** Effects of icons have room around them. */
const EFFECT_PLACE = { x: 714, y: 703 };
const LAYER = 2001;
/** A finger that moves this far drags. */
const NEAR = 8;

/**
 * Carries an icon from a cell to another place. On phones it follows the finger that holds it; on a desktop a click picks
 * the thing up and the next one drops it.
 */
export class DragManager {
  static readonly instance = new DragManager();

  /** A drag is on its way: windows ignore taps meanwhile. */
  _touchStatus = false;
  target: DisplayObject | null = null;
  targetData: DragRecord | null = null;
  from = 0;
  private moveIcon: Group | null = null;
  private picture: Image['source'] = null;
  private iconEffectId = 0;
  /** A second click may still come: the first one doesn't pick up yet. */
  private clicked = false;
  /** The finger that carries the thing; other fingers do other things meanwhile. */
  private finger = 0;
  private moveIconAni: UISceneEffectAnimation | null = null;
  private start: Point = { x: 0, y: 0 };
  /** The window that the thing comes from. */
  private home: UIBase | undefined;

  /** A cell is pressed: its thing can be dragged from now on. The icon may move by itself, too. */
  on(source: DisplayObject, record: DragRecord, from: number, picture: Image['source'], atOnce = true, iconEffectId = 0): void {
    if (this._touchStatus) return;
    this.removeEvent();
    this.clicked = !atOnce;
    this.finger = mStage.touches.finger;
    this.home = windowOf(source);
    Object.assign(this, { target: source, targetData: record, from, picture, iconEffectId });
    this.start = { x: mStage.touches.x, y: mStage.touches.y };
    mStage.on('end', this.mouseUp, this);
    mStage.on('move', this.pull, this);
    source.on('cancel', this.stopEvent, this); // the finger scrolls instead
  }

  /** The finger has left the cell's middle: its touch belongs to the drag now and taps nothing. */
  private pull(touch: Touch): void {
    if (this._touchStatus || touch.id !== this.finger || !this.holds(touch.target)) return;
    if (Math.hypot(touch.stageX - this.start.x, touch.stageY - this.start.y) < NEAR) return;
    this.target?.off('cancel', this.stopEvent, this);
    mStage.touches.cancel(touch.id, mStage);
    mStage.on('cancel', this.lose, this);
    this.begin();
  }
  /** On a desktop the cell waits for a second click, while the mouse may pull something else. */
  private holds(part: DisplayObject | null): boolean {
    for (let at = part; at; at = at.parent) if (at === this.target) return true;
    return false;
  }
  /** The system has taken the finger away. */
  private lose(touch: Touch): void {
    if (touch.id === this.finger) this.stopEvent();
  }

  /** What was clicked hangs on the mouse from now on; nothing does when the player has clicked elsewhere since. */
  pickUp(): void {
    if (this.target && !this._touchStatus) this.begin();
  }

  /** The thing hangs on the finger or the mouse from now on. */
  begin(): void {
    tips.closeTip();
    this._touchStatus = true;
    const icon = baseLayer.getLayerByUIType(LAYER).addChild(new Group());
    icon.touchEnabled = icon.touchChildren = false;
    icon.anchorOffsetX = icon.anchorOffsetY = ICON / 2;
    icon.addChild(new Image(this.picture, ICON, ICON));
    if (this.iconEffectId) {
      this.moveIconAni = new UISceneEffectAnimation().setPosition(EFFECT_PLACE.x, EFFECT_PLACE.y);
      this.moveIconAni.init(icon, this.iconEffectId);
    }
    this.moveIcon = icon;
    clock.onFrame(this.mouseMove);
    this.mouseMove();
    (this.target as Source).carried?.(true);
    GameEventCenter.dispatch(GameEvent.DRAG_START, new DragEventData(this.target!, this.targetData!, this.from));
  }

  /** The window that it is carried over lies in front meanwhile: the bag covers places that it may be meant for. */
  private readonly mouseMove = (): void => {
    if (this.home && !this.home.parent) return this.stopEvent(); // Esc has closed it
    const { x, y } = mStage.touches;
    this.moveIcon?.setPosition(x, y);
    const below = windowOf(mStage.touches.find(x, y));
    if (below?.takesDrops) below.changelayer();
  };

  private mouseUp(touch: Touch): void {
    const { target } = this;
    if (!target || (Capability.mobileUI && touch.id !== this.finger)) return;
    if (!this._touchStatus) {
      if (Capability.mobileUI || !target.contains(touch.stageX, touch.stageY)) this.removeEvent();
      else if (this.clicked) this.clicked = false;
      else this.begin();
      return;
    }
    // A piece was clicked to choose it, and the next click is meant for a button beside it.
    const below = Capability.mobileUI ? null : mStage.touches.find(touch.stageX, touch.stageY);
    const isPressed = below instanceof Button && windowOf(below) === this.home;
    this.end({ x: touch.stageX, y: touch.stageY }, () => isPressed || mStage.touches.cancel(touch.id));
  }

  /** Takes a drag back. */
  stopEvent(): void {
    if (this._touchStatus) this.end(null);
    else this.removeEvent();
  }

  /** The touch that lets a thing go does nothing else. */
  private end(point: Point | null, takeTouch?: () => void): void {
    const drag = new DragEventData(this.target!, this.targetData!, this.from, point);
    const { home } = this;
    const front = home?.parent?.children.at(-1);
    this.removeEvent();
    takeTouch?.();
    (drag.targetObj as Source).carried?.(false);
    GameEventCenter.dispatch(GameEvent.DRAG_END, drag);
    // What the drop has opened, as the question how many, stays in front.
    if (home?.parent?.children.at(-1) === front) home?.changelayer();
  }

  private removeEvent(): void {
    mStage?.off('end', this.mouseUp, this).off('move', this.pull, this).off('cancel', this.lose, this);
    this.target?.off('cancel', this.stopEvent, this);
    clock.offFrame(this.mouseMove);
    this.moveIconAni?.die();
    this.moveIconAni = null;
    this.moveIcon?.dispose();
    this.moveIcon = null;
    this._touchStatus = false;
    this.target = null;
    this.targetData = null;
    this.home = undefined;
  }
}
