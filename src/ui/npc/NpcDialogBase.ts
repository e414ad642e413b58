import { type Answers, Ears, type Teller } from '../../core/Ears';
import { GameEvent, GameEventCenter, type IEventListener } from '../../core/GameEventCenter';
import { mStage, tips } from '../../core/live';
import type { IObserver, NewsId, Subject } from '../../core/Subject';
import { Component } from '../../engine/Component';
import { DisplayObject } from '../../engine/DisplayObject';
import type { Touch } from '../../engine/events';
import { gameHeight } from '../gameHeight';
import { homePlaces } from '../homePlaces';
import { ViewHint } from '../marks';

/** Base of what an NPC shows at the left edge of the screen. One dialog serves every NPC of its kind: each showing begins anew. */
export class NpcDialogBase extends Component implements IObserver, IEventListener {
  /** As a rule the NPC's row. */
  data: unknown = null;
  from: unknown = null;
  /** The kind that it was opened as; set by the manager. */
  tipsType = 0;
  inited = false;
  protected readonly _viewHint = new ViewHint();
  private _listenerObjects: DisplayObject[] = [];
  private _listenerObjectsCallBack: ((touch: Touch) => void) | null = null;
  private readonly ears = new Ears(this);

  protected override wearSkin(build: () => void): void {
    build();
    this.initBase();
  }

  /** Wires the parts, once. Subclasses call the base first. */
  protected initBase(): void {
    this.inited = true;
  }

  show(data: unknown, from: unknown = null): void {
    this.data = data;
    this.from = from;
    this.create();
    GameEventCenter.addListener(GameEvent.RESIZE, this);
    if (this.inited) this.refresh();
    this.ears.listen();
    this.onResize(mStage.stageWidth, gameHeight());
  }

  /** Fills the dialog from its data. */
  refresh(): void {}

  /** A store tells something. */
  update(id: NewsId, data: unknown, sender: Subject): void {
    this.ears.answer(id, data, sender);
  }

  /** Answers what a store tells, by the names that the store gives its news, as long as the dialog is shown. Said in `initBase`. */
  hear<Name extends NewsId, Told>(store: Teller<Name, Told>, answers: Answers<Name, Told>): void {
    this.ears.hear(store, answers);
  }

  hide(): void {
    GameEventCenter.removeListener(GameEvent.RESIZE, this);
    this.removeSelf();
    this.clear();
  }

  /** Gives back what the showing took. */
  clear(): void {
    this.data = null;
    this._viewHint.dispose();
    for (const control of this._listenerObjects) control.off('tap', this.click, this);
    this.ears.rest();
    this._listenerObjects = [];
    this._listenerObjectsCallBack = null;
  }

  /** Taps on any of the controls call one function, until the dialog hides. */
  addAutoEventListener(callback: (touch: Touch) => void, ...controls: unknown[]): void {
    this._listenerObjectsCallBack = callback;
    for (const control of controls) {
      if (control instanceof DisplayObject) this._listenerObjects.push(control.on('tap', this.click, this));
      else console.warn('类型错误!!!!!!!!');
    }
  }

  click(touch: Touch): void {
    this._listenerObjectsCallBack?.call(this, touch);
  }

  updateHint(target: DisplayObject, show: unknown, x = 10, y = -1): void {
    if (this.inited) this._viewHint.updateHint(target, Boolean(show), x, y, 'h_hint');
  }

  clearHandler(): void {
    tips.closeTip();
  }

  centerEventHandler(_event: number, data?: unknown): void {
    const { w, h } = data as { w: number; h: number };
    this.onResize(w, h); // also behind a full window
  }

  onResize(_width: number, _height: number): void {
    this.setPosition(homePlaces.left, 0);
  }
}
