import { gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { gameHeight } from '../../ui/gameHeight';
import { PopUpBase } from '../../ui/PopUpBase';
import { ButtonBox } from './ButtonBox';
import { giftsBoxOpen } from './showRules';

const WIDTH = 336;
const LINE = 82;
const PLACE = { x: 402, y: 66 };
/** What the frame needs beside its buttons. */
const FRAME = 75;

const GiftsBoxDialogSkin = skin('GiftsBoxDialogSkin', {
  w: WIDTH,
  parts: {
    imgbg: { kind: 'image', source: 'ui:frame.plain', w: WIDTH },
    txt_head: { style: 'heading', text: '礼包', at: [18, 16] },
    scro_buttons: { at: [18, 50], w: WIDTH - 36 },
    btnGro: { in: 'scro_buttons' },
    btn_close: { look: 'close', at: [WIDTH - 30, -8] },
  },
});

/** Of the two offers for newcomers the box shows the first. */
const OFFERS = [100_196, 100_197];

/** Buttons of gifts, gathered in one place. */
export class GiftsBoxDialog extends withSkin(PopUpBase, GiftsBoxDialogSkin) {
  private box!: ButtonBox;

  protected override myCreated(): void {
    this.box = new ButtonBox(this.btnGro, LINE);

    this.hear(gd.angler, { hints: () => this.box.checkAllButtonAngle() });
  }

  override refr(): void {
    const rows = giftsBoxOpen();
    const hasOffer = rows.some(({ id }) => id === OFFERS[0]);
    this.box.fill(rows.filter(({ id }) => !hasOffer || id !== OFFERS[1]));
    this.btnGro.height = this.box.height;
    this.fit();
  }

  override onResize(): void {
    this.setPosition(PLACE.x, PLACE.y);
    this.fit();
  }

  /** The box ends with the screen; its buttons scroll then. */
  private fit(): void {
    const height = Math.min(this.btnGro.height, gameHeight() - PLACE.y - FRAME);
    this.scro_buttons.height = height;
    this.imgbg.height = height + FRAME;
  }
}
