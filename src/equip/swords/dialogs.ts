import type { ItemEntry } from '../../bag/BagData';
import { rowsOf } from '../../config/cm';
import { Item } from '../../config/item';
import { cm, gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { QianghuaModel } from '../../net/modules/QianghuaModel';
import { fitHeight } from '../../ui/fitHeight';
import { costLine } from '../../ui/item/UseConsumptionOb';
import { PopUpBase } from '../../ui/PopUpBase';
import { CommonUtils } from '../../util/CommonUtils';
import { gainsAndLater } from '../../util/gains';
import { Html } from '../../util/Html';
import { demonExchange, demonStrengthening } from '../doors';
import { wornRecord } from '../wornRecord';
import { strengthOf } from './GuJianEquipRender';

const GuJianQHSkin = skin('GuJianQHSkin', {
  frame: 'dialog',
  title: '魔装强化',
  w: 460,
  h: 380,
  parts: {
    img_stage: { at: [20, 62], source: 'ui:stage', w: 420, h: 112, touch: false },
    item: { kind: 'item', at: [200, 70] },
    txt_level: { at: [20, 140], w: 420, align: 'center', size: 18, font: 'title', stroke: 1 },
    txt_gains: { kind: 'longText', at: [32, 186], w: 400, h: 126, pitch: 23, size: 15 },
    btn_up: { at: [320, 318], look: 'main', text: '强 化', w: 120 },
  },
});

const RESULTS: Readonly<Record<number, readonly string[]>> = { 1: ['qhSuccessEff', 'qhSuccessEff1'], 2: ['qhFailEff', 'qhFailEff1'] };

/** Strengthens a demon piece. */
export class GuJianQHDialog extends withSkin(PopUpBase, GuJianQHSkin) {
  private get slot(): number {
    return demonStrengthening.toldTo(this)[0]?.[Item.slot] ?? 0;
  }
  protected override myCreated(): void {
    this.addAutoEventListener(() => QianghuaModel.ins().send3(this.slot, 1), this.btn_up);

    this.hear(gd.forge, {
      strengthened: (data: { result: number }) => {
        this.refr();
        for (const effect of RESULTS[data.result] ?? []) CommonUtils.showonceEffect(effect, this, 230, 110);
      },
    });
    this.hear(gd.bag, { items: this.refr });
  }

  override refr(): void {
    const { level, now, next } = strengthOf(this.slot);
    this.item.data = wornRecord(this.slot, { hideNiePan: true, showfuwen: true });
    this.txt_level.text = `强化+${level}`;
    this.txt_gains.html = gainsAndLater(now, next);
    this.btn_up.enabled = !!next;
    this.btn_up.label = next ? '强 化' : '已满级';
    this.updateHint(this.btn_up, gd.forge.checkArmQhUp(next));
    this.addUseConsumption(costLine(next?.cost, { priceOnly: true }), 24, 326);
  }
}

const GuJianItemSkin = skin('GuJianItemRender2Skin', {
  frame: 'row',
  w: 400,
  h: 74,
  parts: {
    item: { kind: 'item', at: [10, 7] },
    txt_name: { at: [84, 26], w: 190, style: 'strong' },
    btn_wear: { at: [284, 18], look: 'next', text: '更 换', w: 100, h: 38 },
    img_hint: { at: [387, 1], source: 'h_hint', w: 12, h: 12, visible: false },
  },
});

/** A piece of the bag that could be worn instead. */
class GuJianEquipRender2 extends withSkin(ItemRenderer<ItemEntry>, GuJianItemSkin) {
  protected override createChildren(): void {
    this.btn_wear.on('tap', () => {
      const { itemId = 0, lid } = this.data ?? {};
      const slot = cm.item[itemId]?.[Item.slot] ?? 0;
      if (lid) gd.player.wearEquip(1, gd.player.uid, slot, lid);
    });
  }
  protected override dataChanged(): void {
    const { itemId = 0, lid } = this.data ?? {};
    const row = cm.item[itemId];
    const worn = gd.player.equipInfo[row?.[Item.slot] ?? 0]?.config;
    this.item.data = { itemId, lid, config: row };
    this.txt_name.color = Html.getItemColor(row?.[Item.quality] ?? 0);
    this.txt_name.text = row?.[Item.name];
    this.img_hint.visible = (row?.[Item.power] ?? 0) > (worn?.[Item.power] ?? 0);
  }
}

const GuJianChangeSkin = skin('GuJianChangeSkin', {
  frame: 'dialog',
  title: '更换魔装',
  w: 440,
  h: 460,
  parts: {
    img_worn: { at: [20, 62], source: 'ui:inset', w: 400, h: 76 },
    item: { kind: 'item', at: [30, 70] },
    txt_name: { at: [104, 78], w: 300, style: 'strong' },
    txt_worn: { at: [104, 104], style: 'dim', text: '当前穿戴' },
    list_pieces: { at: [20, 150], w: 400, h: 292, scroll: 'down', cell: GuJianEquipRender2, layout: vertical({ gap: 6 }) },
    txt_empty: { at: [20, 174], w: 400, align: 'center', style: 'dim', text: '背包中没有同部位的魔装' },
  },
});

/** The height without the pieces, with the words that stand in their place, and the greatest. */
const AROUND = 168;
const EMPTY = 230;
const HIGHEST = 460;

/** Offers the pieces of the bag for the slot of a worn one. */
export class GuJianChangeDialog extends withSkin(PopUpBase, GuJianChangeSkin) {
  protected override myCreated(): void {
    this.hear(gd.player, { swords: this.closeUI });
  }

  override refr(): void {
    const [row] = demonExchange.toldTo(this);
    const slot = row?.[Item.slot] ?? 0;
    const pieces = rowsOf(gd.bag.bagDic).filter(({ itemId }) => slot && cm.item[itemId]?.[Item.slot] === slot);
    this.item.data = wornRecord(slot, { showfuwen: true });
    this.txt_name.color = Html.getItemColor(row?.[Item.quality] ?? 0);
    this.txt_name.text = row?.[Item.name];
    this.list_pieces.data = pieces;
    this.txt_empty.visible = pieces.length === 0;
    fitHeight(this, this.list_pieces, pieces.length ? AROUND : EMPTY, HIGHEST);
  }
}
