import type { Cell, Table } from '../../config/cm';
import { cm, emIns, gd } from '../../core/live';

/** A buff that players choose in battles: it brings a skill, "id#level", or an effect of its own. */
export interface BuffChoice {
  name?: string;
  txt?: string;
  skillId?: Cell;
  buffId?: number;
}
declare module '../../config/cm' {
  interface Cm {
    buffchoose: Table<BuffChoice>;
  }
}

/** The skill of the buff that was chosen in the honour battle; 0 when it names none. */
const chosenSkill = (): number =>
  Number.parseInt(String(cm.buffchoose[gd.honourbattle.myBuffPanelInfo?.select ?? 0]?.skillId ?? ''), 10) || 0;

/** The skill that the present map lends to the character: that of the chosen buff, else the map's own. */
export function specialSkill(): number {
  const skillId = gd.honourbattle.myBuffPanelInfo ? chosenSkill() : gd.arpgInst.mapskillid;
  return cm.skill[skillId] ? skillId : 0;
}

/** Casts it at the target, or at the nearest enemy. */
export function usespskill(): void {
  const own = emIns.firstPlayer;
  const skillId = specialSkill();
  if (!own || !skillId) return;
  const enemy = own._entityTargetId ? undefined : own.ai.findAttEnemy();
  if (enemy) emIns.selectEntity(enemy.id);
  own.ai.WaiuseSkill(skillId);
}

/** The map takes its skill back; it will be ready at once the next time. A choice whose skill is unknown stays. */
export function forgetSpecialSkill(): void {
  const { honourbattle, arpgInst, skill } = gd;
  const chosen = chosenSkill();
  if (chosen && !cm.skill[chosen]) return;
  delete skill.skillCDs[chosen];
  honourbattle.myBuffPanelInfo = undefined;
  if (!arpgInst.mapskillid) return;
  delete skill.skillCDs[arpgInst.mapskillid];
  arpgInst.mapskillid = arpgInst.mapskillLevel = 0;
}
