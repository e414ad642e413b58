import { TabbedPop } from './TabbedPop';
import type { UIBase } from './UIBase';

/** What the frame and the tabs need around a page. */
const AROUND = 76;
const TABS = 46;

/** A window with tabs that is as large as its present page. */
export class FittedPop extends TabbedPop {
  protected override changePage(next: UIBase | null, title?: string): void {
    super.changePage(next, title);
    if (!next) return;
    this.setSize(next.width + AROUND, next.height + AROUND);
    if (this.scro) this.scro.x = this.width - TABS;
    this.takePlace();
  }
}
