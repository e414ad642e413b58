import { rowsWith } from '../config/rowsWith';
import { activities, daily, firstChargeWindow } from '../core/doors';
import { cm, gd } from '../core/live';
import { logOnce } from '../core/logOnce';
import { type DotRule, type HomeButtons, hiddenIf, isOpen, type ShowRule } from '../hud/activity/buttonRules';
import { checkAcitvityAngler } from '../hud/activity/groupDots';
import { Logic } from '../util/Logic';
import { ActivityTimeUtil } from './ActivityTimeUtil';
import { activityGroup, directPacks, firstDirectPacks } from './doors';
import { joinedGroups } from './hub/groupTabs';

const hub: DotRule = (group, button) => {
  if (group !== 1) return checkAcitvityAngler(group ?? 0, button);
  const groups = joinedGroups().map(([id]) => Number(id));
  return (groups.length ? groups : [1]).some(one => checkAcitvityAngler(one, button, one === 1));
};

const closed = new Set<number>();

/** Who writes the content learns of a button that never comes. */
function tellNeverOpen(group: number): void {
  if (closed.has(group)) return;
  closed.add(group);
  if (!rowsWith(cm.activitys, 'group', group).some(ActivityTimeUtil.canBeListed))
    logOnce(`a button opens the activities of group ${group}, and no row of the table activitys is ever listed there: it stays hidden`);
}

/** The windows of activity groups. */
const whileGroupOpen: ShowRule = (_row, group = 0, activity) => {
  if (group === 5 && !gd.recharge.firstChargeBol) return false;
  if (gd.activity.checkActivityGroupOpen(group) === false) {
    tellNeverOpen(group);
    return false;
  }
  return hiddenIf(activity && !isOpen(activity));
};

/** A pack of the first direct purchase waits to be drawn. */
function checkFirstzhigou(): boolean {
  return Number(gd.angler.first_zhigou) === 1;
}

/** When the home screen shows the buttons of these windows, and when they have a red dot. */
export const buttons = {
  [directPacks.type]: { dot: hub, shown: whileGroupOpen, hasGoals: true },
  [firstDirectPacks.type]: { dot: checkFirstzhigou, shown: () => hiddenIf(gd.recharge.newFirstzhigou === 1) },
  [activities.type]: { dot: hub, shown: whileGroupOpen, hasGoals: true },
  [daily.type]: { dot: () => gd.lilian.checkZnHint() },
  [activityGroup.type]: { dot: hub, shown: whileGroupOpen, hasGoals: true },
  [firstChargeWindow.type]: {
    shown: () => hiddenIf((Logic.checkIsOldFirstCharge() ? gd.recharge.oldFirstTotalGetBol : gd.recharge.firstTotalGetBol) === 1),
  },
} satisfies HomeButtons;
