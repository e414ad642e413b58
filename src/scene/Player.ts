import { ownLight } from '../art/world/marks';
import { Item } from '../config/item';
import { named, numbers, setting, text, texts } from '../config/setting';
import { splitNum } from '../config/split';
import { cm, gd, ncm } from '../core/live';
import { js_gameVars, Vars, zara } from '../core/settings';
import { Image } from '../engine/Image';
import { pictureOf } from '../engine/pictures';
import { DateUtil } from '../util/DateUtil';
import { Lang } from '../util/Lang';
import { Logic } from '../util/Logic';
import { RunSound } from './ActionSound';
import { AnimalEntity } from './AnimalEntity';
import { Action, AnimationType } from './AnimationType';
import type { OwnAI } from './ai/OwnAI';
import { dress, findWing } from './appearance';
import { CarriedEffects } from './CarriedEffects';
import type { PlayerObject } from './GameObject';
import { GameObjectCreator } from './GameObjectCreator';
import { IdleWatch } from './IdleWatch';
import { EntityInfoType } from './info/EntityInfo';
import { effects } from './player/effects';
import { SEEN } from './player/seen';
import { signs } from './player/signs';
import { isOn } from './settings';

/** The body in which others appear, by career, while the player saves work. */
const plainBodies = setting(990107, numbers());
/** The bodies that are a whole figure: no weapon, hat or effect is drawn with them. */
const wholeBodies = setting(990104, texts());

const T = EntityInfoType;
const NAMES = [T.NICKNAME, T.XIANWEI, T.UNIONNAME, T.ZUIE, T.FEISHENG];
const REVIEW_BODY = 120046;
/** What the own character does next, and the sides from which it is drawn; the others are their mirror images. */
const NEXT_ACTIONS = [Action.RUN, Action.WALK, Action.ATTACK];
const DRAWN_SIDES = [4, 3, 2, 1, 0];
const DESTROYER = '毁灭之影';

/** Platforms whose players are told when they leave or enter a zone where nobody can attack them. */
const tellsZones = setting(39801, named('platform#platform…', text));

const parts = [effects, signs];
type Parts = typeof effects & typeof signs;

/** What the files beside add to the class. */
export interface Player extends Parts {}

/** A player on the map: the own character, another one, or the image of one. */
// biome-ignore lint/suspicious/noUnsafeDeclarationMerging: the operations are put on the prototype below
export class Player extends AnimalEntity {
  playerObject!: PlayerObject;
  /** When the own character last struck at its player's wish; the zone's answer doesn't repeat the blow. */
  castAt = Number.NEGATIVE_INFINITY;
  readonly carried = new CarriedEffects(this);
  private readonly idle = new IdleWatch();

  override createComponents(object: PlayerObject): void {
    this.playerObject = object;
    this.cancross = [1, 3].includes(gd.map.config?.cancross ?? 0);
    super.createComponents(object);
    this.updateUnionName(object.unionName);
    this.updateJunX(object.career);
    this.updateShenYinEff();
    this.updateJxRankName();
    this.updateFsName();
    this.updateNameColor(object.nameColor || undefined);
    this.updateZuiEValue();
    this.updateAssist();
    this.updateTitles();
    this.updateMembership();
  }

  protected override writeName(): void {
    this.updateName(this.playerObject.name);
  }

  /** The role of this account. */
  get isOwn(): boolean {
    return gd.player.uid?.toString() === this.uid;
  }
  get ai(): OwnAI {
    return this._entityAI as OwnAI;
  }
  /** Everything that it wears shows: the own side always, others when the player wants it. */
  private get showsAll(): boolean {
    return this.mine || isOn(SEEN.full);
  }

  override initDisplay(): void {
    super.initDisplay();
    const { playerObject: object, _entityInfo: info } = this;
    if (this.mine) this.animal!.addActionSound(Action.RUN, RunSound);
    if (this.isFirst) {
      const light = this.display!.addChildAt(new Image(pictureOf(ownLight())), 0);
      light.additive = true;
      light.setPosition(-light.width / 2, -light.height / 2);
    }
    const hurt = object.truehp < object.maxHp;
    this.setBlood(object.truehp, object.maxHp, this.isOwn || hurt, this.isOwn || hurt);
    this.setInner(object.trueInner, object.maxInner);
    this.setHuDun(object.hudun, object.hudunMax);
    if (info) {
      for (const key of [SEEN.bars, SEEN.names]) this.checkSystemSet(key);
      this.updateTitles();
    }
    this.showCarried();
    if (object.name.endsWith(DESTROYER)) this.showYingEff();
  }

