import { poseLight } from '../../art/world/marks';
import { numbers, setting } from '../../config/setting';
import { cm, type FrameMember, game, gd } from '../../core/live';
import { title_type } from '../../core/title_type';
import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { pictureOf } from '../../engine/pictures';
import { Logic } from '../../util/Logic';
import { AnimationPlayer, type Look } from '../AnimationPlayer';
import { Action, AnimationType } from '../AnimationType';
import { UISceneEffectAnimation } from './UISceneEffectAnimation';

/** The clothes (`title`) that are a body of their own, so that nothing else is drawn with them. */
const wholeLooks = setting(990109, numbers());

/** Whose looks a preview shows: the own player, or another one's record. */
export interface Dressed {
  sex: number;
  career?: number;
  equipInfo: Record<number, { itemId?: number } | undefined>;
  fashionId?: number;
  weaponId?: number;
}

/** Slots whose pieces are seen. */
const SLOT = { weapon: 1, helmet: 4, clothes: 5, veil: 406, hat: 414, second: 415 };
/** Kinds of `getEquipId`. */
const KIND = { clothes: 0, weapon: 1, hat: 3, second: 4, veil: 5 };

/** From the bottom to the top. */
const SIMPLE = [AnimationType.Body, AnimationType.Weapon, AnimationType.WEAPON_EFFECT, AnimationType.Hat];
const FULL = [
  AnimationType.TQEffect,
  AnimationType.Wing,
  AnimationType.Body,
  AnimationType.Miansha,
  AnimationType.Hat,
  AnimationType.Weapon,
  AnimationType.WEAPON_EFFECT,
  AnimationType.FWeapon,
  AnimationType.shouhu,
  AnimationType.PetFashion,
];

/** The feet of a figure from its preview point, which is the corner of its picture; auras lie a little higher. */
const FEET = { x: 229, y: 280 };
const AURA_Y = 268;
const WEAPON_EFFECT_Y = -28;

/** A character in a window: composed from what it wears, each layer with a player of its own. */
export class UIPlayerAnimation implements FrameMember {
  readonly animalArr: Record<number, AnimationPlayer | undefined> = {};
  action: number = Action.SHOW;
  dir = 0;
  enabled = true;
  /** Only body, weapon and hat. */
  simple = false;
  /** Without weapon and its appearance, in the plain hat. */
  simple_special = false;
  private uiSkinsBg: Image | null = null;
  private sceneEffect: UISceneEffectAnimation | null = null;
  private matrixEffect: UISceneEffectAnimation | null = null;
  private guardEffect: UISceneEffectAnimation | null = null;
  /** Holds the layers, so that they move and scale as one. */
  private readonly figure = new Group();
  private order: readonly number[] = FULL;
  /** Whom the figure is drawn as; 0 is the own career. */
  career = 0;
  private sex = 1;

  constructor(private _container: Group | null) {
    this.figure.setSize(0, 0);
    this.figure.touchChildren = false;
  }

  /** Everything that a player wears. */
  init(player: Dressed, scale = 1, petFashion = 0): void {
    this.career = player.career ?? 0;
    this.simple = false;
    this.simple_special = false;
    const { weapon, clothes, second, hat, veil } = this.wornBy(player);
    this.init2(player.sex, weapon, clothes, second, hat, veil, player.fashionId, player.weaponId, scale, petFashion);
  }

  /** Body, weapon and hat alone, in an action. `special` leaves the weapon away. */
  initAction(
    player: Dressed,
    scale = 1,
    action: number = Action.SHOW,
    facing = -1,
    fashion = player.fashionId ?? 0,
    special = false,
  ): void {
    this.career = player.career ?? 0;
    this.simple = true;
    this.simple_special = special;
    this.action = action;
    if (facing >= 0) this.dir = facing;
    const { weapon, clothes, second, hat, veil } = this.wornBy(player);
    this.init2(player.sex, special ? 0 : weapon, clothes, second, hat, veil, fashion, special ? 0 : player.weaponId, scale);
  }

