import { experienceBuff, surpriseSkill } from '../../core/doors';
import { keyboard, PcKeyCode } from '../../core/keyboard';
import { emIns, gd, guim } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { RechargeModel } from '../../net/modules/RechargeModel';
import { tellOnHover } from '../../ui/tellOnHover';
import { AutoButtons, autoParts } from '../bar/AutoButtons';
import { BagButton, bagParts } from '../bar/BagButton';
import { BloodBuffs, bloodParts } from '../bar/BloodBuffs';
import { FightModes, fightModeParts } from '../bar/FightModes';
import { HandItems, handItemParts } from '../bar/HandItems';
import { NearTargets } from '../bar/NearTargets';
import { OptionalButtons, optionalParts } from '../bar/OptionalButtons';
import { Readouts, readoutParts } from '../bar/Readouts';
import { Reminders, reminderParts } from '../bar/Reminders';
import { SummonGroup, summonParts } from '../bar/SummonGroup';
import { askForBarData, askForOpened } from '../bar/startRequests';
import { UpgradeHints, upgradeParts } from '../bar/UpgradeHints';
import { ComposedWindow } from '../ComposedWindow';
import { skillRingParts } from '../keys/SkillRing';
import { forgetSpecialSkill } from '../keys/specialSkill';
import type { BagFullTipsDialog } from '../small/BagFullTipsDialog';
import { ExpOrb } from '../small/ExpOrb';
import '../looks';
import { from } from '../WindowPart';
import { DesktopButtons, desktopParts } from './DesktopButtons';
import { DESKTOP_UPGRADES } from './upgrades';

const CENTRE = 316;
const MENU_GUIDE = 45;
const PLAIN_TIP = 26;

/** The same parts as on the phone; some stand elsewhere, where the rows of buttons leave room. */
const HomeUiDownCtrlSkin = skin('HomeUiDownCtrlSkin', {
  parts: {
    ...reminderParts,
    remindGro: { ...reminderParts.remindGro, left: 410, bottom: 102 },
    ...summonParts,
    ...fightModeParts,
    btn_ms: { ...fightModeParts.btn_ms, left: 412 },
    ...autoParts,
    // The orders of the summoned creature open over the buttons above them.
    ...optionalParts,
    grp_btn11: { ...optionalParts.grp_btn11, right: 8, bottom: 224 },
    btn_kill: { ...skillRingParts.btn_kill, in: 'grp_btn11' },
    ...desktopParts,
    gro_bottom: { h: 29, left: 0, right: 0, bottom: 0 },
    strip: { kind: 'image', source: 'ui:strip', left: 0, right: 0, h: 29, in: 'gro_bottom' },
    grp_bottom_l: { h: 29, in: 'gro_bottom' },
    grp_bottom_r: { h: 29, right: 0, w: 392, in: 'gro_bottom' },
    grp_bottom_c: { w: CENTRE, h: 29, horizontalCenter: 0, in: 'gro_bottom' },
    ...readoutParts,
    ...bloodParts,
    /** The character's figures under the mouse. */
    btn_roleInfo: { kind: 'rect', opacity: 0, at: [130, -7], w: 56, h: 34, in: 'grp_bottom_c' },
    ...bagParts,
    ...handItemParts,
    list_handItems: { ...handItemParts.list_handItems, at: [60, -112] },
    ...upgradeParts,
    grp_upgradeBtn: { ...upgradeParts.grp_upgradeBtn, right: 106, bottom: 222 },
    expGro: { at: [576, -300], touch: false },
  },
});

/** The bottom bar of the desktop. */
export class HomeUiDownCtrl extends withSkin(ComposedWindow, HomeUiDownCtrlSkin) {
  /** The warning of a full bag; it takes itself away from here. */
  bagFullTip: BagFullTipsDialog | null = null;
  private orb!: ExpOrb;

  protected override myCreated(): void {
    const readouts = new Readouts(this);
    this.orb = new ExpOrb(this.expGro, [-140, -153], [-66, -61]);
    tellOnHover(this.btn_roleInfo, () => readouts.expText, PLAIN_TIP);
    const own = () => emIns.firstPlayer?.playerObject;
    tellOnHover(this.hpGro, () => `生命 ${own()?.delayhp ?? 0}/${own()?.maxHp ?? 0}`);
    tellOnHover(this.mpGro, () => `内力 ${own()?.delayMp ?? 0}/${own()?.maxMp ?? 0}`);
    tellOnHover(this.txt_gj, '攻击：普通攻击和技能的伤害');
    tellOnHover(this.txt_qg, '切割：每次攻击附加的固定伤害');
    tellOnHover(this.btn_offline, '离线挂机');
    tellOnHover(this.btn_upgrade, '可提升');
    tellOnHover(this.btn_horse, '骑乘(D)');
    tellOnHover(this.btn_pet, '召唤物(A)');
    tellOnHover(this.btn_help, '行会协助');
    tellOnHover(this.btn_auto, '自动战斗(Z)');
    tellOnHover(this.btn_gw, '走位');
    this.take(
      readouts,
      new FightModes(this),
      new DesktopButtons(this),
      new BagButton(this),
      new HandItems(this),
      new AutoButtons(this),
      new OptionalButtons(this),
      new NearTargets(this),
      new Reminders(this),
      new UpgradeHints(this, DESKTOP_UPGRADES, { ms: 100, after: 'last' }),
      new SummonGroup(this),
      new BloodBuffs(this),
      {
        hears: [
          from(gd.player, {
            experience: () => this.playExpMpvie(),
            menuGuide: () => this.group_cd.filter ?? guim.active(MENU_GUIDE),
            buff: () => this.checkshowExpBuff(),
            map: () => RechargeModel.ins().send36(),
            risen: askForOpened,
          }),
          from(gd.honourbattle, {
            boon: () => surpriseSkill.window ?? surpriseSkill.open(),
            strongholdsOver: () => {
              surpriseSkill.close();
              forgetSpecialSkill();
            },
          }),
          from(gd.serv, { day: askForBarData }),
        ],
        refr: () => this.checkshowExpBuff(),
      },
    );
    keyboard.bind(this.btn_auto, PcKeyCode.Z);
    keyboard.bind(this.btn_horse, PcKeyCode.D);
    this.takeFeatured('barParts');
    askForBarData();
  }

  private playExpMpvie(): void {
    this.expGro.setPosition(576, -300);
    this.orb.fly(() => ({ x: 904, y: 279 }));
  }

  private checkshowExpBuff(): void {
    if (gd.player.isExpBuff) experienceBuff.open();
    else experienceBuff.close();
  }

  override onResize(width: number, height: number): void {
    this.setSize(width, height);
    this.grp_bottom_l.width = Math.floor(width / 2) - CENTRE / 2 + 34;
    super.onResize(width, height);
  }
}
