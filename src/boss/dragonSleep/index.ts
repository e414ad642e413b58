import { feature } from '../../core/features';
import { dragonSleep } from '../doors';
import { FengMoMiJing } from './FengMoMiJing';
import { ShenJianPanel } from './ShenJianPanel';
import { ShenJianTiaoZhanPop } from './ShenJianTiaoZhanPop';

feature({
  windows: { [dragonSleep.type]: ShenJianTiaoZhanPop },
  standing: { [dragonSleep.type]: { endsWithMap: true } },
  pages: { FengMoMiJing, ShenJianPanel },
  stage: 'camp',
});
