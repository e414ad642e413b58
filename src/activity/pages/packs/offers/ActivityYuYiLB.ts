import { splitNum } from '../../../../config/split';
import { question } from '../../../../core/Answer';
import { cm, gd } from '../../../../core/live';
import { skin, withSkin } from '../../../../engine/skin';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import { UseConsumptionOb } from '../../../../ui/item/UseConsumptionOb';
import { BoxUtil } from '../../../../util/BoxUtil';
import { ink } from '../../../../util/logic/colours';
import { ActivityPage } from '../../ActivityPage';
import { ALWAYS } from '../../Countdown';
import { PAGE } from '../../head';
import { CellEffect } from '../CellEffect';
import { offerParts } from '../OfferPage';

/** The kind of activity that gives its pack away. */
const FREE = 35_015;
/** Before the one pack of an activity is bought that the shop sells for money of the game (`showType` 100009). */
const askToBuy = question<[price: unknown]>(237);
/** Where the effect stands in its group, and the cost line on the page. */
const EFFECT = { x: -50, y: -50 };
const COST = { x: 312, y: 433 };

const ActivityYuYiLBSkin = skin('ActivityYuYiLBSkin', {
  ...PAGE,
  parts: {
    ...offerParts,
    img_stage: { ...offerParts.img_stage, source: 'ui:stage:feathered-wing', h: 208 },
    img_items: { ...offerParts.img_items, at: [0, 316], h: 168 },
    scro_item: { ...offerParts.scro_item, at: [16, 332], w: 290 },
    grp_ani: { at: [352, 260], touch: false },
    btn_get: { ...offerParts.btn_get, text: '购 买' },
  },
});

/** A pack that is free, or that the shop sells for the money of the game. */
export class ActivityYuYiLB extends withSkin(ActivityPage, ActivityYuYiLBSkin) {
  protected override readonly timeLook = { ...ALWAYS, rule: 'remainder', captionColor: ink.good } as const;
  private readonly effect = new CellEffect().setPosition(EFFECT.x, EFFECT.y);

  private get isFree(): boolean {
    return this.actMsg.activityType === FREE;
  }
  private get row() {
    return cm.store[splitNum(this.actMsg.param)[0] ?? 0];
  }

  protected override myCreated(): void {
    this.addAutoEventListener(this.take, this.btn_get);

    this.hear(gd.bag, { items: this.updateInfo });
    this.hear(gd.store, { row: this.updateInfo });
    this.hear(gd.activity, { mfLBState: this.updateInfo });
  }

  protected override updateInfo(): void {
    if (this.isFree) {
      this.btn_get.label = '免费领取';
      this.btn_get.enabled = !gd.activity.mfLBState;
      this.item_list.data = BoxUtil.getItemOrBox(this.actMsg.param);
      return;
    }
    const { row } = this;
    this.btn_get.enabled = gd.store.getLimitCount(row) > 0;
    if (!row) return;
    this.item_list.data = BoxUtil.getItemOrBox(row.itemId);
    this.addUseConsumption(new UseConsumptionOb(`${row.moneyType}#${gd.store.getStoreItemPrice(row)}`), COST.x, COST.y);
    this.effect.play(this.grp_ani, splitNum(this.actMsg.param)[1] ?? 0);
  }

  private take(): void {
    const { row } = this;
    if (this.isFree) ActivityModel.ins().send264(this.actMsg.id);
    else if (row) askToBuy(() => gd.store.GiftsBuy(row, 1), gd.store.getStoreItemPrice(row));
  }
}
