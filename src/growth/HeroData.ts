import { DataBase } from '../data/DataBase';
import type { EquipGridData } from '../data/EquipGridData';
import type { Long } from '../net/Long';

declare module '../data/gd' {
  interface Gd {
    hero: HeroData;
  }
}

/** The hero companion. */
export class HeroData extends DataBase {
  career?: number;
  sex?: number;
  uid?: Long;
  level = 0;
  exp?: Long;
  levelNbvalue = 0;
  reinId = 0;
  reinLevel = 0;
  curRepair?: number;
  reinPower?: number;
  power = 0;
  attribute: Record<number, number> = {};
  hpMax?: number;
  mpMax?: number;
  innerMax?: number;
  attIntval = 400;
  equipInfo: Record<number, EquipGridData> = {};
  fightstate = false;
  fighcd = 0;
  isCallHero = 0;
  isNewFightstate = false;
  msstate = 1;
  zxPower = 0;
  equipBasePower = 0;
  shenqiEquipPower = 0;
  PomoPower = 0;
  vipLevel = 0;
  vipMax = 12;
  titleId = 0;
  fashionId = 0;
  fashionWing = 0;
  weaponId = 0;
  footId = 0;
  huiJiId = 0;
  wingId = 0;
  bufferMark: Record<number, number> = {};
  spBuff: Record<number, number> = {};
  spBuffCd: Record<number, number> = {};
  zhanlingDic: Record<number, number> = {};
  zhanlingTfDic: Record<number, number> = {};
  attackMonsterHurtAdd = 0;
  readonly HJSkillIDArr = [20407, 20402, 20403, 20402, 20405, 20404];
  otherHero?: object; // the hero of another player who is looked at
  otherHeroShenZhuData: Record<number, object> = {};
  otherHeroEquip: Record<number, object> = {};
}
