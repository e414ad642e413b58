import { gd } from '../../../../core/live';
import { present } from '../../../../core/present';
import { skin, withSkin } from '../../../../engine/skin';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import { cellRecord } from '../../../../ui/item/CellRecord';
import { BagEquipRender48bg1 } from '../../../../ui/item/cells';
import { Logic } from '../../../../util/Logic';
import { PAGE } from '../../head';
import { DrawPage, foot, footDot, stageParts, timeLook } from '../DrawPage';
import { lit } from '../prizes';
import { WheelSpin } from '../WheelSpin';
import { ringParts } from './ActivityLuckDial';

const SLOTS = 8;

const ActivityLuckTurntableSkin = skin('ActivityLuckTurntableSkin', {
  ...PAGE,
  parts: {
    ...stageParts,
    ...ringParts,
    img_wheel: { ...ringParts.img_wheel, source: `ui:wheel:${SLOTS}` },
    list_item: { ...ringParts.list_item, cell: BagEquipRender48bg1 },
    txt_num: { at: [18, 394], w: 220, h: 24, style: 'strong', stroke: 1.4 },
    txt_desc: { ...stageParts.txt_desc, at: [18, 424], w: 220, h: 46 },
    btn_go: { kind: 'button', look: 'bare', at: [268, 169], w: 68, h: 68, text: '抽奖' },
    btn_recharge: { ...foot(), look: 'main', text: '抽奖' },
    red: footDot,
  },
});

/** A wheel of eight prizes that the server chooses; the hand shows what was won. */
export class ActivityLuckTurntable extends withSkin(DrawPage, ActivityLuckTurntableSkin) {
  protected override readonly timeLook = timeLook('remainder');
  protected override readonly rules = () => this.actMsg.description;
  private spin!: WheelSpin;

  protected override myCreated(): void {
    this.spin = new WheelSpin(this.rotationGro, SLOTS, [this.btn_go]);
    this.addAutoEventListener(this.getReward, this.btn_go, this.btn_recharge);

    this.hear(gd.bag, { items: this.showHint });
    this.hear(gd.activity, {
      dial: this.updateInfo,
      turntable: () => {
        if (this.list_item.data.length === 0) this.loadListArr();
      },
      turntableResult: () => {
        const prize = gd.activity.luckyTTResult?.bean;
        if (!prize) return;
        this.spin.turnTo(prize.index - 1);
        this.updateInfo();
      },
    });
  }

  protected override showPage(): void {
    this.loadListArr();
  }

  private loadListArr(): void {
    const prizes = present(gd.activity.luckyTTInfo?.beans ?? []).sort((one, other) => one.index - other.index);
    this.list_item.data = prizes.map(({ itemId, itemCount }) => cellRecord(itemId, itemCount));
  }

  /** Both buttons draw, and neither while the hand turns. */
  private getReward(): void {
    if (this.btn_go.touchEnabled) ActivityModel.ins().send150(this.actMsg.id);
  }

  protected override updateInfo(): void {
    const record = gd.activity.fuliWheelInfo[this.actMsg.id];
    const { param } = this.actMsg;
    this.showCost(param, 250, 360);
    this.showHint();
    if (!record) return;
    const { canDrawCount, extraRechargeCount: missing } = record;
    this.txt_num.html = `可抽奖次数：${lit(canDrawCount)}次`;
    this.txt_desc.html = missing ? `再充${lit(missing)}灵符\n即可获得得一次抽奖次数` : '转盘次数已全部获取';
  }

  private showHint(): void {
    this.red.visible = Logic.checkCostItems(this.actMsg.param);
  }
}
