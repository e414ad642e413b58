/*
 * Registers window 557 with a made-up first player beside the player's own 9,300 fame, and a scene
 * of JunXianRankPanel with its rank and prestige set in gd.reputationTask.
 */
import { hubPage } from '../../src/core/doors';
import { gd, uim } from '../../src/core/live';
import { JunXianRankPanel } from '../../src/growth/fame/JunXianRankPanel';
import { samples, scenes } from '../game';
import { item, pageScene } from '../props';

samples[557] = () => {
  gd.bag.fame = 9_300;
  gd.fame.update({
    level: 4,
    roleName: '陆听澜',
    firstRoleLevel: 11,
    sex: 2,
    fashionCloth: 104,
    fashionWeapon: 0,
    petFashion: 0,
    equipmentList: ['沧浪长剑', '沧浪道衣'].map(item),
  });
  uim.show(557, hubPage.tell(undefined, 1));
};
scenes['military ranks'] = pageScene(JunXianRankPanel, undefined, () =>
  Object.assign(gd.reputationTask, { junxianId: 16, prestige: 1200 }),
);
