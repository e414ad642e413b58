import { isForeignReview } from '../../core/host';
import { gd } from '../../core/live';
import type { Part } from '../../engine/skin';
import { stopTweens, tween } from '../../engine/tween';
import { Logic } from '../../util/Logic';
import { from, onEach, type WindowPart } from '../WindowPart';
import type { H5RightActiveCtrl } from './H5RightActiveCtrl';
import { OUT } from './Pages';

export const foldParts = {
  shouBtn1: { kind: 'button', look: 'bare', icon: 'ui:arrow.left', iconSize: 16, at: [182, 150], w: 28, h: 28 },
} as const satisfies Record<string, Part>;

const IN = -202;
const SLIDE = 80;
/** Where the arrow stands while the panel is out, and while it is in. */
const ARROW = [196, 16] as const;
const STATUS = 401;

/** Slides the pages out of the screen and back. */
export class Fold implements WindowPart {
  isShow = true;

  readonly hears = [
    from(gd.player, {
      panels: () => this.changeShowOrHide(!!gd.player.main_show),
      ...onEach(['experienceAndLevel', 'rebirthLevel'], () => this.showStatus()),
    }),
    from(gd.serv, { day: () => this.showStatus() }),
  ];

  constructor(private readonly panel: H5RightActiveCtrl) {
    panel.shouBtn1.centerAnchor();
    panel.addAutoEventListener(() => this.changeShowOrHide(this.isShow), panel.shouBtn1);
  }

  /** True takes the panel away, false brings it back. */
  changeShowOrHide(away: boolean): void {
    const { grp_main, shouBtn1, pages, mapButtons } = this.panel;
    this.isShow = !away;
    stopTweens(grp_main);
    stopTweens(shouBtn1);
    shouBtn1.scaleX = away ? -1 : 1;
    tween(shouBtn1).to({ x: ARROW[away ? 1 : 0] }, SLIDE);
    tween(grp_main).to({ x: isForeignReview() ? grp_main.x : away ? IN : OUT }, SLIDE);
    pages.ShowUnckIcon();
    mapButtons.showExits();
    this.showStatus();
  }

  /** The status lines and the rebate go with the panel. */
  showStatus(): void {
    this.panel.att_grp.visible = this.isShow && Logic.checkOpenLevel(STATUS);
    this.panel.savings.showFanLiGrp();
  }
}
