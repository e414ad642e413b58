import { feature } from '../../core/features';
import { friendsToInvite, matchInvitations, matchRanks, matchRecords, matchResult, matchRewards, matchTeam, matchWindow } from '../doors';
import * as controls from './controls';
import { KuaFuTvTPop } from './KuaFuTvTPop';
import { KuafuTvtResult, TvTMatchRewardDialog, TvTRankRewardDialog, TvtMatchRecord } from './results';
import { TvTData } from './TvTData';
import { TvtMatchDialog } from './TvtMatchDialog';
import { TvtInviteFriend, TvtInviteList, TvtTeamDialog } from './teamWindows';

feature({
  windows: {
    [matchTeam.type]: TvtTeamDialog,
    [matchRanks.type]: TvTRankRewardDialog,
    [matchRewards.type]: TvTMatchRewardDialog,
    [matchRecords.type]: TvtMatchRecord,
    [matchWindow.type]: TvtMatchDialog,
    [friendsToInvite.type]: TvtInviteFriend,
    [matchInvitations.type]: TvtInviteList,
    [matchResult.type]: KuafuTvtResult,
  },
  standing: { [matchWindow.type]: { endsWithMap: true }, [matchTeam.type]: { endsWithMap: true }, [matchResult.type]: { leadsOut: true } },
  pages: { KuaFuTvTPop },
  stores: { tvt: TvTData },
  controls,
  stage: 'arena',
});
