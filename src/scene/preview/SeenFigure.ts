import type { Table } from '../../config/cm';
import { cm, gd } from '../../core/live';
import { present } from '../../core/present';
import { title_type } from '../../core/title_type';
import type { Group } from '../../engine/Group';
import type { In } from '../../net/records';
import type { Adornments } from '../../ui/figures/StandingFigure';
import { Logic } from '../../util/Logic';
import { UIPlayerAnimation } from './UIPlayerAnimation';
import { UISceneEffectAnimation } from './UISceneEffectAnimation';

const SLOT = { weapon: 1, helmet: 4, clothes: 5, veil: 406, hat: 414, second: 415, formation: 421 } as const;
const FORMATION = 6;
const MAGIC_BODY = 7;
const AVATAR_SHOWN = 1;
const FIGURE = { x: 35, y: 65 };
const ENTRANCE = { x: 560, y: 535 };
const GROUND = { x: 400, y: 420 };
const HALO = { x: 331, y: 313, size: 135 };

/** The same as the pages of single series show it: without magic body, entrance and guardian. */
export const ofSeries = ([soul, wings, mount, plain, avatar, , shield, , card]: Adornments): Adornments => [
  ...([soul, wings, mount, plain, avatar, 0, shield, false] as const),
  card,
];

/** Another player with all that he wears, by the record of a look at him. */
export class SeenFigure {
  private animal: UIPlayerAnimation | null = null;
  private entrance: UISceneEffectAnimation | null = null;
  private formation: UISceneEffectAnimation | null = null;
  private halo: UISceneEffectAnimation | null = null;

  /** `isPlain`: on the page of a single series. */
  constructor(
    private readonly holder: Group,
    private readonly isPlain = false,
  ) {}

  /** Shows somebody; an appearance with an entrance makes it first. */
  show(view: In<6007>): void {
    this.clear();
    this.animal ??= Object.assign(new UIPlayerAnimation(this.holder), FIGURE);
    const { fashionCloth, fashionWeapon, sex } = view;
    const companion = cm.title[fashionCloth] && !this.lookOf(view, title_type.zuoqi) ? Logic.getConnectFashion(fashionCloth, sex) : 0;
    const enters = companion && companion === fashionWeapon ? Logic.getEnterAnimModel(fashionCloth, sex) : 0;
    if (!this.isPlain) this.showHalo(view.windId);
    if (this.isPlain || !cm.effect[enters]) return this.showModel(view, false);
    this.animal.showOrHideAnimal(false);
    this.entrance = new UISceneEffectAnimation().setPosition(ENTRANCE.x, ENTRANCE.y);
    this.entrance.init(this.holder, enters, 100, -1, 1, 1, () => this.showModel(view, true));
  }

  private lookOf = (view: In<6007>, type: number): number => present(view.showFashion).find(one => one.type === type)?.fashionId ?? 0;

  private showModel(view: In<6007>, hasEntered: boolean): void {
    const itemAt = (slot: number) => present(view.equipItemBeanList).find(({ subtype }) => subtype === slot)?.itemId ?? 0;
    const mount = this.lookOf(view, title_type.zuoqi);
    const body = present(view.fashenInfoList).find(({ type }) => type === MAGIC_BODY);
    const magicBody = (cm.fashenlv?.[MAGIC_BODY] as Table<{ showeffect?: number }> | undefined)?.[body?.level ?? 0]?.showeffect;
    const isAvatar = view.huaShenState === AVATAR_SHOWN && view.huaShen > 0;
    const more: Adornments = [
      view.shenBaoLevel,
      view.fashionWing,
      mount,
      0,
      (isAvatar && cm.huashen?.[view.huaShen]?.title) || 0,
      (!mount && magicBody) || 0,
      0, // the shield itself is seen, not its appearance
      hasEntered,
      Number(gd.player.getMonthCardModel(false, present(view.monthCardList))),
      Logic.getShouHuModel(this.lookOf(view, title_type.shouhu)),
    ];
    if (this.animal) this.animal.career = view.career;
    this.animal?.showOrHideAnimal(true);
    this.animal?.init2(
      view.sex,
      itemAt(SLOT.weapon),
      itemAt(SLOT.clothes),
      itemAt(SLOT.second),
      itemAt(SLOT.hat) || itemAt(SLOT.helmet),
      itemAt(SLOT.veil),
      view.fashionCloth,
      view.fashionWeapon,
      1,
      0,
      ...(this.isPlain ? ofSeries(more) : more),
    );
    const formation = this.isPlain ? 0 : itemAt(SLOT.formation);
    if (!formation) return;
    this.formation = new UISceneEffectAnimation().setPosition(GROUND.x, GROUND.y);
    this.formation.init(this.holder, Logic.getEquipId(view.sex, formation, FORMATION));
  }

  private showHalo(ringId: number): void {
    const { showeffect, group = 0 } = cm.ring[ringId] ?? {};
    if (!showeffect || group <= 0) return;
    this.halo = new UISceneEffectAnimation().setPosition(HALO.x, HALO.y);
    this.halo.init(this.holder, showeffect, HALO.size);
  }

  private clear(): void {
    for (const effect of [this.entrance, this.formation, this.halo]) effect?.die();
    this.entrance = this.formation = this.halo = null;
  }

  dispose(): void {
    this.clear();
    this.animal?.dispose();
    this.animal = null;
  }
}