  private showCarried(): void {
    this.initLightRing();
    this.initZhenfa();
    this.initDouqi();
    this.initGuard();
    this.checkDuplicateEntityEff();
    this.setInvisible(this.playerObject.invisible);
  }

  /** It has come back with new data: the figure on the screen follows. */
  comeBack(): void {
    if (!this.animal) return;
    this.animal.setModel(AnimationType.FSBody, this.playerObject.henshinModel);
    this.dressUp();
    this.showCarried();
  }

  protected override dressUp(): void {
    if (this.showsAll) super.dressUp();
    else this.changeSkins(this.plainBody);
    if (this.playerObject.henshinModel) this.updateHenShin();
  }

  /** How others look while the player saves work. */
  private get plainBody(): number {
    return plainBodies()[this.playerObject.career - 1] || this.bareBody;
  }

  override changeSkins(body: number, weapon = 0, hat = 0, second = 0, glow = 0): boolean {
    if (this.mine && js_gameVars.foreignSH && zara.isIOSbuild) body = REVIEW_BODY;
    if (wholeBodies().includes(String(body))) weapon = hat = second = glow = 0;
    // Some clothes bring a shadow of their own.
    const { fashionClothId, clothItemId } = this.playerObject;
    this.shadowShape = splitNum(fashionClothId ? cm.title[fashionClothId]?.shadow : cm.item[clothItemId]?.[Item.shadow]);
    const changed = super.changeSkins(body, weapon, hat, second, glow);
    // Whoever steers a figure sees at once when its legs lag behind.
    if (changed && this.isOwn) this.animal!.resLoadComplete = () => this.animal?.loadAhead(NEXT_ACTIONS, DRAWN_SIDES, false);
    return changed;
  }

  protected override wearEquipments(): boolean {
    return this.showsAll ? super.wearEquipments() : this.changeSkins(this.plainBody);
  }

  /** Finds the models for what is worn now, and shows them. */
  redress(): void {
    dress(this.playerObject);
    this.updateEquipments();
  }
  updateSex(): void {
    findWing(this.playerObject);
    this.updateWing(this.playerObject.wingModel);
    this.redress();
    this.setAction(this.action, this.dir, true, true);
  }

  override updateWing(model: number): boolean {
    const { fashionClothId, fashionZuoqiId, isUseBuffSkill } = this.playerObject;
    const hidden =
      Logic.hideWing(fashionClothId) ||
      (this.rides && Logic.hideWing(fashionZuoqiId)) ||
      !this.showsAll ||
      gd.map.isMapSimple ||
      isUseBuffSkill;
    return super.updateWing(hidden ? 0 : model) && model > 0;
  }

  /** The mount in the air lifts its rider, and everything that hangs on him. */
  override updateFlying(model: number): void {
    const { animal } = this;
    if (!animal) return;
    animal.setModel(AnimationType.FlyFashion, this.showsAll ? model : 0);
    const flies = animal.modelOf(AnimationType.FlyFashion) > 0;
    const lift = flies ? (cm.title[this.playerObject.fashionFlyingId]?.offsety ?? 0) : 0;
    animal.changeAnimPos(lift);
    if (lift === this.modelAddY) return;
    this.modelAddY = lift;
    this.placeDisplay(Math.round(this.x), Math.round(this.y));
    this.updateEffect();
  }

  updateHenShin(): void {
    this.animal?.setModel(AnimationType.FSBody, this.playerObject.henshinModel);
    this.setAction(this.action, this.dir, true, true);
  }
  clearHenShin(): void {
    this.playerObject.henshinModel = 0;
    this.animal?.setModel(AnimationType.FSBody, 0);
    this.setAction(this.action, this.dir, true, true);
  }

