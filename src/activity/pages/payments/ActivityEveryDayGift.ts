import { rowsOf } from '../../../config/cm';
import type { MSpboxRow } from '../../../config/rows';
import { cm, gd } from '../../../core/live';
import { skin, withSkin } from '../../../engine/skin';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import type { RewardItem } from '../../../ui/RewardRow';
import { BoxUtil } from '../../../util/BoxUtil';
import { Logic } from '../../../util/Logic';
import { ActivityPage } from '../ActivityPage';
import { PAGE } from '../head';
import { payFor } from '../purchase';
import { rewardPageParts } from '../rewardPage';
import { tabList, tabScroller } from '../TabRender';
import { todaysGifts } from './dailyPay';

const Shown = { packs: 0, payments: 1 } as const;
/** The time for which a pack's limit counts, by its type. */
const PERIODS = ['今日', '本周', '本月'];

function itemOf(row: MSpboxRow, activity: number): RewardItem {
  const { id, name = '', limit, limittype = 0, recharge = 0, zkbuy, buy, reward } = row;
  const left = limit - (gd.activity.dayGiftBean?.[activity]?.[id]?.rewardCount ?? 0);
  const item = { text: name, note: `${PERIODS[limittype] ?? ''}剩余 ${Math.max(0, left)}/${limit}`, rewards: BoxUtil.getItemOrBox(reward) };
  if (left <= 0) return { ...item, status: 2 };
  const take = () => ActivityModel.ins().send115(1, id);
  if (!recharge && Number.parseInt(String(zkbuy), 10) > 0) return { ...item, status: 99, button: `${buy}元购买`, tap: take };
  if (!recharge) return { ...item, status: 1, button: '免费领取', tap: take };
  return { ...item, status: 99, button: `${cm.recharge[recharge]?.rmb}元购买`, tap: () => payFor(recharge) };
}

/** The packs of the day, free ones and others; sold ones stand last. */
const packsOfDay = (activity: number): RewardItem[] =>
  rowsOf(cm.m_spbox[activity])
    .filter(({ showcondition }) => Logic.checkCondition(showcondition))
    .map(row => itemOf(row, activity))
    .sort((one, other) => Number(one.status === 2) - Number(other.status === 2));

const ActivityEveryDayGiftSkin = skin('ActivityEveryDayGiftSkin', {
  ...PAGE,
  parts: {
    ...rewardPageParts,
    scro_tabs: tabScroller,
    list_tabs: { ...tabList, in: 'scro_tabs' },
    scro_list: { ...rewardPageParts.scro_list, at: [0, 146], h: 338 },
  },
});

/** The packs of the day, and behind a second tab the gifts for what is paid today. */
export class ActivityEveryDayGift extends withSkin(ActivityPage, ActivityEveryDayGiftSkin) {
  protected override readonly callsOnce = true;
  private shown: number = Shown.packs;

  protected override myCreated(): void {
    this.hear(gd.activity, { packs: this.showGifts });
    this.hear(gd.recharge, { payments: this.updateInfo });
    this.listen(this.list_tabs, 'change', tab => {
      this.shown = tab.value;
      this.updateInfo();
    });
  }

  protected override updateInfo(): void {
    const [packs, payments] = [packsOfDay(this.actMsg.id), todaysGifts()];
    const waits = (items: readonly RewardItem[]) => items.some(({ status }) => status === 1);
    this.list_tabs.data = [
      { value: Shown.packs, label: '每日礼包', hint: waits(packs) },
      { value: Shown.payments, label: '今日累充', hint: waits(payments) },
    ];
    this.list_tabs.selectedIndex = this.shown;
    this.list.data = this.shown === Shown.packs ? packs : payments;
  }

  /** Gifts of a later activity of this kind have come: the hub goes there. Other kinds have such boxes as well. */
  private showGifts(actid: number): void {
    if (actid > this.actMsg.id && cm.activitys[actid]?.showType === this.actMsg.showType) gd.activity.rebuildPage({ actid });
    else this.updateInfo();
  }
}
