import { buffList, daily, petPurchase, targetLife } from '../../core/doors';
import { isForeignReview } from '../../core/host';
import { cm, gd } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import type { Part } from '../../engine/skin';
import { homePlaces } from '../../ui/homePlaces';
import { tellsAbout } from '../../ui/item/itemTip';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';
import { from, onEach, type WindowPart } from '../WindowPart';
import type { H5RightActiveCtrl } from './H5RightActiveCtrl';

const line = { size: 12, color: '#E1DAC0', h: 24, valign: 'middle' } as const;
const slot = { kind: 'image', source: 'ui:glass', w: 92, h: 24 } as const;
const amount = { size: 14, color: '#F4EAD3', align: 'right', valign: 'middle', at: [30, 0], w: 56, h: 25 } as const;
const coin = { kind: 'image', w: 22, h: 22, at: [4, 1], touch: false } as const;
const iconInk = ':F4EAD3:E9CF95';
const key = { look: 'hudKey', iconSize: 22, w: 34, h: 34, in: 'att_grp' } as const;

export const statusParts = {
  grp_yb: { at: [240, 6] },
  img_yb: { ...slot, in: 'grp_yb' },
  icon_yb: { ...coin, source: 'ui:icon:tied-scroll:FFF0C4:D08F32', in: 'grp_yb' },
  txt_yb: { ...amount, in: 'grp_yb' },
  grp_yb1: { at: [337, 6] },
  img_yb1: { ...slot, in: 'grp_yb1' },
  icon_yb1: { ...coin, source: 'ui:icon:gold-bar:FFF0C4:D08F32', in: 'grp_yb1' },
  txt_yb1: { ...amount, in: 'grp_yb1' },
  att_grp: { at: [4, 4], w: 232, h: 62 },
  attGround: { kind: 'image', source: 'ui:glass', w: 232, h: 24, in: 'att_grp' },
  info_grp0: { w: 204, h: 24, in: 'att_grp' },
  info_grp1: { w: 204, h: 24, visible: false, in: 'att_grp' },
  txt_att0: { ...line, at: [8, 0], w: 64, in: 'info_grp0' },
  txt_att1: { ...line, at: [76, 0], w: 64, in: 'info_grp0' },
  txt_att2: { ...line, at: [144, 0], w: 60, in: 'info_grp0' },
  txt_att3: { ...line, at: [8, 0], w: 64, in: 'info_grp1' },
  txt_att4: { ...line, at: [76, 0], w: 64, in: 'info_grp1' },
  txt_att5: { ...line, at: [144, 0], w: 60, in: 'info_grp1' },
  btn_info: { look: 'bare', icon: 'ui:icon:cycle:C9A25E', iconSize: 14, at: [206, 0], w: 24, h: 24, in: 'att_grp' },
  btn_state: { ...key, icon: `ui:icon:beams-aura${iconInk}`, at: [0, 28] },
  btn_daily: { ...key, icon: `ui:icon:calendar${iconInk}`, at: [48, 28] },
  go_zz: { ...key, kind: 'button', icon: `ui:icon:paw${iconInk}`, at: [96, 28] },
  btn_recharge: { ...key, icon: `ui:icon:receive-money${iconInk}`, at: [144, 28] },
} as const satisfies Record<string, Part>;

/** Three attributes: the number, and whether it counts hundredths of a percent. */
const ATTRIBUTES: readonly (readonly [attribute: number, percent: boolean])[] = [
  [265, true],
  [50, false],
  [87, true],
];
/** Titles whose owners are awakened. */
const AWAKENED = [153_006, 120_225];
const CURRENCIES = [2, 20];

/** What the player owns, and in small lines what his character can do. */
export class StatusLines implements WindowPart {
  readonly hears = [
    from(gd.player, {
      attributes: () => this.updateAttribute(),
      reviewBuild: () => this.updateWXBanshuInfo(),
    }),
    from(gd.arpgInst, {
      mount: () => this.updateAttribute(),
      // The bar takes its place at the same news.
      ...onEach(['target', 'targetGone'], () => this.panel.after(0, () => this.giveWay())),
    }),
    from(
      gd.bag,
      onEach(['items', 'money'], () => this.updateMoney()),
    ),
    from(
      gd.fame,
      onEach(['titles', 'titleWorn', 'titleTakenOff'], () => this.updateTitleActive()),
    ),
  ];

  constructor(private readonly panel: H5RightActiveCtrl) {
    const tap = panel.addAutoEventListener.bind(panel);
    tap(() => this.switchInfo(), panel.btn_info);
    tap(() => buffList.open(), panel.btn_state);
    tap(() => daily.open(), panel.btn_daily);
    tap(() => petPurchase.open(), panel.go_zz);
    tap(() => Logic.openPay(), panel.btn_recharge);
    homePlaces.spare(panel.img_yb, panel.img_yb1);
    if (!js_gameVars.WXGS) for (const [at, image] of [panel.img_yb, panel.img_yb1].entries()) tellsAbout(image, CURRENCIES[at]!);
  }

  refr(): void {
    this.updateMoney();
    this.updateAttribute();
    this.updateTitleActive();
    this.updateWXBanshuInfo();
    this.panel.fold.showStatus();
  }

  private updateMoney(): void {
    for (const [at, label] of [this.panel.txt_yb, this.panel.txt_yb1].entries())
      label.text = Html.numToWan(gd.bag.getCount(CURRENCIES[at]!, true));
  }

  /** The life bar of a great foe reaches over the currencies and the red packets. */
  private giveWay(): void {
    const bar = targetLife.window;
    const { grp_yb, grp_yb1, txt_red } = this.panel;
    for (const sum of [grp_yb, grp_yb1, txt_red]) sum.visible = !bar || sum.x + sum.width <= bar.x - this.panel.x;
  }

  private updateAttribute(): void {
    const { txt_att0, txt_att1, txt_att2 } = this.panel;
    for (const [at, label] of [txt_att0, txt_att1, txt_att2].entries()) {
      const [attribute, percent] = ATTRIBUTES[at]!;
      const value = gd.player.attribute[attribute] ?? 0;
      label.text = `${cm.attribute_score[attribute]?.description ?? ''} ${percent ? `${value / 100}%` : value}`;
    }
  }

  private updateTitleActive(): void {
    if (!gd.fame.titleDic) return;
    for (const [at, label] of [this.panel.txt_att4, this.panel.txt_att5].entries()) {
      const owned = !!gd.fame.titleDic[AWAKENED[at]!];
      label.html = Html.str(owned ? '已觉醒' : '未觉醒', owned ? ink.good : ink.bad);
    }
  }

  private switchInfo(): void {
    const { info_grp0, info_grp1 } = this.panel;
    info_grp1.visible = info_grp0.visible;
    info_grp0.visible = !info_grp1.visible;
  }

  private updateWXBanshuInfo(): void {
    this.panel.btn_recharge.visible = !(js_gameVars.banshu && js_gameVars.isIOS) && !isForeignReview();
  }
}
