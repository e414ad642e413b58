/*
 * Hangs two invitations on the grid of home buttons: the tip joins the grid's group, the bubble
 * becomes a child of the button it belongs to. Both get their position from that button, and
 * place() sets them again. One clock drives the bubble: each tick writes the time left, and
 * running out closes the bubble and asks for the dialog. However the bubble ends by tap or clock,
 * closeView() stops the clock and gives the button its caption back.
 */
import { firstChargeWindow } from '../../core/doors';
import { gd } from '../../core/live';
import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { Label } from '../../engine/Label';
import { homePlaces } from '../../ui/homePlaces';
import { page } from '../../ui/PopCommon';
import type { UIBase } from '../../ui/UIBase';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import type { ActiveButton } from './ActiveButton';
import type { ActiveButtonsUICtrl } from './ActiveButtonsUICtrl';
import { ButtonClock } from './ButtonClock';
import { GREEN } from './ButtonFace';

const FIRST = 17;
/**
 * Carries the bubble when the grid has no button 17; the tip knows only 17.
 */
const SECOND = 1025;

interface Bubble {
  group: Group;
  txt: Label;
  button: ActiveButton;
}

/** What invites newcomers beside the first-charge buttons: a tip with the rewards, and a bubble with the time left. */
export class FirstChargeOverlays {
  private tip: UIBase | null = null;
  private bubble?: Bubble;
  private readonly time = new ButtonClock(
    left => this.tick(left),
    () => {
      this.closeView();
      gd.player.checkShowFirstDialog(true);
    },
  );

  constructor(private readonly grid: ActiveButtonsUICtrl) {}

  showTip(): void {
    // A tip that still has a parent is kept; one that was taken off is made anew, and without
    // button 17 none is made.
    if (!this.tip?.parent && this.grid._btnsDic.has(FIRST)) {
      this.tip = page('FirstChargeTip');
      if (this.tip) this.grid.btnGro0.addChild(this.tip).show();
    }
    this.place();
  }

  /** Keeps tip and bubble beside their button. The tip goes where it goes: in a fight both make room. */
  place(): void {
    const button = this.grid._btnsDic.get(FIRST);
    if (this.tip) {
      homePlaces.leave(this.tip);
      // Without its button the tip is hidden rather than disposed, so a later place() can show it
      // again.
      this.tip.visible = !!button;
      if (button) homePlaces.stand(this.tip, { wish: () => button.localToGlobal(-210, 50), idle: true });
    }
    if (this.bubble) this.placeBubble(this.bubble);
  }

  private placeBubble({ group, button }: Bubble): void {
    // The position is worked out inside the callback, from where the button is when the place is
    // asked for.
    homePlaces.stand(group, { wish: () => button.localToGlobal(-245, -20), idle: true });
  }

  showBubble(): void {
    const { DaoJiShitime: left } = gd.recharge;
    const button = this.grid._btnsDic.get(FIRST) ?? this.grid._btnsDic.get(SECOND);
    // A bubble whose group was disposed elsewhere counts as gone, so a new button can get one.
    if (!button || left <= 0 || (this.bubble && !this.bubble.group.disposed)) return;
    const group = button.addChild(new Group().setSize(260, 90));
    group.touchArea = true;
    group.addChild(new Image('resource/jpg/bg_rysc_02.png', 260, 90));
    const txt = group.addChild(new Label({ size: 13, align: 'center', stroke: 1, color: 0xe1dac0 }));
    txt.width = 86;
    txt.setPosition(136, 36);
    group.on('tap', () => {
      this.closeView();
      firstChargeWindow.open();
    });
    // Hidden while the bubble shows its own text; closeView() turns it on again.
    if (button._txt_desc) button._txt_desc.visible = false;
    // Must be set before the clock starts, because countTo() ticks at once and tick() writes into
    // this bubble. If the first tier is open and the button is 17, that very tick closes it again.
    this.bubble = { group, txt, button };
    this.placeBubble(this.bubble);
    this.time.countTo(DateUtil.serverNow() / 1000 + left);
  }

  private tick(left: number): void {
    // The first charge has a dialog of its own while its first tier is open; the later tiers only have the bubble.
    if (gd.recharge.firstChargeBol && this.bubble?.button.btnMsg.id === FIRST) return this.closeView();
    if (this.bubble) this.bubble.txt.html = Html.str(DateUtil.getTimeStrHMS(left), GREEN);
  }

  private closeView(): void {
    this.time.clearTime();
    this.bubble?.group.dispose();
    if (this.bubble?.button._txt_desc) this.bubble.button._txt_desc.visible = true;
    this.bubble = undefined;
  }

  dispose(): void {
    // A clock left running would go on ticking and in the end still ask for the dialog.
    this.time.clearTime();
    this.tip?.hide();
    this.tip?.dispose();
  }
}
