import { feature } from '../core/features';
import { BossData } from './BossData';
import { XuanShangData } from './XuanShangData';
import './hints';
import './rows';

feature({
  stores: {
    boss: BossData,
    xuanShang: XuanShangData,
  },
});
