import { homeButtons, runningActivities } from '../../core/doors';
import { isForeignReview } from '../../core/host';
import { gd, mStage } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { homePlaces } from '../../ui/homePlaces';
import type { ActiveButtonsUICtrl } from '../activity/ActiveButtonsUICtrl';
import { ReviveText } from '../bar/ReviveText';
import { ComposedWindow } from '../ComposedWindow';
import '../looks';
import { CallButton, callParts } from './CallButton';
import { Fold, foldParts } from './Fold';
import { InstanceChoice } from './InstanceChoice';
import { HomeRightActiveType } from './instanceKinds';
import { LeftButtons, leftButtonParts } from './LeftButtons';
import { MapButtons, mapButtonParts } from './MapButtons';
import { Pages, pageParts } from './Pages';
import { promoRow } from './promo';
import { RightAdvanceItem } from './RightAdvanceItem';
import { Savings, savingParts } from './Savings';
import { StatusLines, statusParts } from './StatusLines';
import { TimedGifts, timedGiftParts } from './TimedGifts';

const H5RightActiveCtrlSkin = skin('H5RightActiveCtrlSkin', {
  parts: {
    ...statusParts,
    ...promoRow,
    ...timedGiftParts,
    ...savingParts,
    ...leftButtonParts,
    ...mapButtonParts,
    ...callParts,
    ...pageParts,
    ...foldParts,
    /** Previews of activities; the present game announces them elsewhere. */
    advanceList: { kind: 'list', cell: RightAdvanceItem, at: [4, 146] },
  },
});

/** What stands at the left edge of the home screen: tasks, team, targets and what the present map asks for. */
export class H5RightActiveCtrl extends withSkin(ComposedWindow, H5RightActiveCtrlSkin) {
  /** The kind of the present map. */
  type: number = HomeRightActiveType.none;
  /** The valley on show is the one between servers. */
  isKua = false;
  pages!: Pages;
  choice!: InstanceChoice;
  mapButtons!: MapButtons;
  fold!: Fold;
  savings!: Savings;

  protected override myCreated(): void {
    this._filled = true;
    this.choice = new InstanceChoice(this);
    this.mapButtons = new MapButtons(this);
    this.fold = new Fold(this);
    this.pages = new Pages(this);
    this.savings = new Savings(this);
    // Their lines and bars belong to what is pressed.
    for (const offer of [this.hongbao_grp, this.xsjxGro, this.czhlGro, this.xslbGro]) offer.touchArea = true;
    // The first line of the grid ends beside them.
    this.listen(this.grp_promo, 'resize', () => {
      const grid = homeButtons.window as ActiveButtonsUICtrl | undefined;
      grid?.soon(grid.checkNewPos);
    });
    this.take(
      this.choice,
      this.mapButtons,
      this.fold,
      this.pages,
      new StatusLines(this),
      new ReviveText({ txt_xx: this.txt_att3 }, '剩余'),
      new LeftButtons(this),
      new TimedGifts(this),
      this.savings,
      new CallButton(this),
    );
  }

  override refr(): void {
    const [, type] = runningActivities.toldTo(this);
    if (type !== undefined) this.type = type;
    this.choice.checkShowUI(true);
    this.pages.updateTeamNumber();
    if (gd.player.LockTasktype) this.pages.InitLockEff();
    super.refr();
  }

  override onResize(width: number, height: number): void {
    this.setPosition(homePlaces.left, 0);
    if (isForeignReview()) {
      this.grp_main.x = width - mStage.safeRight - 230;
      this.att_grp.x = width - mStage.safeRight - 268;
    }
    super.onResize(width, height);
  }
}
