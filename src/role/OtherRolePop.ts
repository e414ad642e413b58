import { gd } from '../core/live';
import { ofOther } from '../ui/item/wornPieces';
import { othersArtefacts, sixPaths } from './doors';
import { OWN_TABS, RolePop } from './RolePop';

/** The attributes are what only the player knows of himself. */
const TABS = OWN_TABS.filter(([, page]) => page !== 'RolePop_role');
const BESIDE = [sixPaths, othersArtefacts];

/** The player's window onto another player, who was looked at. */
export class OtherRolePop extends RolePop {
  protected override readonly tabs = TABS;

  override refr(): void {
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
    for (const door of BESIDE) door.close();
  }
}
