import { defineModel } from '../defineModel';
import { list } from '../schema';

/** Gifts for streamers. */
export const AnchorModel = defineModel('AnchorModel', 319, {
  in: {
    319002: 'v',
    319003: { leftCountList: list({ giftType: 'v', leftCount: 'v' }), rewardHistoryList: list({ roleAudienceName: 's', giftType: 'v' }) },
  },
  out: {
    1: ['s', 'v'], // audience role name, gift type
  },
});
