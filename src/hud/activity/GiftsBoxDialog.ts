import { gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { PopUpBase } from '../../ui/PopUpBase';
import { ButtonBox } from './ButtonBox';
import { giftsBoxOpen } from './showRules';

const WIDTH = 336;
const LINE = 82;

const GiftsBoxDialogSkin = skin('GiftsBoxDialogSkin', {
  w: WIDTH,
  parts: {
    imgbg: { kind: 'image', source: 'ui:frame.plain', w: WIDTH },
    txt_head: { style: 'heading', text: '礼包', at: [18, 16] },
    btnGro: { at: [18, 50] },
    btn_close: { look: 'close', at: [WIDTH - 30, -8] },
  },
});

/** Of the two offers for newcomers the box shows the first. */
const OFFERS = [100_196, 100_197];

/** Buttons of gifts, gathered in one place. */
export class GiftsBoxDialog extends withSkin(PopUpBase, GiftsBoxDialogSkin) {
  private box!: ButtonBox;

  protected override myCreated(): void {
    super.myCreated();
    this.box = new ButtonBox(this.btnGro, LINE);

    this.hear(gd.angler, { hints: () => this.box.checkAllButtonAngle() });
  }

  override refr(): void {
    const rows = giftsBoxOpen();
    const hasOffer = rows.some(({ id }) => id === OFFERS[0]);
    this.box.fill(rows.filter(({ id }) => !hasOffer || id !== OFFERS[1]));
    const more = LINE * Math.max(0, this.box.lines);
    this.btnGro.height = 75 + more;
    this.imgbg.height = 150 + more;
  }

  override onResize(): void {
    this.setPosition(402, 66);
  }
}
