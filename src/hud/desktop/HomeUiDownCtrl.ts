import { gd, uim } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { RechargeModel } from '../../net/modules/RechargeModel';
import { AutoButtons, autoParts } from '../bar/AutoButtons';
import { BloodBuffs, bloodParts } from '../bar/BloodBuffs';
import { FightModes, fightModeParts } from '../bar/FightModes';
import { FishPond, fishParts } from '../bar/FishPond';
import { HandItems, handItemParts } from '../bar/HandItems';
import { HomeUIDownBase } from '../bar/HomeUIDownBase';
import { OptionalButtons, optionalParts } from '../bar/OptionalButtons';
import { Readouts, readoutParts } from '../bar/Readouts';
import { Reminders, reminderParts } from '../bar/Reminders';
import { SummonGroup, summonParts } from '../bar/SummonGroup';
import { UpgradeHints, upgradeParts } from '../bar/UpgradeHints';
import { forgetSpecialSkill } from '../keys/specialSkill';
import '../looks';
import { onEach } from '../WindowPart';
import { DesktopButtons, desktopParts } from './DesktopButtons';
import { DESKTOP_UPGRADES } from './upgrades';

const CENTRE = 316;
const EXP_BUFF = 237;
const RANDOM_SKILL = 214;

/** The same parts as on the phone; some stand elsewhere, where the rows of buttons leave room. */
const HomeUiDownCtrlSkin = skin('HomeUiDownCtrlSkin', {
  parts: {
    ...optionalParts,
    grp_btn11: { ...optionalParts.grp_btn11, right: 8, bottom: 224 },
    ...reminderParts,
    remindGro: { ...reminderParts.remindGro, left: 410, bottom: 150 },
    ...summonParts,
    ...fightModeParts,
    btn_ms: { ...fightModeParts.btn_ms, left: 412 },
    ...autoParts,
    ...fishParts,
    ...desktopParts,
    gro_bottom: { h: 29, left: 0, right: 0, bottom: 0 },
    strip: { kind: 'image', source: 'ui:strip', left: 0, right: 0, h: 29, in: 'gro_bottom' },
    grp_bottom_l: { h: 29, in: 'gro_bottom' },
    grp_bottom_r: { h: 29, right: 0, w: 392, in: 'gro_bottom' },
    grp_bottom_c: { w: CENTRE, h: 29, horizontalCenter: 0, in: 'gro_bottom' },
    ...readoutParts,
    ...bloodParts,
    ...handItemParts,
    list_handItems: { ...handItemParts.list_handItems, at: [60, -112] },
    ...upgradeParts,
    grp_up: { ...upgradeParts.grp_up, at: [200, -112] },
    grp_upgradeBtn: { ...upgradeParts.grp_upgradeBtn, right: 460, bottom: 160 },
  },
});

/** The bottom bar of the desktop. */
export class HomeUiDownCtrl extends withSkin(HomeUIDownBase, HomeUiDownCtrlSkin) {
  protected override myCreated(): void {
    this.concerns.push(
      new Readouts(this),
      new DesktopButtons(this),
      new HandItems(this),
      new AutoButtons(this),
      new FightModes(this),
      new OptionalButtons(this),
      new Reminders(this),
      new UpgradeHints(this, DESKTOP_UPGRADES),
      new SummonGroup(this),
      new FishPond(this),
      new BloodBuffs(this),
      {
        hears: {
          111: () => this.checkshowExpBuff(),
          529: () => uim.getUI(RANDOM_SKILL) ?? uim.show(RANDOM_SKILL),
          530: () => {
            uim.hide(RANDOM_SKILL);
            forgetSpecialSkill();
          },
          ...onEach([153, 737], () => RechargeModel.ins().send36()),
        },
        refr: () => this.checkshowExpBuff(),
      },
    );
  }

  override refr(): void {
    this.bindSubject(gd.honourbattle, gd.serv, gd.boss, gd.fish, gd.fame, gd.recharge, gd.xunhang);
    super.refr();
  }

  private checkshowExpBuff(): void {
    if (gd.player.isExpBuff) uim.show(EXP_BUFF);
    else uim.hide(EXP_BUFF);
  }

  override onResize(width: number, height: number): void {
    this.setSize(width, height);
    this.grp_bottom_l.width = Math.floor(width / 2) - CENTRE / 2 + 34;
    super.onResize(width, height);
  }
}
