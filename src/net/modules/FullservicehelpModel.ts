import { defineModel } from '../defineModel';
import { list } from '../schema';

/** An event to which the whole server adds. */
export const FullservicehelpModel = defineModel('FullservicehelpModel', 204, {
  in: {
    204001: { activityId: 'v', fullServiceValue: 'v', personalValue: 'v', rewards: list({ masterShowId: 'v', rewardState: 'v' }) },
  },
  out: {
    2: ['v'],
  },
});
