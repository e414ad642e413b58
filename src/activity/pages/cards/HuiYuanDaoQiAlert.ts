import { rowsOf } from '../../../config/cm';
import { activities } from '../../../core/doors';
import { cm } from '../../../core/live';
import { skin, withSkin } from '../../../engine/skin';
import { PopUpBase } from '../../../ui/PopUpBase';
import { Logic } from '../../../util/Logic';
import { isShown } from '../../store/services';

/** The page that sells cards, and the hub that shows it. */
const CARDS = 119_001;

const HuiYuanDaoQiAlertSkin = skin('HuiYuanDaoQiAlertSkin', {
  frame: 'dialog',
  title: '会员到期',
  w: 440,
  parts: {
    txt_desc: {
      w: 400,
      h: 110,
      size: 18,
      pitch: 30,
      align: 'center',
      valign: 'middle',
      wrap: true,
      text: '你的会员已经到期，\n专属特权暂时收起。续费后立即恢复。',
    },
    btn_later: { text: '以后再说', look: 'quiet', w: 140 },
    btn_renew: { text: '立即续费', look: 'main', w: 140 },
  },
  rows: `txt_desc
         ~ btn_later btn_renew ~`,
});

/** The membership has ended; it can be renewed where cards are sold, else by a payment. */
export class HuiYuanDaoQiAlert extends withSkin(PopUpBase, HuiYuanDaoQiAlertSkin) {
  protected override myCreated(): void {
    this.addAutoEventListener(() => this.closeUI(), this.btn_later);
    this.addAutoEventListener(() => this.renew(), this.btn_renew);
  }
  private renew(): void {
    this.closeUI();
    const cards = rowsOf(cm.activitys).find(row => row.showType === CARDS && isShown(row));
    if (cards) activities.open(null, cards.group, cards.id);
    else Logic.openPay();
  }
}
