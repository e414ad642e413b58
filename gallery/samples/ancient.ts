/*
 * Shows the treasure panel twice, with three pieces at level 0 and with six pieces at level 7, by
 * updating gd.miBao before the page is built.
 */
import { gd } from '../../src/core/live';
import { RareTreasurePanel } from '../../src/growth/ancient/RareTreasurePanel';
import { scenes } from '../game';
import { pageScene } from '../props';

const record = (itemIds: number[], level: number) => ({ suitId: 12, itemIds, level, count: 2, maxLevel: 20, percentage: 0 });

scenes['ancient treasures'] = pageScene(RareTreasurePanel, undefined, () => gd.miBao.updateDate([record([93_010, 93_011, 93_013], 0)]));
scenes['whole ancient set'] = pageScene(RareTreasurePanel, undefined, () => {
  gd.miBao.updateDate([record([93_010, 93_011, 93_012, 93_013, 93_014, 93_015], 7)]);
});
