import type { Group } from '../../engine/Group';
import { UISceneEffectAnimation } from '../../scene/preview/UISceneEffectAnimation';

/** A place on a page for the effect of what is chosen. It goes on playing while the choice stays the same. */
export class ShownEffect {
  private id = 0;
  private effect: UISceneEffectAnimation | null = null;

  constructor(
    private readonly group: Group,
    private readonly x = 0,
    private readonly y = 0,
  ) {}

  /** Shows an effect of the effect table; 0 for none. Answers whether there is one to see. */
  show(id: number): boolean {
    if (id !== this.id) {
      this.effect?.dispose();
      this.effect = null;
      this.id = id;
      if (id) {
        this.effect = new UISceneEffectAnimation();
        this.effect.init(this.group, id);
        this.effect.setPosition(this.x, this.y);
      }
    }
    return !!this.effect?.animal;
  }
}
