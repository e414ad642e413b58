import { gd } from '../../../../core/live';
import { type RadioButton, RadioGroup } from '../../../../engine/Button';
import { horizontal } from '../../../../engine/layouts';
import { type Part, skin, withSkin } from '../../../../engine/skin';
import { BagEquipRenderBgGrid1 } from '../../../../ui/item/cells';
import { showPrice } from '../../../../ui/yuanButton';
import type { PurchaseRow } from '../../../../util/conditions/purchase';
import { PAGE } from '../../head';
import { loopClip } from '../loopClip';
import { OfferPage, offerParts } from '../OfferPage';

const tier = { kind: 'radio', look: 'row', in: 'grp_days', w: 104, h: 40 } as const satisfies Part;
const arrow = { look: 'bare', w: 48, h: 48, iconSize: 34 } as const satisfies Part;
const ActivityChaozhigiftSkin = skin('ActivityChaozhigiftSkin', {
  ...PAGE,
  parts: {
    ...offerParts,
    item_list: { ...offerParts.item_list, cell: BagEquipRenderBgGrid1 },
    grp_days: { horizontalCenter: 0, top: 284, h: 40, layout: horizontal({ gap: 6 }) },
    btn_day0: tier,
    btn_day1: tier,
    btn_day2: tier,
    btn_day3: tier,
    btn_left: { ...arrow, at: [8, 176], icon: 'ui:arrow.left' },
    btn_right: { ...arrow, at: [548, 176], icon: 'ui:arrow.right' },
  },
});

/** Packs in groups that are turned over like pages, each with up to four prices. What is sold out goes. */
export class ActivityChaozhigift extends withSkin(OfferPage, ActivityChaozhigiftSkin) {
  protected override readonly timeLook = { quiet: true } as const;
  private readonly tiers = new RadioGroup();
  private groups: PurchaseRow[][] = [];
  private position = 0;
  /** The price that was paid last. */
  private bought = 0;

  private get buttons(): RadioButton[] {
    return [this.btn_day0, this.btn_day1, this.btn_day2, this.btn_day3];
  }

  protected override myCreated(): void {
    super.myCreated();
    loopClip('startbtn_eff', this.btn_get, { x: 26, y: 2, covers: true });
    for (const [at, button] of this.buttons.entries()) Object.assign(button, { group: this.tiers, value: at });
    this.listen(this.tiers, 'change', chosen => this.showTier(Number(chosen.value)));
    this.addAutoEventListener(() => this.turn(-1), this.btn_left);
    this.addAutoEventListener(() => this.turn(1), this.btn_right);

    this.hear(gd.recharge, { purchases: this.refill });
  }

  protected override showPage(): void {
    super.showPage();
    gd.angler.yhzgHint = false;
    this.groups = gd.activity.getyihuoGifts(this.actMsg.id);
    this.turn(0);
  }

  private turn(step: number): void {
    this.position += step;
    this.btn_left.visible = this.position > 0;
    this.btn_right.visible = this.position < this.groups.length - 1;
    this.showTier(0);
  }

  private showTier(at: number): void {
    const group = this.groups[this.position] ?? [];
    this.tiers.selectedValue = at;
    this.pack = group[at];
    for (const [index, button] of this.buttons.entries()) {
      button.visible = index < group.length;
      button.label = `充值${group[index]?.rmb}元`;
    }
    this.txt_desc.html = this.pack?.desc;
    this.updateInfo();
  }

  protected override showForSale(): void {
    showPrice(this.btn_get, '购 买');
  }

  protected override buy(): void {
    this.bought = Number(this.tiers.selectedValue);
    super.buy();
  }

  /** Something was bought: its group stays at the paid price as long as something is left of it. */
  private refill(): void {
    this.groups = gd.activity.getyihuoGifts(this.actMsg.id);
    if (this.groups.length === 0) return gd.activity.rebuildPage();
    if (this.position >= this.groups.length) this.position = 0;
    this.turn(0);
    const group = this.groups[this.position]!;
    if (group[this.bought] && group.some(({ id }) => id in gd.recharge.PurchaseInfo)) this.showTier(this.bought);
  }
}
