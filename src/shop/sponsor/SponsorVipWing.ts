import type { SponsorVipRow } from '../../config/rows';
import { gd, ncm } from '../../core/live';
import { Reward } from '../../core/Reward';
import { title_type } from '../../core/title_type';
import { tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { RechargeModel } from '../../net/modules/RechargeModel';
import { TitleModel } from '../../net/modules/TitleModel';
import { UIPlayerAnimation } from '../../scene/preview/UIPlayerAnimation';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { UIBase } from '../../ui/UIBase';
import { BoxUtil } from '../../util/BoxUtil';
import { Logic } from '../../util/Logic';
import { Kind, progress, rowsOfKind, stateOf } from './tiers';

const CLOTHES = 5;
const SIZE = 1.5;

const SponsorWingSkin = skin('SponsorVip2Skin', {
  w: 604,
  h: 484,
  parts: {
    img_stage: { source: 'ui:stage.clouds', at: [0, 20], w: 348, h: 384, touch: false },
    grp_wing: { at: [44, 20], w: 260, h: 384 },
    btn_left: { look: 'bare', icon: 'ui:arrow.left', at: [0, 190], w: 44, h: 44 },
    btn_right: { look: 'bare', icon: 'ui:arrow.right', at: [304, 190], w: 44, h: 44 },
    cbox1: { kind: 'check', text: '佩戴羽翼', at: [118, 424] },
    img_side: { source: 'ui:inset', at: [356, 20], w: 248, h: 384 },
    txt_desc: { at: [372, 36], w: 216, h: 110, wrap: true, pitch: 23 },
    txt_money: { at: [372, 156] },
    cap_reward: { kind: 'label', style: 'heading', at: [372, 192], text: '附赠奖励' },
    list_reward: { at: [372, 224], cell: BagEquipRender, layout: tile({ columns: 3, gap: 8 }) },
    btn_get: { text: '领取', look: 'main', at: [405, 424], w: 150, h: 46 },
    btn_buy: { text: '前往充值', look: 'main', at: [405, 424], w: 150, h: 46 },
    img_owned: { source: 'sponsor_yyy', at: [438, 430], w: 84, h: 36, text: '已拥有' },
  },
});

/** Wings for the companion: one is shown at a time, and the next one that can be had. */
export class SponsorVipWing extends withSkin(UIBase, SponsorWingSkin) {
  private wings: SponsorVipRow[] = [];
  private at = 0;
  private preview: UIPlayerAnimation | null = null;

  protected override myCreated(): void {
    this.addAutoEventListener(() => this.wing && RechargeModel.ins().send25(this.wing.id), this.btn_get);
    this.addAutoEventListener(() => Logic.openPay(), this.btn_buy);
    this.addAutoEventListener(() => this.showWing(this.at - 1), this.btn_left);
    this.addAutoEventListener(() => this.showWing(this.at + 1), this.btn_right);
    this.listen(this.cbox1, 'change', () => this.wear());

    this.hear(gd.recharge, { paid: this.showWings });
    this.hear(gd.fame, { titleWorn: this.showWorn, titleTakenOff: this.showWorn });
  }

  private get wing(): SponsorVipRow | undefined {
    return this.wings[this.at];
  }

  override refr(): void {
    if (gd.angler.sponsorVipWingFirst) {
      gd.angler.sponsorVipWingFirst = false;
      gd.angler.checkSponsorVipHint2();
    }
    this.showWings();
  }

  /** All that were reached and the next one; it opens on the first that isn't taken yet. */
  private showWings(): void {
    const rows = rowsOfKind(Kind.wing);
    const next = rows.find(row => stateOf(row) === Reward.none);
    this.wings = rows.filter(row => row === next || stateOf(row) !== Reward.none);
    const first = this.wings.findIndex(row => stateOf(row) !== Reward.taken);
    this.showWing(first < 0 ? this.wings.length - 1 : first);
  }

  private showWing(at: number): void {
    this.at = at;
    const { wing } = this;
    this.btn_left.visible = at > 0;
    this.btn_right.visible = at < this.wings.length - 1;
    this.preview?.dispose();
    this.preview = null;
    const state = wing ? stateOf(wing) : undefined;
    this.btn_get.visible = state === Reward.ready;
    this.btn_buy.visible = state === Reward.none;
    this.img_owned.visible = state === Reward.taken;
    this.cbox1.visible = wing !== undefined;
    if (!wing) return;
    this.updateHint(this.btn_get, state === Reward.ready, 32, 10);
    this.preview = this.wearing(wing.title ?? 0);
    this.txt_desc.html = wing.txt;
    this.txt_money.html = progress(wing);
    this.list_reward.data = BoxUtil.getBoxList(wing.zsReward);
    this.showWorn();
  }
  private showWorn(): void {
    this.cbox1.selected = !!this.wing && gd.player.showFashion[title_type.yxwing] === this.wing.title;
  }

  /** The player with these wings, on the model of his companion. */
  private wearing(wing: number): UIPlayerAnimation {
    const { sex, equipInfo } = gd.player;
    const clothes = Logic.getStarItemIdByEquip(equipInfo[CLOTHES]);
    const figure = new UIPlayerAnimation(this.grp_wing);
    figure.init2(sex, 0, clothes, 0, 0, 0, 0, 0, SIZE, 0, 0, wing, 0, Logic.getYXModel() > 0);
    return Object.assign(figure, { x: 130 - 229 * SIZE, y: 364 - 280 * SIZE });
  }

  private wear(): void {
    const title = this.wing?.title ?? 0;
    if (!this.cbox1.selected) TitleModel.ins().send8(title);
    else if (gd.fame.titleDic[title]) TitleModel.ins().send6(title);
    else {
      this.cbox1.selected = false;
      ncm.err('未激活');
    }
  }
}
