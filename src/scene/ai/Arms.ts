import { named, numbers, setting, text } from '../../config/setting';
import { skillPauses } from '../../config/sharedSettings';
import { GameDefine } from '../../core/GameDefine';
import { cm, emIns, gd, ncm } from '../../core/live';
import { logOnce } from '../../core/logOnce';
import type { Cell } from '../../data/MapGrid';
import { clock } from '../../engine/clock';
import { Long } from '../../net/Long';
import { FightModel } from '../../net/modules/FightModel';
import { Lang } from '../../util/Lang';
import { Action } from '../AnimationType';
import type { Entity } from '../Entity';
import { EntitySkillFsm, facingTo } from '../fsm';
import type { Player } from '../Player';
import { distance } from './ArpgAI';

declare module '../../config/rows' {
  interface SkillRow {
    /** Career, from 1; none for everybody. */
    cls?: number;
    /** Cells between caster and target. Ours. */
    reach?: number;
    /** 0 one target, 1 an area, 2 a great skill, 3 for the own side, 4 a plain attack: by itself a mage never strikes with one. Ours. */
    kind?: number;
    /** Setting of the role that lets auto-fight use it. */
    autoset?: number;
    /** 1 when it shares the cooldown of the career. */
    commonCd?: number;
  }
}

/** The plain attack, and how long a blow keeps the character from the next order. */
export const PLAIN = GameDefine.PLAIN_SKILL;
const BLOW = 320;
const SUPPORT = 15001;
const DRAGON = 16101;
/** Monsters against which auto-fight calls the ice dragon (skill 16101). */
const dragonFoes = setting(100001, named('monster#monster…', text));
/** Skills that hit best from two cells away. */
const THRUST = 11031;
const HALF_MOON = 11041;
const WARRIOR = 1;
const MAGE = 2;
const TAOIST = 3;
const FAR = 6;
const NEAR = 1;
const FOR_OWN_SIDE = 3;
/** Two enemies beside each other are worth an area skill. */
const CROWD = 2;

/** Settings of the role: the chosen single skill by career, the chosen area skill, and whether the plain attack is used. */
const SINGLE: Readonly<Record<number, number>> = { [MAGE]: 1214, [TAOIST]: 1221 };
const AREA: Readonly<Record<number, number>> = { [MAGE]: 1215 };
const USE_PLAIN = 1222;
const HALF_MOON_ALWAYS = 1207;
const SUPPORT_SETTING = 2020;
const SUMMON = 1220;
/** Kinds of buffs (`bufferEffectType`) from which auto-fight frees the character with skill 15001. */
const curedBuffs = setting(370105, numbers());
/** Settings that announce a cast, by the name of the skill. */
const ANNOUNCED: Readonly<Record<string, number>> = { 烈火剑法: 1210, 逐日剑法: 1211 };

const isOff = (key: number | undefined): boolean => key !== undefined && gd.player.getSetState(key) === false;

/** The skills of the own character: which can be used, which one is best, and the casting itself. */
export class Arms {
  /** Engine time until which the plain attack waits: the zone's clock may be set back. */
  _attackCd = 0;

  private get career(): number {
    return gd.player.career;
  }

  /** All careers share the row of the plain attack: who casts spells strikes from afar with it, too. */
  reach(skillId: number): number {
    const isNear = this.career === WARRIOR;
    const reach = cm.skill[skillId]?.reach || (isNear ? NEAR : FAR);
    return skillId === PLAIN && !isNear ? Math.max(reach, FAR) : reach;
  }
  needsTarget(skillId: number): boolean {
    return cm.skill[skillId]?.kind !== FOR_OWN_SIDE;
  }

  islearnAndCDMP(skillId: number): boolean {
    const { skill } = gd;
    if (skillId === PLAIN) return this._attackCd <= clock.now;
    const learned = (skill.roleSkillObject.skillDic[skillId]?.level ?? 0) > 0;
    return learned && !skill.isCd(skillId) && !gd.skill.checkMP(skillId) && gd.skill.mapNoSkill(skillId) !== false;
  }

  /** The best usable skill of a kind; 0 for none. The player may have chosen one. */
  getCareerSkill(career: number, kind: number, target?: Entity): number {
    const chosen = gd.player.settingDic[(kind === 0 ? SINGLE : AREA)[career] ?? 0];
    const only = kind < 2 && chosen?.state && chosen.value > 0 ? chosen.value : 0;
    const skills = only ? [only] : (gd.arpgInst.skillSort[kind] ?? []);
    return skills.find(id => this.islearnAndCDMP(id) && !isOff(cm.skill[id]?.autoset) && (!target || this.mayUse(id))) ?? 0;
  }
  private mayUse(skillId: number): boolean {
    return skillId !== HALF_MOON || gd.player.getSetState(HALF_MOON_ALWAYS) !== false;
  }

