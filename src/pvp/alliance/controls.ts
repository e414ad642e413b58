import { defineControl, hint } from '../../control/defineControl';
import { allianceWar } from '../../core/doors';
import { gd } from '../../core/live';

/** The war of the two alliances. */
export const FightLeagueControl = defineControl('FightLeagueControl', {
  67105: r => gd.fightLeague.updateAllianceWarInfo(r),
  67107: [r => gd.fightLeague.updateAllianceDuplicate(r), hint('checkZhanMenghint')],
  67110: r => gd.fightLeague.updateAllianceNum(r),
  67111: r => gd.fightLeague.udapeTotalAllianceNum(r),
  67113: r => gd.fightLeague.udapeTotalAllianceDetail(r),
  67115: r => gd.fightLeague.updateReqAllianceDuplicateHp(r),
  67117: () => allianceWar.open(null, 1),
});
