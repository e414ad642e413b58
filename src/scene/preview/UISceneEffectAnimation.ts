import { splitNum } from '../../config/split';
import { cm, type FrameMember, game } from '../../core/live';
import type { Group } from '../../engine/Group';
import type { AnimationPlayer } from '../AnimationPlayer';
import { Action } from '../AnimationType';
import { playEffect } from '../effects/playEffect';
import type { EffectRow } from '../rows';

const FULL_SIZE = 100;
const ON_TOP = 1;

/** One effect of the effect table in a window. It may enter with some actions before it loops, or ends. */
export class UISceneEffectAnimation implements FrameMember {
  animal: AnimationPlayer | null = null;
  private row: EffectRow | null = null;
  /** The entry actions that are still to come. */
  private _actionArr: number[] = [];
  private _callback: (() => void) | null = null;
  private _x = 0;
  private _y = 0;
  private facing = 0;

  /**
   * Shows the effect in a container, on top of it or below everything else in it.
   * `end` runs when the effect has ended by itself. An id without a row shows nothing.
   */
  init(
    container: Group,
    effectId: number,
    scale = FULL_SIZE,
    facing = -1,
    times = -1,
    placement = ON_TOP,
    end: (() => void) | null = null,
    _unused?: unknown,
    action?: number,
  ): void {
    this._callback = end;
    const row = cm.effect[effectId];
    if (!row || container.disposed) return;
    this.dispose();
    this.row = row;
    this.facing = facing >= 0 ? facing : (row.dir ?? 0);
    this._actionArr = action === undefined ? splitNum(row.enteraction) : [];
    const enters = this._actionArr.length > 0;
    const first = this._actionArr.shift() ?? action ?? row.action ?? Action.SHOW;
    const animal = playEffect(row, this.facing, enters ? 1 : times, () => (enters ? this.playNextAction() : this.finish()), true, first);
    animal.scale = (scale === FULL_SIZE ? cm.modelInfo[row.model]?.[first]?.modelSize || FULL_SIZE : scale) / 100;
    if (enters) animal.resLoadComplete = () => animal.loadAhead(this._actionArr);
    container.addChildAt(animal, placement === ON_TOP ? container.numChildren : 0);
    this.animal = animal;
    this.locate();
    game.addUpdate(this);
  }

  /** The next step of the entrance; the showcase goes on for ever. */
  private playNextAction(): void {
    const next = this._actionArr.shift();
    if (next === undefined) return this.finish();
    const animal = this.animal!;
    if (next === Action.SHOW) animal.playMaxCount = -1;
    animal.setAction(next, this.facing, true);
  }

  private finish(): void {
    const end = this._callback;
    this.die();
    end?.();
  }

  setAction(action: number, facing = -1): void {
    this.animal?.setAction(action, facing, true);
  }

  get x(): number {
    return this._x;
  }
  set x(x: number) {
    this._x = x;
    this.locate();
  }
  get y(): number {
    return this._y;
  }
  set y(y: number) {
    this._y = y;
    this.locate();
  }
  setPosition(x: number, y: number): this {
    this._x = x;
    this._y = y;
    this.locate();
    return this;
  }

  private locate(): void {
    const { x = 0, y = 0 } = this.row ?? {};
    this.animal?.setPosition(this._x + x, this._y + y);
  }

  /** It ends with the window. */
  update(now: number): void {
    if (this.animal?.disposed) this.dispose();
    else this.animal?.render(now);
  }

  /** Ends the effect. */
  die(): void {
    this._callback = null;
    this.dispose();
  }

  dispose(): void {
    game.removeUpdate(this);
    this.animal?.dispose();
    this.animal = null;
  }
}
