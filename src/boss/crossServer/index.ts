import { feature } from '../../core/features';
import { KuafuPop } from './KuafuPop';
import { KuafuWorldBossPop } from './KuafuWorldBossPop';
import { VOTBDetailInfoPop, VOTBPanel } from './VOTBPop';
import { KuafuRewardDialog, KuafuWorldBossInfomation, KuafuWorldBossResultPop } from './worldBossWindows';
import { ZhBossPanel } from './ZhBossPanel';

feature({
  windows: { 314: KuafuPop, 600: KuafuRewardDialog, 715: VOTBDetailInfoPop, 750: KuafuWorldBossInfomation, 775: KuafuWorldBossResultPop },
  pages: { KuafuWorldBossPop, VOTBPanel, ZhBossPanel },
  stage: 'camp',
});
