import { rowsOf } from '../../config/cm';
import { cm, gd, uim } from '../../core/live';
import { UIData } from '../../core/UIData';
import type { Button } from '../../engine/Button';
import type { UIBase } from '../../ui/UIBase';
import { Logic } from '../../util/Logic';

const PACKS = 488;
/** What was bought has changed. */
export const BOUGHT = 243;

/** A button that leads to the packs for a page, while some of them can still be bought. */
export class PurchaseButton {
  constructor(
    private readonly page: UIBase,
    private readonly button: Button,
    private readonly group: number,
    private readonly hint: 'jianzhenGiftHint' | 'jianzhongGiftHint',
  ) {
    page.addAutoEventListener(() => uim.showOrHide(PACKS, new UIData(group)), button);
  }

  refresh(): void {
    const bought = (id: number): number => gd.recharge.PurchaseInfo[id]?.count ?? 0;
    const packs = rowsOf(cm.purchase[this.group]);
    this.button.visible = packs.some(({ id, time, condition }) => Logic.checkCondition(condition) && time - bought(id) >= 1);
    this.page.updateHint(this.button, gd.player[this.hint], this.button.width - 8);
  }
}
