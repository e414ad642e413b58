import { cm, gd, ncm } from '../../core/live';
import { tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { BagModel } from '../../net/modules/BagModel';
import { TuluModel } from '../../net/modules/TuluModel';
import { ItemTaps } from '../../ui/ItemTaps';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import type { CellRecord } from '../../ui/item/CellRecord';
import { PopCommon } from '../../ui/PopCommon';
import { tabbedParts } from '../../ui/tabbedParts';
import { entryOf } from './cards';

const PAGE = 48;
const TABS = 5;
/** Taps on the cells are this window's own. */
const FROM_BAG = 1;

const QunXiongStoragePopSkin = skin('QunXiongStoragePopSkin', {
  frame: 'tabbed',
  title: '星卡仓库',
  w: 568,
  h: 524,
  parts: {
    ...tabbedParts({ left: 15, right: 59, top: 60, bottom: 12 }),
    list_cards: { in: 'group_page', cell: BagEquipRender, layout: tile({ columns: 8, gap: 2, columnWidth: 60, rowHeight: 60 }) },
    txt_hint: { in: 'group_page', style: 'dim', text: '连点星卡可激活图录', at: [0, 408] },
    btn_ago: { in: 'group_page', look: 'bare', icon: 'ui:arrow.left', at: [200, 396], w: 44, h: 44 },
    txt_page: { in: 'group_page', size: 16, align: 'center', at: [244, 408], w: 60 },
    btn_after: { in: 'group_page', look: 'bare', icon: 'ui:arrow.right', at: [304, 396], w: 44, h: 44 },
    btn_clearUp: { in: 'group_page', text: '整理', look: 'main', at: [384, 396], w: 110 },
  },
});

/** The star cards of the player. The second tap on one activates its entry of the atlas. */
export class QunXiongStoragePop extends withSkin(PopCommon, QunXiongStoragePopSkin) {
  private pageIndex = 0;
  private taps!: ItemTaps;

  protected override myCreated(): void {
    super.myCreated();
    this.radioName = Array(TABS).fill('仓库');
    this.list_cards.selectable = false;
    this.taps = new ItemTaps(this, this.list_cards);
    this.listen(this.list_cards, 'itemTap', ({ item: card }) => {
      if (card.config) this.taps.tap(card, () => this.activate(card));
    });
    this.addAutoEventListener(() => BagModel.ins().send77(), this.btn_clearUp);
    this.addAutoEventListener(() => this.pageIndex < this.lastPage && this.showPage(this.pageIndex + 1), this.btn_after);
    this.addAutoEventListener(() => this.pageIndex > 0 && this.showPage(this.pageIndex - 1), this.btn_ago);

    this.hear(gd.bag, { cards: () => this.showPage(this.pageIndex) });
    this.hear(gd.tuluData, { entry: () => this.showPage(this.pageIndex) });
  }

  protected override onRadioSelected(value: number): void {
    this.showPage(value);
  }

  private get lastPage(): number {
    return Math.max(0, Math.ceil(gd.bag.qunXiongMaxCount / PAGE) - 1);
  }

  private showPage(page: number): void {
    this.pageIndex = page;
    const byCell = new Map(Object.values(gd.bag.qunXiongBag).map(card => [card.gridIndex, card]));
    this.list_cards.data = Array.from({ length: PAGE }, (_, at): CellRecord => {
      const place = page * PAGE + at;
      const card = byCell.get(place);
      if (place >= gd.bag.qunXiongMaxCount) return { storageSuo: true };
      if (!card) return { isNull: true, showgird: true };
      return { ...card, config: cm.item[card.itemId], from: FROM_BAG, hidebg: true, showRed: true };
    });
    this.btn_ago.enabled = page > 0;
    this.btn_after.enabled = page < this.lastPage;
    this.txt_page.text = `${page + 1}/${Math.max(this.lastPage, page) + 1}`;
  }

  private activate({ config }: CellRecord): void {
    const entry = entryOf(config);
    if (!entry) return;
    if (gd.tuluData.tuluData[entry.id]) ncm.err('已激活该图录');
    else TuluModel.ins().send5(entry.id);
  }
}
