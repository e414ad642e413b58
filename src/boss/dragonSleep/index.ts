import { feature } from '../../core/features';
import { dragonSleep } from '../doors';
import { FengMoMiJing } from './FengMoMiJing';
import { ShenJianPanel } from './ShenJianPanel';
import { ShenJianTiaoZhanPop } from './ShenJianTiaoZhanPop';

feature({
  windows: { [dragonSleep.type]: ShenJianTiaoZhanPop },
  pages: { FengMoMiJing, ShenJianPanel },
  stage: 'camp',
});
