/*
 * Sets a dreamland time and one unbought limited gift, without opening a window.
 */
import { gd } from '../../src/core/live';
import { samples } from '../game';

samples[3062] = () => {
  gd.arpgInst.dreamlandTime = 5400;
  gd.activity.limitGiftInfo[501_127] = { activityId: 501_127, isBuy: 0, time: 0, timeOut: [] };
};
