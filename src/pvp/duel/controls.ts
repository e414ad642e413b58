import { defineControl } from '../../control/defineControl';
import { gd } from '../../core/live';

/** Duels between servers. */
export const DuelControl = defineControl('DuelControl', {
  330010: r => gd.kuafuDuel.setDuelinfo(r),
  330013: r => gd.kuafuDuel.setOneDuelPointInfo(r),
  330014: () => gd.kuafuDuel.changeDuelPointInfo(),
  330002: r => gd.kuafuDuel.setMineTeamInfo(r),
  330006: r => gd.kuafuDuel.showNotifyInviteTipList(r),
  330003: r => gd.kuafuDuel.updateNotifyInviteTipList(r),
  330020: r => gd.kuafuDuel.showResultInfo(r),
  330018: r => gd.kuafuDuel.setResDuelRank(r),
  330021: r => gd.kuafuDuel.setResDuelOwner(r),
  330019: r => gd.kuafuDuel.resDuelDuplicate(r),
});
