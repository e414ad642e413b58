import { feature } from '../../core/features';
import { FengMoMiJing } from './FengMoMiJing';
import { ShenJianPanel } from './ShenJianPanel';
import { ShenJianTiaoZhanPop } from './ShenJianTiaoZhanPop';

feature({ windows: { 422: ShenJianTiaoZhanPop }, pages: { FengMoMiJing, ShenJianPanel }, stage: 'camp' });
