import { rowsOf } from '../config/cm';
import type { ActivityRow } from '../config/rows';
import { battlefields, bossBounties, crossJumps, goalRoads } from '../core/doors';
import { activityTimes, cm, gd } from '../core/live';
import { type HomeButtons, lit } from './activity/buttonRules';
import { greatWorldWays } from './doors';

/** Kinds of pages on which treasures are hunted. */
const HUNTS = [167, 169, 172, 173, 174, 1671];
/** The hunts of a table of activities: the button asks again with each red dot that changes. */
const hunts = new WeakMap<object, readonly ActivityRow[]>();

function huntsOf(activities: typeof cm.activitys): readonly ActivityRow[] {
  const known = hunts.get(activities);
  if (known) return known;
  const found = rowsOf(activities).filter(({ showType }) => HUNTS.includes(showType));
  hunts.set(activities, found);
  return found;
}

/** When the home screen shows the buttons of these windows, and when they have a red dot. */
export const buttons = {
  [battlefields.type]: {
    dot: () =>
      lit('tianti_times') || Number(gd.xuanShang.checkJDBossHint()) > 0 || gd.nest.isSingleRewardHint || gd.peakRace.isActivityTime(),
  },
  508: {
    dot: () => huntsOf(cm.activitys).some(row => activityTimes.checkActivityState(row, false) && gd.xunbao.checkXunBaoHint(row.id)),
  },
  [goalRoads.type]: {
    dot: () => lit('feishengHit', 'feishengTaskHit') || gd.angler.checkOneLeishenHint(1, 11),
  },
  [bossBounties.type]: { dot: () => gd.xuanShang.checkHint(), shown: () => !gd.xuanShang.finishXuanShang },
  [crossJumps.type]: { dot: () => gd.angler.checkKuaFuJumpHint() || lit('actWeeklyHint') },
  [greatWorldWays.type]: { dot: () => gd.angler.checkBigWorldJumpHint() },
} satisfies HomeButtons;
