import { crossHub, worldBossResult } from '../../core/doors';
import { feature } from '../../core/features';
import { borderBosses, crossRewards, worldBossBonus } from '../doors';
import { KuafuPop } from './KuafuPop';
import { KuafuWorldBossPop } from './KuafuWorldBossPop';
import { VOTBDetailInfoPop, VOTBPanel } from './VOTBPop';
import { KuafuRewardDialog, KuafuWorldBossInfomation, KuafuWorldBossResultPop } from './worldBossWindows';
import { ZhBossPanel } from './ZhBossPanel';

feature({
  windows: {
    [crossHub.type]: KuafuPop,
    [crossRewards.type]: KuafuRewardDialog,
    [borderBosses.type]: VOTBDetailInfoPop,
    [worldBossBonus.type]: KuafuWorldBossInfomation,
    [worldBossResult.type]: KuafuWorldBossResultPop,
  },
  standing: { [worldBossResult.type]: { leadsOut: true } },
  pages: { KuafuWorldBossPop, VOTBPanel, ZhBossPanel },
  stage: 'camp',
});
