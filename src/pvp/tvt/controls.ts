import { defineControl, keep, notif } from '../../control/defineControl';
import { gd } from '../../core/live';

/** The 3v3 team. */
export const TvTControl = defineControl('TvTControl', {
  98003: r => gd.tvt.setTeamInfo(r),
  98004: r => gd.tvt.updateNotifyInviteTipList(r),
  98014: r => gd.tvt.updateTeamMatchInfo(r),
  98017: r => gd.tvt.updateRankInfo(r),
  98021: r => gd.tvt.showNotifyInviteTipList(r),
  98022: () => gd.tvt.showNotifyInviteTipList([]),
  98024: r => gd.tvt.setMatchRewardInfo(r),
  98026: [keep('tvt', 'lastOperateStartMatchTime'), notif('tvt', 'match')],
  98027: () => gd.tvt.showPPTips(),
  98029: r => gd.tvt.updateRecordInfo(r),
});
