import { packs } from '../core/doors';
import { gd } from '../core/live';
import type { Button } from '../engine/Button';
import { hasPackLeft } from '../util/packs';
import type { UIBase } from './UIBase';

/** A button that leads to the packs for a page, while some of them can still be bought. */
export class PurchaseButton {
  constructor(
    private readonly page: UIBase,
    private readonly button: Button,
    private readonly group: number,
    private readonly hint: 'jianzhenGiftHint' | 'jianzhongGiftHint' | 'feijianGiftHint',
  ) {
    page.addAutoEventListener(() => {
      packs.toggle(null, group);
      gd.player[hint] = false;
      this.refresh();
    }, button);
  }

  refresh(): void {
    this.button.visible = hasPackLeft(this.group);
    this.page.updateHint(this.button, gd.player[this.hint], this.button.width - 8);
  }
}
