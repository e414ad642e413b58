import { gd } from '../core/live';
import { present } from '../core/present';
import { clock } from '../engine/clock';
import type { In } from '../net/records';
import { SkillBase } from '../scene/SkillBase';
import type { ARPGInstanceBase } from './ARPGInstanceBase';
import { find, findFighter } from './find';

/** Rows of the `damage` table for words without a number. */
const RESISTED = 242;

/** What the zone tells about blows and spells. */
export const fight = {
  /** Somebody strikes or casts; who isn't here casts unseen, but its effects show. A skill may bring buffs. */
  skill(this: ARPGInstanceBase, record: In<69002>): void {
    new SkillBase(record, findFighter(record.attackerId), find(record.targetId)).release();
    for (const buff of present(record.bufferList)) this.addBuff(buff);
  },

  /** A skill of the own role is ready at another time than it seemed. */
  setskilDc({ skillId, cdTime }: In<69005>): void {
    gd.skill.skillCDs[skillId] = clock.now + cdTime;
    gd.player.skillRests(skillId, true);
  },

  /** An effect was resisted. */
  kangJu({ lid, type }: In<69007>): void {
    findFighter(lid)?.showBloodEffect(0, 0, type || RESISTED);
  },

  /** Somebody slips to another cell without a step. */
  pingyi(this: ARPGInstanceBase, { lid, x, y }: In<69013>): void {
    this.changePosition({ lid, x, y, moveBack: -1 });
  },
};
