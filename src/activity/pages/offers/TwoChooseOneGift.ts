import { rowsOf } from '../../../config/cm';
import { cm, gd } from '../../../core/live';
import { DAY } from '../../../core/time';
import { skin, withSkin } from '../../../engine/skin';
import { activityOf } from '../../../ui/activityOf';
import { BagEquipRenderBgGrid2 } from '../../../ui/item/cells';
import { PopUpBase } from '../../../ui/PopUpBase';
import { showClosed, showYuan } from '../../../ui/yuanButton';
import { BoxUtil } from '../../../util/BoxUtil';
import { boughtOf, type PurchaseRow } from '../../../util/conditions/purchase';
import { uilayout } from '../../../util/uilayout';
import { Countdown } from '../Countdown';
import { offerLimit } from '../packs/packRows';
import { payFor } from '../purchase';

const SIDE = { w: 258, h: 308 } as const;

const TwoChooseOneGiftSkin = skin('TwoChooseOneGiftSkin', {
  frame: 'window',
  w: 560,
  h: 424,
  parts: {
    txt_title: {},
    txt_time: { at: [16, 62], w: 528, h: 30, align: 'center', valign: 'middle' },
    img_side1: { source: 'ui:plate', at: [16, 100], ...SIDE },
    img_side2: { source: 'ui:plate', at: [286, 100], ...SIDE },
    list_items1: { at: [28, 112], w: 234, h: 212, scroll: 'down', cell: BagEquipRenderBgGrid2 },
    list_items2: { at: [298, 112], w: 234, h: 212, scroll: 'down', cell: BagEquipRenderBgGrid2 },
    txt_limit1: { at: [16, 328], w: 258, h: 24, align: 'center', valign: 'middle' },
    txt_limit2: { at: [286, 328], w: 258, h: 24, align: 'center', valign: 'middle' },
    btn_buy1: { at: [70, 356], w: 150, h: 42, look: 'main' },
    btn_buy2: { at: [340, 356], w: 150, h: 42, look: 'main' },
  },
});

/** Two packs of which the player may buy one a week. */
export class TwoChooseOneGift extends withSkin(PopUpBase, TwoChooseOneGiftSkin) {
  private packs: readonly PurchaseRow[] = [];

  protected override myCreated(): void {
    this.showRect();
    this.list_items1.layout = uilayout.TwoChooseOneLayout1();
    this.list_items2.layout = uilayout.TwoChooseOneLayout2();
    for (const [at, button] of [this.btn_buy1, this.btn_buy2].entries()) {
      this.addAutoEventListener(() => payFor(this.packs[at]?.recharge ?? 0), button);
    }

    this.hear(gd.recharge, { purchases: this.showPacks });
  }

  override refr(): void {
    const activity = activityOf(this);
    if (!activity) return;
    this.txt_title.text = activity.name;
    this.packs = rowsOf(cm.purchase[activity.id]).slice(0, 2);
    gd.activity.see(activity.id);
    this.showPacks();
    const end = gd.serv.curZeroTime / 1000 + DAY * (8 - gd.serv.curWeekDay);
    const look = { caption: '剩余重置时间：' } as const;
    new Countdown(this, this.txt_time, activity, look).countTo(end);
  }

  private showPacks(): void {
    const sides = [
      { list: this.list_items1, button: this.btn_buy1, line: this.txt_limit1 },
      { list: this.list_items2, button: this.btn_buy2, line: this.txt_limit2 },
    ];
    const most = this.packs[0]?.time ?? 0;
    const chosen = this.packs.findIndex(pack => boughtOf(pack) > 0);
    for (const [at, { list, button, line }] of sides.entries()) {
      const pack = this.packs[at];
      list.data = BoxUtil.getItemOrBox(pack?.reward);
      button.visible = pack !== undefined;
      if (at === chosen) showClosed(button, '已领取');
      else showYuan(button, pack?.rmb);
      button.enabled = chosen < 0;
      line.html = offerLimit('限购：', most - Number(chosen >= 0), most);
    }
  }
}
