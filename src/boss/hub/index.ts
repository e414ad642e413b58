import { feature } from '../../core/features';
import { BossChallengePop } from './BossChallengePop';
import { CrossServerExpressTab, CrossServerPop } from './CrossServerPop';

feature({ windows: { 549: BossChallengePop, 766: CrossServerPop }, pages: { CrossServerExpressTab }, stage: 'camp' });
