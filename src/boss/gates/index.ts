import { feature } from '../../core/features';
import { bladeBossDetail } from '../doors';
import { ShenJianBossDetail } from './ShenJianBossDetail';
import { ShenJianBossPop } from './ShenJianBossPop';

feature({ windows: { [bladeBossDetail.type]: ShenJianBossDetail }, pages: { ShenJianBossPop }, stage: 'camp' });
