import { gd } from '../../core/live';
import { Notice11 } from '../../ui/notice/countdown';
import { ARPGInstanceBase } from '../ARPGInstanceBase';
import { lightenScene } from '../lightScene';

/** The time rift: crowded, so others are drawn simply as long as one is there. */
export class ARPGSKLFMap extends ARPGInstanceBase {
  override init(): void {
    super.init();
    gd.arpgInst.isSKLFMap = true;
    this.hear(gd.arpgInst, { emptyRift: this.countDown, revivalTime: this.countDown });
  }
  /** The next other map brings them back: from one rift to the next they stay. */
  protected override fitSettings(): void {
    lightenScene();
  }

  /** The beasts are gone for a while. */
  private countDown(): void {
    const left = gd.arpgInst.getSKLFNextReliveMonsterLeftTime();
    if (left > 0) Notice11.show(left);
  }

  override dispose(): void {
    super.dispose();
    Notice11.clear();
    gd.arpgInst.clearSKLFData();
  }
}
