import { feature } from '../../core/features';
import * as controls from './controls';
import { KuaFuTvTPop } from './KuaFuTvTPop';
import { KuafuTvtResult, TvTMatchRewardDialog, TvTRankRewardDialog, TvtMatchRecord } from './results';
import { TvTData } from './TvTData';
import { TvtMatchDialog } from './TvtMatchDialog';
import { TvtInviteFriend, TvtInviteList, TvtTeamDialog } from './teamWindows';

feature({
  windows: {
    687: TvtTeamDialog,
    688: TvTRankRewardDialog,
    689: TvTMatchRewardDialog,
    776: TvtMatchRecord,
    777: TvtMatchDialog,
    778: TvtInviteFriend,
    787: TvtInviteList,
    865: KuafuTvtResult,
  },
  pages: { KuaFuTvTPop },
  stores: { tvt: TvTData },
  controls,
  stage: 'arena',
});