  /** Whether enough enemies stand around the target for an area skill. */
  useGroupSkill(target: Entity): boolean {
    const near = Object.values(emIns.getAllMonster()).filter(monster => !monster.isDead && distance(monster, target) <= 2);
    return near.length >= CROWD;
  }

  /** The skill for a target: a great one, an area one when it is worth it, a single one, else the plain attack; mages wait. */
  getSkill(caster: Player, target: Entity | null | undefined): number {
    if (!target) return 0;
    const { career } = caster.playerObject;
    const skill =
      this.getCareerSkill(career, 2, target) ||
      (this.useGroupSkill(target) && this.getCareerSkill(career, 1, target)) ||
      this.getCareerSkill(career, 0, target);
    if (skill) return skill;
    if (career !== MAGE) return isOff(USE_PLAIN) ? 0 : PLAIN;
    const spells = [0, 1, 2].flatMap(kind => gd.arpgInst.skillSort[kind] ?? []);
    if (!spells.some(id => gd.skill.roleSkillObject.skillDic[id]))
      logOnce('a mage on auto-fight stands still until he has a skill of kind 0');
    return 0;
  }

  /** Some bosses are worth a call for the ice dragon. */
  checkCallBingLong(monsterId: number): void {
    const wanted = dragonFoes().includes(String(monsterId));
    if (!wanted || gd.skill.isCd(DRAGON) || !gd.skill.roleSkillObject.skillDic[DRAGON]?.level) return;
    FightModel.ins().send1(DRAGON, Long.Zero, 0, 0);
    this.startCd(DRAGON);
  }

  /** Thrusts want a distance of two cells: 1 there, 0 elsewhere, 2 when the place doesn't matter. */
  isAttackPos(x1: number, y1: number, x2: number, y2: number, skillId: number): number {
    const thrusts = skillId === THRUST || (skillId === HALF_MOON && this.career === WARRIOR && isOff(HALF_MOON_ALWAYS));
    if (!thrusts) return 2;
    return gd.map.isCSPos(x1, y1, x2, y2) ? 1 : 0;
  }

  /** The skill that frees from bad buffs; 0 when there is nothing to free from. */
  checkYYSJ({ playerObject }: Player): number {
    const { skillDic } = gd.skill.roleSkillObject;
    if (!skillDic[SUPPORT] || !gd.player.getSetState(SUPPORT_SETTING) || !this.islearnAndCDMP(SUPPORT)) return 0;
    return Object.values(playerObject.arpgBuffList).some(({ buffId }) =>
      curedBuffs().includes(cm.buff[buffId]?.bufferEffectType || Number.NaN),
    )
      ? SUPPORT
      : 0;
  }

  /** The summon that the player has chosen, as long as there is no creature of his; 0 for none. */
  missingSummon(): number {
    const { state, value = 0 } = gd.player.settingDic[SUMMON] ?? {};
    return state && value > 0 && !emIns.firstPet && this.islearnAndCDMP(value) ? value : 0;
  }

  /** Turns to the aim, strikes at once and tells the zone, which answers with what it did. */
  cast(caster: Player, skillId: number, target?: Entity, cell?: Cell): void {
    const aim = cell ?? { x: target?.gridX ?? caster.gridX, y: target?.gridY ?? caster.gridY };
    const facing = facingTo((aim.x - caster.gridX) * 48, (aim.y - caster.gridY) * 32);
    const row = cm.skill[skillId];
    caster.castAt = clock.now;
    caster.changeFSMState(EntitySkillFsm, BLOW);
    // A blow takes no longer than the time until the next one.
    const strikes = row?.action !== 1;
    caster.playerObject.attackSpeed = gd.player.attIntval;
    caster.setAction(strikes ? Action.ATTACK : Action.CAST, facing, true, false, strikes);
    FightModel.ins().send1(skillId, target?.realUid ?? Long.Zero, aim.x, aim.y);
    if (row && gd.player.getSetState(ANNOUNCED[row.name] ?? 0)) ncm.show(Lang.get('释放{0}', row.name));
    if (skillId === PLAIN) this.normalCdStart();
    else this.startCd(skillId);
  }

  normalCdStart(): void {
    this._attackCd = gd.player.attIntval + clock.now;
  }

  private startCd(skillId: number): void {
    const { skill } = gd;
    const { level = 1, specialCd = 0 } = skill.roleSkillObject.skillDic[skillId] ?? {};
    const special = skill.mapNoSpecialCd() ? specialCd : 0;
    skill.skillCDs[skillId] = clock.now + (cm.skills_condition[skillId]?.[level]?.cd ?? 0) + special;
    const shared = cm.skill[skillId]?.commonCd === 1 ? (skillPauses()[this.career - 1] ?? 0) : 0;
    this._attackCd = Math.max(this._attackCd, clock.now + Math.max(shared, BLOW));
    gd.player.skillRests(skillId, shared === 0);
  }
}
