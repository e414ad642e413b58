import { feature } from '../../core/features';
import { duelApplication, duelInvitation, duelInvitations, duelRanking, duelResults, duelTeam } from '../doors';
import { KuafuApplyAlert, KuafuRankAlert, KuafuResultAlert } from './alerts';
import * as controls from './controls';
import { H5KuafuDuelCtrl } from './H5KuafuDuelCtrl';
import { KuafuDuelData } from './KuafuDuelData';
import { KuafuDuelPanel } from './KuafuDuelPanel';
import { KuafuInviteAlert, KuafuInviteList, KuafuTeamAlert } from './squads';

feature({
  windows: {
    [duelApplication.type]: KuafuApplyAlert,
    [duelResults.type]: KuafuResultAlert,
    [duelTeam.type]: KuafuTeamAlert,
    [duelInvitation.type]: KuafuInviteAlert,
    [duelInvitations.type]: KuafuInviteList,
    [duelRanking.type]: KuafuRankAlert,
  },
  pages: { H5KuafuDuelCtrl, KuafuDuelPanel },
  stores: { kuafuDuel: KuafuDuelData },
  controls,
  stage: 'arena',
});
