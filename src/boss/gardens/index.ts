import { feature } from '../../core/features';
import { tribulationBossDetail } from '../doors';
import { DuJieBossDetail, DuJieBossPanel } from './DuJieBossPop';
import { FeiJianBossPanel } from './FeiJianBossPanel';
import { WuJiangHaiYuPanel, XdslBossPop, ZhanLingShiLianPanel } from './strips';
import { WarlordsWarPanel } from './WarlordsWarPanel';

feature({
  windows: { [tribulationBossDetail.type]: DuJieBossDetail },
  pages: { DuJieBossPanel, FeiJianBossPanel, WarlordsWarPanel, WuJiangHaiYuPanel, XdslBossPop, ZhanLingShiLianPanel },
  stage: 'camp',
});
