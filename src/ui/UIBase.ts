import { Capability } from '../core/Capability';
import { CallBack0 } from '../core/callbacks';
import { type Door, Untold } from '../core/door';
import { type Answers, Ears, type Teller } from '../core/Ears';
import { GameEvent, GameEventCenter, type IEventListener } from '../core/GameEventCenter';
import { tellMemory } from '../core/host';
import { gd, mStage, uim } from '../core/live';
import type { IObserver, NewsId, Subject } from '../core/Subject';
import type { UIData } from '../core/UIData';
import { specialUI } from '../core/windowTypes';
import type { Button } from '../engine/Button';
import { Component } from '../engine/Component';
import { clock } from '../engine/clock';
import type { DisplayObject } from '../engine/DisplayObject';
import type { Emitter, Events, Touch } from '../engine/events';
import type { Group } from '../engine/Group';
import type { List } from '../engine/List';
import { SecondTimerUtil } from '../util/SecondTimerUtil';
import { gameHeight } from './gameHeight';
import { UseConsumption } from './item/UseConsumption';
import type { UseConsumptionOb } from './item/UseConsumptionOb';
import { baseLayer } from './MainLayer';
import { UIEffect, ViewHint } from './marks';

/** The first filling waits this long, so that the first picture shows the laid-out window. */
const FIRST_REFRESH = 17;
/** Messages of one answer come within this time. */
const TOGETHER = 100;

/**
 * Base of every window, dialog and tab page. A window names its skin, wires its parts once in `myCreated`, fills itself
 * in `refr`, and answers what stores tell by `hear`. What it takes through the base is given back when it closes.
 */
export class UIBase extends Component implements IObserver, IEventListener {
  /** Set by the manager; 0 for a page that a tabbed window made. */
  uiType = 0;
  inView = false;
  /** Which hero the window shows; 1 is the main character. */
  heroType = 1;
  /** Things can be let go over it: it comes to the front while one is carried over it. */
  get takesDrops(): boolean {
    return specialUI(this.uiType);
  }
  /** What Enter presses after the last field of a page. */
  get main(): Button | undefined {
    return undefined;
  }
  /** A tap on the map closes it. */
  closesWithTap = false;
  /** The part by which the window is dragged. */
  dropimg: DisplayObject | null = null;
  private told: UIData | null = null;
  private isWired = false;

  protected _inited = false;
  protected _hasDisposed = false;
  /** Before it is filled a window hears no store, unless it says otherwise: what it shows may come by news only. */
  protected _filled = false;
  protected _refrtime = 0;
  private _telling = 0;
  protected readonly _viewHint = new ViewHint();
  protected readonly _uiEff = new UIEffect();
  protected _useConsumption: UseConsumption | null = null;
  private readonly _ears = new Ears(this);
  private readonly _soon = new Map<() => void, () => void>();

  /** What the window was opened with: for the filling, since the next opening tells something else. */
  get opd(): UIData | null {
    if (this.isWired) console.error(`${this.constructor.name} asks in myCreated what it was opened with`, new Error().stack);
    return this.told;
  }

  isInit(): boolean {
    return this._inited;
  }

  /** Shows the window with an argument. One that stands already is filled anew. */
  show(data?: UIData | null): void {
    this.told = data ?? null;
    if (!this.inView) this.visible = true; // what its owner has hidden stays hidden
    this.inView = true;
    if (!this._inited) return;
    this._ears.listen();
    if (this._refrtime === 0) this.tryTo(() => this.refr());
  }

  /** A link of the operator may open a window without what it is about, or tell it nonsense: then it closes again. */
  private tryTo(step: () => void): void {
    try {
      step();
    } catch (error) {
      const link = this.told?.link;
      if (!link && !(error instanceof Untold)) throw error;
      console.warn(`window ${link ?? this.uiType} can't be opened:`, error);
      this.closeUI();
    }
  }

  protected override wearSkin(build: () => void): void {
    if (this._hasDisposed) return;
    build();
    this.setOther();
  }

  /** The first showing, once the parts stand. */
  protected setOther(): void {
    this.createBlackRect();
    this.touchEnabled = false;
    this._inited = true;
    this._ears.listen();
    this.isWired = true;
    this.tryTo(() => this.myCreated());
    this.isWired = false;
    // What it was opened for may be over.
    if (this._hasDisposed) return;
    this.setBtnRadioGrp();
    this.showRadio();
    this.$createCloseButton();
    GameEventCenter.addListener(GameEvent.RESIZE, this);
    if (mStage) this.takePlace();
    this.clearCurTimeOut();
    this._refrtime = clock.after(FIRST_REFRESH, () => this.fillFirst());
  }

