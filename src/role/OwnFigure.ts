import { cm, gd } from '../core/live';
import type { Group } from '../engine/Group';
import { AnimationType } from '../scene/AnimationType';
import { ofSeries } from '../scene/preview/SeenFigure';
import { UIPlayerAnimation } from '../scene/preview/UIPlayerAnimation';
import { UISceneEffectAnimation } from '../scene/preview/UISceneEffectAnimation';
import { adornments } from '../ui/figures/StandingFigure';
import { Logic } from '../util/Logic';

/** Slots whose pieces are seen on the figure. */
export const SLOT = { weapon: 1, helmet: 4, clothes: 5, veil: 406, hat: 414, second: 415, formation: 421 } as const;
/** With those that change everything. */
export const SEEN: readonly number[] = [...Object.values(SLOT), 61, 62];
const FORMATION = 6;
/** Where the parts stand in their groups. */
export const FIGURE = { x: 35, y: 70 };
const ENTRANCE = { x: 565, y: 540 };
const RING = { x: 383, y: 455 };

const itemAt = (slot: number): number => Logic.getStarItemIdByEquip(gd.player.equipInfo[slot]);

/** The own character with all that it wears, as the pages of the character window show it. */
export class OwnFigure {
  private readonly animal: UIPlayerAnimation;
  private playerInEffs: UISceneEffectAnimation | null = null;
  private zhenfaEffect: UISceneEffectAnimation | null = null;

  /** `isPlain`: on the page of a single series. */
  constructor(
    private readonly holder: Group,
    private readonly ground: Group,
    private readonly isPlain = false,
  ) {
    this.animal = new UIPlayerAnimation(holder);
    Object.assign(this.animal, FIGURE);
  }

  /** Draws the figure anew; when its page opens, it may make an entrance. */
  show(enters = false): void {
    this.endEntrance();
    const entrance = enters ? this.entrance : 0;
    if (this.isPlain || !cm.effect[entrance]) return this.showModel(false);
    this.animal.showOrHideAnimal(false);
    this.playerInEffs = new UISceneEffectAnimation().setPosition(ENTRANCE.x, ENTRANCE.y);
    this.playerInEffs.init(this.holder, entrance, 100, -1, 1, 1, () => this.showModel(true));
  }
  private endEntrance(): void {
    this.playerInEffs?.die();
    this.playerInEffs = null;
  }

  /** A worn appearance with an entrance shows it when its companion is worn too. */
  private get entrance(): number {
    const { fashionId, zuoqi, sex } = gd.player;
    const companion = cm.title[fashionId] && !zuoqi ? Logic.getConnectFashion(fashionId, sex) : 0;
    return companion && Logic.checkWearConnectFashion(companion) ? Logic.getEnterAnimModel(fashionId, sex) : 0;
  }

  private showModel(hasEntered: boolean, clothes = itemAt(SLOT.clothes), hat = itemAt(SLOT.hat) || itemAt(SLOT.helmet)): void {
    const { sex, fashionId, weaponId, zuoqi } = gd.player;
    const more = adornments(zuoqi, hasEntered);
    this.animal.showOrHideAnimal(true);
    this.animal.init2(
      sex,
      itemAt(SLOT.weapon),
      clothes,
      itemAt(SLOT.second),
      hat,
      itemAt(SLOT.veil),
      fashionId,
      weaponId,
      1,
      0,
      ...(this.isPlain ? ofSeries(more) : more),
    );
    this.showFormation(sex);
  }

  private showFormation(sex: number): void {
    const worn = this.isPlain ? 0 : itemAt(SLOT.formation);
    this.zhenfaEffect?.die();
    this.zhenfaEffect = worn ? new UISceneEffectAnimation().setPosition(RING.x, RING.y) : null;
    this.zhenfaEffect?.init(this.ground, Logic.getEquipId(sex, worn, FORMATION));
  }

  /** The figure goes without what is dragged away from it. An appearance hides the piece anyway. */
  undress(slot: number): void {
    const { fashionId, weaponId } = gd.player;
    if (slot === SLOT.clothes && !fashionId) this.showModel(false, 0);
    if (slot === SLOT.weapon && !weaponId) this.animal.removeType(AnimationType.Weapon);
    if (slot === SLOT.second) this.animal.removeType(AnimationType.FWeapon);
    if (slot === SLOT.veil) this.animal.removeType(AnimationType.Miansha);
    if (slot === SLOT.hat) this.showModel(false, undefined, itemAt(SLOT.helmet));
    if (slot === SLOT.helmet) this.showModel(false, undefined, 0);
  }
}
