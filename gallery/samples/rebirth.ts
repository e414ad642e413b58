/*
 * Fills the live player and fashion data with made-up values for a few numbered windows. Each
 * sample calls dressUp before it writes its own fields. Two of them also open a window at the end,
 * when the data it shows is already in place.
 */
import { hubPage, rebirthHub } from '../../src/core/doors';
import { gd, uim } from '../../src/core/live';
import { samples } from '../game';
import { dressUp } from '../props';
import { gather } from './gardens';

samples[507] = () => {
  dressUp();
  Object.assign(gd.player, { reinId: 29, reinLevel: 2, curRepair: 120 });
  gd.fashen.fabaoData = { 1: { type: 1, lv: 14, group: 2 } };
  rebirthHub.open();
};

samples[3022] = () => {
  dressUp();
  gd.player.duJieCfgId = 7;
};

samples[3061] = () => {
  dressUp();
  gd.player.setGuanZhuUp([
    { group: 1, rank: 2, level: 4 },
    { group: 2, rank: 1, level: 10 },
    { group: 3, rank: 1, level: 7 },
    { group: 4, rank: 0, level: 6 },
  ]);
  gd.fashen.updateFsData({ type: 20, rank: 1, star: 6, huanhuaId: 0 });
  uim.show(3061, hubPage.tell(undefined, 2));
};

samples[435] = () => {
  gather();
  dressUp();
  gd.fashen.updateFsData({ type: 14, rank: 2, star: 17, huanhuaId: 0 });
};
