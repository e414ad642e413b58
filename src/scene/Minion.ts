import type { MonsterRow } from '../config/rows';
import { splitNum } from '../config/split';
import { BEAST, PET } from '../core/entityType';
import { gd } from '../core/live';
import { ActionSound } from './ActionSound';
import { AnimalEntity } from './AnimalEntity';
import type { Look } from './AnimationPlayer';
import { Action, AnimationType } from './AnimationType';
import type { MonsterObject } from './GameObject';
import { GameObjectCreator } from './GameObjectCreator';
import { EntityInfoType } from './info/EntityInfo';
import { substituteRow } from './Monster';
import { Speech } from './Speech';
import { isOn } from './settings';

/** Kinds of rows: beasts that a setting hides, and pets. */
const Kind = { beast: 8, pet: 10 } as const;
/** Settings of the role that say what is seen of them. */
const S = { hidePets: 1172, names: 1192, simple: 2007, hideBeasts: 2010, hidePetNames: 3012 } as const;
/** Rows that are drawn as persons. */
const PERSONS = [8002901, 8002906] as const;
/** The body of those without a model. */
const BARE = 91019;
const NAME_COLOR = '#F4EAD3';

/** A summoned beast or a pet: it follows its master. */
export class Minion extends AnimalEntity {
  monsterObject!: MonsterObject;
  private speech: Speech | null = null;

  override createComponents(object: MonsterObject): void {
    this.monsterObject = object;
    super.createComponents(object);
    this.shadowShape = splitNum(object.config.shadow);
    this.speech ??= new Speech(this, object.monsterid);
  }

  /** Pets have no name line of their own at first. */
  protected override writeName(): void {
    if (this.entityType !== PET) super.writeName();
  }

  get config(): MonsterRow {
    return this.monsterObject.config;
  }
  private get isPerson(): boolean {
    return !this.config.model || (this.config.id >= PERSONS[0] && this.config.id <= PERSONS[1]);
  }
  /** The own character has called it. */
  get isOwn(): boolean {
    return this.mine && !!this.monsterObject.masterId?.equals(gd.player.uid);
  }

  protected override get look(): Look {
    return { name: this.config.name, ...(!this.isPerson && this.entityType === PET && { as: 'pet' }) };
  }

  override initDisplay(): void {
    super.initDisplay();
    const { animal, config } = this;
    const add = (action: number, sound: number | undefined, mode: number, pause = 0) =>
      sound && animal!.addActionSound(action, new ActionSound(sound, mode, pause));
    add(Action.DIE, config.dieaudio, 0);
    add(Action.ATTACK, config.attackaudio, 1);
    add(Action.WALK, config.walkaudio, 1, 30);
    this.checkNames();
  }

  protected override dressUp(): void {
    if (this.isPerson) this.animal!.setModel(AnimationType.Body, Number(this.config.model) || BARE, this.look);
    else this.showAnimalType();
    if (this.fighterObject.fashionYXWingId > 0) this.showYXWing();
  }

  showAnimalType(): boolean {
    const { config, monsterObject } = this;
    if (!config.model) return false;
    const simple = isOn(S.simple) && !this.isOwn ? substituteRow()?.model : undefined;
    const changed = this.bianshen(Number(monsterObject.petModel || simple || config.model));
    if (changed) this.showModelScale();
    return changed;
  }

  /** Minions may be smaller than drawn. */
  showModelScale(): void {
    const row = (isOn(S.simple) && substituteRow()) || this.config;
    if (this.animal) this.animal.scale = (row.scale || 100) / 100;
  }

  bianshen(model: number): boolean {
    return this.animal?.setModel(AnimationType.Monster, model, this.look) ?? false;
  }

  /** Takes the look and the name of another creature, and goes on with what it does. */
  become(row: MonsterRow, name: string): void {
    this.monsterObject.config = row;
    this.showAnimalType();
    this._entityInfo?.setTexts(EntityInfoType.NICKNAME, name, true, NAME_COLOR);
    this.checkNames();
    this.setAction(this.action, this.dir, true);
  }

  override checkHide(): void {
    const { type } = this.config;
    const hidden =
      (type === Kind.pet && !this.mine && isOn(S.hidePets)) || (type === Kind.beast && isOn(S.hideBeasts)) || gd.map.isMapSimple;
    this.hideDisplay(hidden);
    this.checkNames();
  }
  private checkNames(): void {
    const { type } = this.config;
    if (type === Kind.pet) this._entityInfo?.showText(EntityInfoType.NICKNAME, !isOn(S.hidePetNames));
    if (type === Kind.beast) this._entityInfo?.showText(EntityInfoType.NICKNAME, isOn(S.names));
  }
  override checkSystemSet(key: number): void {
    if ((Object.values(S) as number[]).includes(key)) this.checkHide();
  }

  protected override hidesNumber(kind: number): boolean {
    return this.entityType === BEAST && kind === 113;
  }

  override dispose(): void {
    if (this.disposed) return;
    this.speech?.clearHeart();
    super.dispose();
    GameObjectCreator.monsterPool.push(this.monsterObject);
  }
}
