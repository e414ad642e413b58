import { gd } from '../../../core/live';
import type { Image } from '../../../engine/Image';
import type { Label } from '../../../engine/Label';
import { skin, withSkin } from '../../../engine/skin';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import { showPrice } from '../../../ui/yuanButton';
import { ActivityPage } from '../ActivityPage';
import { PAGE } from '../head';
import { prizeParts } from '../payments/prizeStage';

const coin = (y: number, size: number) =>
  ({ kind: 'image', source: 'ui:icon:two-coins:F4C566:D08F32', at: [0, y], w: size, h: size, touch: false }) as const;
const ActivityJuBaoPanSkin = skin('ActivityJuBaoPanSkin', {
  ...PAGE,
  parts: {
    ...prizeParts,
    img_pot: { source: 'ui:icon:cauldron:FFF0C4:D08F32', at: [232, 222], w: 140, h: 140, touch: false },
    img_has: { source: 'ui:toast', at: [152, 164], w: 300, h: 46, touch: false },
    img_get: { source: 'ui:toast', at: [172, 376], w: 260, h: 30, touch: false },
    has_coin: coin(171, 32),
    has_txt: {
      kind: 'label',
      at: [0, 164],
      w: 604,
      h: 46,
      font: 'title',
      size: 32,
      color: '#FFF0C4',
      stroke: 2,
      align: 'center',
      valign: 'middle',
    },
    get_txt: { kind: 'label', at: [0, 376], w: 604, h: 30, size: 18, stroke: 1.4, align: 'center', valign: 'middle' },
  },
});

/** A pot that fills while the player pays, and can be emptied. */
export class ActivityJuBaoPen extends withSkin(ActivityPage, ActivityJuBaoPanSkin) {
  protected override readonly callsOnce = true;
  protected override myCreated(): void {
    this.list_prize.visible = false; // the pot itself is the prize
    this.addAutoEventListener(() => ActivityModel.ins().send363(this.actMsg.id), this.btn_go);

    this.hear(gd.activity, { monsterMoney: this.updateInfo });
  }

  protected override ask(): void {
    ActivityModel.ins().send365(this.actMsg.id);
  }

  protected override updateInfo(): void {
    const { money = 0, dayMoney = 0 } = gd.activity.monsterMoneyInfo?.[this.actMsg.id] ?? {};
    this.txt_goal.text = '盆中已聚';
    this.has_txt.text = money;
    this.get_txt.text = `今日新增 ${dayMoney}`;
    placeBefore(this.has_coin, this.has_txt);
    showPrice(this.btn_go, '领取');
    this.updateHint(this.btn_go, money > 0 && gd.recharge.dayRealTotalRecharge > 0);
  }
}

/** Puts a picture before the centred words of a label. */
function placeBefore(picture: Image, words: Label): void {
  picture.x = words.x + (words.width - words.textWidth) / 2 - picture.width - 8;
}
