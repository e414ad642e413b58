import { defineModel } from '../defineModel';

export const NoticeModel = defineModel('NoticeModel', 7, {
  in: {
    7001: 's', // ours
    7002: 's', // ours
    7003: 's', // ours
    7004: 's', // ours
    7005: 's', // ours
  },
  out: {},
});
