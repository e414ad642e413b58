import { Item } from '../../config/item';
import { number, setting } from '../../config/setting';
import { gd, sounds } from '../../core/live';
import { clock } from '../../engine/clock';
import type { Long } from '../../net/Long';
import { AntiqueItemModel } from '../../net/modules/AntiqueItemModel';
import { EquipModel } from '../../net/modules/EquipModel';
import { CommonUtils } from '../../util/CommonUtils';
import { Logic } from '../../util/Logic';
import { Kind, OfferView, offered } from './OfferView';

const Who = { role: 1, hero: 2 } as const;
/** Below this level better pieces are put on by themselves after three seconds. */
const beginners = setting(11401, number());
const WAIT = 3;
const WORN = 1;
/** The zone has told what is worn now, and the next notice can be judged. */
const ANSWERED = 1000;

/** Offers to wear a piece that is better than the worn one. Of several, one is on the screen. */
export class NoticeWearEquipView extends OfferView {
  /** Who would wear it; the player's character without one. */
  private get owner(): Long | undefined {
    return offered.toldTo(this)[2] ?? gd.player.uid;
  }
  private get changeType(): number {
    return this.owner?.toString() === gd.player.uid?.toString() ? Who.role : Who.hero;
  }

  override refr(): void {
    super.refr();
    this.txt_title.text = this.changeType === Who.role ? '快捷装备' : '英雄快捷';
    this.btn_sure.label = '穿 戴';
    if (gd.player.level < beginners()) this.acceptIn(WAIT);
  }

  /** The player may have put on a better one meanwhile. */
  protected override get isDue(): boolean {
    return super.isDue && !!gd.bag.worthOf(this.row, this.entry);
  }
  protected override accept(): void {
    if (this.isDue) this.putOnTheEquip();
    this.dispose();
  }
  protected override lost(): void {
    this.dispose();
  }

  putOnTheEquip(): void {
    const { row, entry } = this;
    const { itemId, lid } = entry;
    const slot = CommonUtils.judge8(itemId) || Logic.checkSubType(row[Item.slot] ?? 0, { ...entry, config: row });
    const kind = row[Item.kind];
    if (kind === Kind.rune || kind === Kind.soul) EquipModel.ins().send17(slot, lid, false);
    else if (kind === Kind.antique) AntiqueItemModel.ins().send2(Number(row[Item.useParam]), lid);
    else {
      gd.player.equipPoint = this.item.localToGlobal(0, 0);
      gd.player.wearEquip(this.changeType, this.owner, slot, lid);
    }
    sounds?.playNormal(WORN, slot);
    if (row[Item.link] && Logic.isShenBingFiveEquip(row[Item.slot] ?? 0) && !gd.player.shenbingShow) Logic.checkLinkOpen2(row[Item.link]);
  }

  /** The next piece in the queue is offered once it is known what is worn now. */
  override dispose(): void {
    gd.bag.removeCurWearEquipTips(this);
    if (this.hasTurn && gd.bag.wearEquipTipsArr.length > 0) clock.after(ANSWERED, () => gd.bag.updateWearEquipTipsInfo());
    super.dispose();
  }
}
