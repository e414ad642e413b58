import { Capability } from '../core/Capability';
import { cm, gd, sounds } from '../core/live';
import { DataBase } from '../data/DataBase';
import type { EquipGridData } from '../data/EquipGridData';
import { gainLines, showGains } from '../data/player/attributes';
import { change, IMPROVED_BEST, putOrTakeOff } from '../data/player/equipment';
import type { Long } from '../net/Long';
import type { In } from '../net/records';

declare module '../data/gd' {
  interface Gd {
    hero: HeroData;
  }
}

type Attributes = In<22010>['attr'];

const Attribute = { hp: 1, attackSpeed: 11, mp: 36, inner: 117 } as const;
/** The extra value of a piece that holds its anger. */
const ANGER = 9;
const LEVEL_UP = 2002;

/** The hero companion. */
export class HeroData extends DataBase {
  career?: number;
  sex?: number;
  uid?: Long;
  level = 0;
  exp?: Long;
  levelNbvalue = 0; // fight power that the level gives
  reinId = 0; // row of `rein`; `reinLevel` is its level
  reinLevel = 0;
  curRepair?: number; // reincarnation points
  reinPower?: number; // fight power that reincarnation gives
  power = 0; // fight power
  attribute: Record<number, number> = {};
  hpMax?: number;
  mpMax?: number;
  innerMax?: number;
  attIntval = 400; // milliseconds between two attacks
  equipInfo: Record<number, EquipGridData> = {};
  fightstate = false; // is out fighting
  fighcd = 0; // second from which it can be called again
  isCallHero = 0; // 1 once the zone has told whether it fights
  isNewFightstate = false; // the same
  msstate = 1;
  zxPower = 0;
  equipBasePower = 0;
  shenqiEquipPower = 0;
  vipLevel = 0;
  vipMax = 12;
  titleId = 0;
  fashionId = 0;
  fashionWing = 0;
  weaponId = 0;
  footId = 0;
  huiJiId = 0; // badge
  wingId = 0;
  bufferMark: Record<number, number> = {};
  spBuff: Record<number, number> = {};
  spBuffCd: Record<number, number> = {};
  zhanlingDic: Record<number, number> = {};
  zhanlingTfDic: Record<number, number> = {};
  attackMonsterHurtAdd = 0;

  /** All of it, as it comes with the login. What it gained before isn't told. */
  setInfo(record: In<22001>): void {
    this.uid = record.heroId;
    this.career = record.career;
    this.sex = record.sex;
    this.exp = record.exp;
    this.level = record.level;
    this.reinId = record.reinLevel;
    this.reinLevel = cm.rein[record.reinLevel]?.reinLevel ?? 0;
    this.titleId = record.titleId;
    this.fashionId = record.fashionId;
    this.fashionWing = record.fashionWingId;
    this.footId = record.fashionFootMark;
    this.weaponId = record.huanwu;
    this.huiJiId = record.huiji;
    this.takeAttributes(record.attr);
    this.setPower(record.power.toNumber());
    gd.player.hasRisen();
  }

  /** Sets attributes and gives what each gained. */
  private takeAttributes(attr: Attributes): [id: number, gain: number][] {
    return (attr?.attributeType ?? []).map((id, at) => [id, this.changePropoty(id, attr?.attributeValue[at]?.toNumber() ?? 0)]);
  }
  attributeChange({ attr, power }: In<22010>): void {
    if (!attr) return;
    showGains(gainLines(this.takeAttributes(attr).filter(([id, gain]) => gain > 0 && cm.attribute_score[id]?.show)));
    this.setPower(power.toNumber());
  }
  changePropoty(id: number, value: number): number {
    const gain = value - (this.attribute[id] ?? 0);
    this.attribute[id] = value;
    if (id === Attribute.hp) this.hpMax = value;
    if (id === Attribute.mp) this.mpMax = value;
    if (id === Attribute.inner) this.innerMax = value;
    if (id === Attribute.attackSpeed) this.attIntval = (1000 / (value + 1000)) * 1000;
    return gain;
  }
  setPower(power: number): void {
    this.power = power;
  }
  setTotalPower(power: number): void {
    this.power = power;
  }

  setExp({ curExp }: { curExp: Long }): void {
    this.exp = curExp;
  }
  setExpLevelUID({ levelPower, curExp, curLevel }: In<22011>): void {
    this.levelNbvalue = levelPower;
    this.exp = curExp;
    const hasRisen = curLevel > this.level;
    this.level = curLevel;
    if (hasRisen) {
      Capability.changeByLevel(curLevel);
      sounds.playSound(LEVEL_UP);
    }
    gd.player.hasRisen();
  }
  updateReinInfo({ cfgId, reinNum, fightValue }: In<22012>): void {
    this.curRepair = reinNum;
    this.reinPower = fightValue;
    this.reinId = cfgId;
    this.reinLevel = cm.rein[cfgId]?.reinLevel ?? this.reinLevel;
  }

  updateFightstate({ fight, nextCanCallToFightTime }: In<22004>): void {
    this.isNewFightstate = true;
    this.fightstate = fight;
    this.fighcd = nextCanCallToFightTime;
    this.isCallHero = 1;
  }
  updateMsstate(state: number): void {
    this.msstate = state;
  }

  getEquipByPos(slot: number): EquipGridData | undefined {
    return this.equipInfo[slot];
  }
  setGodXuanEquipInfo(list: In<22013>): void {
    putOrTakeOff(this.equipInfo, list, IMPROVED_BEST);
  }
  changeGodXuanEquip({ equipChange }: In<22014>): void {
    change(this.equipInfo, equipChange, IMPROVED_BEST);
  }
  updateEquipAnger({ index, curAnger }: In<22015>): void {
    const { extraType, extraValue } = this.equipInfo[index] ?? {};
    if (!extraType || !extraValue) return;
    const at = extraType.indexOf(ANGER);
    if (at < 0) extraType.push(ANGER);
    extraValue[at < 0 ? extraType.length - 1 : at] = curAnger;
  }

  /** The companion's pieces can't reach nirvana, and it has no artefacts of its own. */
  checkArmNiepanUp(_piece?: unknown): boolean {
    return false;
  }
  setShenQiEquip(_record: unknown): void {}
  changeShenQiEquip(_record: unknown): void {}
  setPomoEquip(_record: unknown): void {}
  changePomoEquip(_record: unknown): void {}
}
