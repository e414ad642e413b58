import { longShadow, shadow } from '../art/world/marks';
import { Capability } from '../core/Capability';
import { DirectionType } from '../core/DirectionType';
import { PLAYER } from '../core/entityType';
import { cm, emIns, gd } from '../core/live';
import { Group } from '../engine/Group';
import { Image } from '../engine/Image';
import { pictureOf } from '../engine/pictures';
import { type FilterKind, renderer } from '../engine/view';
import { CommonUtils } from '../util/CommonUtils';
import { Logic } from '../util/Logic';
import { Afterimages } from './Afterimages';
import { AnimationPlayer, type Look } from './AnimationPlayer';
import { Action, AnimationType } from './AnimationType';
import { ARpgBuffManager } from './ARpgBuffManager';
import { defaultAvatar } from './appearance';
import { Entity } from './Entity';
import { fileOffset } from './effects/playEffect';
import { SceneEffectManager } from './effects/SceneEffectManager';
import { WORKS } from './fsm';
import type { FighterObject } from './GameObject';
import { EntityInfoType } from './info/EntityInfo';
import { showBloodEffect } from './info/floating';
import { layer, SceneLayer } from './layers';

/** Bodies without clothes, by sex. */
const BARE = { 1: 91018, 2: 91019 } as const;
/** How high the head of a figure is, and half the width of its painted shadow. */
const HEAD = 78;
const SHADOW = 19;

// Settings of the role
const NO_DEFAULT_HAT = 2008;
const FOOTPRINTS = 1155;
const NUMBERS = 1151;
const WITH_CAREER = 1198;
/** The files of footprints want to be shown so far from the feet. */
const PRINT = { x: 215, y: 185 };
/** A word that never has a number. */
const RESISTED = 242;
const PARALYSIS_EFFECTS = [623, 773];

/** Base of everything that fights and is drawn as a figure of layers. */
export class AnimalEntity extends Entity {
  fighterObject!: FighterObject;
  /** A buff shows it as a creature. */
  shaped = false;
  action: number = Action.IDLE;
  dir: number = DirectionType.DOWN;
  protected shadow: Image | null = null;
  /** Place and size of a shadow that the model brings: x, y and the two scales. */
  protected shadowShape: readonly number[] = [];
  /** Only who has charged has some. */
  private huanying: Afterimages | null = null;

  override createComponents(object: FighterObject): void {
    super.createComponents(object);
    this.fighterObject = object;
    this.dir = object.dir;
    if (this._entityInfo) return;
    this._entityInfo = emIns.createEntityInfo(this);
    this.writeName();
    this.checkInfoInview();
  }

  protected writeName(): void {
    const { name, nameColor } = this.fighterObject;
    this._entityInfo!.setTexts(EntityInfoType.NICKNAME, name, true, nameColor || '#F4EAD3');
  }

  override get isDead(): boolean {
    return this.fighterObject.isDead;
  }

  /** Whom the figure shows, for models that are drawn. */
  protected get look(): Look {
    const { career, sex } = this.fighterObject;
    return { career, sex };
  }
  private get riderLook(): Look {
    return { ...this.look, name: cm.title[this.fighterObject.fashionZuoqiId]?.name, as: 'mount' };
  }

  override initDisplay(): void {
    super.initDisplay();
    const player = new AnimationPlayer(this.look);
    player.urgent = this.mine;
    this.animal = this.display!.addChild(player);
    const ground = layer(SceneLayer.shadow).addChild(new Group(renderer.bundle())).setSize(0, 0);
    const falls = this.mine && this.entityType === PLAYER && Capability.shadowType;
    this.shadow = ground.addChild(new Image(pictureOf(falls ? longShadow() : shadow())));
    this.shadow.anchorOffsetX = this.shadow.width / 2;
    this.shadow.anchorOffsetY = this.shadow.height / 2;
    // Attack and cast play once for each order; the dead stay as they fell.
    player.roundHandler = () => {
      if (this.action === Action.DIE) player.freeze();
      else if (this.strikes && !WORKS.includes(this.curFsm.getState())) this.setAction(Action.IDLE);
    };
    this.dressUp();
    this.setAction(this.action, this.dir, true);
    if (this.isDead) player.freeze();
    ARpgBuffManager.Instance.check(this);
    this.placeDisplay(Math.round(this.x), Math.round(this.y));
  }

  /** Puts the first layers on a new figure. */
  protected dressUp(): void {
    this.initEquipments();
    this.showWing();
  }

  override removeFromView(): void {
    this.huanying?.clear();
    this.shadow?.parent?.dispose();
    this.shadow = null;
    super.removeFromView();
  }

