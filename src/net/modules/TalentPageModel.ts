import { defineModel, open } from '../defineModel';

export const TalentPageModel = defineModel('TalentPageModel', 124, {
  in: {
    124002: open(),
    124003: open(),
    124005: open(),
  },
  out: {},
});
