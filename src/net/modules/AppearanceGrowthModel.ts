import { defineModel, open } from '../defineModel';

export const AppearanceGrowthModel = defineModel('AppearanceGrowthModel', 45, {
  in: {
    45001: open(),
    45002: open(),
  },
  out: {},
});