  private wornBy({ equipInfo }: Dressed) {
    const at = (slot: number): number => Logic.getStarItemIdByEquip(equipInfo[slot]);
    return {
      weapon: at(SLOT.weapon),
      clothes: at(SLOT.clothes),
      second: at(SLOT.second),
      hat: at(SLOT.hat) || at(SLOT.helmet),
      veil: at(SLOT.veil),
    };
  }

  /** Composes the figure from pieces and appearances; 0 stands for none. It may be composed anew at any time. */
  init2(
    sex: number,
    weapon: number,
    clothes: number,
    second: number,
    hat: number,
    veil = 0,
    clothesLook = 0,
    weaponLook = 0,
    scale = 1,
    petFashion = 0,
    _unused?: unknown,
    wingLook = 0,
    bodyLook = 0,
    noBackground: number | boolean = 0,
    formation = 0,
    guardEffect = 0,
    secondLook = 0,
    showcase = false,
    extraEffect = 0,
    guardian = 0,
  ): void {
    if (!this._container || this._container.disposed || !this.enabled) return;
    const look = bodyLook > 0 ? bodyLook : clothesLook;
    const replaced = wholeLooks().includes(look);
    const armed = Logic.showWeapon(look);
    const body = replaced ? look : Logic.getEquipId(sex, clothes, KIND.clothes, look);
    const career = this.career || gd.player.career;
    const hidesHat = Boolean(cm.modelInfo[body]?.[Action.SHOW]?.show2);
    const wearsGear = Logic.showHead(look) && !hidesHat && !noBackground && !this.simple_special;
    const plainHat = this.simple_special && !replaced ? Logic.getHatModel(career, sex) : 0;
    const models: Record<number, number> = {
      [AnimationType.TQEffect]: extraEffect,
      [AnimationType.Wing]: bodyLook > 0 || Logic.hideWing(look) || wingLook <= 0 ? 0 : Logic.getWingId(0, wingLook, sex),
      [AnimationType.Body]: body,
      [AnimationType.Miansha]: wearsGear ? Logic.getEquipId(sex, veil, KIND.veil) : 0,
      [AnimationType.Hat]: wearsGear && !replaced ? Logic.getEquipId(sex, hat, KIND.hat, 0, career) : plainHat,
      [AnimationType.Weapon]: armed && !showcase ? Logic.getEquipId(sex, weapon, KIND.weapon, weaponLook) : 0,
      [AnimationType.WEAPON_EFFECT]: armed ? Logic.getEquipEffectId(sex, weapon, weaponLook) : 0,
      [AnimationType.FWeapon]: armed ? Logic.getEquipId(sex, second, KIND.second, secondLook) : 0,
      [AnimationType.shouhu]: guardian,
      [AnimationType.PetFashion]: Logic.getModleBySex(sex, cm.title[petFashion]?.model),
    };
    this.sex = sex;
    this.order = this.simple ? [...SIMPLE, AnimationType.PetFashion] : FULL;
    this._container.addChild(this.figure);
    this.figure.scale = scale;
    this.removeModelBg();
    if (wearsGear) this.addModelBg();
    const riding = cm.title[look]?.type === title_type.zuoqi ? cm.title[look] : undefined;
    for (const layer of FULL) {
      const rider = riding && layer === AnimationType.Body ? ({ as: 'mount', name: riding.name } as const) : {};
      this.createAnimal(this.order.includes(layer) ? models[layer]! : 0, layer, rider, showcase);
    }
    this.showEffects(Logic.getEquipEffectId2(sex, weaponLook), formation, guardEffect);
    game.addUpdate(this);
  }

  /** Puts a model on a layer in place of the old one. A model without a showcase is left away. */
  private createAnimal(model: number, layer: number, look: Look = {}, showcase = false): void {
    this.removeType(layer);
    if (!model) return;
    if (!cm.modelInfo[model]?.[Action.SHOW]) {
      console.log('模型配置不存在不去创建动画', `animationType: ${layer}`, `model: ${model}`);
      return;
    }
    const animal = new AnimationPlayer({ career: this.career || gd.player.career, sex: this.sex, ...look }, true);
    animal.urgent = true;
    animal.visible = false;
    const showsBody = showcase && layer === AnimationType.Body && this.action === Action.SHOW;
    animal.setAction(showsBody ? Action.SHOW2 : this.action, this.dir, true);
    animal.setModel(layer, model);
    const above = this.order.slice(this.order.indexOf(layer) + 1).map(type => this.animalArr[type]);
    const next = above.find(one => one !== undefined);
    this.figure.addChildAt(animal, next ? this.figure.children.indexOf(next) : this.figure.numChildren);
    this.animalArr[layer] = animal;
  }

