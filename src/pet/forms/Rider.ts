import { gd } from '../../core/live';
import type { Group } from '../../engine/Group';
import { UIPlayerAnimation } from '../../scene/preview/UIPlayerAnimation';

/** The feet of a figure from its own corner. */
const FEET = { x: 229, y: 280 };
const SLOT = { helmet: 4, clothes: 5, veil: 406, hat: 414, second: 415 } as const;

/** The own character on a mount, with the hooves on a point. */
export class Rider {
  private readonly animal: UIPlayerAnimation;
  private mount = 0;

  constructor(
    group: Group,
    x: number,
    y: number,
    private readonly size = 1,
  ) {
    this.animal = new UIPlayerAnimation(group);
    Object.assign(this.animal, { x: x - FEET.x * size, y: y - FEET.y * size });
  }

  /** Mounts another one; the same again changes nothing. */
  show(mount: number): void {
    if (mount === this.mount) return;
    this.mount = mount;
    const { sex, equipInfo, fashionId, weaponId } = gd.player;
    const at = (slot: number): number => equipInfo[slot]?.itemId ?? 0;
    const head = at(SLOT.hat) || at(SLOT.helmet);
    this.animal.init2(sex, 0, at(SLOT.clothes), at(SLOT.second), head, at(SLOT.veil), fashionId, weaponId, this.size, 0, 0, 0, mount);
  }
}
