import { bossHub, crossServerHub } from '../../core/doors';
import { feature } from '../../core/features';
import { BossChallengePop } from './BossChallengePop';
import { CrossServerExpressTab, CrossServerPop } from './CrossServerPop';

feature({
  windows: { [bossHub.type]: BossChallengePop, [crossServerHub.type]: CrossServerPop },
  pages: { CrossServerExpressTab },
  stage: 'camp',
});
