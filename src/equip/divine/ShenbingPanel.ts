import { type Cell, rowsOf } from '../../config/cm';
import { Item } from '../../config/item';
import { attributes, number, setting } from '../../config/setting';
import { splitNum } from '../../config/split';
import { Capability } from '../../core/Capability';
import { cm, gd, ncm, tips } from '../../core/live';
import { horizontal, places } from '../../engine/layouts';
import { addresses } from '../../engine/resources';
import { skin, withSkin } from '../../engine/skin';
import { ease, stopTweens, tween } from '../../engine/tween';
import { BagModel } from '../../net/modules/BagModel';
import { ShenbingModel } from '../../net/modules/ShenbingModel';
import { DoubleTap } from '../../ui/DoubleTap';
import { PAGE, slots } from '../../ui/growthSlots';
import { helpKey, offerHelp } from '../../ui/help';
import { UIEffect } from '../../ui/marks';
import { UIBase } from '../../ui/UIBase';
import { CommonUtils } from '../../util/CommonUtils';
import { gainLines } from '../../util/gains';
import { Logic } from '../../util/Logic';
import { divineExchange, divineSkillTip, divineTip } from '../doors';
import { LilianSBItem, SBEquipItem, type WeaponRecord } from './cells';
import { gainsOf, type PartRecord, partsOf, suitIcon, weaponPicture } from './pieces';

declare module '../../util/conditions/growth' {
  interface ShenbingRow {
    /** One or two suit skills. */
    skill?: Cell;
    /** For each slot: a piece that fits, and a text about it. */
    limits?: Cell;
    desc?: string;
    /** What the weapon is called. */
    group?: string;
  }
}
declare module '../../config/cm' {
  interface Cm {
    /** Suit skills of divine weapons. */
    sbtaozhang: Table<{ id: number; icon?: string; name?: string; desc?: string; type?: number; attribute?: Cell }>;
  }
}

const TOP = 84;
const STAGE = { w: 350, h: 318 };
const X = 376;
/** Where the list begins when it has arrows on both sides. */
const LIST = 91;
const arrow = { look: 'bare', w: 44, h: 76, iconSize: 26, visible: false } as const;
/** Five slots around the weapon, the last one below it. */
const AROUND = [
  [4, 34],
  [254, 34],
  [4, 150],
  [254, 150],
  [129, 212],
] as const;
/** Where the icons of suit skills stand: a single one, or two. The group begins so far left that they lie in their column. */
const SUITS = { one: 560, two: [509, 610], origin: -105 } as const;
const suit = { in: 'grp_suits', w: 56, h: 56 } as const;
const suitIconPart = { at: [10, 10], w: 36, h: 36 } as const;

const ShenbingSkin = skin('ShenbingSkin', {
  ...PAGE,
  parts: {
    scro_weapons: { at: [LIST, 0], w: 421, h: 76, sideways: true },
    list_weapons: { in: 'scro_weapons', cell: LilianSBItem, layout: horizontal({ gap: 8 }) },
    btn_left: { ...arrow, at: [44, 0], icon: 'ui:arrow.left' },
    btn_right: { ...arrow, at: [516, 0], icon: 'ui:arrow.right' },
    img_stage: { ...slots.stage, at: [0, TOP], ...STAGE },
    img_weapon: { at: [95, TOP + 50], w: 160, h: 160, touch: false },
    img_show: { at: [95, TOP + 50], w: 160, h: 160, touch: false, visible: false },
    img_name: { at: [120, TOP + 14], w: 110, h: 30, touch: false },
    txt_name: { ...slots.title, at: [0, TOP + 14] },
    list_parts: { at: [0, TOP], cell: SBEquipItem, layout: places(AROUND) },
    img_side: { ...slots.side, at: [362, TOP], h: STAGE.h },
    btn_help: { ...helpKey, at: [558, TOP + 6] },
    lab_gains: { ...slots.nowHeading, at: [X, TOP + 12], text: '属性' },
    txt_curAttr: { ...slots.gains, at: [X, TOP + 46], h: 162 },
    lab_suits: { ...slots.nowHeading, at: [X, TOP + 218], text: '套装' },
    grp_suits: { at: [SUITS.origin, TOP + 250], w: 700, h: 56 },
    grp_suit: suit,
    grp_suit0: { ...suit, at: [SUITS.two[1], 0] },
    img_suit: { in: 'grp_suit', source: 'ui:skill.off', w: 56, h: 56 },
    img_suit0: { in: 'grp_suit0', source: 'ui:skill.off', w: 56, h: 56 },
    bit_icon: { ...suitIconPart, in: 'grp_suit' },
    bit_icon0: { ...suitIconPart, in: 'grp_suit0' },
    img_rule: slots.rule,
    curWarLabel: { kind: 'label', at: [0, 444], size: 16 },
    btn_add: { at: [150, 437], look: 'plus' },
    btn_yijian: { at: [350, 432], look: 'next', w: 122 },
    btn_chuzhan: { ...slots.button, text: '出 战' },
  },
});

