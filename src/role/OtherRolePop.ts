import { gd, uim } from '../core/live';
import { RolePop, type Tabs } from './RolePop';
import { ofOther } from './wornPieces';

/** The same pages as those of the own character, without what only the player knows of himself. */
const TABS: Tabs = [
  ['装备', 'RolePop_zb'],
  ['状态', 'RolePop_zt'],
  ['技能', 'RolePop_jn'],
  ['法宝', 'RolePopFashion'],
  ['圣灵', 'RolePopShengZhuan'],
  ['破魔', 'RolePop_pmzb'],
  ['魂装', 'RolePopHunZhuan'],
  ['神装', 'RolePopShenZhuang'],
  ['专属', 'RolePop_zhuanShu'],
];
const BESIDE = [626, 3007];

/** The player's window onto another player, who was looked at. */
export class OtherRolePop extends RolePop {
  protected override readonly tabs = TABS;

  override refr(): void {
    this._openData = ofOther();
    super.refr();
    this.txt_name.text = gd.player.otherPlayer?.name;
  }
  protected override showBtnHint(): void {}

  override dispose(): void {
    super.dispose();
    gd.player.otherPlayer = null;
    for (const window of BESIDE) uim.hide(window);
  }
}
