import { reminders, uim } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { PopUpBase } from '../../ui/PopUpBase';
import { NOTICE, placeNotice } from './ActivityAdvanceCtrl';

/** The window that leads to the dragon. */
const DRAGON = 3072;

const DragonAdvanceSkin = skin('DragonAdvanceSkin', {
  ...NOTICE,
  parts: {
    bg: { kind: 'image', source: 'ui:frame.plain', ...NOTICE },
    img: { kind: 'image', source: 'ui:icon:spiked-dragon-head', w: 44, h: 44, at: [10, 12], touch: false },
    txt_name: { style: 'strong', at: [60, 12], w: 100, text: '神龙现世' },
    txt_words: { size: 13, color: '#62E06A', at: [60, 36], text: '正在进行中' },
    btn_go: { text: '前往', look: 'main', w: 84, h: 30, at: [90, 70] },
    closeBtn: { kind: 'button', look: 'close', w: 32, h: 32, at: [160, -8] },
  },
});

/** Tells that a dragon has come, and leads to it. */
export class DragonAdvanceCtrl extends withSkin(PopUpBase, DragonAdvanceSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => reminders.closeDragonView(), this.closeBtn);
    this.addAutoEventListener(
      () => {
        reminders.closeDragonView();
        uim.show(DRAGON);
      },
      this.bg,
      this.btn_go,
    );
  }

  override onResize(): void {
    placeNotice(this);
    reminders.updateActivityUIshow();
  }
}
