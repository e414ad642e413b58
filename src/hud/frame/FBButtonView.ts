import { Capability } from '../../core/Capability';
import { gd, mStage } from '../../core/live';
import { Button } from '../../engine/Button';
import { homePlaces } from '../../ui/homePlaces';
import type { UIBase } from '../../ui/UIBase';
import { CommonUtils } from '../../util/CommonUtils';
import { from, type WindowPart } from '../WindowPart';

/** The only button of this row so far: the combined skill. */
const COMBINED = 'hj';
const PLACE = { phone: [454, 148], desktop: [450, 170] } as const;
const SIDE = 56;

/** On maps of the combined-skill instances a button of its own strikes with that skill. */
export class FBButtonView implements WindowPart {
  private button: Button | null = null;

  readonly hears = [from(gd.player, { map: () => this.checkShowButton() }), from(gd.arpgInst, { entered: () => this.checkShowButton() })];

  constructor(private readonly frame: UIBase) {}

  private checkShowButton(): void {
    if (!gd.map.config) return;
    if (!CommonUtils.checkFuBenBtn(COMBINED)) {
      this.button?.dispose();
      this.button = null;
      return;
    }
    this.button ??= this.make();
    const [left, y] = PLACE[Capability.mobileUI ? 'phone' : 'desktop'];
    homePlaces.stand(this.button, { wish: () => ({ x: mStage.stageWidth - left, y }) });
  }

  private make(): Button {
    const face = { look: 'hudApp', text: '合击', icon: 'ui:activity:sword-clash', iconSize: 50, w: SIDE, h: SIDE + 6 };
    const button = this.frame.addChild(new Button(face));
    return button.on('tap', () => gd.player.useSkillKey(gd.skill.hejiskillID));
  }

  onResize(): void {
    this.checkShowButton();
  }
}
