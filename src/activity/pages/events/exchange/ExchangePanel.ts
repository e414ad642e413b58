import { rowsOf } from '../../../../config/cm';
import { splitNum } from '../../../../config/split';
import { Capability } from '../../../../core/Capability';
import { generalPurchase } from '../../../../core/doors';
import { cm, gd } from '../../../../core/live';
import { js_gameVars } from '../../../../core/settings';
import type { CompoundRow } from '../../../../data/player/prompts';
import { skin, withSkin } from '../../../../engine/skin';
import { CompoundModel } from '../../../../net/modules/CompoundModel';
import { tellsAbout } from '../../../../ui/item/itemTip';
import { UseConsumptionOb } from '../../../../ui/item/UseConsumptionOb';
import { BoxUtil } from '../../../../util/BoxUtil';
import { CommonUtils } from '../../../../util/CommonUtils';
import { Html } from '../../../../util/Html';
import { ink } from '../../../../util/logic/colours';
import { ActivityPage } from '../../ActivityPage';
import { ALWAYS } from '../../Countdown';
import { headParts, PAGE } from '../../head';

const RECIPES = 999;
const MOST = 9999;

const HuanPanelSkin = skin('HuanPanelSkin', {
  ...PAGE,
  parts: {
    ...headParts,
    img_stage: { source: 'ui:stage', at: [0, 100], w: 604, h: 280, touch: false },
    item_product: { kind: 'item', at: [257, 178] },
    img_plate: { source: 'ui:inset', at: [0, 388], w: 604, h: 96 },
    txt_before: { at: [20, 398], w: 48, h: 30, text: '原价:', valign: 'middle', style: 'dim' },
    img_money: { at: [70, 400], w: 26, h: 26 },
    txt_price: { at: [102, 398], w: 110, h: 30, valign: 'middle' },
    btn_buy: { at: [438, 414], w: 150, h: 44, look: 'main', text: '兑 换' },
  },
});

/** One thing of the workshop for a currency of its own. */
export class ExchangePanel extends withSkin(ActivityPage, HuanPanelSkin) {
  protected override readonly timeLook = ALWAYS;

  private get recipe(): CompoundRow | undefined {
    const [id] = splitNum(this.actMsg.param);
    return rowsOf(cm.compound[RECIPES])
      .flat()
      .find(row => row.id === id);
  }

  protected override myCreated(): void {
    this.item_product.scale = 1.5;
    if (!Capability.mobileUI || !js_gameVars.banshu) tellsAbout(this.img_money, () => splitNum(this.recipe?.itemid1)[0] ?? 0);
    this.addAutoEventListener(() => this.recipe && this.askCount(this.recipe), this.btn_buy);

    this.hear(gd.bag, { items: this.updateInfo, recipe: this.updateInfo });
  }

  private askCount({ id, product, itemid1 }: CompoundRow): void {
    const [itemId = 0, price = 1] = splitNum(itemid1);
    const [, before] = splitNum(this.actMsg.param);
    const limitNum = Math.floor(gd.bag.getCount(itemId) / price);
    const buyCallFunc = (count: number) => CompoundModel.ins().send3(id, count, false);
    generalPurchase.open({ buyItem: product, costItem: itemid1, fakeItem: `${itemId}#${before}`, limitNum, maxNum: MOST, buyCallFunc });
  }

  protected override ask(): void {
    if (!gd.angler.lfdhHint) return;
    gd.angler.putOut('lfdhHint');
  }

  protected override updateInfo(): void {
    const { recipe } = this;
    this.btn_buy.visible = recipe !== undefined;
    if (!recipe) return;
    const [itemId = 0] = splitNum(recipe.itemid1);
    this.item_product.data = BoxUtil.getItemOrBox(recipe.product)[0];
    this.addUseConsumption(new UseConsumptionOb(String(recipe.itemid1), '现价:'), 20, 434);
    this.img_money.source = CommonUtils.getMoneyIcon(itemId);
    this.txt_price.html = Html.str(splitNum(this.actMsg.param)[1] ?? '', ink.bad);
  }
}
