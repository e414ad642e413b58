import { rowsOf } from '../../../../config/cm';
import { Item } from '../../../../config/item';
import { cm, gd, ncm } from '../../../../core/live';
import { js_gameVars } from '../../../../core/settings';
import { tile } from '../../../../engine/layouts';
import { skin, withSkin } from '../../../../engine/skin';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import { helpKey, offerHelp } from '../../../../ui/help';
import { UIBase } from '../../../../ui/UIBase';
import { Logic } from '../../../../util/Logic';
import { PAGE } from '../../head';
import { DaBaoBaoKuItem, DaBaoBaoKuItem1 } from './DaBaoBaoKuItem';
import { recyclesLeft } from './offers';

const ACTIVITY = 4273;
const RULES = { text: 9578 } as const;
const EARNED = 63;
/** The attribute that completes the recycling of a day at once. */
const AT_ONCE = 1048;
/** Offers up to this number stand in the large cells. */
const LARGE = 2;

const DaBaoBaoKuSkin = skin('DaBaoBaoKuSkin', {
  ...PAGE,
  parts: {
    lab_have: { at: [8, 0], w: 270, h: 32, size: 16, valign: 'middle' },
    lab_times: { at: [286, 0], w: 262, h: 32, size: 16, align: 'right', valign: 'middle' },
    img_desc: { ...helpKey, at: [560, 0] },
    list_arr0: { at: [0, 40], cell: DaBaoBaoKuItem, layout: tile({ columns: 2, gap: 8 }) },
    list_arr1: { at: [0, 236], w: 604, h: 196, scroll: 'down', cell: DaBaoBaoKuItem1, layout: tile({ columns: 4, gap: 8 }) },
    lab_Tip: { at: [8, 440], w: 420, h: 44, text: '今日已充值，可回收更多', valign: 'middle', style: 'dim' },
    btn_charge: { at: [454, 440], w: 150, h: 44, look: 'main', text: '前往充值' },
  },
});

/** Items that the vault takes back, so many times a day. */
export class DaBaoBaoKuPage extends withSkin(UIBase, DaBaoBaoKuSkin) {
  private get atOnce(): boolean {
    return (gd.player.attribute[AT_ONCE] ?? 0) > 0;
  }

  protected override myCreated(): void {
    this.img_desc.touchEnabled = true;
    offerHelp(this, this.img_desc, RULES.text);
    this.addAutoEventListener(() => {
      if (this.atOnce) ActivityModel.ins().send300(ACTIVITY);
      else if (js_gameVars.banshu) ncm.err('暂未开放');
      else Logic.openPay();
    }, this.btn_charge);

    this.hear(gd.activity, {
      treasureDay: () => {
        this.showDay();
        this.showOffers();
      },
    });
    this.hear(gd.bag, { items: this.showOffers });
    this.hear(gd.recharge, { payments: () => this.showDay() });
  }

  override refr(): void {
    ActivityModel.ins().send3(cm.activitys[ACTIVITY]?.group ?? 0);
    this.showOffers();
    this.showDay();
  }

  private showOffers(): void {
    const offers = rowsOf(cm.exchange);
    this.list_arr0.data = offers.filter(({ id }) => id <= LARGE);
    this.list_arr1.data = offers.filter(({ id }) => id > LARGE);
  }

  private showDay(): void {
    const { dbItemlist = [], limitCount = 0 } = gd.activity;
    const earned = dbItemlist.reduce((sum, { count }) => sum + count, 0);
    this.lab_have.text = `今日获得 ${earned} ${cm.item[EARNED]?.[Item.name]}`;
    this.lab_times.text = `今日回收剩余次数：${recyclesLeft()}/${limitCount}`;
    this.lab_Tip.visible = gd.recharge.dayRealTotalRecharge > 0;
    if (this.atOnce) this.btn_charge.label = '一键完成';
    this.updateHint(this.btn_charge, this.atOnce && recyclesLeft() > 0);
  }
}
