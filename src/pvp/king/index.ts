import { feature } from '../../core/features';
import { KuafuWzzbPop } from './KuafuWzzbPop';
import { KuafuWzzbRwardAlert } from './KuafuWzzbRwardAlert';
import { KuafuWzzbLast, KuafuWzzbphb, KuafuWzzbReward } from './lists';
import { KuafuTeamDialog, KuafuWzzbResult } from './windows';

feature({
  windows: { 767: KuafuTeamDialog, 774: KuafuWzzbRwardAlert, 793: KuafuWzzbResult },
  pages: { KuafuWzzbLast, KuafuWzzbphb, KuafuWzzbPop, KuafuWzzbReward },
  stage: 'arena',
});
