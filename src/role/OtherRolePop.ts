import { othersThunder } from '../core/doors';
import { gd, uim } from '../core/live';
import { OTHERS_WORN } from '../ui/item/EquipItemRender';
import { ofOther, wearerOf } from '../ui/item/wornPieces';
import { OWN_TABS, RolePop } from './RolePop';

/** The attributes are what only the player knows of himself. */
const TABS = OWN_TABS.filter(([, page]) => page !== 'RolePop_role');

/** The player's window onto another player, who was looked at. */
export class OtherRolePop extends RolePop {
  protected override readonly tabs = TABS;

  override refr(): void {
    this.closeSeries();
    super.refr();
    this.txt_name.text = gd.player.otherPlayer?.name;
  }
  protected override toPage() {
    return ofOther();
  }
  protected override showBtnHint(): void {}

  override dispose(): void {
    super.dispose();
    gd.player.otherPlayer = null;
    this.closeSeries();
  }
  /** Windows with further pieces are about whom they were opened for. */
  private closeSeries(): void {
    for (const window of uim.open) if (wearerOf(window) === OTHERS_WORN) uim.hide(window.uiType);
    othersThunder.close();
  }
}
