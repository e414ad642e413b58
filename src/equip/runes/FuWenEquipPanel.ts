import { rowsOf } from '../../config/cm';
import { Item } from '../../config/item';
import { lists, named, numbers, setting, texts } from '../../config/setting';
import { cm, gd } from '../../core/live';
import type { DisplayObject } from '../../engine/DisplayObject';
import { horizontal, tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { EquipModel } from '../../net/modules/EquipModel';
import { DoubleTap, IN_BAG, OWN, TIP } from '../../ui/DoubleTap';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import type { CellRecord } from '../../ui/item/CellRecord';
import { EquipItemRender, OWN_WORN, type SlotRecord } from '../../ui/item/EquipItemRender';
import { UIBase } from '../../ui/UIBase';
import { Logic } from '../../util/Logic';
import { type Kind, KindCell } from '../forge/KindCell';

const FuWenEquipSkin = skin('FuWenEquipSkin', {
  w: 604,
  h: 484,
  parts: {
    list_titles: { cell: KindCell, layout: horizontal({ gap: 6 }) },
    img_stage: { at: [0, 48], source: 'ui:stage', w: 300, h: 436, touch: false },
    list_slots: { at: [55, 76], cell: EquipItemRender, layout: tile({ columns: 2, gap: 70, rowGap: 18, columnWidth: 60, rowHeight: 60 }) },
    txt_bag: { at: [318, 52], style: 'heading', text: '符文背包' },
    txt_how: { at: [408, 55], w: 196, style: 'small', text: '双击穿戴或取下' },
    img_bag: { at: [312, 80], source: 'ui:inset', w: 292, h: 404 },
    equipList: { kind: 'list', at: [324, 92], w: 270, h: 380, scroll: 'down', cell: BagEquipRender, layout: tile({ columns: 4, gap: 8 }) },
  },
});

/** What the tabs of the runes are called. */
const titles = setting(135631, lists('&', named('number#name', texts())));
/** Who sees each of these tabs. */
const conditions = setting(135632, lists('|', named('number#condition', texts())));
/** Which ten slots each of these tabs shows. */
const slots = setting(135633, lists('&', numbers()));
const PLACES = 10;
/** Lists whose taps their window handles. */
const FROM_BAG = 1;
const FROM_SLOT = OWN_WORN;

/** Wears runes: the slots of a title on the left, the runes of the player on the right. */
export class FuWenEquipPanel extends withSkin(UIBase, FuWenEquipSkin) {
  private readonly taps = new DoubleTap(this);

  protected override myCreated(): void {
    this.equipList.selectable = this.list_slots.selectable = false;
    this.listen(this.list_titles, 'change', () => this.showSlots());
    for (const list of [this.equipList, this.list_slots]) this.listen(list, 'itemTap', ({ item, cell }) => this.tapRune(item, cell));

    this.hear(gd.player, { worn: this.showSlots });
    this.hear(gd.bag, { runes: this.showBag });
  }

  override refr(): void {
    this.showTitles();
    this.showSlots();
    this.showBag();
  }

  /** The tabs whose condition holds; `type` is their place in the settings. */
  private showTitles(): void {
    const kinds = titles().map(([, name = ''], type): Kind => ({ type, name }));
    const chosen = Math.max(0, this.list_titles.selectedIndex);
    this.list_titles.data = kinds.filter(({ type }) => Logic.checkCondition(conditions()[type]?.[1]));
    this.list_titles.selectedIndex = chosen;
  }

  private showSlots(): void {
    const title = this.list_titles.selectedItem;
    this.list_slots.data = Array.from({ length: PLACES }, (_, place): SlotRecord => {
      const index = title && slots()[title.type]?.[place];
      const worn = gd.player.equipInfo[index ?? 0];
      return { ...(worn?.itemId && gd.forge.cloneEquip(worn)), index, from: FROM_SLOT };
    });
  }

  private showBag(): void {
    const runes = rowsOf(gd.bag.fuwenDic).map(
      ({ itemId, lid, count }): CellRecord => ({ itemId, lid, count, config: cm.item[itemId], iconBg: 'equip_grid', from: FROM_BAG }),
    );
    while (runes.length < gd.bag.maxFuWenCnt) runes.push({ isNull: true, showgird: true });
    this.equipList.data = runes;
  }

  private tapRune(record: SlotRecord, cell: DisplayObject): void {
    const { config, lid, from } = record;
    const slot = config?.[Item.slot] ?? 0;
    const act = () => (from === FROM_BAG && lid ? EquipModel.ins().send17(slot, lid, false) : EquipModel.ins().send3(slot));
    this.taps.piece(record, cell, act, TIP.piece, from === FROM_BAG ? IN_BAG : OWN);
  }
}
