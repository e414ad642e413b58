import { ownLight } from '../art/world/marks';
import { Item } from '../config/item';
import { splitNum, splitText } from '../config/split';
import { constants } from '../core/constants';
import { cm, gd, ncm } from '../core/live';
import { js_gameVars, Vars, zara } from '../core/settings';
import { Image } from '../engine/Image';
import { pictureOf } from '../engine/pictures';
import { DateUtil } from '../util/DateUtil';
import { Html } from '../util/Html';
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

const T = EntityInfoType;
/** Settings of the role that say what is seen of players. */
const S = {
  digits: 1149,
  hidePlayers: 1153,
  hideFriends: 1154,
  rank: 1158,
  titles: 1159,
  guild: 1160,
  full: 1171,
  names: 1192,
  bars: 1195,
  career: 1198,
  hideRing: 1201,
  defaultHat: 2008,
  ownTitles: 2012,
} as const;
const NAMES = [T.NICKNAME, T.XIANWEI, T.UNIONNAME, T.ZUIE, T.FEISHENG];
/** Map classes without titles, and with the main one only. */
const TITLELESS = 57;
const ONE_TITLE = 61;
const GUILD_FIGHT = 86;
const YELLOW_CHANNEL = 155;
const REVIEW_BODY = 120046;
const DESTROYER = '毁灭之影';
const FORMATION_SLOT = 421;

const isOn = (key: number): boolean => gd.player.getSetState(key) === true;
const row = (id: number): string => String(cm.global[id]?.value ?? '');
/** The model or effect number of an appearance. */
const lookNumber = (id: number, column: 'model' | 'effectmodel' | 'specially'): number => Number(cm.title[id]?.[column]) || 0;

/** A player on the map: the own character, another one, or the image of one. */
export class Player extends AnimalEntity {
  playerObject!: PlayerObject;
  /** When the own character last struck at its player's wish; the zone's answer doesn't repeat the blow. */
  castAt = Number.NEGATIVE_INFINITY;
  protected readonly carried = new CarriedEffects(this);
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

