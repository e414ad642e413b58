import { gd } from '../../core/live';
import type { Subject } from '../../core/Subject';
import { Notice11 } from '../../ui/notice/countdown';
import { ARPGInstanceBase } from '../ARPGInstanceBase';
import { lightenScene, restoreScene } from '../lightScene';

const BEASTS_GONE = [1043, 1044];

/** The time rift: crowded, so others are drawn simply as long as one is there. */
export class ARPGSKLFMap extends ARPGInstanceBase {
  override init(): void {
    super.init();
    gd.arpgInst.isSKLFMap = true;
  }
  protected override fitSettings(): void {
    lightenScene();
  }

  override update(id: number, data?: unknown, sender?: Subject): void {
    super.update(id, data, sender);
    const left = BEASTS_GONE.includes(id) ? gd.arpgInst.getSKLFNextReliveMonsterLeftTime() : 0;
    if (left > 0) Notice11.show(left);
  }

  override dispose(): void {
    super.dispose();
    Notice11.clear();
    gd.arpgInst.clearSKLFData();
    restoreScene();
  }
}
