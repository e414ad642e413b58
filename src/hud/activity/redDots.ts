import type { ActiveButtonRow } from '../../config/rows';
import { splitNum } from '../../config/split';
import { featured } from '../../core/features';
import { cm, gd } from '../../core/live';
import { DAY } from '../../core/time';
import { ActivityModel } from '../../net/modules/ActivityModel';
import { shines } from '../../ui/hints/hint';
import { DateUtil } from '../../util/DateUtil';
import { type DotRule, type Marked, never } from './buttonRules';
import { giftsBoxOpen } from './showRules';

/** Buttons that open a box of other buttons. */
const OWN: Readonly<Record<number, DotRule>> = {
  570() {
    const rows = gd.player.iconList.map(({ iconId }) => cm.activebuttons[iconId]).filter(row => row !== undefined);
    return rows.map(row => redDots.specialOper(row)).includes(true);
  },
  3060: () =>
    giftsBoxOpen()
      .map(row => redDots.specialOper(row))
      .includes(true),
};

const GIFTS_BOX = 3060;
const HALO = 3063;

/** Whether today is the day on which a row counts as new. */
function isNewToday(cell: ActiveButtonRow['new']): boolean {
  const [day = 0, time = 0] = splitNum(cell);
  const { openDay } = gd.serv;
  const since = DateUtil.serverNow() / 1000 - time;
  return openDay === day || (openDay > day && time > 0 && since >= 0 && since < DAY);
}

declare module '../../data/player/PlayerData' {
  interface PlayerData {
    /** The page of the platform's information was opened in this run. */
    selvanShown?: boolean;
  }
}

/** The marks of activity buttons. */
export const redDots = {
  /** Some button has had a red dot since this was lowered. */
  rightBtnsHint: false,

  /** Brings the marks of a button up to date, and tells whether it has a red dot; also for a row without a button. */
  specialOper(row: ActiveButtonRow, button?: Marked): boolean {
    const [window = 0, first] = splitNum(row.data);
    const own = (OWN[window] ?? featured('buttons')[window]?.dot)?.(first, button);
    const lit = shines(window);
    const answer = lit || (own ?? lit);
    if (answer !== undefined && button && !button.disposed) button.showAnglerVisible(!!answer);
    this.checkNewBtns(row, button);
    this.rightBtnsHint ||= !!answer;
    return !!answer;
  },

  /** The mark "new". */
  checkNewBtns(row: ActiveButtonRow, button?: Marked): boolean {
    const [window, activity] = splitNum(row.data);
    if (window !== GIFTS_BOX && !(window === HALO && row.new && isNewToday(row.new))) return false;
    const isNew = window === GIFTS_BOX ? giftsBoxOpen().some(one => this.checkNewBtns(one)) : never(activity);
    button?.showNewVisible(isNew);
    return isNew;
  },

  /** Asks the server for the goals behind the buttons. */
  requestActivityDate(rows: readonly ActiveButtonRow[]): void {
    for (const { data } of rows) {
      const [window, group] = splitNum(data);
      if (group && featured('buttons')[window!]?.hasGoals) ActivityModel.ins().send3(group);
    }
  },
};