  /** The role of this account. */
  get isOwn(): boolean {
    return gd.player.uid?.toString() === this.uid;
  }
  get ai(): OwnAI {
    return this._entityAI as OwnAI;
  }
  /** Everything that it wears shows: the own side always, others when the player wants it. */
  private get showsAll(): boolean {
    return this.mine || isOn(S.full);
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
      for (const key of [S.bars, S.names]) this.checkSystemSet(key);
      this.updateTitles();
    }
    this.initLightRing();
    this.initZhenfa();
    this.initDouqi();
    this.initGuard();
    this.checkDuplicateEntityEff();
    if (object.name.endsWith(DESTROYER)) this.showYingEff();
    this.setInvisible(object.invisible);
  }

  protected override dressUp(): void {
    if (this.showsAll) super.dressUp();
    else this.changeSkins(this.plainBody);
    if (this.playerObject.henshinModel) this.updateHenShin();
  }

  /** How others look while the player saves work. */
  private get plainBody(): number {
    return constants.JJ_SHOWMODELARR[this.playerObject.career - 1] || this.bareBody;
  }

  override changeSkins(body: number, weapon = 0, hat = 0, second = 0, glow = 0): boolean {
    if (this.mine && js_gameVars.foreignSH && zara.isIOSbuild) body = REVIEW_BODY;
    if (constants.UnShowModelArr.includes(String(body))) weapon = hat = second = glow = 0;
    const changed = super.changeSkins(body, weapon, hat, second, glow);
    this.fitShadow();
    return changed;
  }

  /** Some clothes bring a shadow of their own: place and size. */
  private fitShadow(): void {
    const { fashionClothId, clothItemId } = this.playerObject;
    const shape = fashionClothId ? cm.title[fashionClothId]?.shadow : cm.item[clothItemId]?.[Item.shadow];
    const [x, y, scaleX, scaleY] = splitNum(shape);
    if (!this.shadow || scaleY === undefined) return;
    this.shadow.setPosition(Math.round(this.x) + x!, Math.round(this.y) + y!);
    Object.assign(this.shadow, { scaleX, scaleY });
  }

  protected override wearEquipments(): boolean {
    return this.showsAll ? super.wearEquipments() : this.changeSkins(this.plainBody);
  }

  /** Finds the models for what is worn now, and shows them. */
  redress(deciding?: number): void {
    dress(this.playerObject, deciding);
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

  // Effects that it carries

  initLightRing(): void {
    const { lightRingId } = this.playerObject;
    const shown = this.isFirst ? (gd.wing.roleWing?.illusionId ?? lightRingId) : lightRingId;
    const ring = lightRingId && !isOn(S.hideRing) ? cm.ring[shown] : undefined;
    this.carried.replace('lightRing', ring?.group ? ring.effect : 0);
  }
  updateLightRing(): void {
    this.initLightRing();
  }

  initGuard(): void {
    const { guardModel, fashionshouhuId } = this.playerObject;
    this.carried.replace('guard', guardModel);
    this.carried.replace('shouhu', lookNumber(fashionshouhuId, 'specially'));
  }
  updateShouhu(id: number): void {
    this.playerObject.fashionshouhuId = id;
    this.initGuard();
  }

  /** The dark image of a player. */
  showYingEff(): void {
    this.carried.replace('ying', 1126);
    this.carried.replace('yingShow', 1127);
  }

  initDouqi(): void {
    this.carried.replace('douqi', cm.shenbao[this.playerObject.douqilv]?.effect2);
    this.setAction(this.action, this.dir, true);
  }
  /** Players have no fire of their own to show. */
  initYiHuo(): void {}

  /** The formation below: of an appearance, of the transcended body, or of the worn piece. */
  initZhenfa(): void {
    const { fashionMatrixId, huashenState, huashenId, zhenfaId } = this.playerObject;
    const matrix = gd.map.isMapSimple ? 0 : lookNumber(fashionMatrixId, 'effectmodel');
    const body = huashenState === 1 ? lookNumber(cm.huashen[huashenId]?.title ?? 0, 'effectmodel') : 0;
    if (matrix || body) return this.carried.replace('zhenfa', matrix || body);
    const item = this.isFirst ? (gd.player.equipInfo[FORMATION_SLOT]?.itemId ?? 0) : zhenfaId;
    this.carried.replace('zhenfa', item ? Logic.getEquipId(gd.player.sex, item, 6) : 0, 'zhenfaItem');
  }
  clearZhenfaEffect(): void {
    this.carried.replace('zhenfa', 0);
  }

  /** Marks who holds the guild fight's map. */
  checkDuplicateEntityEff(): void {
    const holds = gd.map.config?.cls === GUILD_FIGHT && this.realUid.equals(gd.arpgInst.gangFightingWNFCOwner);
    this.carried.replace('duplicateEntity', holds ? Number(row(18105)) : 0);
  }
  clearDuplicateEntityEff(): void {
    this.carried.replace('duplicateEntity', 0);
  }

  updateShenYinEff(config = this.playerObject.shenyinCfg): void {
    this.playerObject.shenyinCfg = config;
    this.carried.replace('shenyin', config?.effect, isOn(S.digits) ? 'shenyin' : 'shenyinLow');
    this._entityInfo?.locateY();
  }
  updateShenYin(): void {
    this.updateShenYinEff();
  }

  // What stands over it

  /** Military rank: an effect, or a line with its sign. */
  updateJunX(career: number, config = this.playerObject.junXCfg): void {
    this.playerObject.junXCfg = config;
    const info = this._entityInfo;
    const ofCareer = (value: unknown) => splitText(String(value ?? ''), '&')[career - 1];
    const effect = isOn(S.rank) && config?.effect ? Number(ofCareer(config.effect)) : 0;
    this.carried.replace('junX', effect);
    const name = isOn(S.rank) && !config?.effect ? String(config?.name ?? '') : '';
    const text = name.includes('&') ? (ofCareer(name) ?? '') : name;
    if (text) info?.setTexts(T.JUNXIANNAME, text, true, config?.color);
    else info?.hideText(T.JUNXIANNAME);
    info?.setFhLeftIcon(text && config?.lv ? `actor_hud_20${String(config.lv).padStart(2, '0')}` : null);
  }

  /** A line that its row writes as "text#colour". */
  private writeLine(kind: number, line: string | undefined): void {
    const [text, color] = splitText(line);
    if (text) this._entityInfo?.setTexts(kind, text, true, Number(color) || 0xffffff);
  }
  updateJxRankName(): void {
    this.writeLine(T.XIANWEI, this.playerObject.jxRankCfg?.title);
  }
  updateFsName(): void {
    this.writeLine(T.FEISHENG, this.playerObject.fsCfg?.headshow);
  }

  updateName(name: string): void {
    this.playerObject.name = name;
    this._entityInfo?.setTexts(T.NICKNAME, name, true, this.playerObject.nameColor || '#F4EAD3');
  }
  updateUnionName(name: string): void {
    this.playerObject.unionName = name;
    this._entityInfo?.setTexts(T.UNIONNAME, name ? `〔${name}〕` : '', true, '#7FDCC0');
  }
  setNameColor(color: number): void {
    this.playerObject.nameColor = color;
    this._entityInfo?.setTxtColor(T.NICKNAME, color);
  }
  updateNameColor(color?: number): void {
    const { unionId, punishmentNum, criminal } = this.playerObject;
    this.setNameColor(color ?? Logic.getColorByUnionId(unionId, punishmentNum, criminal, this));
  }
  updateZuiEValue(): void {
    const { punishmentNum, nameColor } = this.playerObject;
    const limit = Number(row(34908));
    if (limit > 0 && punishmentNum >= limit) this._entityInfo?.setTexts(T.ZUIE, `<罪恶值:${punishmentNum}>`, true, nameColor);
    else this._entityInfo?.hideText(T.ZUIE);
  }

  /** Who helps whom: a sign beside the name. */
  private updateAssist(): void {
    const { unionId, assistState, assistTargetId, id } = this.playerObject;
    if (!unionId || unionId.isZero()) return;
    const concerns = (one: typeof id | undefined) => !!one && (one.equals(gd.player.uid) || one.equals(gd.player.iAssistPlayer));
    if (assistState === 1 && concerns(assistTargetId)) this._entityInfo?.setNameRightIcon('assist_icon');
    else if (assistState === 2 && concerns(id)) this._entityInfo?.setNameRightIcon('assist_icon1');
  }

  private updateTitles(): void {
    const { titleId, titleId1, titleId2, fashionHuiJiId } = this.playerObject;
    const cls = gd.map.config?.cls;
    const shown = gd.player.getSetState(this.isOwn ? S.ownTitles : S.titles) !== false && cls !== TITLELESS;
    if (cls === ONE_TITLE) this._entityInfo?.setTitle(titleId, shown, 0, 0);
    else this._entityInfo?.setTitle(titleId, shown, titleId1, titleId2);
    this._entityInfo?.setHuiJi(fashionHuiJiId, shown);
  }
  /** Changes single titles; below 0 leaves one as it is. */
  updateTitle(first: number, second = -1, third = -1): void {
    const { playerObject: object } = this;
    if (first >= 0) object.titleId = first;
    if (second >= 0) object.titleId1 = second;
    if (third >= 0) object.titleId2 = third;
    this.updateTitles();
  }
  updateHuiJi(id: number): void {
    this.playerObject.fashionHuiJiId = id;
    this.updateTitles();
  }
  private updateMembership(): void {
    const { yellowBean, blueBean, wanka } = this.playerObject;
    this.setBlueZuan(Vars.$channel === YELLOW_CHANNEL ? yellowBean : blueBean, wanka);
  }
  setBlueZuan(record: PlayerObject['blueBean'], level: number): void {
    this._entityInfo?.setBlueZuan(record, level);
  }
  /** Members of the own group are told by the colour of their name. */
  updateTeamIcon(): void {
    this.updateNameColor();
  }

  /** Nobody sees an invisible player but the own side. */
  setInvisible(on: boolean): void {
    this.playerObject.invisible = on;
    if (!this.mine) return this.hideDisplay(on || this.isHidden());
    if (this.display) this.display.alpha = on ? 0.5 : 1;
  }

  // Settings

  override checkHide(): void {
    this.checkSystemSet(S.hidePlayers);
  }

  override checkSystemSet(key: number): void {
    const { playerObject: object, _entityInfo: info } = this;
    const on = isOn(key);
    switch (key) {
      case S.hidePlayers:
      case S.hideFriends:
        if (!this.isFirst) this.hideDisplay(this.isHidden() || (object.invisible && !this.mine));
        break;
      case S.hideRing:
        this.initLightRing();
        break;
      case S.digits:
        info?.showBloadValue(on);
        this.updateShenYinEff();
        break;
      case S.guild:
        info?.showText(T.UNIONNAME);
        break;
      case S.titles:
      case S.ownTitles:
        this.updateTitles();
        break;
      case S.full:
        if (this.isFirst) break;
        this.wearEquipments();
        this.showWing();
        this.updateLightRing();
        this.setAction(this.action, this.dir, true);
        break;
      case S.names:
        for (const line of NAMES) info?.showText(line, on);
        break;
      case S.rank:
        this.updateJunX(object.career);
        break;
      case S.bars:
        if (on) {
          info?.showBlood();
          info?.showHuDun();
        } else {
          info?.hideBlood();
          info?.hideHuDun();
        }
        break;
      case S.career:
        info?.showOrHideCareer(object.truehp, object.maxHp, object.level, object.career, on);
        break;
      case S.defaultHat:
        this.wearEquipments();
        this.setAction(this.action, this.dir, true);
        break;
    }
  }

  /** Others can be hidden: all of them, or those on whose side the fight mode puts the own character. */
  private isHidden(): boolean {
    if (this.isFirst) return false;
    return isOn(S.hidePlayers) || (isOn(S.hideFriends) && this.isFriend());
  }
  private isFriend(): boolean {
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
    if (row(39801).includes(String(Vars.platform))) ncm.err(Lang.get(safe ? '您已进入安全区域' : '您已进入PK区域、区域内玩家可自由PK'));
    gd.player.sendNotif(879);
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

  /** The colour that sides have in camp battles. */
  static readonly HOSTILE = Html.New165;
}
