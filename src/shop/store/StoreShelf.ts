import { rowsOf } from '../../config/cm';
import { purchase } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { logOnce } from '../../core/logOnce';
import type { ItemRenderer } from '../../engine/List';
import { tile } from '../../engine/layouts';
import { type Part, skin, withSkin } from '../../engine/skin';
import { StoreModel } from '../../net/modules/StoreModel';
import { UIBase } from '../../ui/UIBase';
import { StoreType } from '../storeTypes';
import type { Gate } from './StoreData';
import { type Offer, StoreItemRender } from './StoreItemRender';

const PAGE = { w: 604, h: 436 } as const;
/** The goods of a page, and the button below them. */
export const shelfParts = {
  scroll: { kind: 'scroller', at: [0, 0], w: PAGE.w, h: 372 },
  storeList: {
    kind: 'list',
    in: 'scroll',
    cell: StoreItemRender,
    layout: tile({ columns: 4, columnWidth: 145, rowHeight: 166 }),
  },
  img_rule: { source: 'ui:rule', at: [0, 380], w: PAGE.w, h: 2 },
  btn_cz: { at: [474, 391], w: 130, h: 44, text: '购 买', look: 'main' },
} as const satisfies Record<string, Part>;

/** Said once the zone has told that nothing is left. */
const EMPTY = '这里的商品已经卖完';

const StoreShelfSkin = skin('StoreShelfSkin', { ...PAGE, parts: shelfParts });

/** A page that sells the rows of one store: the player chooses a row, then buys it. */
export class StoreShelf extends withSkin(UIBase, StoreShelfSkin) {
  storeType: number = StoreType.Store_Prop;
  curItem: Offer | null = null;
  protected readonly gate?: Gate;

  protected override myCreated(): void {
    this.hear(gd.store, { list: (type: number) => type === this.storeType && this.showGoods(), row: this.showGoods });
    this.hear(gd.bag, { items: this.showMoney });
    this.followPrices();
    this.listen(this.storeList, 'itemTap', ({ item, cell }) => this.tapped(item, cell));
    this.addAutoEventListener(this.pressed, this.btn_cz);
  }

  override refr(): void {
    StoreModel.ins().send2(this.storeType);
    this.showMoney();
    this.scroll.scrollV = 0;
  }

  protected showMoney(): void {}
  /** The colours of the prices tell what the player can pay. */
  protected followPrices(): void {
    this.followBag(this.storeList);
  }

  /** The rows that are on sale now, in their order. */
  protected offers(): Offer[] {
    return gd.store.shownRows(this.storeType).map(cfg => ({ cfg }));
  }

  /** Fills the lists; the chosen row stays chosen as long as it is there. */
  protected showGoods(): void {
    const offers = this.offers();
    if (!rowsOf(cm.store).some(({ sellId }) => sellId === this.storeType))
      logOnce(`a window shows store ${this.storeType}, and no row of the table store has this sellId`);
    this.storeList.empty = EMPTY;
    this.place(offers);
    this.choose(offers.find(({ cfg }) => cfg.id === this.curItem?.cfg.id) ?? null);
  }

  protected place(offers: Offer[]): void {
    this.storeList.data = offers;
  }

  protected choose(offer: Offer | null): void {
    this.curItem = offer;
    this.storeList.selectedItem = offer ?? undefined;
    this.btn_cz.enabled = !!offer || !this.buttonBuys;
  }
  /** The button buys what is chosen; where it does something else, a tap on the goods buys them. */
  protected get buttonBuys(): boolean {
    return true;
  }
  protected tapped(offer: Offer, cell: ItemRenderer<Offer>): void {
    this.choose(offer);
    if (!this.buttonBuys && !(cell as StoreItemRender).isRead) this.buy();
  }

  protected pressed(): void {
    this.buy();
  }
  /** Rows of the mystery store are bought one by one, of the others the player says how many. */
  protected buy(): void {
    const row = this.curItem?.cfg;
    if (!row) return;
    const { gate } = this;
    if (row.sellId === StoreType.Store_Mystery) gd.store.commonBuy(row, 1);
    else purchase.open({ storeId: row.id, initNum: row.count || 1, limitNum: gd.store.getLimitCount(row), gate });
  }
}
