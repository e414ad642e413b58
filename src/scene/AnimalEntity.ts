import { shadow } from '../art/world/marks';
import { cm, emIns, gd, sceneManager } from '../core/live';
import { Image } from '../engine/Image';
import { pictureOf } from '../engine/pictures';
import { AnimationPlayer, type Look } from './AnimationPlayer';
import { Action, AnimationType, DirectionType } from './AnimationType';
import { Entity } from './Entity';
import { EntityInfo } from './EntityInfo';
import type { FighterObject } from './GameObject';

const SHADOWS = 4;
const INFOS = 9;
const UNSEEN = { 1: 91018, 2: 91019 } as const;

/** Base of everything that fights and is drawn as a figure of layers. */
export class AnimalEntity extends Entity {
  fighterObject!: FighterObject;
  action: number = Action.IDLE;
  dir: number = DirectionType.DOWN;
  protected shadow: Image | null = null;

  override createComponents(object: FighterObject): void {
    super.createComponents(object);
    this.fighterObject = object;
    this.dir = object.dir;
    if (!this._entityInfo) this.makeInfo();
  }

  protected makeInfo(): void {
    const object = this.fighterObject;
    this._entityInfo = sceneManager.getLayer(INFOS).addChild(new EntityInfo(this.mine ? '5FBF6A' : 'CF4330'));
    if (this.entityType !== 9) this._entityInfo.setText('NICKNAME', object.name, object.nameColor || '#F4EAD3');
    this.setBlood(object.truehp, object.maxHp, true);
    this._entityInfo.setPosition(this.x, this.y);
    this.checkInfoInview();
  }

  override get isDead(): boolean {
    return this.fighterObject.isDead;
  }

  /** Who the figure shows, for models that are drawn. */
  protected get look(): Look {
    const { name, career, sex } = this.fighterObject;
    return { name, career, sex };
  }

  override initDisplay(): void {
    super.initDisplay();
    const player = new AnimationPlayer(this.look);
    player.urgent = this.mine;
    this.animal = this.display!.addChild(player);
    this.shadow = sceneManager.getLayer(SHADOWS).addChild(new Image(pictureOf(shadow())));
    this.shadow.anchorOffsetX = this.shadow.width / 2;
    this.shadow.anchorOffsetY = this.shadow.height / 2;
    this.shadow.setPosition(Math.round(this.x), Math.round(this.y));
    // Attack and cast play once for each order; the dead stay as they fell.
    player.roundHandler = () => {
      if (this.action === Action.DIE) player.freeze();
      else if (this.action === Action.ATTACK || this.action === Action.CAST) this.setAction(Action.IDLE);
    };
    this.initEquipments();
    this.setAction(this.action, this.dir, true);
    if (this.isDead) player.freeze();
  }

  override removeFromView(): void {
    this.shadow?.dispose();
    this.shadow = null;
    super.removeFromView();
  }

  override setPixelPosition(x: number, y: number): void {
    super.setPixelPosition(x, y);
    this.shadow?.setPosition(Math.round(x), Math.round(y));
  }

  /** The facing that is drawn. */
  protected getRealDir(facing: number): number {
    return facing;
  }

  setAction(action: number, facing = -1, force = false): void {
    this.action = action;
    if (facing >= 0) this.dir = facing;
    const { animal } = this;
    if (!animal) return;
    animal.attackSpeed = this.entityType === 6 && (action === Action.ATTACK || action === Action.CAST) ? this.fighterObject.attackSpeed : 0;
    animal.setAction(action, action === Action.DIE ? this.dir : this.getRealDir(this.dir), force);
    if (this._entityInfo) this._entityInfo.tall = animal.bodySkin?.seat ?? 0;
  }

  /** Puts body, weapon, hat and glow on the figure; true when something changed. A body that hides the head is bare. */
  changeSkins(body: number, weapon = 0, hat = 0, glow = 0): boolean {
    const { animal, fighterObject: fighter } = this;
    if (!animal) return false;
    let bare = gd.player.checkShowHead(body) || gd.player.checkShowHead2(body);
    if (fighter.isShowfs || fighter.isUseBuffSkill) {
      body = (fighter.isShowfs ? fighter.fashenModel : fighter.fashenDefModel) || this.defaultAvatar;
      bare = true;
    }
    const changes = [
      animal.setModel(AnimationType.Body, body),
      animal.setModel(AnimationType.Hat, bare ? 0 : hat),
      animal.setModel(AnimationType.Weapon, bare ? 0 : weapon),
      animal.setModel(AnimationType.WEAPON_EFFECT, bare ? 0 : glow),
    ];
    return changes.includes(true);
  }

  /** The body of an avatar without a model of its own, by career and sex. */
  private get defaultAvatar(): number {
    const { career, sex } = this.fighterObject;
    const [first] = Object.values(cm.fashenlv?.[1] ?? {}) as { model?: string }[];
    return Number(String(first?.model ?? '').split('#')[2 * (career - 1) + sex - 1]) || this.unseenBody;
  }

  /** The body of somebody without clothes. */
  protected get unseenBody(): number {
    return UNSEEN[this.fighterObject.sex === 2 ? 2 : 1];
  }

  initEquipments(): void {
    const { clothModel, weaponModel, hatModel, weaponEffectModel } = this.fighterObject;
    this.changeSkins(clothModel || this.unseenBody, weaponModel, hatModel, weaponEffectModel);
    this.showWing();
  }

  showWing(): void {
    this.animal?.setModel(AnimationType.Wing, this.fighterObject.wingModel);
  }

  setBlood(life: number, maximum: number, show = false): void {
    this._entityInfo?.setBlood(life, maximum, show, this.fighterObject.shieldval);
  }

  /** Falls, and lets others pass over its cell. */
  die(): void {
    this.fighterObject.isDead = true;
    this.movePostion = null;
    this.setAction(Action.DIE);
    if (emIns.lastSelect === this.uid) emIns.selectEntity();
    this._entityInfo?.dispose();
    this._entityInfo = null;
    if (this._seat && !this.cancross) gd.map.removeUnWalk(this.gridX, this.gridY);
    this._seat = false;
  }

  relive(): void {
    this.enabled = true;
    this.mabi = false;
    this.fighterObject.isDead = false;
    this.createComponents(this.fighterObject);
    this._hideInfo = false;
    this.checkInfoInview();
  }
}
