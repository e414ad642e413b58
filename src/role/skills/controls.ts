import { defineControl, hint } from '../../control/defineControl';
import { cm, gd, ncm } from '../../core/live';
import type { In } from '../../net/records';

function proficiency({ skillId, addSkillPoint }: In<9008>): void {
  const skill = cm.skill[skillId];
  if (skill) ncm.show(`【${skill.name}】 熟练度+${addSkillPoint}`, 0xffffff);
}

/** Skills. */
export const SkillControl = defineControl('SkillControl', {
  9002: r => gd.skill.setSkillnfo(r),
  9004: [r => gd.skill.changeSkillInfo(r), hint('checkRoleSkillBreak')],
  9006: r => gd.skill.changeSkillSpecial(r),
  9008: [proficiency, r => gd.skill.updateSkillPoint(r)],
  9010: r => gd.skill.setSkillAwakenList(r),
  9011: r => gd.skill.setNewSkillAwakenList(r),
  9013: r => gd.skill.setExtSkillnfo(r),
});
