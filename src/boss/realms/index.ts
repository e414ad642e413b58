import { extraRewards } from '../../core/doors';
import { feature } from '../../core/features';
import { challengeWindow } from '../doors';
import { BossDropLog } from './BossDropLog';
import { BossMoShenMiJing } from './BossMoShenMiJing';
import { ExtRewardAlert } from './ExtRewardAlert';
import { MultipleChallengePanel } from './MultipleChallengePanel';

feature({
  windows: { [extraRewards.type]: ExtRewardAlert, [challengeWindow.type]: MultipleChallengePanel },
  pages: { BossDropLog, BossMoShenMiJing },
  stage: 'camp',
});
