import { feature } from '../../core/features';
import { DuJieBossDetail, DuJieBossPanel } from './DuJieBossPop';
import { FeiJianBossPanel } from './FeiJianBossPanel';
import { WuJiangHaiYuPanel, XdslBossPop, ZhanLingShiLianPanel } from './strips';
import { WarlordsWarPanel } from './WarlordsWarPanel';

feature({
  windows: { 473: DuJieBossDetail },
  pages: { DuJieBossPanel, FeiJianBossPanel, WarlordsWarPanel, WuJiangHaiYuPanel, XdslBossPop, ZhanLingShiLianPanel },
  stage: 'camp',
});
