import { mStage } from '../../core/live';
import { gameHeight } from '../../ui/gameHeight';
import { TabbedPop } from '../../ui/TabbedPop';
import type { UIBase } from '../../ui/UIBase';

/** What the frame and the tabs need around a page. */
const AROUND = 76;
const TABS = 46;

/** A window that is as large as its page: a bracket needs more room than a ladder. */
export class RacePop extends TabbedPop {
  protected override changePage(next: UIBase | null, title?: string): void {
    super.changePage(next, title);
    if (!next) return;
    this.setSize(next.width + AROUND, next.height + AROUND);
    if (this.scro) this.scro.x = this.width - TABS;
    this.onResize(mStage.stageWidth, gameHeight());
  }
}
