import type { TitleRow } from '../../config/rows';
import { cm, gd } from '../../core/live';
import { title_type } from '../../core/title_type';
import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { Label } from '../../engine/Label';
import { Rect } from '../../engine/Shape';
import { ease, tween } from '../../engine/tween';
import { Action } from '../../scene/AnimationType';
import { hasFiles } from '../../scene/effects/playEffect';
import { UIMonsterAnimation } from '../../scene/preview/UIMonsterAnimation';
import { UIPlayerAnimation } from '../../scene/preview/UIPlayerAnimation';
import { UISceneEffectAnimation } from '../../scene/preview/UISceneEffectAnimation';
import { Logic } from '../../util/Logic';
import { poseCreature } from '../figures/BossFigure';
import { levelRow } from './levelRow';
import { showLook } from './lookPicture';

/** What the figure wears beside the appearance that is tried on. */
interface Outfit {
  weapon?: boolean;
  clothes?: boolean;
  clothesLook?: number;
  weaponLook?: number;
  pet?: number;
  wing?: number;
  /** Takes the place of the whole body. */
  body?: number;
  isBare?: boolean;
  formation?: number;
  shield?: number;
  guardian?: number;
}

/** The outfit for each kind that is tried on; kinds that aren't here stand by themselves. */
const OUTFITS: Readonly<Record<number, (id: number) => Outfit>> = {
  [title_type.cloth]: id => ({ ...own.weapon(), ...own.pet(), clothesLook: id }),
  [title_type.weapon]: id => ({ ...own.armedClothes(), ...own.pet(), weaponLook: id }),
  [title_type.title]: () => ({ ...own.weapon(), ...own.clothes(), ...own.pet() }),
  [title_type.huiji]: () => ({ ...own.weapon(), ...own.clothes(), ...own.pet() }),
  [title_type.petFashion]: id => ({ ...own.weapon(), ...own.clothes(), pet: id }),
  [title_type.zuoqi]: id => ({ ...own.clothes(), weaponLook: gd.player.weaponId, body: id }),
  [title_type.fashen]: id => ({ clothes: true, clothesLook: id, weaponLook: gd.player.weaponId, ...own.pet() }),
  [title_type.yxwing]: id => ({ clothes: true, wing: id, isBare: Logic.getYXModel() > 0 }),
  [title_type.matrix]: id => ({ ...own.clothes(), weaponLook: gd.player.weaponId, formation: id }),
  [title_type.shouhu]: id => ({ ...own.clothes(), weaponLook: gd.player.weaponId, guardian: Logic.getShouHuModel(id) }),
  [title_type.dun]: id => ({ ...own.weapon(), ...own.armedClothes(), shield: id }),
  [title_type.chibang]: id => ({ ...own.weapon(), ...own.armedClothes(), wing: id }),
};
const own = {
  weapon: (): Outfit => ({ weapon: true, weaponLook: gd.player.weaponId }),
  clothes: (): Outfit => ({ clothes: true, clothesLook: gd.player.fashionId }),
  /** Without a look that hides the weapon. */
  armedClothes: (): Outfit => ({ clothes: true, clothesLook: Logic.showWeapon(gd.player.fashionId) ? gd.player.fashionId : 0 }),
  pet: (): Outfit => ({ pet: gd.player.petFashion }),
};

/** Effects of kinds without a figure: where they stand. Their files have room around them. */
const EFFECTS: Readonly<Record<number, readonly [x: number, y: number]>> = {
  [title_type.title]: [290, 175],
  [title_type.foot]: [550, 400],
  [title_type.flying]: [350, 200],
  [title_type.cloak]: [275, 120],
  [title_type.enter]: [326, 272],
};
const LOW_FOOTPRINTS = [1007, 1008, 1009];
const LOW = [500, 480] as const;
/** A drawing stands in the middle. */
const DRAWN: Readonly<Record<number, readonly [x: number, y: number]>> = {
  [title_type.title]: [320, 42],
  [title_type.foot]: [320, 376],
};
const DRAWN_AT = [320, 240] as const;
/** Kinds that are creatures, and their room. */
const FORMS: readonly number[] = [title_type.bingLong, title_type.huolongshen];
const FORM = { x: 320, y: 372, w: 240, h: 270 };
const SLOT = { weapon: 1, helmet: 4, clothes: 5, veil: 406, hat: 414, second: 415 } as const;

/** The point of the stage on which things stand, by the places above. */
const MIDDLE = 320;
const FIGURE_SIZE = 1.3;
const FIGURE = { x: MIDDLE - 229 * FIGURE_SIZE, y: 376 - 280 * FIGURE_SIZE };
const ENTRANCE = { x: 560, y: 500 };
const TITLE = { w: 250, h: 44, y: 14 };
const PICTURE = 150;
const FULL_SIZE = 100;
const ENTERS_AT = 90;
/** The window through which an entrance text comes in. */
const TEXT = { x: 150, y: 52, w: 328, h: 22, room: 600, ms: 4000 };

