import { defineModel, open } from '../defineModel';
import { arr } from '../schema';

export const CampBattleModel = defineModel('CampBattleModel', 79, {
  in: {
    79001: open(),
    79002: open(),
    79003: open(),
    79004: open(),
    79005: open(),
    79006: open(),
    79007: open(),
    79009: { groupOne: arr('L'), groupTwo: arr('L') }, // ours
    79010: open(),
    79011: 'v', // ours
    79012: open(),
    79013: open(),
  },
  out: {},
});
