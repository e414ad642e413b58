import { gd } from '../../../../core/live';
import { skin, withSkin } from '../../../../engine/skin';
import { PopUpBase } from '../../../../ui/PopUpBase';
import { cellOfGain } from '../prizes';

const ActivityGoldEggTipSkin = skin('ActivityGoldEggTipSkin', {
  frame: 'dialog',
  title: '恭喜获得',
  w: 360,
  h: 230,
  parts: {
    img_light: { source: 'ui:lampGlow', horizontalCenter: 0, top: 50, w: 340, h: 110, touch: false },
    item: { kind: 'item', horizontalCenter: 0, top: 76 },
    btn_ok: { horizontalCenter: 0, bottom: 20, w: 150, look: 'main', text: '确定' },
  },
});

/** The prize that was in the egg. */
export class GoldEggTip extends withSkin(PopUpBase, ActivityGoldEggTipSkin) {
  protected override myCreated(): void {
    this.addAutoEventListener(() => this.closeUI(), this.btn_ok);
  }

  override refr(): void {
    const { curEggItem } = gd.activity;
    this.item.data = curEggItem ? cellOfGain(curEggItem) : undefined;
  }
}