  protected override placeDisplay(x: number, y: number): void {
    super.placeDisplay(x, y);
    const [dx = 0, dy = 0] = this.shadowShape;
    this.shadow?.parent?.setPosition(x + dx, y + dy);
  }

  /** The facing that is drawn. */
  getRealDir(facing: number): number {
    return facing;
  }

  /** Plays an action: on a mount, under a flying appearance, or on foot. Some blows are as quick as their fighter. */
  override setAction(action: number, facing = -1, force = false, refreshSkins = false, atOwnPace = false): void {
    this.action = action;
    if (facing >= 0) this.dir = facing;
    const { animal, fighterObject: fighter } = this;
    if (!animal) return;
    const { fashionZuoqiId, fashionFlyingId, horseState, horseType } = fighter;
    const transformed = animal.modelOf(AnimationType.FSBody) > 0;
    if (fashionZuoqiId > 0 && horseState === 1 && horseType === 2 && !transformed) this.changeSkins(fighter.zuoqiModel);
    else if (fashionFlyingId > 0 && horseType === 4) {
      const onFoot = horseState === 2 || transformed || action === Action.ATTACK || action === Action.CAST || action === Action.DIE;
      this.updateFlying(onFoot ? 0 : Number(cm.title[fashionFlyingId]?.effectmodel) || 0);
      this.wearEquipments();
    } else if (refreshSkins) this.wearEquipments();
    animal.attackSpeed = atOwnPace && this.strikes ? fighter.attackSpeed : 0;
    animal.setAction(action, action === Action.DIE ? this.dir : this.getRealDir(this.dir), force);
    this.fitToSkin();
  }

  /** Shadow and bar fit what the figure has become. */
  private fitToSkin(): void {
    const skin = this.animal?.skin;
    const scale = this.animal?.scale ?? 1;
    if (this._entityInfo) this._entityInfo.tall = Math.round((skin?.seat ?? 0) * scale + HEAD * (scale - 1));
    if (!this.shadow) return;
    const size = ((skin?.shadow ?? SHADOW) / SHADOW) * scale;
    const [, , scaleX = size, scaleY = size] = this.shadowShape;
    Object.assign(this.shadow, { visible: size > 0, scaleX, scaleY });
  }

  /** A blow that has begun is carried through: the figure rests by itself after it. */
  override rest(): void {
    if (!this.animal || !this.strikes) super.rest();
  }
  private get strikes(): boolean {
    return this.action === Action.ATTACK || this.action === Action.CAST;
  }

  /** True while the body is that of somebody on a mount. */
  protected get rides(): boolean {
    return this.fighterObject.fashionZuoqiId > 0 && this.fighterObject.horseState === 1;
  }

  /** Puts body, weapon, hat and glow on the figure; true when something changed. Some bodies hide the rest. */
  changeSkins(body: number, weapon = 0, hat = 0, _second = 0, glow = 0): boolean {
    const { animal, fighterObject: fighter } = this;
    if (!animal) return false;
    let bare = gd.player.checkShowHead(body);
    const hatless = gd.player.checkShowHead2(body);
    if (fighter.isShowfs || fighter.isUseBuffSkill) {
      body = (fighter.isShowfs ? fighter.fashenModel : fighter.fashenDefModel) || defaultAvatar(fighter) || body;
      if (!fighter.isShowfs && fighter.fashionFashenId > 0) body = Logic.getFaShenTiTleModel(fighter.fashionFashenId, fighter.sex) || body;
      bare = true;
    }
    const mounted = this.rides && body === fighter.zuoqiModel;
    if (bare || mounted) weapon = glow = hat = 0;
    else if (hatless) hat = 0;
    else if (!gd.player.getSetState(NO_DEFAULT_HAT)) {
      if (cm.title[fighter.fashionClothId]?.roles === 2) hat = 0;
      else if (!this.rides) hat = CommonUtils.getHatModel(fighter.career, fighter.sex || 1);
    }
    const changes = [
      animal.setModel(AnimationType.Body, body, mounted ? this.riderLook : this.look),
      animal.setModel(AnimationType.Hat, hat),
      animal.setModel(AnimationType.Weapon, weapon),
      animal.setModel(AnimationType.WEAPON_EFFECT, glow),
    ];
    return changes.includes(true);
  }

  /** The body of somebody without clothes. */
  protected get bareBody(): number {
    return BARE[this.fighterObject.sex === 2 ? 2 : 1];
  }

  /** Shows what the fighter wears; true when something changed. */
  protected wearEquipments(): boolean {
    const { clothModel, weaponModel, hatModel, fuweaponModel, weaponEffectModel } = this.fighterObject;
    return this.changeSkins(clothModel || this.bareBody, weaponModel, hatModel, fuweaponModel, weaponEffectModel);
  }

