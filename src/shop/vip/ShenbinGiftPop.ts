import { rowsOf } from '../../config/cm';
import { question } from '../../core/Answer';
import { cm, gd } from '../../core/live';
import { tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { StoreModel } from '../../net/modules/StoreModel';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { UseConsumptionOb } from '../../ui/item/UseConsumptionOb';
import { UIBase } from '../../ui/UIBase';
import { BoxUtil } from '../../util/BoxUtil';
import { Logic } from '../../util/Logic';
import type { ListedRow } from '../store/StoreData';
import { StoreType } from '../storeTypes';

const GiftSkin = skin('ShenbinGiftPopSkin', {
  w: 828,
  h: 484,
  parts: {
    img_stage: { source: 'ui:stage:sword-hilt', w: 350, h: 484, touch: false },
    txt_lv: { at: [382, 24], style: 'heading' },
    txt_gift: { at: [382, 70], style: 'number', align: 'left' },
    list_reward: { at: [382, 130], cell: BagEquipRender, layout: tile({ columns: 6, gap: 10 }) },
    cost: { kind: 'cost', at: [382, 380], h: 30 },
    btn_reward: { text: '购买', look: 'main', at: [640, 420], w: 170, h: 46 },
  },
});
/** Before the gift of a level is bought that everybody reaches by playing (window 576). */
const askToBuy = question<[price: number]>(204);

/** The gifts of the levels, one after the other. */
export class ShenbinGiftPop extends withSkin(UIBase, GiftSkin) {
  private curCfg: ListedRow | undefined;

  protected override myCreated(): void {
    this.addAutoEventListener(() => {
      const { curCfg } = this;
      if (curCfg) askToBuy(() => StoreModel.ins().send1(curCfg.id, 1, 0), gd.store.getStoreItemPrice(curCfg));
    }, this.btn_reward);

    this.hear(gd.store, { list: this.showGift, row: this.showGift });
    this.hear(gd.newFakeVipData, { all: this.showGift });
  }

  override refr(): void {
    StoreModel.ins().send2(StoreType.Store_shenbin);
    this.showGift();
  }

  /** The first gift up to the player's level that was never bought, else the last one. */
  private showGift(): void {
    const { lv } = gd.newFakeVipData;
    const rows = [...gd.store.getStroeListById(StoreType.Store_shenbin)].sort((one, other) => (one.index ?? 0) - (other.index ?? 0));
    const reached = rows.slice(0, (lv ?? rows.length) + 1);
    this.curCfg = reached.find(({ lifeBuyNum }) => lifeBuyNum === 0) ?? reached.at(-1);
    const { curCfg } = this;
    const level = rowsOf(cm.killSB).find(({ storeid }) => storeid !== undefined && storeid === curCfg?.id);
    this.txt_lv.text = `当前神兵等级：${lv ?? 0}星`;
    this.txt_gift.text = level ? `${Logic.SectionToChinese(level.level)}星礼包` : '';
    this.list_reward.data = BoxUtil.getItemOrBox(level?.showGoods);
    this.btn_reward.visible = curCfg !== undefined && curCfg.lifeBuyNum !== 1;
    this.cost.visible = this.btn_reward.visible;
    if (curCfg) this.cost.data = new UseConsumptionOb(`${curCfg.moneyType}#${gd.store.getStoreItemPrice(curCfg)}`);
  }
}
