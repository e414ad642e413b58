import { gd } from '../../../core/live';
import { RadioGroup } from '../../../engine/Button';
import { vertical } from '../../../engine/layouts';
import { skin, withSkin } from '../../../engine/skin';
import { activityIdOf } from '../../../ui/activityOf';
import { BagEquipRenderBgGrid1 } from '../../../ui/item/cells';
import { showClosed, showPrice } from '../../../ui/yuanButton';
import { leftOf, type PurchaseRow } from '../../../util/conditions/purchase';
import { buyPack } from '../packs/packRows';
import { OFFER, OfferWindow, offerWindowParts } from './OfferWindow';
import { PictureTab, type PictureTabRow } from './PictureTab';

/** An activity with scenery of its own. */
const WINGS = 4616;
const SIDE = 128;
const PRICE = 110;

/** A group of packs, called like the first of them. */
class ActivityLongHungiftItem extends PictureTab {}

const priceButton = (at: number) => ({ kind: 'radio', look: 'row', in: 'group_prices', at: [PRICE * at, 0], w: PRICE - 8, h: 38 }) as const;
const moved = <const P extends { at: readonly [number, number] }>(part: P) => ({ ...part, at: [part.at[0] + SIDE, part.at[1]] as const });

const ActivityLongHungiftSkin = skin('ActivityLongHungiftSkin', {
  ...OFFER,
  w: OFFER.w + SIDE,
  parts: {
    ...offerWindowParts,
    list_groups: { at: [16, 60], w: 116, h: 348, scroll: 'down', cell: ActivityLongHungiftItem, layout: vertical({ gap: 8 }) },
    img_stage: moved(offerWindowParts.img_stage),
    grp_ani: moved(offerWindowParts.grp_ani),
    txt_desc: moved(offerWindowParts.txt_desc),
    txt_time: moved(offerWindowParts.txt_time),
    group_prices: { at: [SIDE + 60, 188], w: 4 * PRICE, h: 38 },
    btn_day0: priceButton(0),
    btn_day1: priceButton(1),
    btn_day2: priceButton(2),
    btn_day3: priceButton(3),
    img_items: moved(offerWindowParts.img_items),
    scro_items: moved(offerWindowParts.scro_items),
    list_items: { ...offerWindowParts.list_items, cell: BagEquipRenderBgGrid1 },
    txt_limit: moved(offerWindowParts.txt_limit),
    btn_buy: moved(offerWindowParts.btn_buy),
  },
});

/** Groups of packs at several prices. */
export class ActivityLongHungift extends withSkin(OfferWindow, ActivityLongHungiftSkin) {
  private readonly prices = new RadioGroup();
  private groups: PurchaseRow[][] = [];
  /** The price at which the player bought last. */
  private boughtAt = 0;

  protected override get activityId(): number {
    return activityIdOf(this);
  }
  private get group(): PurchaseRow[] {
    return this.groups[Math.max(0, this.list_groups.selectedIndex)] ?? [];
  }
  private get priceButtons() {
    return [this.btn_day0, this.btn_day1, this.btn_day2, this.btn_day3];
  }
  private get pack(): PurchaseRow | undefined {
    return this.group[Number(this.prices.selectedValue)];
  }

  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.recharge, { purchases: this.showBought });
    for (const [value, button] of this.priceButtons.entries()) Object.assign(button, { group: this.prices, value });
    this.listen(this.prices, 'change', () => this.showPack());
    this.listen(this.list_groups, 'change', () => this.showGroup(0));
  }

  protected override updateInfo(): void {
    this.showGroups();
    this.showGroup(0);
  }

  /** What is sold out stands last: another group may take its place. */
  private showGroups(): void {
    const chosen = Math.max(0, this.list_groups.selectedIndex);
    this.groups = gd.activity.getAllgifts(this.activityId);
    this.list_groups.data = this.groups.map(([first]): PictureTabRow => ({ label: first?.desc ?? '', on: 'btn_r_2', off: 'btn_r_1' }));
    this.list_groups.selectedIndex = chosen;
  }

  private showGroup(price: number): void {
    const { group } = this;
    for (const [at, button] of this.priceButtons.entries()) {
      button.visible = at < group.length;
      button.label = `充值${group[at]?.rmb}元`;
    }
    this.group_prices.x = this.img_stage.x + (this.img_stage.width - PRICE * Math.min(4, group.length) + 8) / 2;
    this.prices.selectedValue = price;
    this.showPack();
  }

  private showPack(): void {
    const { pack } = this;
    this.btn_buy.visible = pack !== undefined;
    this.showReward(pack?.reward);
    if (this.activityId === WINGS) this.img_stage.source = 'resource/jpg/bg_guangyi.png';
    if (pack && leftOf(pack) > 0) showPrice(this.btn_buy, '购 买');
    else showClosed(this.btn_buy, '已购买');
  }

  protected override buy(): void {
    this.boughtAt = Number(this.prices.selectedValue);
    buyPack(this.pack);
  }

  private showBought(): void {
    this.showGroups();
    const isBegun = this.group.some(pack => pack.id in gd.recharge.PurchaseInfo);
    this.showGroup(isBegun && this.group[this.boughtAt] ? this.boughtAt : 0);
  }
}
