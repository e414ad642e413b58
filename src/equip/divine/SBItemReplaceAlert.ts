import { Item } from '../../config/item';
import { cm, gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import type { Long } from '../../net/Long';
import { ShenbingModel } from '../../net/modules/ShenbingModel';
import type { CellRecord } from '../../ui/item/CellRecord';
import { PopUpBase } from '../../ui/PopUpBase';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import type { Piece } from '../../util/logic/power';
import { divineExchange } from '../doors';

/** A piece that is in the slot, or could be. */
interface Choice extends CellRecord, Piece {
  lid: Long;
  sbid: number;
  /** The power of the piece in the slot. */
  wearvalue: number;
  isNow: boolean;
}

const CHOICE = { w: 92, h: 88 };

const SBReplaceSkin = skin('SBReplaceItemSkin', {
  frame: 'row',
  ...CHOICE,
  parts: {
    item: { kind: 'item', at: [16, 5], touch: false },
    img_up: { at: [60, 44], source: 'c_bg17', w: 15, h: 18, touch: false },
    img_now: { at: [16, 0], source: 'com_txt_cdz', w: 46, h: 15, touch: false },
    txt_name: { at: [4, 64], w: 84, align: 'center', size: 13 },
    img_select: { source: 'c_bg15', ...CHOICE, touch: false, visible: false },
  },
});

/** A piece to choose: an arrow says that it is stronger than the one in the slot. */
class SBReplaceItem extends withSkin(ItemRenderer<Choice>, SBReplaceSkin) {
  protected override createChildren(): void {
    this.item.touchChildren = false;
  }
  protected override dataChanged(): void {
    const { data } = this;
    const row = data.config;
    this.item.data = data;
    this.img_up.visible = Logic.getAllPower(row, data.bestAttBean, data.jiPinBean) > data.wearvalue;
    this.img_now.visible = data.isNow;
    this.txt_name.color = Html.getItemColor(row?.[Item.quality] ?? 0);
    this.txt_name.text = gd.shenbing.getSBName(data.index ?? 0, row?.[Item.step] ?? 0);
  }
  protected override selectedChanged(): void {
    this.img_select.visible = this.selected;
  }
}

const SBItemReplaceSkin = skin('SBItemReplaceAlertSkin', {
  frame: 'dialog',
  title: '更换部件',
  w: 440,
  h: 336,
  parts: {
    img_bag: { at: [20, 62], source: 'ui:inset', w: 400, h: 200 },
    list_pieces: { at: [28, 68], w: 388, h: 188, scroll: 'down', cell: SBReplaceItem, layout: tile({ columns: 4, gap: 5 }) },
    txt_empty: { at: [20, 152], w: 400, align: 'center', style: 'dim', text: '背包中没有合适的部件' },
    btn_replace: { at: [300, 274], look: 'main', text: '穿 戴', w: 120 },
  },
});

/** Offers the pieces of the bag for a slot of a weapon, beside the one that is in it. */
export class SBItemReplaceAlert extends withSkin(PopUpBase, SBItemReplaceSkin) {
  protected override myCreated(): void {
    this.showRect();
    this.listen(this._rect!, 'tap', touch => {
      touch.stop();
      this.closeUI();
    });
    this.listen(this.list_pieces, 'itemTap', () => this.nameButton());
    this.addAutoEventListener(this.replace, this.btn_replace);
  }
  private get place() {
    return divineExchange.neededBy(this);
  }
  private get choice(): Choice | undefined {
    return this.list_pieces.selectedItem;
  }

  override refr(): void {
    const { sbid, index } = this.place;
    const worn = gd.shenbing.getSBData(sbid, index);
    const wearvalue = Logic.getAllPower(worn?.config);
    const shared = { index, sbid, wearvalue, showeff: true, notip: true };
    const fitting = gd.shenbing.fitting(index, gd.shenbing.getLimitRank(sbid, index) ?? Number.POSITIVE_INFINITY);
    const others = fitting.map(({ itemId, lid, jiPinBean }) => ({
      ...shared,
      itemId,
      lid,
      jiPinBean,
      config: cm.item[itemId],
      isNow: false,
    }));
    others.sort((one, other) => (other.config?.[Item.step] ?? 0) - (one.config?.[Item.step] ?? 0));
    const now = worn?.lid ? [{ ...shared, itemId: worn.itemId, lid: worn.lid, config: worn.config, isNow: true }] : [];
    this.list_pieces.data = [...now, ...others];
    this.list_pieces.selectedIndex = 0;
    this.txt_empty.visible = this.list_pieces.data.length === 0;
    this.nameButton();
  }
  private nameButton(): void {
    const { sbid, index } = this.place;
    this.btn_replace.setLook(this.choice ? 'main' : 'quiet');
    this.btn_replace.label = this.choice?.isNow ? '卸下' : gd.shenbing.getSBData(sbid, index) ? '替换' : '穿戴';
  }

  private replace(): void {
    const { choice } = this;
    const { sbid, index } = this.place;
    if (choice && gd.shenbing.getIsWear(sbid, index, choice.lid)) ShenbingModel.ins().send6(sbid, index);
    else if (choice) ShenbingModel.ins().send5(sbid, index, choice.itemId ?? 0, choice.lid);
    this.closeUI();
  }
}
