import { rowsOf } from '../../../config/cm';
import { question } from '../../../core/Answer';
import { cm, gd } from '../../../core/live';
import { horizontal } from '../../../engine/layouts';
import { addresses } from '../../../engine/resources';
import { skin, withSkin } from '../../../engine/skin';
import type { PurchaseRow } from '../../../util/conditions/purchase';
import { DateUtil } from '../../../util/DateUtil';
import { Countdown } from '../Countdown';
import { buyAfterQuestion, buyPack } from '../packs/packRows';
import { OFFER, OfferWindow, offerWindowParts } from './OfferWindow';
import { PictureTab, type PictureTabRow } from './PictureTab';

declare module '../../../util/conditions/purchase' {
  interface PurchaseRow {
    /** The effect that praises the pack. */
    modelshow?: number;
  }
}

const ACTIVITY = 230_001;
/** Before one of the three packs of activity 230001 is bought that isn't the dearest, since only one can be had. */
const askToBuyCheaper = question(228);

const ActivityXianShiLiBaoSkin = skin('ActivityXianShiLiBaoSkin', {
  ...OFFER,
  parts: {
    ...offerWindowParts,
    list_tabs: { at: [100, 190], cell: PictureTab, layout: horizontal({ gap: 6 }) },
    txt_time: { ...offerWindowParts.txt_time, at: [352, 68], w: 180, align: 'right' },
  },
});

/** A tab with a price, whose picture may say it already. */
function priceTab({ rmb }: PurchaseRow): PictureTabRow {
  const on = `tab_charge${rmb}_select`;
  return { label: addresses.of(on) ? '' : `${rmb}元`, on, off: `tab_charge${rmb}_normal` };
}

/** Three packs of which the player may buy one, for a while from the moment he first met the condition. */
export class ActivityXianShiLiBao extends withSkin(OfferWindow, ActivityXianShiLiBaoSkin) {
  private packs: PurchaseRow[] = [];
  private readonly opened = Math.floor(DateUtil.serverNow() / 1000);
  private time: Countdown | undefined;

  protected override get activityId(): number {
    return ACTIVITY;
  }
  private get pack(): PurchaseRow | undefined {
    return this.packs[Math.max(0, this.list_tabs.selectedIndex)];
  }

  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.activity, { started: this.showTime });
    this.hear(gd.recharge, { purchases: this.closeBought });
    this.listen(this.list_tabs, 'change', () => this.showPack());
  }

  protected override updateInfo(): void {
    this.packs = rowsOf(cm.purchase[ACTIVITY]).sort((one, other) => (one.rmb ?? 0) - (other.rmb ?? 0));
    this.list_tabs.data = this.packs.map(priceTab);
    this.list_tabs.selectedIndex = 0;
    this.showPack();
    this.showTime();
  }

  private showPack(): void {
    const { pack } = this;
    this.btn_buy.visible = pack !== undefined;
    if (!pack) return;
    this.showReward(pack.reward);
    this.showYuan(pack.rmb);
    this.showEffect(pack.modelshow);
  }

  private showTime(): void {
    const start = gd.activity.activityTimeInfo[ACTIVITY] || this.opened;
    this.time ??= new Countdown(this, this.txt_time, this.activity!, { caption: '剩余时间:', rule: 'clock', ended: () => this.closeUI() });
    this.time.countTo(start + Number(this.activity!.param));
  }

  protected override buy(): void {
    const { pack } = this;
    if (pack === this.packs.at(-1)) buyPack(pack);
    else buyAfterQuestion(askToBuyCheaper, pack, this);
  }

  private closeBought(): void {
    if (this.pack && this.pack.id in gd.recharge.PurchaseInfo) this.closeUI();
  }
}
