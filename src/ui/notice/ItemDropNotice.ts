import { Capability } from '../../core/Capability';
import { js_gameVars } from '../../core/settings';
import { Group } from '../../engine/Group';
import { stopTweens, tween } from '../../engine/tween';
import { NoticeLine } from './NoticeLine';

/** A line of a dropped item. Its state only rises: 0 fresh, 1 pushed up once, 2 leaving. */
class ItemDropItem extends NoticeLine {
  curState = -1;
}

const WIDTH = 558;

/** Lines about dropped items above the bottom of the screen: at most two stand, older ones leave at once. */
export class ItemDropNotice {
  readonly mainGrp = new Group();
  /** The standing lines, the newest first. */
  private curShowItems: ItemDropItem[] = [];

  constructor(layer: Group) {
    this.mainGrp.touchChildren = false;
    layer.addChild(this.mainGrp);
  }

  initPosition(width: number, height: number): void {
    const covered = js_gameVars.isAdroid && Capability.onBack > 0;
    this.mainGrp.setPosition(width / 2, height - (covered ? 160 : 200));
  }

  show(text: string): void {
    const line = this.mainGrp.addChild(new ItemDropItem(WIDTH).setText(text) as ItemDropItem);
    this.curShowItems.unshift(line);
    [...this.curShowItems].forEach((item, i) => this.setState(item, Math.min(i, 2)));
  }

  private setState(line: ItemDropItem, state: number): void {
    if (state <= line.curState) return;
    line.curState = state;
    stopTweens(line);
    if (state === 0)
      tween(line)
        .wait(750)
        .call(() => this.setState(line, 2));
    else if (state === 1)
      tween(line)
        .to({ y: -35 }, 250)
        .wait(500)
        .call(() => this.setState(line, 2));
    else {
      this.curShowItems = this.curShowItems.filter(one => one !== line);
      tween(line)
        .to({ y: line.y - 70, alpha: 0 }, 250)
        .call(() => line.dispose());
    }
  }

  /** Removes every standing line at once. */
  clearNotices(): void {
    for (const line of this.curShowItems.splice(0)) {
      stopTweens(line);
      line.dispose();
    }
  }
}
