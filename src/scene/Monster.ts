import type { MonsterRow } from '../config/rows';
import { number, numbers, setting } from '../config/setting';
import { splitNum } from '../config/split';
import { Capability } from '../core/Capability';
import { DirectionType } from '../core/DirectionType';
import { cm, emIns, gd } from '../core/live';
import { js_gameVars, Vars } from '../core/settings';
import { CommonUtils } from '../util/CommonUtils';
import { AnimalEntity } from './AnimalEntity';
import type { Look } from './AnimationPlayer';
import { AnimationType } from './AnimationType';
import type { EntityEffect } from './effects/EntityEffect';
import { fileOffset } from './effects/playEffect';
import { SceneEffectManager } from './effects/SceneEffectManager';
import type { MonsterObject } from './GameObject';
import { GameObjectCreator } from './GameObjectCreator';
import { EntityInfoType } from './info/EntityInfo';
import { Speech } from './Speech';
import { hasFewPictures, isOn } from './settings';

const NAME = EntityInfoType.MONSTERNAME;
/** Kinds of monsters whose name shows at once; those who keep it when they aren't selected; whom the simple look changes. */
const NAMED = [4, 9, 12, 15, 16, 6, 7, 14];
const KEEPS_INFO = [4, 7, 9, 12, 14];
const SIMPLE = [1, 4, 9, 12, 14];
const CART = 6;
const GATHERED = 7;

/** Settings of the role that say what is seen of monsters. */
const S = { names: 1131, digits: 1149, hide: 1156, titles: 1159, full: 1171, bars: 1195, simple: 2007 } as const;
const RING_COLOR = 0x1f801;
/** How high the bar of a monster lies that isn't larger than others, and how far over its head numbers begin to fly. */
const BAR = 78;
const NUMBERS_ABOVE = 37;
const SPARKLE = 500;
/** The monster whose look all common ones take for players who want them simple. */
const substitute = setting(39401, number());
export const substituteRow = (): MonsterRow | undefined => cm.monster[substitute()];
/** How many cells the ring around the own escort cart reaches. */
const cartRing = setting(9401, number());
/** What can be gathered without ever sparkling (rows of `monster`). */
const withoutSparkle = setting(50008, numbers());

/** A monster, a boss, a thing to gather, or an escort cart. */
export class Monster extends AnimalEntity {
  _monsterObject!: MonsterObject;
  private speech: Speech | null = null;
  private _circleEffect: EntityEffect | undefined;
  private _caijiEff: EntityEffect | undefined;
  /** The side to which it turned last, for sheets with four facings. */
  private lastLeft = false;

  get monsterObject(): MonsterObject {
    return this._monsterObject;
  }
  get config(): MonsterRow {
    return this._monsterObject.config;
  }
  private get kind(): number {
    return this.config.type ?? 0;
  }
  /** What the row hides: 0 nothing, 1 the digits, 2 and 3 the bar, too. */
  private get hidden(): number {
    return this.config.fixHurt === 2 ? 3 : (splitNum(this.config.hpType)[0] ?? 0);
  }

  override createComponents(object: MonsterObject): void {
    this._monsterObject = object;
    this.cancross = [2, 3].includes(gd.map.config?.cancross ?? 0);
    super.createComponents(object);
    const { config, _entityInfo: info } = this;
    if (!info) return;
    if (config.bloodY) {
      info.setBloodY(BAR);
      info.setNameY(config.bloodY + NUMBERS_ABOVE);
    }
    if (config.circle && !this._circleEffect)
      this._circleEffect = SceneEffectManager.Instance.addEntityEffect(this, config.circle, 0, 0, { pos: 0, size: config.circleScale });
    if (config.radius) info.addEclipse(2 * config.radius, RING_COLOR);
    if (this.kind === CART && this.mine) info.addEclipse(2 * cartRing(), RING_COLOR);
    if (object.titleId > 0) info.setTitle(object.titleId, isOn(S.titles));
    this.speech ??= new Speech(this, object.monsterid);
  }

  protected override writeName(): void {
    const { config, _monsterObject: object } = this;
    if (config.fixHurt === 2) return;
    const special = js_gameVars.WXGS ? config.name3Sh : config.name3;
    const shown = (!!special || NAMED.includes(this.kind)) && isOn(S.names);
    this._entityInfo!.setTexts(NAME, special || object.name, shown, object.nameColor || '#F4EAD3');
  }

  protected override get look(): Look {
    return { name: this.config.name };
  }

  override initDisplay(): void {
    super.initDisplay();
    this.showCaijiEff();
    this.showLife();
  }

