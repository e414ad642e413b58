import { phoneBar } from '../../core/doors';
import { gd, uim } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { standRight } from '../../ui/dialogs/standRight';
import { PopUpBase } from '../../ui/PopUpBase';

declare module '../../bag/BagData' {
  interface BagData {
    /** False once the player wants to hear no more of a full bag. */
    bagFullTipsDialog?: boolean;
  }
}

const RECYCLE = 671;
const PRIVILEGES = 546;

const BagFullTipsDialogSkin = skin('BagFullTipsDialogSkin', {
  frame: 'tip',
  w: 250,
  parts: {
    btn_close: { look: 'close', right: -10, top: -10, w: 32, h: 32 },
    txt_text: { text: '背包空间不足，请及时清理', style: 'strong' },
    btn_sel: { kind: 'check', text: '不再提醒' },
    btnRecovery: { kind: 'button', text: '回收', look: 'main', h: 36, w: 104 },
    btnAutoRecovery: { kind: 'button', text: '自动回收', look: 'next', h: 36, w: 104 },
  },
  rows: `txt_text
         btn_sel
         btnAutoRecovery ~ btnRecovery`,
});

/** Tells that the bag is nearly full, and offers what helps. */
export class BagFullTipsDialog extends withSkin(PopUpBase, BagFullTipsDialogSkin) {
  protected override myCreated(): void {
    const go = (window: number) => () => {
      uim.show(window);
      this.closeUI();
    };
    this.addAutoEventListener(go(RECYCLE), this.btnRecovery);
    this.addAutoEventListener(go(PRIVILEGES), this.btnAutoRecovery);
    this.listen(this.btn_sel, 'change', () => {
      gd.bag.bagFullTipsDialog = !this.btn_sel.selected;
    });
  }

  override onResize(): void {
    standRight(this, 30, 100);
  }

  /** It has no type of its own: its owner forgets it here. */
  override closeUI(): void {
    gd.player.bagWarningClosed();
    const bar = phoneBar.window as { bagFullTip?: BagFullTipsDialog | null } | undefined;
    this.dispose();
    if (bar) bar.bagFullTip = null;
  }
}
