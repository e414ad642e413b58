import { type Cell, rowsOf, type Table } from '../../config/cm';
import type { SkillSpecialRow, SkillsConditionRow } from '../../config/rows';
import { numbers, setting } from '../../config/setting';
import { splitCosts } from '../../config/split';
import { newImmortal } from '../../core/doors';
import { cm, emIns, gd } from '../../core/live';
import { present } from '../../core/present';
import { DataBase } from '../../data/DataBase';
import { clock } from '../../engine/clock';
import { RoleModel } from '../../net/modules/RoleModel';
import type { In } from '../../net/records';
import { Logic } from '../../util/Logic';

declare module '../../data/gd' {
  interface Gd {
    skill: SkillData;
  }
}

declare module '../../config/rows' {
  interface SkillRow {
    index?: number;
    /** 1 when it works by itself. */
    passive?: number;
  }
  interface SkillsConditionRow {
    /** The points that the level needs: the first number. */
    skilled?: Cell;
    mp?: number;
    cd?: number;
    effLevelID?: number;
  }
  interface SkillSpecialRow {
    /** Milliseconds that the skill rests longer or shorter. */
    cd?: number;
  }
}

declare module '../../config/cm' {
  interface Cm {
    /** By skill, then by level: what a cast costs in mana and how long it rests in milliseconds; which effects show it. */
    skills_condition: Table<Table<SkillsConditionRow>>;
    /** What a skill becomes when it breaks through. */
    jinengtupo: Table<{ id: number; skill2: number; cost?: Cell; condition?: Cell }>;
    skillSpecial: Table<SkillSpecialRow>;
  }
}

/** All skills of the character. */
export interface SkillObject {
  skilArr: SkillInfo[];
  skillDic: Record<number, SkillInfo>;
  power: number;
}

/** One skill. */
export interface SkillInfo {
  skillId: number;
  level: number;
  index?: number;
  skilltp?: number; // broken through
  skillState?: number;
  skillPoint?: number;
  skillSpecIds?: number[];
  specialCd?: number;
}

/** Maps on which only listed skills may be used, by `mapType` and by `cls`. */
const RESTRICTED_TYPES = [72, 73, 76];
const RESTRICTED_CLASS = 193;
/** The skills that can be used on restricted maps as well. */
const everywhere = setting(990115, numbers());
/** The summon that shows a new model on each level. */
const SUMMON = 16101;
const GUARD = 14031;
const GUARD_SETTING = 2021;
const SKILL_KEY = 1;
/** Settings whose value is a skill that the player has chosen for auto-fight. */
const CHOSEN = [1214, 1215, 1219, 1220, 1221];
const KEEP = -1;
/** Classes of skills that work by themselves, and the mark of those that are never listed. */
const PASSIVE = { from: 101, to: 106 };
const HIDDEN = 3;
const DESKTOP_KEYS = 16;
const ANSWER = 3000;

/** The character's skills, their levels and cooldowns. */
export class SkillData extends DataBase {
  override readonly news = ['arpgNextSkill', 'skills', 'risen', 'stored'] as const;

  roleSkillObject: SkillObject = { skilArr: [], skillDic: {}, power: 0 };
  roleExtSkillList: Record<number, SkillInfo> = {}; // skills from elsewhere
  skillCDs: Record<number, number> = {}; // skill id -> end on the engine's timer
  skillAwakenList: Record<number, number> = {}; // skill -> level of its awakening
  newskillAwakenList: Record<number, number> = {}; // group -> level of its awakening
  arpgNextSkill = 0; // what the auto-fight casts next; 0 is nothing
  arpgNextSkillPoint: number[] = []; // cell at which the next skill aims, [x, y]
  usingSkillid = -1; // waits on phones for its aim point
  readonly hejiskillID = 58801; // the combined skill
  readonly tunShiSkillID = 59001; // the devour skill
  readonly autoJNSkillId = [
    [16201, 2024],
    [16001, 1245],
  ];
  useGYMZ = false; // the protecting skill is due
  /** Keys that the zone was asked for, and until when its answer may come. */
  private readonly asked: Record<number, number> = {};
  /** The whole list has come: single changes make sense from then on. */
  private listed = false;

