/*
 * Registers two scenes of TianMingPanel, one at level 4 and one at level 10 where only type 1 has
 * a chosen cfgId.
 */
import { gd } from '../../src/core/live';
import { TianMingPanel } from '../../src/growth/fate/TianMingPanel';
import { scenes } from '../game';
import { pageScene } from '../props';

scenes.fate = pageScene(TianMingPanel, undefined, () => {
  gd.player.minggeLv = 4;
});
scenes['chosen fate'] = pageScene(TianMingPanel, undefined, () => {
  gd.player.updateMingGeInfo({
    level: 10,
    beanList: [
      { type: 1, count: 0, cfgId: 11 },
      { type: 2, count: 0, cfgId: 0 },
    ],
  });
});