  /** What shines around the figure: its weapon appearance, the formation below it, and a guardian. */
  private showEffects(weapon: number, formation: number, guard: number): void {
    this.endEffects();
    const { scale, _container } = this;
    const show = (effect: number, placement?: number): UISceneEffectAnimation | null => {
      if (effect <= 0) return null;
      const shown = new UISceneEffectAnimation();
      shown.init(_container!, effect, 100 * scale, -1, -1, placement);
      return shown;
    };
    this.sceneEffect = show(weapon);
    this.matrixEffect = show(Number(cm.title[formation]?.model) || 0, 0);
    this.guardEffect = show(guard);
    this.locate();
  }

  private endEffects(): void {
    for (const effect of [this.sceneEffect, this.matrixEffect, this.guardEffect]) effect?.die();
    this.sceneEffect = this.matrixEffect = this.guardEffect = null;
  }

  private addModelBg(): void {
    const light = this.figure.addChildAt(new Image(pictureOf(poseLight())), 0);
    light.setPosition(FEET.x - light.width / 2, FEET.y - light.height / 2);
    this.uiSkinsBg = light;
  }
  removeModelBg(): void {
    this.uiSkinsBg?.dispose();
    this.uiSkinsBg = null;
  }

  changeBody(model: number, scale = this.scale): void {
    this.changeModel(model, AnimationType.Body, scale);
  }
  changeModel(model: number, layer: number, scale = this.scale): void {
    this.createAnimal(model, layer);
    const animal = this.animalArr[layer];
    if (animal) animal.scale = scale / (this.scale || 1);
  }
  removeType(layer: number): void {
    this.animalArr[layer]?.dispose();
    delete this.animalArr[layer];
  }

  /** Plays an action on all layers; a facing of -1 keeps the present one. */
  setAction(action: number, facing = -1, once = false, next?: readonly [action: number, facing: number]): void {
    this.action = action;
    if (facing !== -1) this.dir = facing;
    for (const animal of Object.values(this.animalArr)) animal?.setAction(action, facing, true, once, next);
  }

  showOrHideAnimal(visible: boolean): void {
    this.figure.visible = visible;
  }

  get x(): number {
    return this.figure.x;
  }
  set x(x: number) {
    this.figure.x = x;
    this.locate();
  }
  get y(): number {
    return this.figure.y;
  }
  set y(y: number) {
    this.figure.y = y;
    this.locate();
  }
  get scale(): number {
    return this.figure.scale;
  }
  set scale(scale: number) {
    this.figure.scale = scale;
    this.locate();
  }
  set touchEnabled(on: boolean) {
    this.figure.touchChildren = on;
  }

  private locate(): void {
    const { x, y, scale } = this;
    this.sceneEffect?.setPosition(x, y + WEAPON_EFFECT_Y);
    this.matrixEffect?.setPosition(x + FEET.x * scale, y + AURA_Y * scale);
    this.guardEffect?.setPosition(x + FEET.x * scale, y + FEET.y * scale);
  }

  /** It ends with the window. */
  update(now: number): void {
    if (this.figure.disposed) return this.dispose();
    const animals = Object.values(this.animalArr);
    for (const animal of animals) animal!.render(now);
    // New layers appear together: a body without its head frightens people.
    if (animals.every(animal => animal!.ready || animal!.numChildren === 0)) for (const animal of animals) animal!.visible = true;
  }

  dispose(): void {
    game.removeUpdate(this);
    this.endEffects();
    this.figure.dispose();
    for (const layer of FULL) this.removeType(layer);
    this.uiSkinsBg = null;
    this._container = null;
    this.enabled = false;
  }
}
