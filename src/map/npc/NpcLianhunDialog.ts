import { Item } from '../../config/item';
import { cm, gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import { EquipItemRender, OWN_WORN } from '../../ui/item/EquipItemRender';
import { slotRecord } from '../../ui/item/wornPieces';
import { Html } from '../../util/Html';
import { NpcPanel, offering, WIDTH } from './NpcPanel';

/** Where chained souls are worn. */
const SLOTS = [408, 409, 410, 411, 412, 413];
const H = 72;

const NpcLianhunItemSkin = skin('NpcLianhunItemSkin', {
  frame: 'row',
  w: WIDTH,
  h: H,
  parts: {
    item: { kind: 'item', cell: EquipItemRender, at: [10, 6] },
    txt_name: { at: [78, 0], w: 120, h: H, size: 17, valign: 'middle' },
    btn_wear: { at: [WIDTH - 88, 14], w: 78, text: '佩戴', look: 'main' },
  },
});

/** The best piece of the bag for a slot, when it is better than what is worn there. */
function betterFor(slot: number) {
  const power = (itemId = 0) => Number(cm.item[itemId]?.[Item.power] ?? 0);
  const fitting = gd.bag.equipList.filter(({ itemId }) => cm.item[itemId]?.[Item.slot] === slot);
  const [best] = fitting.sort((one, other) => power(other.itemId) - power(one.itemId));
  return best && power(best.itemId) > power(gd.lianhunEq.getEquip().equips[slot]?.itemId) ? best : undefined;
}

/** A place for a chained soul: what is worn there, and a way to wear what the bag has for it. */
class NpcLianhunItem extends withSkin(ItemRenderer<number>, NpcLianhunItemSkin) {
  protected override createChildren(): void {
    this.btn_wear.on('tap', () => this.wear());
  }
  protected override dataChanged(): void {
    const worn = gd.lianhunEq.getEquip().equips[this.data];
    const row = cm.item[worn?.itemId ?? 0];
    this.item.data = slotRecord(this.data, OWN_WORN, worn);
    this.txt_name.text = row?.[Item.name] ?? '未佩戴';
    this.txt_name.color = Html.getItemColor(row?.[Item.quality] ?? 0);
    this.btn_wear.visible = !!betterFor(this.data);
  }
  private wear(): void {
    const piece = this.data && betterFor(this.data);
    const row = piece && cm.item[piece.itemId];
    if (row) gd.bag.wearEquip(row, piece.lid, piece);
  }
}

/** Binds souls to the player: the pieces that hold them, and their strength. */
export class NpcLianhunDialog extends withSkin(NpcPanel, offering('NpcLianhunDialogSkin', NpcLianhunItem)) {
  protected override initBase(): void {
    super.initBase();
    this.list_offers.selectable = false;
    this.hear(gd.bag, { items: this.offer });
    this.hear(gd.lianhunEq, { worn: this.offer });
  }

  protected override offer(): void {
    this.txt_name.text = `${this.npcCfg.title || this.npcCfg.name}　战力 ${gd.lianhunEq.getEquip().fightPower}`;
    this.list_offers.data = [...SLOTS];
  }
}
