import { cm, gd } from '../../../core/live';
import type { CellClass } from '../../../engine/List';
import { vertical } from '../../../engine/layouts';
import { type Part, skin, withSkin } from '../../../engine/skin';
import type { PassItem } from '../../../ui/PassRow';
import { PassRow } from '../../../ui/PassRow';
import { showClosed, showPrice } from '../../../ui/yuanButton';
import { ActivityPage } from '../ActivityPage';
import { type CountdownLook, limitedTime } from '../Countdown';
import { headParts, PAGE } from '../head';
import { payAfterGift } from '../purchase';

const caption = (x: number, text: string) =>
  ({ at: [x, 98], h: 46, font: 'title', size: 16, color: '#FFF0C4', valign: 'middle', text }) as const;
export const passPageParts = {
  ...headParts,
  img_strip: { source: 'ui:inset', at: [0, 98], w: 604, h: 46 },
  txt_free: caption(176, '免费奖励'),
  txt_paid: caption(300, '进阶奖励'),
  btn_unlock: { at: [466, 101], w: 130, h: 40, look: 'main' },
  scroller: { kind: 'scroller', at: [0, 150], w: 604, h: 334 },
  list: { kind: 'list', in: 'scroller', cell: PassRow as CellClass, layout: vertical({ gap: 6 }), empty: '战令还未开启' },
} as const satisfies Record<string, Part>;

/** A pass: levels with free rewards, and with further ones for who has unlocked them with a payment. */
export class PassPage extends withSkin(ActivityPage, skin('PassPageSkin', { ...PAGE, parts: passPageParts })) {
  protected override readonly timeLook: CountdownLook = { ended: () => this.showUnlock() };

  protected override myCreated(): void {
    this.addAutoEventListener(() => this.unlock(), this.btn_unlock);

    this.hear(gd.activity, { pass: this.updateInfo });
  }

  /** The pass that is shown. */
  protected get pass(): number {
    return this.actMsg.id;
  }
  protected levels(): readonly PassItem[] {
    return [];
  }
  protected isUnlocked(): boolean {
    return false;
  }
  /** Whether the pass can still be unlocked. */
  protected isOnSale(): boolean {
    return (limitedTime(this.actMsg)?.timedis ?? 0) > 0;
  }
  /** What unlocks the pass. */
  protected get price(): number {
    return Number.parseInt(String(cm.activitys[this.pass]?.param), 10) || 0;
  }

  /** What follows the price where it stands in the host's coin; none: the button keeps the price in yuan. */
  protected readonly coinWords: string = 'TT';

  protected override updateInfo(): void {
    this.list.data = this.levels();
    this.showUnlock();
  }

  protected showUnlock(): void {
    const rmb = cm.recharge[this.price]?.rmb;
    const isUnlocked = this.isUnlocked();
    this.btn_unlock.visible = this.isOnSale() && (isUnlocked || rmb !== undefined);
    if (isUnlocked) showClosed(this.btn_unlock, '已解锁');
    else showPrice(this.btn_unlock, `${rmb}元解锁`, this.coinWords && `${rmb}0${this.coinWords}`);
  }

  protected unlock(): void {
    payAfterGift(this.pass, this.price);
  }
}
