import { feature } from '../core/features';
import { BossData } from './BossData';
import { BossCrossZhizunPop } from './challenges/BossCrossZhizunPop';
import { BossShouLingPop } from './challenges/BossShouLingPop';
import { BossZhizunPop } from './challenges/BossZhizunPop';
import { NewWorldBoss } from './challenges/NewWorldBoss';
import { MojiePanel } from './demons/MojiePanel';
import { MojieResultPop } from './demons/MojieResultPop';
import { ShenJianBossDetail } from './gates/ShenJianBossDetail';
import { ShenJianBossPop } from './gates/ShenJianBossPop';
import { BossChallengePop } from './hub/BossChallengePop';
import { oneTab } from './hub/oneTab';
import { BossAnDianPop, BossAnDianPop3 } from './lists/BossAnDianPop';
import { BossAnDianPop2 } from './lists/BossAnDianPop2';
import { BossPromptDialog, JindiBossPromptDialog, PersonBossPromptDialog } from './prompts/prompts';
import { BossDropLog } from './realms/BossDropLog';
import { BossMoShenMiJing } from './realms/BossMoShenMiJing';
import { ExtRewardAlert } from './realms/ExtRewardAlert';
import { MultipleChallengePanel } from './realms/MultipleChallengePanel';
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
    549: BossChallengePop,
    747: MojieResultPop,
    809: ExtRewardAlert,
    851: PersonBossPromptDialog,
    854: BossPromptDialog,
    857: JindiBossPromptDialog,
    3014: MultipleChallengePanel,
    3057: oneTab('LieHunShiLianPopSkin', {
      tab: '猎魂',
      title: '猎魂试炼',
      page: 'BossAnDianPop2',
      isLit: angler => angler.jiangmoHint,
    }),
    3064: oneTab('NewWorldBossPopSkin', { title: '巨龙之地', page: 'NewWorldBoss', data: 202 }),
    3066: oneTab('HeiAnZhiMenPopSkin', { title: '黑暗之门', page: 'ShenJianBossPop' }),
  },
  pages: {
    BossAnDianPop,
    BossAnDianPop2,
    BossAnDianPop3,
    BossCrossZhizunPop,
    BossDropLog,
    BossMoShenMiJing,
    BossShouLingPop,
    BossZhizunPop,
    MojiePanel,
    NewWorldBoss,
    ShenJianBossPop,
  },
});
