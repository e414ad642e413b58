import type { Table } from '../../config/cm';
import { cm, gd } from '../../core/live';
import { title_type } from '../../core/title_type';
import type { Group } from '../../engine/Group';
import { UIPlayerAnimation } from '../../scene/preview/UIPlayerAnimation';
import { Logic } from '../../util/Logic';

/** The feet of a figure from its own corner. */
const FEET = { x: 229, y: 280 };
const SLOT = { weapon: 1, helmet: 4, clothes: 5, veil: 406, hat: 414, second: 415 };
const MAGIC_BODY = 7;
const AVATAR_SHOWN = 1;

/** What a figure shows beside its pieces, as its last arguments have it. */
export type Adornments = readonly [
  ...[soul?: number, wings?: number, mount?: number, plain?: number, avatar?: number, magicBody?: number],
  ...[shield?: number, hasEntered?: boolean, card?: number, guardian?: number],
];

/** All of that on the own character. */
export function adornments(mount = 0, hasEntered = false): Adornments {
  const { douqiLv, fashionWing, showFashion } = gd.player;
  const { huashenId, huashenState } = gd.huashen;
  const magicBody = (cm.fashenlv?.[MAGIC_BODY] as Table<{ showeffect?: number }> | undefined)?.[gd.fashen.cbstar]?.showeffect;
  return [
    douqiLv,
    fashionWing,
    mount,
    0,
    (huashenState === AVATAR_SHOWN && cm.huashen?.[huashenId]?.title) || 0,
    (!mount && magicBody) || 0,
    showFashion[title_type.dun],
    hasEntered,
    Number(gd.player.getMonthCardModel(true)),
    Logic.getShouHuModel(showFashion[title_type.shouhu] ?? 0),
  ];
}

/** The own character on a page, with its feet on a point. */
export class StandingFigure {
  private readonly animal: UIPlayerAnimation;

  constructor(
    group: Group,
    private readonly x: number,
    private readonly y: number,
    private readonly size = 1,
  ) {
    this.animal = new UIPlayerAnimation(group);
  }

  /** In an appearance alone. */
  showLook(look: number): void {
    this.animal.init2(gd.player.sex, 0, 0, 0, 0, 0, look, 0, this.size);
    this.place();
  }
  /** In what it wears, perhaps with the effect of a guardian, or an appearance below its feet, or in other looks. */
  showWorn({ guardian = 0, below = 0, fashionId = gd.player.fashionId, weaponId = gd.player.weaponId } = {}): void {
    this.dress(fashionId, weaponId, [0, 0, 0, 0, below, guardian]);
  }
  /** With all that it shows on foot. */
  showAdorned(): void {
    this.dress(gd.player.fashionId, gd.player.weaponId, adornments());
  }
  private dress(fashionId: number, weaponId: number, more: Adornments): void {
    const { sex, equipInfo } = gd.player;
    const at = (slot: number): number => equipInfo[slot]?.itemId ?? 0;
    const head = at(SLOT.hat) || at(SLOT.helmet);
    const worn = [at(SLOT.weapon), at(SLOT.clothes), at(SLOT.second), head, at(SLOT.veil)] as const;
    this.animal.init2(sex, ...worn, fashionId, weaponId, this.size, 0, ...more);
    this.place();
  }
  private place(): void {
    this.animal.x = this.x - FEET.x * this.size;
    this.animal.y = this.y - FEET.y * this.size;
  }
}
