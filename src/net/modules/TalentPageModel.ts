import { AwakeGroup } from '../beans';
import { defineModel } from '../defineModel';
import { list } from '../schema';

/** Talent nodes of a class. All layouts are ours. */
export const TalentPageModel = defineModel('TalentPageModel', 124, {
  in: {
    124002: { geniusCount: 'v', cls: 'v', geniusBean: AwakeGroup },
    124003: { geniusCount: 'v', cls: 'v', beanList: list(AwakeGroup) },
    124005: { geniusCount: 'v' },
  },
  out: {},
});
