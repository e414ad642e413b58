import { splitNum } from '../../../../config/split';
import { gd } from '../../../../core/live';
import { skin, withSkin } from '../../../../engine/skin';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import { ExtraEffBagEquipRender } from '../../../../ui/item/cells';
import { met } from '../../../../ui/words';
import { BoxUtil } from '../../../../util/BoxUtil';
import { boughtOf } from '../../../../util/conditions/purchase';
import { CORNER, headParts, PAGE } from '../../head';
import { PackPage, packPageParts } from '../PackPage';
import { packsOf } from '../packRows';

const ActivityDirectPurchaseGiftSkin = skin('ActivityDirectPurchaseGiftSkin', {
  ...PAGE,
  parts: {
    ...packPageParts,
    txt_desc: { ...packPageParts.txt_desc, at: [16, 38], w: 316, h: 26 },
    txt_time: { ...headParts.txt_time, at: [16, 64], w: 316, h: 20 },
    img_corner: { ...CORNER, at: [340, 0], w: 264 },
    lab_num: { at: [354, 20], w: 164, h: 20, stroke: 1.2, valign: 'middle' },
    img_pro: { kind: 'progress', at: [354, 54], w: 160, h: 16 },
    progressBarTxt: { kind: 'label', at: [354, 54], w: 160, h: 16, size: 12, bold: true, stroke: 2, align: 'center', valign: 'middle' },
    grp_item: { at: [528, 16], w: 60, h: 60 },
    reward: { kind: 'item', in: 'grp_item', cell: ExtraEffBagEquipRender },
    img_hint: { source: 'h_hint', at: [580, 12], w: 12, h: 12, touch: false },
    grp_Click: { at: [528, 16], w: 60, h: 60, touch: true },
  },
});

/** Packs that count towards a reward, which can be claimed for every so many yuan that were spent on them. */
export class ActivityDirectPurchaseGift extends withSkin(PackPage, ActivityDirectPurchaseGiftSkin) {
  protected override readonly callsOnce = true;
  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => ActivityModel.ins().send298(this.actMsg.id), this.grp_Click);

    this.hear(gd.activity, { rechargeRewards: this.updateInfo });
  }

  protected override updateInfo(): void {
    super.updateInfo();
    const [step = 0, , box = 0] = splitNum(this.actMsg.param2);
    const claims = gd.activity.rechargeRewardInfo?.[this.actMsg.id] ?? 0;
    const spent = packsOf(this.actMsg).reduce((sum, pack) => sum + boughtOf(pack) * (pack.rmb ?? 0), 0);
    const within = step && spent % step;
    const [reward] = BoxUtil.getBoxList(box);
    this.reward.data = reward && Object.assign(reward, { extraEff: claims > 0 });
    this.lab_num.html = `剩余领取次数：${met(claims, claims > 0)}`;
    this.img_hint.visible = this.grp_Click.visible = claims > 0;
    this.progressBarTxt.text = `${within}/${step}`;
    this.img_pro.value = step && within / step;
  }
}
