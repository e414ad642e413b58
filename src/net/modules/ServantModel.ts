import { AwakeGroup } from '../beans';
import { defineModel } from '../defineModel';
import { list } from '../schema';

/** War pets. All layouts are ours. */
export const ServantModel = defineModel('ServantModel', 103, {
  in: {
    103010: { group: 'v', battlePetList: list(AwakeGroup) },
    103012: 'v', // active group
    103013: { rid: 'L', skin: 'v', showName: 's' },
  },
  out: {
    9: ['v'], // group
    11: ['v'], // group
  },
});
