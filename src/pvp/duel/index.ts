import { feature } from '../../core/features';
import { KuafuApplyAlert, KuafuRankAlert, KuafuResultAlert } from './alerts';
import * as controls from './controls';
import { H5KuafuDuelCtrl } from './H5KuafuDuelCtrl';
import { KuafuDuelData } from './KuafuDuelData';
import { KuafuDuelPanel } from './KuafuDuelPanel';
import { KuafuInviteAlert, KuafuInviteList, KuafuTeamAlert } from './squads';

feature({
  windows: {
    3027: KuafuApplyAlert,
    3028: KuafuResultAlert,
    3029: KuafuTeamAlert,
    3030: KuafuInviteAlert,
    3031: KuafuInviteList,
    3032: KuafuRankAlert,
  },
  pages: { H5KuafuDuelCtrl, KuafuDuelPanel },
  stores: { kuafuDuel: KuafuDuelData },
  controls,
  stage: 'arena',
});
