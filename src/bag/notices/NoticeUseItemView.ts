import { Item } from '../../config/item';
import { named, setting, texts } from '../../config/setting';
import { scratchCard, sponsors } from '../../core/doors';
import { gd, ncm } from '../../core/live';
import { BagModel } from '../../net/modules/BagModel';
import type { CellRecord } from '../../ui/item/CellRecord';
import { Logic } from '../../util/Logic';
import type { BlindBoxDialog } from '../boxes/BlindBoxDialog';
import { batchUse, blindBox, giftBag } from '../doors';
import type { Gained } from '../store/offers';
import { APPEARANCE, BLIND_BOX, EXPANSION, learnFrom, MOST_CELLS, noteRecharge, PACK, showAppearance } from '../store/use';
import { Kind, OfferView, offered } from './OfferView';

const SCRATCH_CARD = 415;
const CHOICE = 222;
/** The link below the offer to use a thing that the sponsors' privilege uses by itself: its words, and who sees it as long as he lacks the privilege. */
const link = setting(422008, named('words#condition', texts()));
const AUTO_USE = 4101;
const WAIT = 5;

/** Offers to use an item that the player has just got; one notice for each item. */
export class NoticeUseItemView extends OfferView {
  /** The stack that grew last. */
  private latest: Gained | undefined;
  override get entry(): Gained {
    return this.latest ?? super.entry;
  }

  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.bag, {
      gained: ({ id, item }: { id: number; item: Gained }) => {
        if (id === this.entry.itemId) this.latest = item;
        this.showCount();
      },
      items: this.showCount,
    });
    this.addAutoEventListener(this.openPrivileges, this.txt_link);
  }

  override refr(): void {
    super.refr();
    const { row } = this;
    this.showCount();
    this.showLink();
    this.btn_sure.label = row[Item.kind] === Kind.antique ? '鉴 定' : '使 用';
    if (row[Item.quickUse] !== 1) this.acceptIn(WAIT);
    if (row[Item.useType] === SCRATCH_CARD) BagModel.ins().send202();
  }

  /** All that a use takes: some of it may have been used elsewhere. */
  private get count(): number {
    return this.held?.count ?? 0;
  }
  private showCount(): void {
    this.showItem({ ...this.entry, count: this.count });
    this.txt_title.text = `数量：${this.count}`;
  }

  /** Players without the privilege that uses such items at once are told of it. */
  private showLink(): void {
    const [text, condition] = link();
    const isMissing = !gd.player.attribute[AUTO_USE] && !!gd.player.AutoUseItems[this.entry.itemId];
    this.txt_link.visible = !!text && isMissing && Logic.checkCondition(condition);
    this.txt_link.text = text;
  }
  private openPrivileges(): void {
    gd.goalVipData.showEffLv = 2;
    sponsors.open();
  }

  protected override accept(): void {
    if (!this.isDue || this.use()) this.dispose();
  }
  protected override lost(): void {
    this.dispose();
  }

  /** Uses the item, or opens what it is used in. False: the notice stays. */
  private use(): boolean {
    const { row, entry } = this;
    const { itemId } = entry;
    const cell = this.item.data as CellRecord;
    const useType = row[Item.useType] ?? 0;
    if (learnFrom(row)) return true;
    if (useType === CHOICE) giftBag.open(cell);
    else if (row[Item.kind] === BLIND_BOX && useType === 0) {
      // One box after the other: the dialog of the last one makes room for this one.
      if ((blindBox.window as BlindBoxDialog | undefined)?.acting) {
        this.acceptIn(1);
        return false;
      }
      blindBox.close();
      gd.bag.useItem(cell);
    } else if (useType === 0 || row[Item.kind] === Kind.antique) Logic.checkLinkOpen2(row[Item.link]);
    else if (useType === SCRATCH_CARD) scratchCard.open(cell);
    else if (useType === PACK && row[Item.useMode] === 2 && cell.count! > 1) batchUse.open(cell);
    else if (itemId === EXPANSION && gd.bag.maxItemGridCount + this.count > MOST_CELLS) ncm.err('背包上限已满！');
    else {
      const isWearable = useType !== APPEARANCE || Logic.checkCondition(row[Item.wearCondition]);
      if (useType === APPEARANCE && isWearable) showAppearance(row, true);
      noteRecharge(row, cell.count!);
      gd.bag.send(this.count, itemId);
      return isWearable;
    }
    return true;
  }

  override dispose(): void {
    if (offered.toldTo(this)[0]) gd.bag.closeViewShow(this);
    super.dispose();
  }
}
