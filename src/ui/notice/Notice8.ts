import { Group } from '../../engine/Group';
import { tween } from '../../engine/tween';
import { NoticeLine } from './NoticeLine';

const MaxNum = 3;
const STEP = 60;

/** Cross-server announcements: up to three lines, each new one pushing the others up; further texts wait in order. */
export class Notice8 {
  readonly mainGrp = new Group();
  private readonly txtArr: string[] = [];
  /** New texts must wait. */
  private isShowing = false;

  constructor(layer: Group) {
    this.mainGrp.touchChildren = false;
    layer.addChild(this.mainGrp);
  }

  initPosition(width: number): void {
    this.mainGrp.setPosition(width / 2, 126);
  }

  show(text: string): void {
    this.txtArr.push(text);
    if (!this.isShowing) this.doShow();
  }

  private doShow(): void {
    for (const line of this.mainGrp.children) line.y -= STEP;
    if (this.mainGrp.numChildren >= MaxNum - 1) this.isShowing = true;
    const line = this.mainGrp.addChild(new NoticeLine().setText(this.txtArr.shift()!));
    line.y = -20;
    line.scale = 1.3;
    tween(line)
      .to({ scale: 0.95 }, 100)
      .to({ scale: 1 }, 80)
      .wait(9000)
      .to({ alpha: 0 }, 500)
      .call(() => {
        line.dispose();
        if (this.txtArr.length) this.doShow();
        else this.isShowing = false;
      });
  }
}
