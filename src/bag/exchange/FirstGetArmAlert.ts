import { rowsOf } from '../../config/cm';
import { Item } from '../../config/item';
import { splitNum } from '../../config/split';
import { cm, gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { ActivityModel } from '../../net/modules/ActivityModel';
import { cellRecord } from '../../ui/item/CellRecord';
import { PopUpBase } from '../../ui/PopUpBase';
import { Html } from '../../util/Html';
import { type Claim, isFirstPiece, Status } from './SuperRecyclePop';

const W = 440;
const CELL = 60;

const FirstGetArmAlertSkin = skin('FirstGetArmAlertSkin', {
  frame: 'dialog',
  title: '首次获得',
  w: W,
  h: 320,
  parts: {
    img_light: { source: 'ui:lampGlow', at: [10, 57], w: W - 20, h: 110, touch: false },
    item0: { kind: 'item', at: [W / 2 - CELL - 44, 82] },
    img_arrow: { source: 'ui:arrow.right', at: [W / 2 - 14, 98], w: 28, h: 28 },
    item1: { kind: 'item', at: [W / 2 + 44, 82] },
    txt_name: { at: [20, 156], w: W - 40, size: 18, align: 'center' },
    txt_desc: { at: [20, 186], w: W - 40, size: 17, align: 'center', text: '本服首次得到它，可以领取奖励' },
    check_tips: { at: [24, 262], text: '不再自动弹出' },
    btn_get: { at: [W - 184, 252], w: 160, text: '领取奖励', look: 'main' },
  },
});

/** The first piece of its kind, and its reward. It opens by itself, until the player wants only the reminder. */
export class FirstGetArmAlert extends withSkin(PopUpBase, FirstGetArmAlertSkin) {
  private claim: Claim | undefined;

  protected override myCreated(): void {
    this.addAutoEventListener(() => void (this.claim && ActivityModel.ins().send77(this.claim.recycleCfgId)), this.btn_get);
    this.listen(this.check_tips, 'change', on => {
      gd.bag.equipFirstGetTips = !on;
    });

    this.hear(gd.activity, { singleLimits: this.showNext, singleLimit: this.showNext });
  }
  override refr(): void {
    this.check_tips.selected = !gd.bag.equipFirstGetTips;
    this.showNext();
  }

  /** The piece that came last, or another one whose reward waits; without any the window closes. */
  private showNext(): void {
    const { lastFirstGetMsg: last, singleLimitArr } = gd.activity;
    this.claim = [last, ...rowsOf(singleLimitArr)].find(one => one?.status === Status.ready && isFirstPiece(one)) ?? undefined;
    if (!this.claim) return this.closeUI();
    const row = cm.huishouQuanFu[this.claim.recycleCfgId];
    const [piece = 0] = splitNum(row?.showId);
    const [reward = 0, count] = splitNum(row?.reward);
    this.item0.data = cellRecord(piece);
    this.item1.data = cellRecord(reward, count);
    this.txt_name.text = cm.item[piece]?.[Item.name] ?? '';
    this.txt_name.color = Html.getItemColor(cm.item[piece]?.[Item.quality] ?? 0);
  }
}
