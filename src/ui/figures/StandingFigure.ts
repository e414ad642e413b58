import { gd } from '../../core/live';
import type { Group } from '../../engine/Group';
import { UIPlayerAnimation } from '../../scene/preview/UIPlayerAnimation';
import type { UIBase } from '../UIBase';

/** The feet of a figure from its own corner. */
const FEET = { x: 229, y: 280 };
const SLOT = { weapon: 1, helmet: 4, clothes: 5, veil: 406, hat: 414 };

/** The own character on a page, with its feet on a point. */
export class StandingFigure {
  private readonly animal: UIPlayerAnimation;

  constructor(
    page: UIBase,
    group: Group,
    private readonly x: number,
    private readonly y: number,
    private readonly size = 1,
  ) {
    this.animal = page.keep(new UIPlayerAnimation(group));
  }

  /** In an appearance alone. */
  showLook(look: number): void {
    this.animal.init2(gd.player.sex, 0, 0, 0, 0, 0, look, 0, this.size);
    this.place();
  }
  /** In what it wears, perhaps with the effect of a guardian, or an appearance below its feet, or in other looks. */
  showWorn({ guardian = 0, below = 0, fashionId = gd.player.fashionId, weaponId = gd.player.weaponId } = {}): void {
    const { sex, equipInfo } = gd.player;
    const at = (slot: number): number => equipInfo[slot]?.itemId ?? 0;
    const head = at(SLOT.hat) || at(SLOT.helmet);
    const worn = [at(SLOT.weapon), at(SLOT.clothes), 0, head, at(SLOT.veil)] as const;
    this.animal.init2(sex, ...worn, fashionId, weaponId, this.size, 0, 0, 0, 0, 0, below, guardian);
    this.place();
  }
  private place(): void {
    this.animal.x = this.x - FEET.x * this.size;
    this.animal.y = this.y - FEET.y * this.size;
  }
}
