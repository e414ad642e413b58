import { defineModel } from '../defineModel';
import { list } from '../schema';

/** Who hurt a boss most, and whose it is. */
export const CommonbossModel = defineModel('CommonbossModel', 314, {
  in: {
    314001: list({
      bossId: 'L',
      rankInfos: list({ roleName: 's', selfHurt: 'L', rank: 'v', rId: 'L' }),
      selfHurt: 'L',
      ownerId: 'L',
      roleName: 's',
      unionName: 's',
    }),
  },
  out: {
    2: ['L'], // boss entity id
  },
});
