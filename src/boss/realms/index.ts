import { feature } from '../../core/features';
import { BossDropLog } from './BossDropLog';
import { BossMoShenMiJing } from './BossMoShenMiJing';
import { ExtRewardAlert } from './ExtRewardAlert';
import { MultipleChallengePanel } from './MultipleChallengePanel';

feature({ windows: { 809: ExtRewardAlert, 3014: MultipleChallengePanel }, pages: { BossDropLog, BossMoShenMiJing }, stage: 'camp' });
