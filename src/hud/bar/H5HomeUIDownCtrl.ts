import { chatStrip, experienceBuff, surpriseSkill } from '../../core/doors';
import { gd, mStage } from '../../core/live';
import type { Group } from '../../engine/Group';
import { skin, withSkin } from '../../engine/skin';
import { RechargeModel } from '../../net/modules/RechargeModel';
import { ThreevsthreeModel } from '../../net/modules/ThreevsthreeModel';
import { homePlaces } from '../../ui/homePlaces';
import { baseLayer } from '../../ui/MainLayer';
import { Logic } from '../../util/Logic';
import { SkillRing, skillRingParts } from '../keys/SkillRing';
import { forgetSpecialSkill } from '../keys/specialSkill';
import type { BagFullTipsDialog } from '../small/BagFullTipsDialog';
import { ExpOrb } from '../small/ExpOrb';
import { from } from '../WindowPart';
import '../looks';
import type { Npc } from '../../scene/Npc';
import { ComposedWindow } from '../ComposedWindow';
import { AutoButtons, autoParts } from './AutoButtons';
import { BagButton, bagParts } from './BagButton';
import { BloodBuffs, bloodParts } from './BloodBuffs';
import { Device, deviceParts } from './Device';
import { FightModes, fightModeParts } from './FightModes';
import { FixedButtons, fixedParts, liveParts } from './FixedButtons';
import { HandItems, handItemParts } from './HandItems';
import { NearTargets } from './NearTargets';
import { NpcTip, npcTipParts } from './NpcTip';
import { OptionalButtons, optionalParts } from './OptionalButtons';
import { Readouts, readoutParts } from './Readouts';
import { Reminders, reminderParts } from './Reminders';
import { ReviveText, reviveParts } from './ReviveText';
import { SummonGroup, summonParts } from './SummonGroup';
import { SupportRing, supportParts } from './SupportRing';
import { SystemButtons, systemParts } from './SystemButtons';
import { askForBarData, askForOpened } from './startRequests';
import { UpgradeHints, upgradeParts } from './UpgradeHints';

/** Width of the piece in the middle of the strip. */
const CENTRE = 316;

/** The same place inside of the group of skill keys: what stands there goes with them when the panel takes their place. */
const besideRing = ({ right, bottom }: { right: number; bottom: number }) =>
  ({ right, bottom: bottom - skillRingParts.grp_control.bottom, in: 'grp_control' }) as const;

const H5HomeUIDownCtrlSkin = skin('H5HomeUIDownCtrlSkin', {
  parts: {
    ...skillRingParts,
    ...optionalParts,
    grp_btn11: { ...optionalParts.grp_btn11, ...besideRing(optionalParts.grp_btn11) },
    ...reminderParts,
    ...npcTipParts,
    ...summonParts,
    ...fightModeParts,
    ...autoParts,
    ...supportParts,
    ...systemParts,
    ...fixedParts,
    gro_bottom: { h: 29, bottom: 0 },
    strip: { kind: 'image', source: 'ui:strip', left: 0, right: 0, h: 29, in: 'gro_bottom' },
    grp_bottom_l: { h: 29, in: 'gro_bottom' },
    grp_bottom_r: { h: 29, in: 'gro_bottom' },
    grp_bottom_c: { w: CENTRE, h: 29, horizontalCenter: 0, in: 'gro_bottom' },
    ...readoutParts,
    ...reviveParts,
    ...deviceParts,
    ...bagParts,
    ...bloodParts,
    ...handItemParts,
    ...upgradeParts,
    grp_upgradeBtn: { ...upgradeParts.grp_upgradeBtn, ...besideRing(upgradeParts.grp_upgradeBtn) },
    ...liveParts,
    expGro: { at: [620, 186], touch: false },
  },
});

/** The bottom bar of phones: skill keys, system buttons, readouts, and many small buttons that come with their functions. */
export class H5HomeUIDownCtrl extends withSkin(ComposedWindow, H5HomeUIDownCtrlSkin) {
  /** The warning of a full bag; it takes itself away from here. */
  bagFullTip: BagFullTipsDialog | null = null;
  private npcTip!: NpcTip;
  private orb!: ExpOrb;
  /** The developer's last display mode: windows must lie above the groups that were moved to the top. */
  private doGM3 = false;

