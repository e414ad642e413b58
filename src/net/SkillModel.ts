import { defineModel, open } from './defineModel';

export const SkillModel = defineModel('SkillModel', 9, {
  in: {
    9002: open(),
    9004: open(),
    9006: open(),
    9008: open(),
    9010: open(),
    9011: open(),
    9013: open(),
  },
  out: {
    1: [],
    5: open(),
    9: open(),
    12: ['v'], // skill id
  },
});