/** Some looks make an entrance when their companion is worn. */
function entranceOf({ id }: TitleRow): number {
  const { sex } = gd.player;
  const companion = Logic.getConnectFashion(id, sex);
  return companion && Logic.checkWearConnectFashion(companion) ? Logic.getEnterAnimModel(id, sex) : 0;
}

/** Shows an appearance on the player, or by itself. The middle of what it shows is at x 320. */
export class LookStage extends Group {
  private shown: { dispose(): void }[] = [];
  private sex = 0;

  constructor() {
    super();
    this.touchChildren = false;
  }

  /** A look may make an entrance first: an effect. */
  show(row: TitleRow, sex: number = gd.player.sex, entrance = entranceOf(row)): void {
    this.clear();
    this.sex = sex;
    const place = EFFECTS[row.type];
    const isForm = FORMS.includes(row.type);
    const outfit = OUTFITS[row.type] ?? (place || isForm ? undefined : OUTFITS[title_type.petFashion]);
    if (outfit) this.showWorn(outfit(row.id), entrance);
    if (isForm) this.showForm(row);
    else if (place) this.showEffect(row, place);
    if (row.type === title_type.enter) this.announce(row);
  }

  private showWorn(outfit: Outfit, entrance: number): void {
    if (!cm.effect[entrance]) return this.showFigure(outfit, false);
    const effect = new UISceneEffectAnimation().setPosition(ENTRANCE.x, ENTRANCE.y);
    this.shown.push(effect);
    effect.init(this, entrance, FULL_SIZE, -1, 1, 1, () => this.showFigure(outfit, true));
  }

  private showFigure(outfit: Outfit, hasEntered: boolean): void {
    const at = (slot: number): number => Logic.getStarItemIdByEquip(gd.player.equipInfo[slot]);
    const figure = new UIPlayerAnimation(this);
    figure.init2(
      this.sex,
      outfit.weapon ? at(SLOT.weapon) : 0,
      outfit.clothes ? at(SLOT.clothes) : 0,
      at(SLOT.second),
      at(SLOT.hat) || at(SLOT.helmet),
      at(SLOT.veil),
      outfit.clothesLook,
      outfit.weaponLook,
      FIGURE_SIZE,
      outfit.pet,
      0,
      outfit.wing,
      outfit.body,
      outfit.isBare,
      outfit.formation,
      0,
      outfit.shield,
      hasEntered,
      0,
      outfit.guardian,
    );
    this.shown.push(Object.assign(figure, FIGURE));
  }

  private showForm({ id, name = '', model }: TitleRow): void {
    const animal = new UIMonsterAnimation();
    poseCreature(animal, this, { name, model: Number(levelRow(id, 1)?.model || model) || 0 }, FORM);
    this.shown.push(animal);
  }

  /** The effect of an appearance, else its picture. */
  private showEffect(row: TitleRow, place: readonly [number, number]): void {
    const { id, type, specially = 0 } = row;
    const isModel = type === title_type.cloak || type === title_type.enter;
    const effectId = isModel ? Number(row.model) : specially;
    if (!cm.effect[effectId]) return this.showPicture(row);
    const filesAt = LOW_FOOTPRINTS.includes(id) ? LOW : place;
    const [x, y] = hasFiles(cm.effect[effectId]) ? filesAt : (DRAWN[type] ?? DRAWN_AT);
    const effect = new UISceneEffectAnimation().setPosition(x, y);
    const size = cm.modelInfo[cm.effect[effectId]!.model]?.[Action.SHOW]?.modelSize || FULL_SIZE;
    effect.init(
      this,
      effectId,
      type === title_type.enter ? (size * ENTERS_AT) / 100 : type === title_type.cloak ? FULL_SIZE - 1 : FULL_SIZE,
    );
    this.shown.push(effect);
  }
  private showPicture(row: TitleRow): void {
    const isTitle = row.type === title_type.title;
    const picture = this.addChild(isTitle ? new Image(null, TITLE.w, TITLE.h) : new Image(null, PICTURE, PICTURE));
    picture.setPosition(MIDDLE - picture.width / 2, isTitle ? TITLE.y : 150);
    showLook(picture, row, row.model, 'subject');
    this.shown.push(picture);
  }

  /** The text that everybody reads when the player enters slides in. */
  private announce({ enterTxt = '' }: TitleRow): void {
    const label = new Label({ text: enterTxt.replaceAll('{u}', gd.player.roleName), size: 15, stroke: 1, color: '#FFF0C4' });
    const window = new Rect(TEXT.w, TEXT.h);
    label.mask = this.addChild(window).setPosition(TEXT.x, TEXT.y);
    this.addChild(label).setPosition(TEXT.x + TEXT.w, TEXT.y);
    const width = label.textWidth;
    const x = width <= TEXT.w ? (TEXT.room - width) / 2 : TEXT.x - (width - TEXT.w);
    tween(label).to({ x }, TEXT.ms, ease.linear);
    this.shown.push(label, window);
  }

  clear(): void {
    for (const one of this.shown.splice(0)) one.dispose();
  }
}
