import type { ActivityRow } from '../../../config/rows';
import { cm, gd } from '../../../core/live';
import { skin, withSkin } from '../../../engine/skin';
import type { PassItem } from '../../../ui/PassRow';
import { ActivityTimeUtil } from '../../ActivityTimeUtil';
import { decreeGoals } from '../../doors';
import { heldFor } from '../../store/passes';
import { PAGE } from '../head';
import { heldLevels, isPaidPass } from './itemPass';
import { PassPage, passPageParts } from './PassPage';

const ActivityMilingGoalSkin = skin('ActivityMilingGoalSkin', {
  ...PAGE,
  parts: { ...passPageParts, lab_tip: { kind: 'button', at: [8, 103], w: 130, h: 36, look: 'next', text: '查看任务' } },
});

/** A pass whose levels are reached by holding enough of an item. The activity of the page only names that of the pass. */
export class ActivityMilingGoal extends withSkin(PassPage, ActivityMilingGoalSkin) {
  protected override readonly timeLook = { days: Number.POSITIVE_INFINITY, ended: () => this.showUnlock() };
  protected override readonly rules = () => Number(this.actMsg.param2) || undefined;
  protected override readonly coinWords: string = 'TT购买';
  private page!: ActivityRow;

  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => decreeGoals.open(this.page), this.lab_tip);

    this.hear(gd.activity, { decree: this.updateInfo });
    this.hear(gd.bag, { money: this.moneyChanged });
  }

  protected moneyChanged(): void {
    this.updateInfo();
  }

  protected override ask(): void {
    this.page = this.actMsg;
    this.actMsg = cm.activitys[Number(this.page.param2)] ?? this.page;
  }

  protected override levels(): readonly PassItem[] {
    return heldLevels(this.pass, heldFor(this.actMsg, 1));
  }
  protected override isUnlocked(): boolean {
    return isPaidPass(this.pass);
  }

  /** The pass is sold on its first days only; who has it sees that always. */
  protected override isOnSale(): boolean {
    const { param3 } = this.actMsg;
    const isOver = Boolean(param3) && gd.activity.getCurDayBySevenOpenTime(this.actMsg) > Number(param3);
    return this.isUnlocked() || (!isOver && (ActivityTimeUtil.checkActivityLastTime(this.actMsg)?.timedis ?? 0) > 0);
  }
}
