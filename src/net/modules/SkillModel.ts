import { defineModel } from '../defineModel';
import { arr, list, opt, rec } from '../schema';

const Skill = rec({ skillId: 'v', level: 'v', breakthrough: 'v', skillState: 'v', skilledPoint: 'v', skillSpecIds: arr('v') });

/** The character's skills and their awakening. All layouts but request 12 are ours. */
export const SkillModel = defineModel('SkillModel', 9, {
  in: {
    9002: { fightValue: 'v', skillList: list(Skill) }, // all skills of the role
    9004: { fightValue: 'v', skillBean: opt(Skill) }, // a skill was learnt or raised
    9006: { skillId: 'v', skillSpecIds: arr('v') },
    9008: { skillId: 'v', addSkillPoint: 'v', skilledPoint: 'v' }, // a skill was practised: `addSkillPoint` came, `skilledPoint` are there now
    9010: list({ skillId: 'v', level: 'v' }),
    9011: list({ group: 'v', level: 'v' }),
    9013: list({ skillId: 'v', level: 'v' }),
  },
  out: {
    1: [],
    5: ['v'], // raises a skill: its id
    9: ['v'], // skill id
    12: ['v'], // skill id
  },
});
