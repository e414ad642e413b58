import { gd } from '../../core/live';
import type { Group } from '../../engine/Group';
import { HudPage } from '../../ui/HudPage';

/** A page that stands in place of the tasks while it is on the stage. */
export class H5CtrlInTaskBase extends HudPage {
  isFirstShow = true;
  uiParent: Group | null = null;

  protected override myCreated(): void {
    super.myCreated();
    this.uiParent = this.parent;
    this.on('added', () => gd.arpgInst.replaceTasks(true), this);
    this.on('removed', () => gd.arpgInst.replaceTasks(false), this);
  }

  /** Comes back to where it was. */
  addSelf(): void {
    if (!this.parent) this.uiParent?.addChildAt(this, 0);
    else if (this.isFirstShow) gd.arpgInst.replaceTasks(true);
    this.isFirstShow = false;
  }

  override dispose(): void {
    super.dispose();
    this.uiParent = null;
  }
}