  setSkillnfo({ fightValue, skillList }: In<9002>): void {
    const skilArr = present(skillList).map(record => this.take({ skillId: record.skillId, level: record.level }, record));
    this.roleSkillObject = { skilArr, skillDic: Object.fromEntries(skilArr.map(info => [info.skillId, info])), power: fightValue };
    this.listed = true;
    this.tell('skills');
  }

  private take(info: SkillInfo, record: ServerSkill): SkillInfo {
    return Object.assign(info, {
      index: info.index ?? cm.skill[record.skillId]?.index,
      level: record.level,
      skilltp: record.breakthrough,
      skillState: record.skillState,
      skillPoint: record.skilledPoint,
      skillSpecIds: record.skillSpecIds,
      specialCd: this.getSkillSpecialCd(record.skillSpecIds),
    });
  }

  /** One skill has changed. One that broke through goes on as another skill. */
  changeSkillInfo({ fightValue, skillBean }: In<9004>): void {
    if (!this.listed || !skillBean) return;
    const { skillId, level } = skillBean;
    const { skilArr, skillDic } = this.roleSkillObject;
    this.roleSkillObject.power = fightValue;
    skilArr.sort(this.sortskill);
    const info = skilArr.find(one => one.skillId === skillId || cm.jinengtupo?.[one.skillId]?.skill2 === skillId);
    if (info) {
      const old = info.level;
      if (old > 0 && old < level) this.tell('risen');
      this.take(info, skillBean);
      if (info.skillId !== skillId) this.breakThrough(info, skillId);
      skillDic[skillId] = info;
      if (old === 0 && level > 0) this.openNewSkill(info);
      if (old > 0 && old < level && skillId === SUMMON) newImmortal.open(Logic.getYXModel());
    } else {
      if (!cm.skill[skillId]) return;
      skillDic[skillId] = this.take({ skillId, level }, skillBean);
      skilArr.push(skillDic[skillId]);
    }
    this.tell('skills', skillBean);
  }

  private breakThrough(info: SkillInfo, skillId: number): void {
    const old = info.skillId;
    delete this.roleSkillObject.skillDic[old];
    delete this.skillCDs[old];
    info.skillId = skillId;
    const row = cm.skill[skillId];
    if (!row || row.passive === 1) return;
    const { mSkillHandKeysArr, handyKeys } = gd.player;
    for (const keys of [mSkillHandKeysArr, handyKeys.slice(0, DESKTOP_KEYS)]) {
      const key = keys.find(one => one?.type === SKILL_KEY && one.param === old);
      if (key) RoleModel.ins().send31(key.index, SKILL_KEY, skillId);
    }
    for (const { key, value } of Object.values(gd.player.settingDic))
      if (CHOSEN.includes(key) && value === old) RoleModel.ins().send23(key, undefined, undefined, skillId, KEEP);
    gd.player.skillRests(old);
  }

  /** Whether a skill can lie on any key. Two have keys of their own. */
  fitsKeys(skillId: number): boolean {
    const { cls = 0, isshow } = cm.skill[skillId] ?? {};
    const isPassive = cls >= PASSIVE.from && cls <= PASSIVE.to;
    return !isPassive && isshow !== HIDDEN && skillId !== this.hejiskillID && skillId !== this.tunShiSkillID;
  }
  /** A new skill takes the first free key. */
  openNewSkill({ skillId }: SkillInfo): void {
    const key = this.getPoint();
    if (key < 0 || cm.skill[skillId]?.passive === 1 || !this.fitsKeys(skillId)) return;
    this.asked[key] = clock.now + ANSWER;
    RoleModel.ins().send31(key, SKILL_KEY, skillId);
  }

