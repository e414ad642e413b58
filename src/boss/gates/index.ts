import { feature } from '../../core/features';
import { ShenJianBossDetail } from './ShenJianBossDetail';
import { ShenJianBossPop } from './ShenJianBossPop';

feature({ windows: { 468: ShenJianBossDetail }, pages: { ShenJianBossPop }, stage: 'camp' });