  /** The first filling, if it waits for that. Who presses a key on it needs it at once. */
  fillFirst(): void {
    if (!this.isUnseen) return;
    this.clearCurTimeOut();
    this.view.visible = this.visible;
    this.$createAction();
    this.letDrag();
    this._filled = true;
    this.tryTo(() => this.refr());
    this._viewHint.reflashPosition();
    this._uiEff.reflashPosition();
  }

  /** It waits to be filled, and nobody has seen it: it has its place, but what is in it can't be touched. */
  get isUnseen(): boolean {
    return this._refrtime !== 0;
  }
  override hit(x: number, y: number): DisplayObject | null {
    const found = super.hit(x, y);
    return found && this.isUnseen ? this : found;
  }

  /** On a desktop, and for the windows that stand side by side on a phone: drag by the handle, touch brings to the front. */
  private letDrag(): void {
    const free = Capability.mobileUI ? specialUI(this.uiType) : baseLayer.isPopLayer(this.uiType);
    if (!free || !this.uiType) return;
    if (this.dropimg) this.drapBasePosition(this.dropimg);
    this.on('begin', this.changelayer, this);
  }

  protected createBlackRect(): void {}
  /** Wires parts, lists and listeners, once. */
  protected myCreated(): void {}
  protected setBtnRadioGrp(): void {}
  protected showRadio(): void {}
  protected $createCloseButton(): void {}
  protected $createAction(): void {}
  /** Fills the window from its argument and the stores. */
  refr(): void {}
  /** It has stood open over midnight. What shows a draw leaves it as it is. */
  newDay(): void {
    this.refr();
  }

  /** A store tells something. */
  update(id: NewsId, data: unknown, sender: Subject): void {
    if (this._filled) this._ears.answer(id, data, sender);
  }

  /**
   * Answers what a store tells, by the names that the store gives its news, or all of it: from the first filling on, as long as the
   * window is shown.
   */
  hear<Name extends NewsId, Told>(store: Teller<Name, Told>, answers: Answers<Name, Told>): void {
    this._ears.hear(store, answers);
  }

  /** Cells that tell what the bag pays for, or how much it holds, are drawn anew whenever it changes. */
  protected followBag(...lists: List[]): void {
    const redraw = (): void => {
      for (const list of lists) if (list.data.length > 0) list.redraw();
    };
    this.hear(gd.bag, { items: redraw });
  }

  /**
   * After an answer of the zone: it tells what has come of a request and what that has cost in messages of their own, and either
   * may be the first. Who looks for the next thing that can be paid waits for both.
   */
  protected onceTold(run: () => void): void {
    clock.cancel(this._telling);
    this._telling = this.after(TOGETHER, run);
  }

  protected clearCurTimeOut(): void {
    clock.cancel(this._refrtime);
    this._refrtime = 0;
  }

  /** Places the window for a stage size. */
  onResize(_width: number, _height: number): void {}

  centerEventHandler(eventId: number, data?: unknown): void {
    if (eventId !== GameEvent.RESIZE) return;
    const { w, h } = data as { w: number; h: number };
    this.takePlace(w, h);
  }
  /** Stands where it belongs, also after its size has changed. Windows that stand beside others have places of their own. */
  takePlace(width = mStage.stageWidth, height = gameHeight()): void {
    const point = uim?.uiPoint?.[this.uiType];
    if (point) this.setPosition(point.x, point.y);
    else this.onResize(width, height);
  }

  /** One tap listener for several controls. */
  addAutoEventListener(handler: (touch: Touch) => void, ...controls: (Emitter | null | undefined)[]): void {
    for (const control of controls) if (control) this.listen(control, 'tap', handler);
  }

  /** Listens to anything, also outside of the window, until it closes. */
  listen<Target extends Emitter, K extends keyof Events>(target: Target, type: K, handler: (event: Target['heard'][K]) => void): void {
    target.on(type, handler, this);
    this.atEnd(() => target.off(type, handler, this));
  }

  /**
   * A tap on the map closes the window. The touch with which it has opened may last on: its end is none. While somebody types on a
   * phone, a tap beside the field only puts the keyboard away.
   */
  protected closeWithTap(close = (): void => this.closeUI()): void {
    const { touches } = mStage;
    const map = baseLayer.get('sceneLayer');
    let ignored = touches.begun;
    this.listen(map, 'begin', () => {
      if (Capability.mobileUI && mStage.typing) ignored = touches.begun;
    });
    this.listen(map, 'tap', () => touches.begun !== ignored && uim.closesNow(this) && close());
    this.closesWithTap = true;
  }

