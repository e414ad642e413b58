import { feature } from '../core/features';
import { BossData } from './BossData';
import { BossCrossZhizunPop } from './challenges/BossCrossZhizunPop';
import { BossShouLingPop } from './challenges/BossShouLingPop';
import { BossZhizunPop } from './challenges/BossZhizunPop';
import { NewWorldBoss } from './challenges/NewWorldBoss';
import { BossChallengePop } from './hub/BossChallengePop';
import { oneTab } from './hub/oneTab';
import { BossAnDianPop, BossAnDianPop3 } from './lists/BossAnDianPop';
import { XuanShangData } from './XuanShangData';
import './hints';
import './rows';

feature({
  stores: {
    boss: BossData,
    xuanShang: XuanShangData,
  },
  windows: {
    549: BossChallengePop,
    3064: oneTab('NewWorldBossPopSkin', { title: '巨龙之地', page: 'NewWorldBoss', data: 202 }),
  },
  pages: { BossAnDianPop, BossAnDianPop3, BossCrossZhizunPop, BossShouLingPop, BossZhizunPop, NewWorldBoss },
});
