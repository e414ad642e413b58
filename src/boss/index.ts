import { feature } from '../core/features';
import { BossData } from './BossData';
import { BossCrossZhizunPop } from './challenges/BossCrossZhizunPop';
import { BossShouLingPop } from './challenges/BossShouLingPop';
import { BossZhizunPop } from './challenges/BossZhizunPop';
import { NewWorldBoss } from './challenges/NewWorldBoss';
import { MojiePanel } from './demons/MojiePanel';
import { MojieResultPop } from './demons/MojieResultPop';
import { DuJieBossDetail, DuJieBossPanel } from './gardens/DuJieBossPop';
import { WuJiangHaiYuPanel, XdslBossPop, ZhanLingShiLianPanel } from './gardens/strips';
import { ShenJianBossDetail } from './gates/ShenJianBossDetail';
import { ShenJianBossPop } from './gates/ShenJianBossPop';
import { BossChallengePop } from './hub/BossChallengePop';
import { bossWindow, smallWindow } from './hub/bossWindow';
import { oneTab } from './hub/oneTab';
import { BossAnDianPop, BossAnDianPop3 } from './lists/BossAnDianPop';
import { BossAnDianPop2 } from './lists/BossAnDianPop2';
import { BossPromptDialog, JindiBossPromptDialog, PersonBossPromptDialog } from './prompts/prompts';
import { BossDropLog } from './realms/BossDropLog';
import { BossMoShenMiJing } from './realms/BossMoShenMiJing';
import { ExtRewardAlert } from './realms/ExtRewardAlert';
import { MultipleChallengePanel } from './realms/MultipleChallengePanel';
import { BossShendianPop } from './temple/BossShendianPop';
import { XuanShangData } from './XuanShangData';
import './hints';
import './rows';

feature({
  stores: {
    boss: BossData,
    xuanShang: XuanShangData,
  },
  windows: {
    468: ShenJianBossDetail,
    472: oneTab(smallWindow('DuJieBossPopSkin'), { title: '飞升灵境', page: 'DuJieBossPanel' }),
    473: DuJieBossDetail,
    549: BossChallengePop,
    747: MojieResultPop,
    795: oneTab(smallWindow('YuanSuTowerSkin'), { title: '五行之塔', page: 'BossShendianPop' }),
    809: ExtRewardAlert,
    851: PersonBossPromptDialog,
    854: BossPromptDialog,
    857: JindiBossPromptDialog,
    3014: MultipleChallengePanel,
    3057: oneTab(bossWindow('LieHunShiLianPopSkin'), {
      tab: '猎魂',
      title: '猎魂试炼',
      page: 'BossAnDianPop2',
      isLit: angler => angler.jiangmoHint,
    }),
    3064: oneTab(bossWindow('NewWorldBossPopSkin'), { title: '巨龙之地', page: 'NewWorldBoss', data: 202 }),
    3066: oneTab(bossWindow('HeiAnZhiMenPopSkin'), { title: '黑暗之门', page: 'ShenJianBossPop' }),
  },
  pages: {
    BossAnDianPop,
    BossAnDianPop2,
    BossAnDianPop3,
    BossCrossZhizunPop,
    BossDropLog,
    BossMoShenMiJing,
    BossShendianPop,
    BossShouLingPop,
    BossZhizunPop,
    DuJieBossPanel,
    MojiePanel,
    NewWorldBoss,
    ShenJianBossPop,
    WuJiangHaiYuPanel,
    XdslBossPop,
    ZhanLingShiLianPanel,
  },
});
