import { boxOrItems, setting } from '../../config/setting';
import { splitNum, splitText } from '../../config/split';
import { firstChargeTier } from '../../core/doors';
import { gd } from '../../core/live';
import { DAY } from '../../core/time';
import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { cellRecord } from '../../ui/item/CellRecord';
import { PopUpBase } from '../../ui/PopUpBase';
import { plain } from '../../ui/words';
import { showYuan } from '../../ui/yuanButton';
import { BoxUtil } from '../../util/BoxUtil';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';

const FirstChargeShowSkin = skin('FirstChargeShowSkin', {
  frame: 'dialog',
  title: '首充特惠',
  w: 560,
  h: 400,
  parts: {
    img_title: { at: [30, 64], w: 200, h: 40, text: '首充特惠' },
    txt_words: { at: [30, 108], w: 500, size: 16, color: '#FFF0C4' },
    cap_now: { kind: 'label', style: 'dim', at: [30, 142], text: '立即获得' },
    list_now: { at: [30, 166], cell: BagEquipRender, layout: horizontal({ gap: 8 }) },
    cap_more: { kind: 'label', style: 'dim', at: [30, 236], text: '更多特权' },
    list_more: { at: [30, 260], cell: BagEquipRender, layout: horizontal({ gap: 8 }) },
    txt_time: { at: [30, 342], w: 300, h: 40, valign: 'middle' },
    img_stage: { source: 'ui:stage:present', at: [370, 138], w: 160, h: 188, touch: false },
    prize: { kind: 'item', at: [396, 178] },
    btn_buy: { look: 'main', at: [370, 338], w: 160, h: 46 },
  },
});

/** What the offer of the shop's first sum (首充特惠) promises besides. */
const moreOfFirst = setting(422010, boxOrItems);
/** What the offer of its second sum promises besides. */
const moreOfSecond = setting(422011, boxOrItems);
/** Picture, words and further rewards of both. */
const OFFERS = [
  ['first_show_txt0', 'Orvane大陆最具性价比福利没有之一', moreOfFirst],
  ['first_show_txt1', 'Orvane大陆惊喜福利，一次购买终身特权', moreOfSecond],
] as const;
const DIAMOND = 2;

/** Offers one of the first two tiers for a while. */
export class FirstChargeShow extends withSkin(PopUpBase, FirstChargeShowSkin) {
  protected override myCreated(): void {
    this.addAutoEventListener(() => this.tier?.rmb && Logic.toPayByCfg(this.tier), this.btn_buy);
    this.prize.scale = 1.8;
    this.eachSecond(() => this.showTime());

    this.hear(gd.recharge, { tiers: this.refr });
  }

  private get at(): 0 | 1 {
    return firstChargeTier.toldTo(this)[1] === 1 ? 1 : 0;
  }
  private get tier() {
    return gd.recharge.getRechargeList()[this.at];
  }

  override refr(): void {
    const { tier } = this;
    const [picture, words, more] = OFFERS[this.at];
    const [box] = splitNum(splitText(tier?.give, '|')[1]);
    this.img_title.source = picture;
    this.txt_words.text = words;
    this.list_now.data = box ? [cellRecord(DIAMOND, tier?.yuanbao), ...BoxUtil.getBoxList(box)] : [];
    this.list_more.data = BoxUtil.getItemOrBox(more());
    this.prize.data = this.list_more.data.getItemAt(0) ?? this.list_now.data.getItemAt(0);
    this.cap_more.visible = this.list_more.data.length > 0;
    showYuan(this.btn_buy, tier?.rmb ?? '');
    this.btn_buy.enabled = tier !== undefined && !gd.recharge.firstRechargeIds.includes(tier.id);
    this.showTime();
  }

  private showTime(): void {
    const left = Math.floor(gd.recharge.firstShowTime - DateUtil.serverNow() / 1000);
    const time = left > DAY ? DateUtil.getLeftTimeStr2(left) : DateUtil.getTimeLeft1(Math.max(0, left));
    this.txt_time.html = left > 0 ? plain('剩余倒计时：') + Html.str(time, ink.good) : '';
  }
}
