import { titleDetail, titlePlaces, wardrobe } from '../../src/core/doors';
import { cm, gd } from '../../src/core/live';
import { badgeDetail, lookLevel } from '../../src/growth/doors';
import { DateUtil } from '../../src/util/DateUtil';
import { samples } from '../game';
import { dressUp } from '../props';

const HOUR = 3600;

/** Some appearances of each kind; one runs out today. */
export function fillWardrobe(): void {
  dressUp();
  const soon = Math.floor(DateUtil.serverNow() / 1000) + 5 * HOUR - 50;
  const owned = [1, 2, 101, 102, 103, 201, 301, 401, 551, 701, 801].map(titleId => ({
    titleId,
    level: 1,
    timeout: titleId === 103 ? soon : 0,
  }));
  gd.fame.titleDic = Object.fromEntries(owned.map(one => [one.titleId, one]));
  gd.fame.fashionInfo = [
    { titleId: 101, level: 3 },
    { titleId: 301, level: 10 },
  ];
  gd.fame.huijiArr = [{ titleId: 801, level: 13 }];
  gd.fame.TunShiGrowUp = { level: 2, count: 3 };
  gd.fame.titleCaoLv = 2;
  gd.fame.onTitleDic = { 1: { titleId: 1, index: 1 } };
  Object.assign(gd.player, { fashionId: 101, titleId: 1 });
  gd.angler.checkCosPlay();
}
samples[545] = () => {
  fillWardrobe();
  wardrobe.open();
};

samples[710] = () => {
  fillWardrobe();
  lookLevel.open({ titleId: 101, type: 0 });
};
samples[743] = () => {
  fillWardrobe();
  titleDetail.open({ type: 1, selectBoby: 1 });
};
samples[6870] = () => {
  fillWardrobe();
  titlePlaces.open({ selectBoby: 1 });
};
samples[807] = () => badgeDetail.open(cm.title[802]!);