  changeSkillSpecial({ skillId, skillSpecIds }: In<9006>): void {
    const info = this.roleSkillObject.skillDic[skillId];
    if (info) Object.assign(info, { skillSpecIds, specialCd: this.getSkillSpecialCd(skillSpecIds) });
  }
  updateSkillPoint({ skillId, skilledPoint }: In<9008>): void {
    const info = this.roleSkillObject.skillDic[skillId];
    if (!info) return;
    info.skillPoint = skilledPoint;
    this.tell('skills');
  }
  setSkillAwakenList(list: In<9010>): void {
    for (const { skillId, level } of present(list)) this.skillAwakenList[skillId] = level;
    gd.angler.checkSkillWakeHint();
    this.tell('stored');
  }
  setNewSkillAwakenList(list: In<9011>): void {
    for (const { group, level } of present(list)) this.newskillAwakenList[group] = level;
  }
  setExtSkillnfo(list: In<9013>): void {
    this.roleExtSkillList = Object.fromEntries(present(list).map(({ skillId, level }) => [skillId, { skillId, level }]));
  }

  /** Whether a skill is still cooling down. */
  isCd(skillId: number): boolean {
    return (this.skillCDs[skillId] ?? 0) > clock.now;
  }
  clearSkillCD(): void {
    for (const skillId of Object.keys(this.skillCDs)) delete this.skillCDs[Number(skillId)];
  }
  clearNextSkill(): void {
    this.arpgNextSkill = 0;
    this.arpgNextSkillPoint = [];
  }

  /** Whether the mana is too low for a skill. */
  checkMP(skillId: number): boolean {
    const cost = cm.skills_condition[skillId]?.[this.roleSkillObject.skillDic[skillId]?.level ?? 0]?.mp ?? 0;
    return cost > (emIns.firstPlayer?.playerObject.delayMp ?? 0);
  }

  /** On some maps only listed skills may be used. */
  mapNoSkill(skillId: number): boolean {
    return this.mapNoSpecialCd() || everywhere().includes(skillId);
  }
  mapNoSpecialCd(): boolean {
    const row = cm.map[gd.map.curMapId];
    return !row || (!RESTRICTED_TYPES.includes(row.mapType ?? 0) && row.cls !== RESTRICTED_CLASS);
  }

  /** The first key without anything on it, and that no other skill is on its way to; -1 when all are taken. */
  getPoint(): number {
    const { mSkillHandKeysArr, handyKeys } = gd.player;
    const keys = mSkillHandKeysArr.length ? mSkillHandKeysArr : handyKeys.slice(0, DESKTOP_KEYS);
    return keys.find(key => key?.param === 0 && !(this.asked[key.index]! > clock.now))?.index ?? -1;
  }

  sortskill(a: SkillInfo, b: SkillInfo): number {
    return a.skillId - b.skillId;
  }

  /** Whether a skill can break through now. */
  checkbreak({ skillId, level, skilltp }: SkillInfo): boolean {
    const row = cm.jinengtupo[skillId] ?? rowsOf(cm.jinengtupo).find(one => one.skill2 === skillId);
    const [cost] = splitCosts(row?.cost);
    if (!row || !cost || skilltp || !cm.skills_condition[row.skill2]?.[level]) return false;
    return gd.bag.getCount(cost[0]) >= cost[1] && Logic.checkCondition(row.condition);
  }

  getSkillSpecialCd(effects: readonly number[] | null): number {
    return (effects ?? []).reduce((sum, id) => sum + (cm.skillSpecial?.[id]?.cd ?? 0), 0);
  }

  /** A hit has cost life: the guarding skill is to be cast when the player allows it. */
  checkUseGYMZ({ attackerId, hurtList }: In<69002>): void {
    const life = emIns.firstPlayer?.playerObject.truehp;
    const learned = (this.roleSkillObject.skillDic[GUARD]?.level ?? 0) > 0;
    if (life === undefined || !learned || this.isCd(GUARD) || this.checkMP(GUARD) || !gd.player.getSetState(GUARD_SETTING)) return;
    const { uid } = gd.player;
    if (!uid || uid.equals(attackerId)) return;
    if (present(hurtList).some(({ targetId, hurt }) => uid.equals(targetId) && !hurt.isZero())) this.useGYMZ = true;
  }
  /** When it is wanted, the guarding skill is the next one. */
  takeGuard(): void {
    if (!this.useGYMZ) return;
    this.useGYMZ = false;
    this.arpgNextSkill = GUARD;
    this.arpgNextSkillPoint = [];
  }
}

type ServerSkill = NonNullable<In<9004>['skillBean']>;
