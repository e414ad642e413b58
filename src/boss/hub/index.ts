import { battlefields, bossHub, crossServerHub } from '../../core/doors';
import { feature } from '../../core/features';
import { BossChallengePop } from './BossChallengePop';
import { CrossServerExpressTab, CrossServerPop } from './CrossServerPop';

feature({
  windows: { [bossHub.type]: BossChallengePop, [crossServerHub.type]: CrossServerPop },
  standing: {
    [battlefields.type]: { endsWithMap: true },
    [bossHub.type]: { switches: true },
    [crossServerHub.type]: { switches: true },
  },
  pages: { CrossServerExpressTab },
  stage: 'camp',
});
