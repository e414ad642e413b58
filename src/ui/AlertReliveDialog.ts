import { splitCosts } from '../config/split';
import { revival } from '../core/doors';
import { cm, gd } from '../core/live';
import { skin, withSkin } from '../engine/skin';
import { MapModel } from '../net/modules/MapModel';
import { CommonUtils } from '../util/CommonUtils';
import { DateUtil } from '../util/DateUtil';
import { Html } from '../util/Html';
import { ink } from '../util/logic/colours';
import { StringUtil } from '../util/StringUtil';
import { PopUpBase } from './PopUpBase';
import { turns } from './turns';

/** What the instance data knows of the death: the question's row, who did it, and what standing up here costs. */
export interface Death {
  id: number;
  param: unknown[];
  /** Seconds until the player stands up by itself. */
  times?: number;
  cost?: string;
  /** Stands in place of the price while some are free. */
  txt?: string;
  /** Standing up here is all there is. */
  auto?: boolean;
}

const AlertReliveSkin = skin('AlertReliveDialogSkin', {
  frame: 'dialog',
  title: '你被击败了',
  w: 440,
  parts: {
    btn_close: { visible: false },
    txt_text: { w: 400, h: 66, wrap: true, align: 'center', valign: 'middle', size: 16, color: '#F4EAD3' },
    txt_overtime: { w: 400, align: 'center', color: '#9AA7A3' },
    grp_price: { h: 26 },
    img_cost: { in: 'grp_price', w: 24, h: 24 },
    txt_cost: { in: 'grp_price', at: [30, 0], h: 24, valign: 'middle', size: 15 },
    btn_cancel: { text: '安全复活', look: 'quiet', w: 150 },
    btn_agree: { text: '原地复活', look: 'main', w: 150 },
  },
  rows: `txt_text
         txt_overtime
         ~ grp_price ~
         ~ btn_cancel btn_agree ~`,
});

const HERE = 1;
const AT_START = 0;

/** Asks the dead player where to stand up: here for a price, or where the map begins. */
export class AlertReliveDialog extends withSkin(PopUpBase, AlertReliveSkin) {
  /** When the player stands up by itself, in seconds of server time; 0 for never. */
  private autotime = 0;

  protected override myCreated(): void {
    turns.giveWay(this);
    this.showRect();
    this.addAutoEventListener(() => MapModel.ins().send120(HERE), this.btn_agree);
    this.addAutoEventListener(() => MapModel.ins().send120(AT_START), this.btn_cancel);
    this.every(1000, () => this.updatetime3());
    this.hear(gd.bag, { items: this.showPrice });
  }

  override refr(): void {
    const [death] = revival.toldTo(this);
    if (!death) return;
    const { id, param, times = 0, cost, txt, auto = false } = death;
    const row = cm.tipsBox?.[id];
    this.txt_text.html = StringUtil.substitute(row?.text ?? '', ...param);
    const [price] = splitCosts(cost);
    this.grp_price.visible = price !== undefined;
    if (price) {
      this.img_cost.source = CommonUtils.getMoneyIcon(price[0]);
      this.txt_cost.text = txt ?? Html.costToWan(price[1]);
      this.showPrice();
    }
    this.btn_agree.visible = this.btn_agree.includeInLayout = price !== undefined || auto;
    this.btn_cancel.visible = this.btn_cancel.includeInLayout = !auto;
    this.btn_cancel.setLook(this.btn_agree.visible ? 'quiet' : 'main');
    this.autotime = times > 0 ? Math.floor(DateUtil.serverNow() / 1000) + Math.ceil(times) : 0;
    this.updatetime3();
  }

  /** Whether the player can pay. */
  private showPrice(): void {
    const { cost, txt } = revival.toldTo(this)[0] ?? {};
    const [price] = splitCosts(cost);
    if (price) this.txt_cost.color = txt || gd.bag.getCount(price[0], true) >= price[1] ? ink.good : ink.bad;
  }

  private updatetime3(): void {
    const left = this.autotime - Math.floor(DateUtil.serverNow() / 1000);
    this.txt_overtime.text = left >= 0 && this.autotime > 0 ? `${left}秒后自动安全复活` : '';
  }
}
