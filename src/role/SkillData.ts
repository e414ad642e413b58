import { DataBase } from '../data/DataBase';
import { clock } from '../engine/clock';

declare module '../data/gd' {
  interface Gd {
    skill: SkillData;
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

/** The character's skills, their levels and cooldowns. */
export class SkillData extends DataBase {
  roleSkillObject: SkillObject = { skilArr: [], skillDic: {}, power: 0 };
  roleExtSkillList: Record<number, SkillInfo> = {};
  skillCDs: Record<number, number> = {}; // skill id -> end on the engine's timer
  skillAwakenList: Record<number, number> = {};
  newskillAwakenList: Record<number, number> = {};
  arpgNextSkill: unknown = 0; // what the auto-fight casts next; 0 is nothing
  arpgNextSkillPoint: number[] = [];
  usingSkillid = -1; // waits on phones for its aim point
  readonly hejiskillID = 58801; // the combined skill
  readonly tunShiSkillID = 59001; // the devour skill
  readonly autoJNSkillId = [
    [16201, 2024],
    [16001, 1245],
  ];
  useGYMZ = false;

  /** Whether a skill is still cooling down. */
  isCd(skillId: number): boolean {
    return (this.skillCDs[skillId] ?? 0) > clock.now;
  }
}