  initEquipments(): void {
    this.wearEquipments();
  }

  /** The worn pieces have changed. */
  updateEquipments(): void {
    if (this.wearEquipments()) this.setAction(this.action, this.dir, true, true);
  }

  showWing(): void {
    const { wingModel, fashionFlyingId } = this.fighterObject;
    this.updateWing(wingModel);
    this.updateFlying(Number(cm.title[fashionFlyingId]?.effectmodel) || 0);
  }
  showYXWing(): void {
    this.updateWing(Number(cm.title[this.fighterObject.fashionYXWingId]?.model) || 0);
  }
  updateWing(model: number): boolean {
    return this.animal?.setModel(AnimationType.Wing, model) ?? false;
  }
  updateFlying(_model: number): void {}

  // Bars and marks over the figure

  setBlood(current: number, maximum: number, show = false, showValue = true): void {
    const { level, shieldval: shield } = this.fighterObject;
    const career = gd.player.getSetState(WITH_CAREER) === true ? this.fighterObject.career : undefined;
    this._entityInfo?.setBlood({ current, maximum, shield, level, career }, show, showValue);
  }
  setInner(value: number, maximum: number): void {
    this._entityInfo?.setInner(value, maximum);
  }
  setHuDun(value: number, maximum: number): void {
    this._entityInfo?.setHuDun(value, maximum);
  }
  /** Mana is shown by windows only. */
  setMp(_value: number, _maximum: number): void {}
  updateShenMo(mark?: string): void {
    this._entityInfo?.setShenMoIcon(mark);
  }

  /** A number or word flies up from the figure. */
  showBloodEffect(value: number, lane: number, kind: number): void {
    if (!gd.player.getSetState(NUMBERS) || !this._entityInfo || !this.inView) return;
    const shown = this.mine ? cm.damage[kind]?.side : kind;
    if (shown === undefined || this.hidesNumber(kind)) return;
    showBloodEffect(this, kind === RESISTED || shown === RESISTED ? 0 : value, lane, shown);
  }
  protected hidesNumber(_kind: number): boolean {
    return false;
  }

  setBodyFilter(filter: FilterKind | null): void {
    this.animal?.setBodyFilter(filter);
  }
  override setMouseFilter(filter: FilterKind | null): void {
    this.animal?.setMouseFilter(filter);
  }

  /** Paralysis also colours the effect that shows it. */
  changeEffectMB(on: boolean): void {
    for (const effect of this._effects) if (PARALYSIS_EFFECTS.includes(effect.eid)) effect.setFilter(on ? 'stone' : null);
  }

  // Moving

  protected override onMoveStep(): void {
    if (!this.yeman) return;
    this.huanying ??= new Afterimages();
    this.huanying.step(this, this.dir);
  }
  protected override onMoveHalf(): void {
    this.leaveFootprint();
  }
  protected override onMoveComplete(): void {
    this.leaveFootprint();
    super.onMoveComplete();
  }

  private leaveFootprint(): void {
    const { fashionFootId } = this.fighterObject;
    if (!fashionFootId || !this.inView || gd.player.getSetState(FOOTPRINTS) !== false || !gd.player.main_show || gd.map.isMapSimple) return;
    const effect = Number(cm.title[fashionFootId]?.effectmodel) || 0;
    const { x: dx, y: dy } = fileOffset(cm.effect[effect], PRINT.x, PRINT.y);
    if (effect) SceneEffectManager.Instance.addEffect(effect, this.x, this.y, SceneLayer.effectBelow, { loop: 1, footEff: true, dx, dy });
  }

  override update(now: number, ms: number): void {
    super.update(now, ms);
    this.huanying?.update();
  }

  // Death and life

  /** Falls. Others may pass over its cell from now on. */
  die(): void {
    this.fighterObject.isDead = true;
    this.movePostion = null;
    this.isMove = false;
    this.setAction(Action.DIE, DirectionType.DOWN);
    if (emIns.lastSelect === this.uid) emIns.selectEntity();
    this._entityInfo?.dispose();
    this._entityInfo = null;
    this.standUp();
  }

  relive(): void {
    const { fighterObject: fighter } = this;
    this.enabled = true;
    this.mabi = false;
    fighter.isDead = false;
    this.createComponents(fighter);
    this.setBlood(fighter.truehp, fighter.maxHp, true, true);
    if (fighter.trueInner > 0) this.setInner(fighter.trueInner, fighter.maxInner);
    this._hideInfo = false;
    this.checkInfoInview();
    this.setAction(Action.IDLE, this.dir, true);
  }
}
