import { feature } from '../core/features';
import { BossData } from './BossData';
import { XuanShangData } from './XuanShangData';

feature({
  stores: {
    boss: BossData,
    xuanShang: XuanShangData,
  },
});
