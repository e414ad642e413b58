import { gd } from '../../core/live';
import { present } from '../../core/present';
import { DataBase } from '../../data/DataBase';
import type { In } from '../../net/records';

declare module '../../data/gd' {
  interface Gd {
    talent: TalentData;
  }
}

/** One learned talent skill of a group. */
export type TalentSkill = NonNullable<In<230005>>;

/** The node-graph talents. */
export class TalentData extends DataBase {
  override readonly news = ['talentInfo', 'talents'] as const;

  talentInfo?: In<230002>;
  talentSkillInfo: TalentSkill[] = []; // learned nodes

  /** The zone told something of the talents. */
  updataData(): void {
    gd.angler.checkTreasureJMAnger();
    this.tell('talents');
  }

  setSkills(skills: In<230004>): void {
    this.talentSkillInfo = present(skills);
    this.updataData();
  }
}
