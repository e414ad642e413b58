import { feature } from '../../core/features';
import { battleTeam, contestResult, contestRewards } from '../doors';
import { KuafuWzzbPop } from './KuafuWzzbPop';
import { KuafuWzzbRwardAlert } from './KuafuWzzbRwardAlert';
import { KuafuWzzbLast, KuafuWzzbphb, KuafuWzzbReward } from './lists';
import { KuafuTeamDialog, KuafuWzzbResult } from './windows';

feature({
  windows: { [battleTeam.type]: KuafuTeamDialog, [contestRewards.type]: KuafuWzzbRwardAlert, [contestResult.type]: KuafuWzzbResult },
  standing: { [contestResult.type]: { leadsOut: true } },
  pages: { KuafuWzzbLast, KuafuWzzbphb, KuafuWzzbPop, KuafuWzzbReward },
  stage: 'arena',
});
