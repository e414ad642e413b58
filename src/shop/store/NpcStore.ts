import { merchant } from '../../core/doors';
import { gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { PlainPop } from '../../ui/PlainPop';
import { tabbedParts } from '../../ui/tabbedParts';
import { StoreType } from '../storeTypes';
import type { Offer } from './StoreItemRender';
import { ZhanChangStore } from './ZhanChangStore';

const INGOT = 20;

/** The goods of a merchant, who takes one kind of money. His row names the store. */
class MerchantShelf extends ZhanChangStore {
  protected override readonly gate = 'npcstoreBuyShowAlert';

  override refr(): void {
    const [npc] = merchant.toldTo(this);
    this.storeType = (npc && gd.store.ofNpc(npc)) || StoreType.Store_Businessman2;
    super.refr();
  }
  protected override get money(): number {
    return gd.store.shownRows(this.storeType)[0]?.moneyType ?? INGOT;
  }
  protected override place(offers: Offer[]): void {
    super.place(offers);
    this.showMoney();
  }
}

const NpcStoreSkin = skin('NpcStoreSkin', {
  frame: 'window',
  w: 636,
  h: 514,
  parts: {
    ...tabbedParts({ left: 16, right: 16, top: 62, bottom: 16 }),
  },
});

/** What a merchant sells. */
export class NpcStore extends withSkin(PlainPop, NpcStoreSkin) {
  protected override onRadioSelected(value: number): void {
    const [npc] = merchant.toldTo(this);
    this.changePage(new MerchantShelf(), npc?.title || npc?.name);
    super.onRadioSelected(value);
  }
}