  /** Hears a global event until it closes. */
  hearEvent<Data>(event: number, run: (this: this, data: Data) => void): void {
    const listener = { centerEventHandler: (_event: number, data?: unknown) => run.call(this, data as Data) };
    GameEventCenter.addListener(event, listener);
    this.atEnd(() => GameEventCenter.removeListener(event, listener));
  }

  /** Runs an operation with the next picture: once, however often it is asked for until then. */
  soon(run: () => void): void {
    if (this._hasDisposed || this._soon.has(run)) return;
    // After the timers of the same frame: what a timer asks for must not wait for the picture after next.
    const once = (): void => {
      clock.offFrame(once);
      this._soon.delete(run);
      run.call(this);
    };
    this._soon.set(run, once);
    clock.onFrame(once);
  }

  /** Runs once for every second of game time, as long as the window lives. Gives the id of the task. */
  eachSecond(run: () => void): number {
    const id = SecondTimerUtil.instance.addSecondTask(new CallBack0(run, this));
    this.atEnd(() => SecondTimerUtil.instance.removeTask(id));
    return id;
  }

  /** Windows that stand beside this one close with it. */
  alsoCloses(...doors: Pick<Door, 'window' | 'close'>[]): void {
    for (const door of doors) this.atEnd(() => door.window && door.close());
  }

  /** Brings the window to the front of its layer. */
  changelayer(_touch?: Touch): void {
    const { parent } = this;
    if (!parent || parent.children.at(-1) === this || !baseLayer.isPopLayer(this.uiType)) return;
    baseLayer.getLayerByUIType(this.uiType).addChild(this);
  }

  /** Makes the window follow a finger on the handle. */
  drapBasePosition(handle: DisplayObject): void {
    let from: { x: number; y: number } | null = null;
    handle.touchEnabled = true;
    handle.on('begin', touch => {
      from = { x: this.x - touch.stageX, y: this.y - touch.stageY };
    });
    handle.on('move', touch => {
      if (from) this.setPosition(Math.round(from.x + touch.stageX), Math.round(from.y + touch.stageY));
    });
    handle.on('end', () => {
      from = null;
    });
  }

  /** Ends the showing: the window hears no more stores. Who shows it also takes it off the stage and disposes it. */
  hide(): void {
    this.inView = false;
    this.visible = false;
    this.clearCurTimeOut();
    this._ears.rest();
    this.closed();
    tellMemory('addWinNum');
  }

  /** The last thing a hidden window does. */
  protected closed(): void {}

  closeUI(): void {
    uim.hide(this.uiType);
  }

  /** Disposes a window that was shown. */
  preDis(): void {
    this.dispose();
  }

  override dispose(): void {
    if (this._hasDisposed) return;
    this._hasDisposed = true;
    this.clearCurTimeOut();
    this._ears.rest();
    GameEventCenter.removeListener(GameEvent.RESIZE, this);
    this.giveBack();
    for (const once of this._soon.values()) clock.offFrame(once);
    this._viewHint.dispose();
    this._uiEff.dispose();
    super.dispose();
  }

  /** Puts a red dot on a control or takes it away. */
  updateHint(target: DisplayObject, show: unknown, x = 10, y = -1, image = 'h_hint'): void {
    if (this._inited) this._viewHint.updateHint(target, Boolean(show), x, y, image);
  }

  /** Shows the window's one cost line; none hides it. Only the first call places it. */
  addUseConsumption(ob: UseConsumptionOb | null, x = 0, y = 0, visible = true, parent: Group | null = null): void {
    if (!ob) {
      if (this._useConsumption) this._useConsumption.visible = false;
      return;
    }
    if (!this._useConsumption) {
      this._useConsumption = (parent ?? this).addChild(new UseConsumption());
      this._useConsumption.setPosition(x, y);
    }
    this._useConsumption.data = ob;
    this._useConsumption.visible = visible;
  }

  /** Takes the cost line away; the next one is placed anew. */
  clearUseConsumption(): void {
    this._useConsumption?.dispose();
    this._useConsumption = null;
  }

  /** Puts a named glow on a control; none takes it away. */
  updateUIEff(control: DisplayObject, effect: string | null, blend?: number): void {
    if (this._inited) this._uiEff.setEff(control, effect, blend);
  }
}
