import { defineModel } from '../defineModel';
import { list } from '../schema';

/** Soul rings. */
export const HunhuanModel = defineModel('HunhuanModel', 338, {
  in: {
    338001: list({ group: 'v', totalCount: 'v', attrList: list({ attrGroup: 'v', count: 'v' }) }),
  },
  out: {
    2: [],
  },
});
