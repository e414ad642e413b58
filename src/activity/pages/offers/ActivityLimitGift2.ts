import type { Cell } from '../../../config/cm';
import type { ActivityRow } from '../../../config/rows';
import { cm, gd } from '../../../core/live';
import { horizontal } from '../../../engine/layouts';
import { skin, withSkin } from '../../../engine/skin';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import { UseConsumptionOb } from '../../../ui/item/UseConsumptionOb';
import { showPrice } from '../../../ui/yuanButton';
import { BoxUtil } from '../../../util/BoxUtil';
import { leftOf, type PurchaseRow } from '../../../util/conditions/purchase';
import { DateUtil } from '../../../util/DateUtil';
import { Html } from '../../../util/Html';
import { ink } from '../../../util/logic/colours';
import type { NameMovieClip } from '../../../util/NameMovieClip';
import { SecondTimerUtil } from '../../../util/SecondTimerUtil';
import { EffectBagEquip } from '../packs/ActivityXiangMoPop';
import { loopClip } from '../packs/loopClip';
import { buyPack, offerLimit } from '../packs/packRows';
import { LimitedWindow } from './LimitedWindow';
import type { LimitgiftRow } from './limitedGifts';
import { OFFER, offerWindowParts } from './OfferWindow';
import { PictureTab, type PictureTabRow } from './PictureTab';

declare module '../../../util/conditions/purchase' {
  interface PurchaseRow {
    /** An item that comes with the pack in the first seconds after it was opened, and how many those are. */
    extraitem?: Cell;
    extraday?: number;
  }
}

/** The kind of activity whose packs the server opens for the player one by one. */
const BY_CONDITION = 997;
const COST = { x: 360, y: 320 };

/** A pack that the server opened, and when. */
export interface OpenedPack {
  pack: PurchaseRow;
  startTime: number;
}

/** The packs behind the tabs: what was opened and is left. */
export function openedPacks({ id }: ActivityRow): OpenedPack[] {
  return (gd.activity.conditionGiftData?.[id] ?? [])
    .flatMap(({ purchaseId, startTime }) => {
      const pack = cm.purchase[id]?.[purchaseId];
      return pack && leftOf(pack) >= 1 ? { pack, startTime } : [];
    })
    .sort((one, other) => (one.pack.index ?? 0) - (other.pack.index ?? 0));
}

const extraEnd = ({ pack, startTime }: OpenedPack): number => startTime + (pack.extraday ?? 0);

/** While an extra item can still be had, all tabs look like it. */
class LimitGiftBtnRender extends PictureTab {}
const tabRow = (label: string, extra: boolean): PictureTabRow =>
  extra ? { label, on: 'gift_type_2', off: 'gift_type_1' } : { label, on: 'gift_type2_1', off: 'gift_type2_2' };

const ActivityLimitGift2Skin = skin('ActivityLimitGift2Skin', {
  ...OFFER,
  parts: {
    ...offerWindowParts,
    img_stage: { ...offerWindowParts.img_stage, source: 'ui:stage' },
    list_tabs: { at: [24, 196], w: 512, h: 40, scroll: 'sideways', cell: LimitGiftBtnRender, layout: horizontal({ gap: 6 }) },
    txt_time: { ...offerWindowParts.txt_time, at: [352, 68], w: 180, align: 'right' },
    list_items: { ...offerWindowParts.list_items, cell: EffectBagEquip },
    txt_limit: { ...offerWindowParts.txt_limit, at: [262, 356], w: 112, align: 'right' },
    group_extra: { at: [32, 336], w: 226, h: 60, visible: false },
    extra_item: { kind: 'item', in: 'group_extra' },
    txt_extra: { in: 'group_extra', at: [68, 0], w: 156, h: 60, valign: 'middle' },
  },
});

/** What a boss or a map offers: a gift of the server, or the packs that the player has opened. Either may bring more to the quick. */
export class ActivityLimitGift2 extends withSkin(LimitedWindow, ActivityLimitGift2Skin) {
  protected override readonly limitWords = '限购：';
  private packs: OpenedPack[] = [];
  private extraTask = 0;
  /** Shines where nothing more comes with the gift. */
  private light: NameMovieClip | undefined;

  private get byCondition(): boolean {
    return this.activity?.activityType === BY_CONDITION;
  }
  private get opened(): OpenedPack | undefined {
    return this.packs[Math.max(0, this.list_tabs.selectedIndex)];
  }

  protected override myCreated(): void {
    super.myCreated();
    this.listen(this.list_tabs, 'change', () => this.showPack());
    loopClip('baFuAni', this.grp_ani, { x: -131, y: -95, covers: true });

    this.hear(gd.recharge, {
      purchases: () => {
        if (this.byCondition) this.showPack();
      },
    });
  }

  override refr(): void {
    super.refr();
    const extra = this.byCondition ? this.showTabs(this.activity!) : this.group_extra.visible;
    if (!extra) this.light ??= loopClip('baFuAni2', this.grp_ani, { x: -96, y: 60, covers: true });
  }

  /** Gives whether one of the packs still brings something more. */
  private showTabs(activity: ActivityRow): boolean {
    this.packs = openedPacks(activity);
    const extra = this.packs.some(one => DateUtil.leftServerTime(extraEnd(one)) > 0);
    this.list_tabs.data = this.packs.map(({ pack }) => tabRow(pack.desc ?? '', extra));
    this.list_tabs.selectedIndex = 0;
    this.showPack();
    return extra;
  }

  protected override showGift({ reward, buy, rmb, extraitem, extraday = 0 }: LimitgiftRow): void {
    this.showReward(reward);
    this.addUseConsumption(buy ? new UseConsumptionOb(String(buy)) : null, COST.x, COST.y);
    if (buy) showPrice(this.btn_buy, '购 买');
    else this.showYuan(rmb);
    const { startTime = 0 } = gd.activity.limitGiftInfo[this.activityId]!;
    this.showExtra(extraitem, startTime + extraday);
  }

  private showPack(): void {
    const { opened } = this;
    if (!opened) return;
    const { pack } = opened;
    const left = leftOf(pack);
    this.showYuan(pack.rmb);
    this.btn_buy.enabled = left > 0;
    this.txt_limit.html = offerLimit(this.limitWords, left, pack.time);
    this.showReward(pack.reward);
    this.showExtra(pack.extraitem, extraEnd(opened));
  }

  /** An item that comes with the gift until its time is over. */
  private showExtra(item: Cell, end: number): void {
    SecondTimerUtil.instance.removeTask(this.extraTask);
    const [cell] = BoxUtil.getItemOrBox(item);
    this.extra_item.data = cell;
    const count = () => {
      const left = DateUtil.leftServerTime(end);
      this.group_extra.visible = cell !== undefined && left > 0;
      this.txt_extra.html = `限时${Html.str(DateUtil.getTimeStrHMS(left), ink.good)}内购买`;
      if (!this.group_extra.visible) SecondTimerUtil.instance.removeTask(this.extraTask);
    };
    this.extraTask = this.eachSecond(count);
    count();
  }

  protected override buy(): void {
    if (!this.byCondition) return super.buy();
    const { pack } = this.opened ?? {};
    if (!pack || Number(pack.rmb)) buyPack(pack);
    else buyPack(pack, () => ActivityModel.ins().send192(pack.id, this.activityId));
  }
}
