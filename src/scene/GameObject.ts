import type { Cell } from '../config/cm';
import type { ItemRow } from '../config/item';
import type { MonsterRow } from '../config/rows';
import type { Long } from '../net/Long';
import type { In } from '../net/records';
import type { ILimitedPoolItem } from './LimitedPool';
import type { NpcRow } from './rows';

/** What is known of a thing that stands on the map. */
export class GameObject {
  id!: Long;
  /** Decimal text of the id: the key of every look-up. */
  uid = '';
  type = 0;
  /** 1 the own side, 2 drops, 3 everybody else. */
  group = 3;
  name = '';
  x = 0;
  y = 0;
  gridX = 0;
  gridY = 0;
  dir = 4;
}

/** A buff on a fighter, with the effects that show it. */
export interface ARpgBuffVO {
  /** The buff itself, and its row. */
  id: number;
  buffId: number;
  /** In seconds of server time; 0 or less for ever. */
  endTime: number;
  entityId: string;
  param: string;
  /** Takes the place of the row's own effect. */
  zlHuanHuaId?: number;
  overLying?: number;
  /** The end of its cooldown, for buffs on the bar. */
  cdTime?: number;
  /** Scene effects that show it. */
  effects?: number[];
}

/** What is known of anything that fights. Appearances are rows of the title table, models are numbers of figures. */
export class FighterObject extends GameObject {
  truehp = 0;
  delayhp = 0;
  maxHp = 0;
  trueMp = 0;
  delayMp = 0;
  maxMp = 0;
  /** Inner force, a third bar. */
  trueInner = 0;
  delayInner = 0;
  maxInner = 0;
  trueHushen = 0;
  /** Side in camp battles. */
  league = 0;
  hudun = 0;
  hudunMax = 0;
  shieldval = 0;
  isDead = false;
  level = 0;
  sex = 0;
  career = 0;
  bornX = 0;
  bornY = 0;
  nameColor = 0;
  attackSpeed = 0;
  masterId?: Long;
  groupId?: Long;
  unionId?: Long;
  unionName = '';
  asuramId?: Long;
  allianceGroup = 0;
  titleId = 0;
  titleId1 = 0;
  titleId2 = 0;
  arpgBuffList: Record<string, ARpgBuffVO> = {};
  canSearchCorpse = false;
  npcBuff = 0;

  weaponItemId = 0;
  clothItemId = 0;
  hatItemid = 0;
  fuweaponItemId = 0;
  yihuoId = 0;
  zqClothId = 0;
  /** The ring formation, whose wings show without an appearance. */
  ringItemId = 0;
  valdorClothId = 0;
  valdorWeaponId = 0;

  weaponModel = 0;
  weaponEffectModel = 0;
  clothModel = 0;
  hatModel = 0;
  fuweaponModel = 0;
  wingModel = 0;
  zuoqiModel = 0;
  petModel = 0;
  fashenModel = 0;
  fashenDefModel = 0;
  guardModel = 0;
  henshinModel = 0;

  fashionWeaponId = 0;
  fashionClothId = 0;
  fashionWingId = 0;
  fashionFootId = 0;
  fashionHuiJiId = 0;
  fashionFlyingId = 0;
  fashionZuoqiId = 0;
  fashionCloakId = 0;
  fashionFashenId = 0;
  fashionYXWingId = 0;
  fashionMatrixId = 0;
  fashionshouhuId = 0;

  /** 1 while riding; the kind is 2 for a mount, 4 for a flying appearance. */
  horseState = 0;
  horseType = 0;
  isShowfs = false;
  isUseBuffSkill = false;
  huashenState = 0;
  huashenId = 0;
  douqilv = 0;
  lightRingId = 0;
  zhenfaId = 0;
  assistState = 0;
  assistTargetId?: Long;
  punishmentNum = 0;
  criminal = false;
  isCollect = false;
  unionPosition = 0;
  camp = 0;
  /** Rows of military rank, seal, rank title and ascension. */
  junXCfg?: { lv?: number; name?: string; color?: number; effect?: Cell };
  shenyinCfg?: { effect?: number };
  jxRankCfg?: { title?: string };
  fsCfg?: { headshow?: string };
}

export class PlayerObject extends FighterObject implements ILimitedPoolItem {
  /** The role itself, or the role whose image this is. */
  userId!: Long;
  chuanshuoInfo?: object;
  /** Membership of two platforms. */
  blueBean?: In<67002>['bean'];
  yellowBean?: In<67002>['bean'];
  lingbaoType = 0;
  wanka = 0;
  invisible = false;
  suitId = 0;

  returnToPool(): void {
    Object.assign(this, new PlayerObject());
  }
}

/** A monster, a pet or a summoned beast. */
export class MonsterObject extends FighterObject implements ILimitedPoolItem {
  config!: MonsterRow;
  monsterid = 0;
  /** The monster is drawn as a player. */
  playerModel = 0;
  nextRecoverHpTime = 0;

  returnToPool(): void {
    Object.assign(this, new MonsterObject());
  }
}

/** Whose a boss is. */
export class OwnerInfo implements ILimitedPoolItem {
  lid?: Long;
  bossId?: Long;
  bossLid?: Long;
  name = '';
  sex = Number.NaN;
  unionId?: Long;
  unionName = '';
  minsterIsDead = false;
  x = 0;
  y = 0;
  allianceName = '';

  returnToPool(): void {
    Object.assign(this, new OwnerInfo());
  }
}

/** An NPC that one operator hides. */
export const HIDDEN_NPC = 14691;

export class NpcObject extends GameObject {
  config!: NpcRow;
  model = 0;
  npcid = 0;
  /** The id that tasks and searches use. */
  mapnpcid = 0;
  npcName = '';
  /** For tombs and marks: what it stands for. */
  mid = 0;
  lid?: Long;
}

export class DropObject extends GameObject {
  count = 0;
  dropdata!: ItemRow;
  /** In seconds of server time; the protection lasts so many milliseconds. */
  dropTime = 0;
  protectedTime = 0;
  ownerId!: Long;
  pickcount = 0;
  extraType: number[] = [];
  extraValue: number[] = [];
}