  /** The avatar's body came, went or changed. */
  changefashen(): void {
    this.wearEquipments();
    this.showWing();
    this.initGuard();
    this.setAction(this.action, this.dir, true);
  }
  changeHuashen(): void {
    this.initZhenfa();
  }

  /** Nobody sees an invisible player but the own side. */
  setInvisible(on: boolean): void {
    this.playerObject.invisible = on;
    if (!this.mine) return this.hideDisplay(on || this.isHidden());
    if (this.display) this.display.alpha = on ? 0.5 : 1;
  }

  // Settings

  override checkHide(): void {
    this.checkSystemSet(SEEN.hidePlayers);
  }

  override checkSystemSet(key: number): void {
    const { playerObject: object, _entityInfo: info } = this;
    const on = isOn(key);
    switch (key) {
      case SEEN.hidePlayers:
      case SEEN.hideFriends:
        if (!this.isFirst) this.hideDisplay(this.isHidden() || (object.invisible && !this.mine));
        break;
      case SEEN.hideRing:
        this.initLightRing();
        break;
      case SEEN.digits:
        info?.showBloadValue(on);
        this.updateShenYinEff();
        break;
      case SEEN.titles:
      case SEEN.ownTitles:
        this.updateTitles();
        break;
      case SEEN.full:
        if (this.isFirst) break;
        this.wearEquipments();
        this.showWing();
        this.updateLightRing();
        this.setAction(this.action, this.dir, true);
        break;
      case SEEN.names:
        for (const line of NAMES) info?.showText(line, on);
        break;
      case SEEN.rank:
        this.updateJunX(object.career);
        break;
      case SEEN.bars:
        if (on) {
          info?.showBlood();
          info?.showHuDun();
        } else {
          info?.hideBlood();
          info?.hideHuDun();
        }
        break;
      case SEEN.career:
        info?.showCareer(on ? object.career : undefined);
        break;
      case SEEN.defaultHat:
        this.wearEquipments();
        this.setAction(this.action, this.dir, true);
        break;
    }
  }

  /** Others can be hidden: all of them, or those on whose side the fight mode puts the own character. */
  private isHidden(): boolean {
    if (this.isFirst) return false;
    return isOn(SEEN.hidePlayers) || (isOn(SEEN.hideFriends) && this.isFriend());
  }
  isFriend(): boolean {
    const { unionId, asuramId, groupId } = this.playerObject;
    const { unionid, asuramid } = gd.player;
    const guild = !!unionid && !unionid.isZero() && unionid.equals(unionId);
    switch (gd.arpgInst.fightModel) {
      case 1:
        return !!groupId && !groupId.isZero() && groupId.equals(gd.group.myTeam?.groupId);
      case 2:
        return guild;
      case 6:
        return !!asuramid && !asuramid.isZero() && asuramid.equals(asuramId);
      case 7: {
        const ally = unionId && gd.union.unionAllianceList[unionId.toString()];
        return guild || (!!ally && ally.time.toNumber() > DateUtil.serverNow());
      }
      default:
        return false;
    }
  }

  // The own character

  override setPosition(gridX: number, gridY: number): void {
    super.setPosition(gridX, gridY);
    if (!this.isFirst) return;
    const safe = gd.map.isSafe(gridX, gridY);
    if (safe === gd.arpgInst.issafe) return;
    gd.arpgInst.issafe = safe;
    if (tellsZones().includes(String(Vars.platform))) ncm.err(Lang.get(safe ? '您已进入安全区域' : '您已进入PK区域、区域内玩家可自由PK'));
    gd.player.zoneChanged();
  }

  /** The camera looks at the character, once a frame. */
  checkPos(x: number, y: number): void {
    this.idle.check(x, y);
  }

  override dispose(): void {
    if (this.disposed) return;
    super.dispose();
    GameObjectCreator.playerPool.push(this.playerObject);
  }

  /** Ends whatever the character is doing. */
  standFree(): void {
    this.pathArr = null;
    this.movePostion = null;
    this.isMove = false;
    gd.map.lastTouchedPoint = null;
  }
}

for (const part of parts) Object.defineProperties(Player.prototype, Object.getOwnPropertyDescriptors(part));
