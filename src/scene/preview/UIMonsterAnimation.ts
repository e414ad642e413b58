import { cm, type FrameMember, game } from '../../core/live';
import type { Group } from '../../engine/Group';
import { AnimationPlayer, type Look } from '../AnimationPlayer';
import { AnimationType } from '../AnimationType';

/** A monster in a window, or any other model; its feet stand on the point that the window names. */
export class UIMonsterAnimation implements FrameMember {
  animal: AnimationPlayer | null = null;
  private _x = 0;
  private _y = 0;

  /** Shows a monster by its row. */
  init(container: Group, monsterId: number, action: number, facing: number, scale?: number): void {
    const row = cm.getMonsterConfig(monsterId);
    if (row?.model) this.init2(container, Number(row.model), action, facing, scale, { name: row.name });
    else this.dispose();
  }

  /** Shows a model; `look` says whom it stands for. */
  init2(container: Group, model: number, action: number, facing: number, scale?: number, look: Look = {}): void {
    this.dispose();
    if (container.disposed) return;
    const animal = new AnimationPlayer(look, true);
    animal.setAction(action, facing, true);
    animal.setModel(AnimationType.Monster, model);
    animal.scale = scale ?? (cm.modelInfo[model]?.[action]?.modelSize || 100) / 100;
    this.animal = container.addChild(animal).setPosition(this._x, this._y);
    game.addUpdate(this);
  }

  get x(): number {
    return this.animal?.x ?? this._x;
  }
  set x(x: number) {
    this._x = x;
    if (this.animal) this.animal.x = x;
  }
  get y(): number {
    return this.animal?.y ?? this._y;
  }
  set y(y: number) {
    this._y = y;
    if (this.animal) this.animal.y = y;
  }

  setAction(action: number, facing = -1, once = false, next?: readonly [action: number, facing: number]): void {
    this.animal?.setAction(action, facing, true, once, next);
  }
  showOrHideAnimal(visible: boolean): void {
    if (this.animal) this.animal.visible = visible;
  }

  /** It ends with the window. */
  update(now: number): void {
    if (this.animal?.disposed) this.dispose();
    else this.animal?.render(now);
  }

  dispose(): void {
    game.removeUpdate(this);
    this.animal?.dispose();
    this.animal = null;
  }
}
