import { defineModel } from '../defineModel';

/** Notices of the zone: a line, errors and an alert. All layouts are ours. */
export const NoticeModel = defineModel('NoticeModel', 7, {
  in: {
    7001: 's', // a line that tells the player something
    7002: 's', // a red line: why nothing comes of what he has asked for
    7003: 's',
    7004: 's',
    7005: 's',
  },
  out: {},
});