/** How many divine weapons can be deployed as long as the zone hasn't said another number. */
const deployed = setting(53001, number());
/** The attributes that the page shows for a divine weapon without pieces. */
const nothing = setting(11301, attributes);
const HELP = 7741;
const LIMIT_ITEM = 6255;
const GREY = 0x888888;
/** The arrows turn the list by so much, in so many milliseconds. */
const TURN = { by: 423, ms: 200 } as const;

/** Divine weapons: each is put together from five pieces, and the best ones go into battle. */
export class ShenbingPanel extends withSkin(UIBase, ShenbingSkin) {
  private readonly taps = new DoubleTap(this);
  private select = 0;
  /** All slots of the weapon are filled; the bag has a better piece for one of them. */
  private engouth = false;
  private better = false;

  protected override myCreated(): void {
    this.img_show.centerAnchor();
    offerHelp(this, this.btn_help, HELP);
    this.listen(this.list_weapons, 'change', () => this.choose(this.list_weapons.selectedIndex));
    this.listen(this.list_parts, 'itemTap', ({ item }) => this.tapPart(item));
    this.listen(this.scro_weapons, 'scroll', () => this.showArrows());
    this.addAutoEventListener(() => this.turn(-TURN.by), this.btn_left);
    this.addAutoEventListener(() => this.turn(TURN.by), this.btn_right);
    this.addAutoEventListener(this.deploy, this.btn_chuzhan);
    this.addAutoEventListener(this.changeAll, this.btn_yijian);
    this.addAutoEventListener(this.raiseLimit, this.btn_add);
    for (const [at, group] of [this.grp_suit, this.grp_suit0].entries()) {
      // The group is touched, not its pictures: the mouse comes onto it once.
      group.touchArea = true;
      group.touchChildren = false;
      this.listen(group, Capability.mobileUI ? 'tap' : 'over', () => this.tellSuit(splitNum(this.weapon?.skill)[at]));
    }

    this.hear(gd.shenbing, { deployed: this.setInfo, pieces: this.setInfo });
    this.hear(gd.bag, { items: this.setInfo });
  }
  override refr(): void {
    gd.player.shenbingShow = true;
    this.setInfo();
  }

  /** Lists the weapons that are open, and shows the chosen one anew. */
  private setInfo(): void {
    const { shenbing } = gd;
    shenbing.sbLimit ||= deployed();
    shenbing.checkIsAllZhan();
    this.list_weapons.data = rowsOf(cm.shenbing)
      .filter(row => Logic.checkCondition(row.conditions))
      .map((config): WeaponRecord => {
        const showHinter = shenbing.checkSBWear(config.id) || shenbing.checkChuzhanHint(config.id);
        return { config, showHinter, zhanBol: !!shenbing.allSBInfo[config.id]?.isUse };
      });
    this.choose(this.select);
    this.scro_weapons.x = this.scro_weapons.maxH > 0 ? LIST : 0;
    this.showArrows();
  }
  private get weapon() {
    return (this.list_weapons.data.getItemAt(this.select) as WeaponRecord | undefined)?.config;
  }
  private get isDeployed(): boolean {
    return !!gd.shenbing.allSBInfo[this.weapon?.id ?? 0]?.isUse;
  }
  private choose(index: number): void {
    this.select = index;
    this.list_weapons.selectedIndex = index;
    if (this.weapon) this.updateInfo(this.weapon.id);
  }

  private updateInfo(id: number): void {
    const { isDeployed } = this;
    const parts = partsOf(id);
    this.engouth = parts.every(({ bean }) => bean);
    this.better = gd.shenbing.hasBetter(id);
    // The cells stand in the order of the slots, whatever that of the row is.
    this.list_parts.data = parts.sort((one, other) => one.pos - other.pos);
    this.showWeapon(id);
    this.showAttr(parts);

    const canDeploy = gd.shenbing.checkChuzhanHint(id);
    this.btn_chuzhan.label = isDeployed ? '取消出战' : '出 战';
    const canAct = this.engouth && (canDeploy || isDeployed);
    this.btn_chuzhan.setLook(canAct ? 'main' : 'quiet');
    this.btn_chuzhan.filter = canAct ? null : 'grey';
    this.updateUIEff(this.btn_chuzhan, this.engouth && canDeploy ? UIEffect.BUTTON_EFF_RED : null);
    this.btn_yijian.label = this.better ? '一键穿戴' : '一键脱下';
    this.curWarLabel.text = `当前已出战：${gd.shenbing.getCzNum()}/${gd.shenbing.sbLimit}`;
  }

