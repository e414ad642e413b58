import { rowsOf } from '../../config/cm';
import { Item } from '../../config/item';
import { numbers, setting, text } from '../../config/setting';
import { splitNum, splitText } from '../../config/split';
import { cm, gd, ncm } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { tile } from '../../engine/layouts';
import { addresses } from '../../engine/resources';
import { skin, withSkin } from '../../engine/skin';
import { ActivityModel } from '../../net/modules/ActivityModel';
import { AntiqueItemModel } from '../../net/modules/AntiqueItemModel';
import { helpKey, offerHelp } from '../../ui/help';
import { cellRecord } from '../../ui/item/CellRecord';
import { UIBase } from '../../ui/UIBase';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { ANTIQUES, type CurioRow } from './AntiqueItemsPanel';

const CARD = { w: 136, h: 168 };

const AntiqueCardSkin = skin('AntiqueVerifyItemSkin', {
  frame: 'row',
  ...CARD,
  parts: {
    img_picture: { at: [28, 14], w: 80, h: 80, touch: false },
    item: { kind: 'item', at: [23, 10] },
    txt_name: { at: [6, 112], w: 124, align: 'center', size: 15 },
    txt_price: { at: [6, 138], w: 124, align: 'center', style: 'small' },
  },
});
/** Antiques above this one may have a picture of the operator's. */
const PLAIN = 8;

/** An antique of the catalogue: what it is worth, or what opens it. */
class AntiqueVerifyItem extends withSkin(ItemRenderer<CurioRow>, AntiqueCardSkin) {
  protected override dataChanged(): void {
    const { data } = this;
    const row = data && cm.item[data.showCurio];
    if (!data || !row) return;
    const isOpen = Logic.checkCondition(data.condition);
    const [currency = 0, amount = 0] = splitNum(row[Item.recycle]);
    this.item.scale = 1.5;
    const picture = `antique_item${data.id}`;
    const hasPicture = data.id > PLAIN && !!addresses.of(picture);
    this.item.visible = !hasPicture;
    this.item.data = cellRecord(data.showCurio);
    this.img_picture.source = hasPicture ? picture : null;
    this.filter = isOpen ? null : 'grey';
    this.txt_name.color = Html.getItemColor(row[Item.quality] ?? 0);
    this.txt_name.text = isOpen ? row[Item.name] : '未开启';
    this.txt_price.text = isOpen ? `${amount}${cm.item[currency]?.[Item.name] ?? ''}` : Logic.getConditionShow(String(data.condition));
  }
}

const AntiqueVerifySkin = skin('AntiqueVerifySkin', {
  w: 744,
  h: 480,
  parts: {
    img_great: { source: 'ui:inset', w: 152, h: 360 },
    list_great: { at: [8, 8], cell: AntiqueVerifyItem, layout: tile({ columns: 1, gap: 8 }) },
    list_plain: { at: [172, 8], cell: AntiqueVerifyItem, layout: tile({ columns: 4, gap: 9, rowGap: 8 }) },
    btn_question: { ...helpKey, at: [556, 436] },
    txt_count: { at: [0, 374], w: 360, style: 'strong' },
    txt_left: { at: [372, 374], w: 360, style: 'strong' },
    img_rule: { at: [0, 408], source: 'ui:rule', w: 744, h: 2 },
    txt_more: { at: [0, 424], w: 540, style: 'dim' },
    txt_recycled: { at: [0, 450], w: 540, style: 'dim' },
    btn_act: { at: [604, 430], look: 'main', text: '鉴 宝', w: 140 },
  },
});

const ACTIVITY = 501_201;
/** How many antiques can be appraised, as the page tells behind the number of those that the player holds. */
const most = setting(500103, text);
/** The items that are antiques which nobody has appraised yet; the first of them that the player holds is appraised next. */
const unknown = setting(500104, numbers());

/** Turns unknown antiques into real ones, a number of times a day. */
export class AntiqueVerifyPanel extends withSkin(UIBase, AntiqueVerifySkin) {
  protected override myCreated(): void {
    const rows = rowsOf(cm.curio);
    this.list_great.data = rows.filter(({ id }) => id > PLAIN);
    this.list_plain.data = rows.filter(({ id }) => id <= PLAIN).reverse();
    this.list_great.selectable = this.list_plain.selectable = false;
    this.addAutoEventListener(this.appraise, this.btn_act);
    offerHelp(this, this.btn_question, 10_107);

    this.hear(gd.bag, { special: this.showCounts });
    this.hear(gd.activity, { antiques: this.showCounts });
    this.hear(gd.recharge, { payments: () => this.showCounts() });
  }
  override refr(): void {
    this.showCounts();
    ActivityModel.ins().send3(cm.activitys[ACTIVITY]?.group ?? 0);
  }

  private showCounts(): void {
    const record = gd.activity.activityAntique?.[ACTIVITY];
    if (!record) return;
    const { count, countLimit, itemList } = record;
    const held = unknown().reduce((sum, itemId) => sum + gd.bag.getCount(itemId), 0);
    const more = splitText(cm.activitys[ACTIVITY]?.param)[1] ?? '';
    const [recycled] = itemList ?? [];
    this.txt_count.text = `当前可鉴宝古董数：${held}/${most()}`;
    this.txt_left.text = `今日剩余鉴宝次数：${countLimit - count}`;
    this.txt_more.text = !more || gd.recharge.dayRealTotalRecharge > 0 ? '' : `今日任意真充增加${more}次鉴宝次数`;
    this.txt_recycled.text = recycled ? `今日回收${cm.item[recycled.itemId]?.[Item.name] ?? ''}数量${recycled.count}` : '';
    this.updateHint(this.btn_act, held > 0 && countLimit > count);
  }

  private appraise(): void {
    const entries = Object.values(gd.bag.SpecBagDic[ANTIQUES] ?? {});
    const next = unknown()
      .map(itemId => entries.find(entry => entry.itemId === itemId))
      .find(Boolean);
    if (next) AntiqueItemModel.ins().send1(next.lid);
    else ncm.err('暂无可鉴定古董');
  }
}