  protected override myCreated(): void {
    const ring = new SkillRing(this);
    this.npcTip = new NpcTip(this);
    this.orb = new ExpOrb(this.expGro, [-140, -153], [-66, -61]);
    this.take(
      new Readouts(this),
      new Device(this),
      new ReviveText(this),
      new BagButton(this),
      new HandItems(this),
      ring,
      new SystemButtons(this, ring),
      new FixedButtons(this),
      new NearTargets(this),
      new AutoButtons(this),
      new FightModes(this),
      new OptionalButtons(this),
      new Reminders(this),
      new UpgradeHints(this),
      new SummonGroup(this),
      new SupportRing(this),
      new BloodBuffs(this),
      {
        hears: [
          from(gd.player, {
            experience: () => this.playExpMpvie(),
            buff: () => this.checkshowExpBuff(),
            map: () => RechargeModel.ins().send36(),
            risen: askForOpened,
            fullView: () => this.gmShow2(),
            bareView: () => this.gmHide2(),
            emptyView: () => this.gmHide3(),
          }),
          from(gd.honourbattle, {
            boon: () => surpriseSkill.window ?? surpriseSkill.open(),
            strongholdsOver: () => this.removeRandomBtn(),
          }),
          from(gd.serv, { day: askForBarData }),
        ],
        refr: () => this.checkshowExpBuff(),
      },
    );
    this.takeFeatured('barParts');
    askForBarData();
  }

  override refr(): void {
    super.refr();
    ThreevsthreeModel.ins().send30();
    gd.player.checkBAddQYWX();
  }

  override onResize(width: number, height: number): void {
    const inset = Logic.isMiniGame() ? Logic.getMiniGameSafeAreaTop() : 0;
    this.setSize(width, height);
    if (!inset) for (const group of [this.grp_control, this.grp_right, this.gp_right]) group.right = mStage.safeRight;
    // What stands beside the stick and the chat moves along with them.
    const beside = { img_moveState: 6, wifiGro: 8, btn_ms: 182, remindGro: 232 } as const;
    for (const [part, left] of Object.entries(beside)) this[part as keyof typeof beside].left = homePlaces.left + left;
    const wide = width - inset;
    const s = Math.floor(wide / 2) - CENTRE / 2 + 19;
    this.gro_bottom.x = inset;
    this.gro_bottom.width = wide;
    this.grp_bottom_l.width = s + 15;
    this.grp_bottom_r.x = s + CENTRE + inset;
    this.grp_bottom_r.width = wide - s - CENTRE + 15;
    super.onResize(wide, height);
    (chatStrip.window as { onResize?(width: number, height: number): void } | undefined)?.onResize?.(wide, height);
  }

  /** The character has come near somebody who can be talked to, or has left. */
  showNpcBtnTips(npc: Npc): void {
    this.npcTip.show(npc);
  }
  hideNpcBtnTips(): void {
    this.npcTip.hide();
  }

  private playExpMpvie(): void {
    this.expGro.setPosition(620, 186);
    this.orb.fly(() => {
      const { x, y } = this.grp_b1.localToGlobal();
      return { x: x + 10, y: y + 14 };
    });
  }

  private checkshowExpBuff(): void {
    if (gd.player.isExpBuff) experienceBuff.open();
    else experienceBuff.close();
  }

  private removeRandomBtn(): void {
    surpriseSkill.close();
    forgetSpecialSkill();
  }

  // Display modes of the developer's console, for taking pictures.

  private gmHide2(): void {
    const top = baseLayer.get('topLayer');
    const { grp_control } = this;
    const place = grp_control.localToGlobal();
    top.addChild(grp_control).setPosition(place.x, place.y);
  }

  private gmShow2(): void {
    for (const group of [this.grp_control, this.grp_right, this.gro_bottom]) this.addChild(group);
  }

  private gmHide3(): void {
    this.gmHide2();
    const place = this.grp_right.localToGlobal();
    baseLayer.get('topLayer').addChild(this.grp_right).setPosition(place.x, place.y);
    this.grp_btn11.visible = this.grp_cbtGrp.visible = false;
    this.btn_toggle.touchEnabled = false;
    this.doGM3 = true;
  }

  /** A window that the bar has opened. */
  gmControl(window: Group): void {
    if (this.doGM3) baseLayer.get('topLayer').addChild(window);
  }

  override dispose(): void {
    for (const moved of [this.grp_control, this.grp_right, this.grp_sysBtns]) moved?.dispose();
    super.dispose();
  }
}