  private showWeapon(id: number): void {
    const row = cm.shenbing[id];
    const isLit = this.engouth && this.isDeployed;
    const name = `wsName_${id}`;
    const hasName = !!addresses.of(name);
    this.img_name.source = hasName ? name : null;
    this.txt_name.text = hasName ? '' : row?.group;
    this.img_weapon.source = this.img_show.source = weaponPicture(id);

    const [first = 0, second = 0] = splitNum(row?.skill);
    this.grp_suit.x = second ? SUITS.two[0] : SUITS.one;
    this.grp_suit0.visible = !!second;
    this.bit_icon.source = suitIcon(first);
    this.bit_icon0.source = suitIcon(second);
    for (const picture of [this.img_weapon, this.bit_icon, this.bit_icon0]) picture.filter = isLit ? null : 'grey';
    this.pulse(this.isDeployed);
  }
  /** A deployed weapon shines up every few seconds. */
  private pulse(on: boolean): void {
    const { img_show } = this;
    stopTweens(img_show);
    Object.assign(img_show, { visible: on, scale: 1, alpha: 1 });
    if (!on) return;
    tween(img_show, { loop: true }).wait(4000).to({ scale: 1.15, alpha: 0.2 }, 1200, ease.sine.in).set({ scale: 1, alpha: 1 });
  }

  /** What the pieces give together: in grey while the weapon rests. */
  private showAttr(parts: readonly PartRecord[]): void {
    const pieces = parts.flatMap(({ bean }) => bean ?? []);
    const gains = CommonUtils.getNewAttr(pieces.flatMap(gainsOf)) || nothing();
    const bonus = CommonUtils.getNewAttr(pieces.map(({ config }) => config?.[Item.percentages]));
    const lit = () => [CommonUtils.getUIShowAttr(gains), ...CommonUtils.getpreceAttr(bonus).map(line => line.name + line.attribute)];
    this.txt_curAttr.tell(this.isDeployed ? lit().filter(Boolean).join('\n') : gainLines(gains, bonus, GREY), '');
  }

  private showArrows(): void {
    const { scrollH, maxH } = this.scro_weapons;
    this.btn_left.visible = scrollH > 0;
    this.btn_right.visible = scrollH < maxH;
  }
  private turn(by: number): void {
    this.scro_weapons.glideTo({ h: this.scro_weapons.scrollH + by }, TURN.ms);
  }

  private deploy(): void {
    const { weapon } = this;
    if (!weapon) return;
    if (!this.engouth) return ncm.err('穿齐装备后才可选择出战！');
    if (this.isDeployed) return ShenbingModel.ins().send3(weapon.id);
    if (gd.shenbing.getCzNum() >= (gd.shenbing.sbLimit ?? 0)) return ncm.err('出战数已经达到上限');
    ShenbingModel.ins().send2(weapon.id);
  }
  private changeAll(): void {
    const { weapon } = this;
    if (!weapon) return;
    if (this.better) ShenbingModel.ins().send12(weapon.id);
    else ShenbingModel.ins().send13(weapon.id);
  }
  private raiseLimit(): void {
    const entry = gd.bag.getCount(LIMIT_ITEM) > 0 && rowsOf(gd.bag.bagDic).find(({ itemId }) => itemId === LIMIT_ITEM);
    if (entry) BagModel.ins().send4(1, LIMIT_ITEM, entry.lid, 0);
    else CommonUtils.quickGetItem(LIMIT_ITEM);
  }

  /** A second tap takes a piece off, a single one tells about it. An empty slot offers what fits. */
  private tapPart(record: PartRecord): void {
    const { bean, pos, sbid, showHinter } = record;
    if (bean) {
      const takeOff = () => ShenbingModel.ins().send6(sbid, pos);
      return this.taps.either(`${pos} ${bean.lid}`, takeOff, () => {
        divineTip.toggle(record);
        tips.closeTip();
      });
    }
    const fitting = showHinter ? gd.shenbing.fitting(pos, 0) : [];
    if (fitting.length === 0) return ncm.err('没有装备可穿戴');
    divineExchange.open({ index: pos, sbid });
    tips.closeTip();
  }

  private tellSuit(skillid: number | undefined): void {
    if (!skillid || !this.weapon) return;
    divineSkillTip.toggle({ skillid, sbId: this.weapon.id });
  }

  override dispose(): void {
    divineExchange.close();
    gd.player.shenbingShow = false;
    super.dispose();
  }
}
