/*
 * Shows a notice without a row or a clock, so that nothing here ends it by time. Both buttons and
 * the frame close it through the reminders, which also drop their reference to it. While they hold
 * that reference, they open no second one.
 */
import { allianceWar } from '../../core/doors';
import { reminders } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { PopUpBase } from '../../ui/PopUpBase';
import { NOTICE, placeNotice } from './ActivityAdvanceCtrl';

const DragonAdvanceSkin = skin('DragonAdvanceSkin', {
  ...NOTICE,
  parts: {
    bg: { kind: 'image', source: 'ui:frame.plain', ...NOTICE },
    img: { kind: 'image', source: 'ui:icon:spiked-dragon-head', w: 40, h: 40, at: [8, 20], touch: false },
    txt_name: { style: 'strong', size: 14, at: [54, 6], w: 100, text: '神龙现世' },
    txt_words: { size: 12, color: '#62E06A', at: [54, 28], text: '正在进行中' },
    btn_go: { text: '前往', look: 'main', size: 13, w: 56, h: 26, at: [122, 48] },
    closeBtn: { kind: 'button', look: 'close', w: 32, h: 32, at: [160, -8] },
  },
});

/** Tells that a dragon has come, and leads to it. */
export class DragonAdvanceCtrl extends withSkin(PopUpBase, DragonAdvanceSkin) {
  protected override myCreated(): void {
    this.addAutoEventListener(() => reminders.closeDragonView(), this.closeBtn);
    this.addAutoEventListener(
      () => {
        reminders.closeDragonView();
        allianceWar.open();
      },
      this.bg,
      this.btn_go,
    );
  }

  /**
   * The reminders put the dragon before the activities, so it keeps place 0 and the first activity
   * stands at stageWidth - 430.
   */
  override onResize(): void {
    placeNotice(this);
    reminders.updateActivityUIshow();
  }
}
