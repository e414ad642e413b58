import { defineControl, keep } from '../../control/defineControl';
import { gd } from '../../core/live';
import type { In } from '../../net/records';

/** A learned talent skill takes the place of the one in its group. */
function talentSkill(skill: In<230005>): void {
  if (!skill) return;
  const known = gd.talent.talentSkillInfo;
  const at = known.findIndex(one => one.group === skill.group);
  known[at < 0 ? known.length : at] = skill;
}

/** Talent groups. */
export const talentEquipControl = defineControl('talentEquipControl', {
  230002: [keep('talent', 'talentInfo'), () => gd.talent.updataData()],
  230004: r => gd.talent.setSkills(r),
  230005: [talentSkill, () => gd.talent.updataData()],
});
