import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    talent: TalentData;
  }
}

/** One learned talent skill of a group. */
export interface TalentSkill {
  group: number;
}

/** The node-graph talents. */
export class TalentData extends DataBase {
  talentInfo?: object;
  talentSkillInfo: TalentSkill[] = [];
}
