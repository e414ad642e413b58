import { type Cell, rowsOf, type Table } from '../../../config/cm';
import type { ActivityRow } from '../../../config/rows';
import { Brief } from '../../../core/door';
import { cm, gd } from '../../../core/live';
import type { Image } from '../../../engine/Image';
import { skin, withSkin } from '../../../engine/skin';
import { HuntModel } from '../../../net/modules/HuntModel';
import type { In } from '../../../net/records';
import { type CellRecord, cellRecord } from '../../../ui/item/CellRecord';
import { UIBase } from '../../../ui/UIBase';
import { BoxUtil } from '../../../util/BoxUtil';
import { huntPrizes, newHuntReward } from '../../doors';
import { type HuntCost, huntCosts } from '../../huntCosts';
import { linkOdds } from '../draws/prizes';
import { drawParts, priceOf, showPrice } from './costLines';
import { showFinds } from './HuntResult';

/** A prize of a hunt. */
export interface XunbaoActRow {
  index: number;
  itemid: number;
  itemNum: number;
  /** Shown instead of the item: the first thing in this box. */
  box?: Cell;
}

declare module '../../../config/cm' {
  interface Cm {
    xunbaoAct: Table<Table<XunbaoActRow>>;
  }
}

/** Below the tabs of its window. */
export const HUNT = { w: 604, h: 438 } as const;

const [one, ten, hundred] = [
  drawParts(176, 354, 'next', '寻宝一次'),
  drawParts(318, 354, 'next', '寻宝十次'),
  drawParts(460, 354, 'main', '寻宝百次'),
];

export const huntParts = {
  img_bg: { source: 'ui:stage:far', ...HUNT, touch: false },
  img_icon1: one.icon,
  price1: one.price,
  btn_yc: one.button,
  hint1: one.hint,
  img_icon2: ten.icon,
  price2: ten.price,
  btn_sc: ten.button,
  hint2: ten.hint,
  img_icon3: hundred.icon,
  price3: hundred.price,
  btn_wsc: hundred.button,
  hint3: hundred.hint,
  ck_btn: { kind: 'check', at: [16, 358], text: '跳过结果' },
  lab_desc: { at: [16, 398], w: 90, h: 26, valign: 'middle', stroke: 1.2 },
} as const;

/** The first thing in a box. */
export const firstOf = (box: Cell): CellRecord | undefined => (box ? BoxUtil.getItemOrBox(box)[0] : undefined);

/** What the pages of a hunt are shown with: its activity. */
export const huntPage = new Brief<[activity: number | ActivityRow]>();

/** A hunt: its prizes, and buttons for 1, 10 and 100 draws. The zone decides what is found and takes the price. */
export class HuntPage extends withSkin(UIBase, skin('HuntPageSkin', { ...HUNT, parts: huntParts })) {
  activityId = 0;
  /** The buttons call who can pay for their draws. */
  protected readonly calls: boolean = true;
  private costs: HuntCost[] = [];

  protected override myCreated(): void {
    linkOdds(this, this.lab_desc, () => this.activityId);
    this.ck_btn.selected = !gd.xunbao.showRewardDialog;
    this.listen(this.ck_btn, 'change', skipped => {
      gd.xunbao.showRewardDialog = !skipped;
    });
    for (const [button, count] of [[this.btn_yc, 1] as const, [this.btn_sc, 10] as const, [this.btn_wsc, 100] as const])
      this.addAutoEventListener(() => this.draw(count), button);

    this.hear(gd.xunbao, {
      state: this.updatecost,
      result: (data: In<11012>) => {
        this.updatecost();
        if (this.showsResults) this.showResult(data);
      },
    });
    this.hear(gd.bag, { items: this.updatecost, money: this.updatecost });
  }

  /** The player can do without the windows of the results. */
  protected get showsResults(): boolean {
    return gd.xunbao.showRewardDialog;
  }
  protected get row(): ActivityRow | undefined {
    return cm.activitys[this.activityId];
  }

  override refr(): void {
    const [shown = 0] = huntPage.toldTo(this);
    this.activityId = typeof shown === 'object' ? shown.id : shown;
    this.costs = huntCosts(this.row);
    this.ask();
    const prizes = rowsOf(cm.xunbaoAct[this.activityId]).sort((first, other) => first.index - other.index);
    this.rewardshow(prizes.map(prize => this.prizeOf(prize)));
    this.updatecost();
  }

  protected ask(): void {
    HuntModel.ins().send13(this.activityId);
    HuntModel.ins().send18(this.activityId);
  }

  protected prizeOf({ itemid, itemNum, box }: XunbaoActRow): CellRecord {
    return firstOf(box) ?? cellRecord(itemid, itemNum);
  }
  /** Puts the prizes in their places. */
  protected rewardshow(_prizes: readonly CellRecord[]): void {}

  protected draw(count: number): void {
    HuntModel.ins().send11(this.activityId, count);
  }

  protected updatecost(): void {
    const dot = (hint: Image) => (this.calls ? hint : undefined);
    showPrice(priceOf(this.costs, 0), this.img_icon1, this.price1, dot(this.hint1));
    showPrice(priceOf(this.costs, 1), this.img_icon2, this.price2, dot(this.hint2));
    showPrice(priceOf(this.costs, 2), this.img_icon3, this.price3, dot(this.hint3));
  }

  protected showResult(record: In<11012>): void {
    showFinds(record);
  }

  protected override closed(): void {
    newHuntReward.close();
    huntPrizes.close();
  }
}