  /** Bar and digits are for who is hurt or selected, as far as the player wants them. */
  private showLife(): void {
    const { truehp, maxHp } = this.fighterObject;
    if (!this.isDead && this.kind !== GATHERED) this.setBlood(truehp, maxHp, truehp < maxHp || emIns.lastSelect === this.uid);
  }

  protected override dressUp(): void {
    if (this._monsterObject.playerModel) this.changeSkins(this._monsterObject.playerModel);
    else this.showAnimalType();
  }

  /** Chooses the model; true when it is another one now. */
  showAnimalType(): boolean {
    const { config, kind } = this;
    if (!config.model || this._monsterObject.playerModel) return false;
    const simple = isOn(S.simple) && SIMPLE.includes(kind) && !(kind === 4 && config.circle);
    const special = config.id === 71 && [2, 17].includes(Number(Vars.platform)) ? 4598 : 0;
    const model = Number((simple && substituteRow()?.model) || special || config.model);
    const changed = this.bianshen(model);
    if (changed) this.showModelScale();
    return changed;
  }

  showModelScale(): void {
    const row = (isOn(S.simple) && substituteRow()) || this.config;
    if (this.animal) this.animal.scale = Math.max(100, row.scale ?? 100) / 100;
  }

  bianshen(model: number): boolean {
    return this.animal?.setModel(AnimationType.Monster, model, this.look) ?? false;
  }

  /** On small devices most monsters are drawn from four sides only. */
  override getRealDir(facing: number): number {
    if (!hasFewPictures() && !(Capability.mobileUI && this.config.truedir !== 1)) return facing;
    const side = facing < 0 ? this.dir : facing;
    if (side > 4) this.lastLeft = true;
    else if (side >= 1 && side <= 3) this.lastLeft = false;
    const table = this.lastLeft ? DirectionType.EIGHT_FROM_FOUR_DIRS_LEFT : DirectionType.EIGHT_FROM_FOUR_DIRS_RIGHT;
    return table[side]!;
  }

  /** A thing that can be gathered now sparkles. */
  showCaijiEff(): void {
    if (this._caijiEff || !CommonUtils.checkIsCJ(this)) return;
    const allowed = [1, -2].includes(Number(gd.cangbaotu.checkCanPick(this.config, this) ?? 1));
    if (!allowed || withoutSparkle().includes(this.config.id)) return;
    const { x, y } = fileOffset(cm.effect[SPARKLE], 280, 150);
    this._caijiEff = SceneEffectManager.Instance.addEntityEffect(this, SPARKLE, x, y);
  }

  /** It became the selected one, or stops being it. Common ones show nothing over their heads until then. */
  override noCore(unselected: boolean): void {
    const { _entityInfo: info, kind } = this;
    if (!info || this.isDead) return;
    const keeps = KEEPS_INFO.includes(kind);
    if (keeps) info.showText(NAME, isOn(S.names));
    this.hideInfo(unselected && !keeps);
    if (unselected) {
      info.hideBlood();
      return info.showBloadValue(false);
    }
    if (kind === GATHERED || this.hidden > 1) return;
    const { truehp, maxHp } = this.fighterObject;
    this.setBlood(truehp, maxHp, true);
  }

  override setBlood(current: number, maximum: number, show = false, showValue = true): void {
    if (this.config.fixHurt === 2 || !this._entityInfo) return;
    if (show) this.hideInfo(false);
    if (this.hidden < 2) this._entityInfo.setBlood({ current, maximum }, show, showValue && this.hidden === 0);
  }

  protected override hidesNumber(kind: number): boolean {
    return this.config.numberHide === 1 && (kind === 0 || kind === 26);
  }

  override checkHide(): void {
    this.checkSystemSet(S.hide);
  }

  override checkSystemSet(key: number): void {
    const { _entityInfo: info, kind } = this;
    if ((key === S.hide || key === S.full) && kind === 1) this.hideDisplay(isOn(S.hide) || !isOn(S.full));
    if (key === S.titles && this._monsterObject.titleId > 0) info?.setTitle(this._monsterObject.titleId, isOn(key));
    if (key === S.names) info?.showText(NAME, isOn(key) && kind !== 1);
    if (key === S.bars || key === S.digits) this.showLife();
  }

  override die(): void {
    super.die();
    this._circleEffect?.die();
    this._circleEffect = undefined;
    this.speech?.clearHeart();
  }

  override dispose(): void {
    if (this.disposed) return;
    this.speech?.clearHeart();
    super.dispose();
    const owners = gd.arpgInst.ownerDic;
    const owner = owners[this.uid];
    if (owner) GameObjectCreator.ownerInfo.push(owner);
    delete owners[this.uid];
    GameObjectCreator.monsterPool.push(this._monsterObject);
  }
}
