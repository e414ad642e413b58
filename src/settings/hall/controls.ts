import { defineControl, hint } from '../../control/defineControl';
import { welcomeBack } from '../../core/doors';
import { GameEvent, GameEventCenter } from '../../core/GameEventCenter';
import { emIns, gd } from '../../core/live';
import { Vars } from '../../core/settings';
import type { In } from '../../net/records';
import { turns } from '../../ui/turns';

/** The channel whose members wear their level over their head. */
const BADGE_CHANNEL = 163;

/** The buttons of the home screen call to what can be taken. */
const callToGifts = hint('checkOperHint');

function privilegeLevel(record: In<139009>): void {
  gd.operData.setPrivilege(record);
  if (Vars.$channel !== BADGE_CHANNEL) return;
  emIns.firstPlayer?.setBlueZuan(null, record.level);
  gd.operData.setBadge(record);
}

/** Privileges of the platform. */
export const OperControl = defineControl('OperControl', {
  139001: [r => gd.operData.getOperRewardInfo(r), callToGifts],
  139003: [r => gd.operData.changeOperRewardInfo(r), () => GameEventCenter.dispatch(GameEvent.CHECK_BUTTON, 10020), callToGifts],
  139004: r => gd.operData.getOperLv(r),
  139006: r => gd.operData.getOperOnlineTime(r),
  139008: r => gd.operData.getOperBuff(r),
  139009: [privilegeLevel, callToGifts],
  139010: [r => gd.operData.getOperRewardInfo(r), callToGifts],
  139012: [r => gd.operData.changeOperRewardInfo(r), callToGifts],
  139014: [r => gd.operData.getCrazyReward(r), callToGifts],
  139016: (back: In<139016>) => {
    turns.withdraw(welcomeBack);
    if (back === 1) turns.offer(welcomeBack, () => welcomeBack.open());
    else welcomeBack.close();
  },
});
