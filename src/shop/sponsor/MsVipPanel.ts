import { hubPage } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { helpKey, offerHelp } from '../../ui/help';
import { UIBase } from '../../ui/UIBase';
import { onSale } from './GoalVipData';
import { canPay, MsVipItem, type SponsorEntry } from './MsVipItem';

const MsVipPanelSkin = skin('MsVipPanelSkin', {
  w: 828,
  h: 484,
  parts: {
    scro_cards: { at: [0, 36], w: 828, h: 448, sideways: true },
    list_cards: { in: 'scro_cards', cell: MsVipItem, layout: horizontal({ gap: 8 }), empty: '赞助档位还未开放' },
    txt_about: { at: [0, 4], style: 'normal', text: '激活赞助档位，永久享受特权；激活后依次开启下一档' },
    img_help: { ...helpKey, at: [788, -8] },
  },
});

const RULES = { text: 9658 };
const PITCH = 220;

/** The sponsor tiers and packs, side by side. */
export class MsVipPanel extends withSkin(UIBase, MsVipPanelSkin) {
  protected override myCreated(): void {
    offerHelp(this, this.img_help, RULES.text);

    this.hear(gd.player, { privileges: this.showCards });
    this.hear(gd.store, { privileges: this.showCards });
    this.hear(gd.recharge, { purchases: this.showCards });
    this.hear(gd.bag, { items: this.showCards });
  }

  override refr(): void {
    const { goalVipData } = gd;
    if (goalVipData.firstopen) {
      goalVipData.firstopen = false;
      gd.store.offerSeen();
    }
    this.showCards();
    const [, , card = 0] = hubPage.toldTo(this);
    this.scrollTo(card);
  }

  private showCards(): void {
    const entries = this.entries();
    this.list_cards.data = [...entries.filter(({ isBuy }) => isBuy), ...entries.filter(({ isBuy }) => !isBuy)];
  }

  /** The tiers first. The first pack calls for the player once all tiers are bought. */
  private entries(): SponsorEntry[] {
    const { goalVipData } = gd;
    const tiers = goalVipData.tiers().map((tier, idx): SponsorEntry => {
      const row = cm.store[tier.store];
      const isBuy = onSale(row);
      const below = cm.killVip[tier.level - 1];
      const follows = tier.level > 1 && below !== undefined && !onSale(cm.store[below.store]);
      return { tier, idx, isBuy, hintVisible: isBuy && (canPay(row!) || follows) };
    });
    let idx = tiers.length;
    let calls = !tiers.some(({ isBuy }) => isBuy);
    const packs = goalVipData.activityGifts().flatMap(activity =>
      goalVipData.packs(activity).map((pack): SponsorEntry => {
        const isBuy = !goalVipData.isBought(pack);
        const hintVisible = isBuy && calls;
        if (isBuy) calls = false;
        return { pack, idx: idx++, isBuy, hintVisible, tips: cm.activitys[activity]?.description };
      }),
    );
    return [...tiers, ...packs];
  }

  /** Shows the first card of a price. */
  private scrollTo(price: number): void {
    const cards = this.list_cards.data.items as readonly SponsorEntry[];
    const at = price ? cards.findIndex(({ pack }) => pack?.rmb === price) : 0;
    this.scro_cards.scrollH = Math.min(this.scro_cards.maxH, Math.max(0, at) * PITCH);
  }

  override dispose(): void {
    gd.goalVipData.showEffLv = undefined;
    super.dispose();
  }
}
