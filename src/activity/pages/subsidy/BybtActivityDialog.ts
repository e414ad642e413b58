import type { ActivityGoalRow, ActivityRow, StoreRow } from '../../../config/rows';
import { splitNum } from '../../../config/split';
import { cm, gd } from '../../../core/live';
import { Reward } from '../../../core/Reward';
import { horizontal, tile, vertical } from '../../../engine/layouts';
import { skin, withSkin } from '../../../engine/skin';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import { StoreModel } from '../../../net/modules/StoreModel';
import { PopUpBase } from '../../../ui/PopUpBase';
import { type GoalFace, type RewardItem, RewardRow } from '../../../ui/RewardRow';
import { CommonUtils } from '../../../util/CommonUtils';
import { Html } from '../../../util/Html';
import { Logic } from '../../../util/Logic';
import { uilayout } from '../../../util/uilayout';
import { openTabs } from '../../hub/groupTabs';
import { ActivityMergeStoreRender, CARD, exchangeCardParts } from '../events/exchange/ActivityMergeStore';
import { goalRecord, isListed, rankOf } from '../goalRows';
import { linkedGoal } from '../goals/linkedGoal';
import { PAGE } from '../head';
import { type Tab, TabRender } from '../TabRender';

const GROUP = 201;
const Kind = { goals: 34_000, store: 88 } as const;

function faceOf(goal: ActivityGoalRow): GoalFace {
  const record = goalRecord(goal);
  if (record?.rewardState === Reward.taken) return { status: 2 };
  if (record && goal.count && record.leftCount <= 0) return { status: 3, side: '已领完', color: 49 };
  if (record?.rewardState === Reward.ready) return { status: 1, button: '领 取' };
  return record && goal.link ? { status: 99, button: '前 往' } : { status: 0, side: '条件不足', color: 48 };
}

/** The goals of a subsidy: what can be claimed comes first, what was claimed last. */
export const subsidyGoals = ({ id }: ActivityRow): RewardItem[] =>
  (cm.activitygoals[id] ?? [])
    .filter(goal => isListed(goal))
    .sort((one, other) => rankOf(one) - rankOf(other) || one.type - other.type || one.goal - other.goal)
    .map(goal => linkedGoal(goal, faceOf(goal)));

/** Goods that may cost nothing. Those that can be bought now have a red dot. */
export class ActivityMergeStoreRender2 extends withSkin(
  ActivityMergeStoreRender,
  skin('BybtActivityShopRenderSkin', {
    frame: 'row',
    ...CARD,
    parts: { ...exchangeCardParts, img_hint: { source: 'h_hint', at: [116, 140], w: 12, h: 12, touch: false } },
  }),
) {
  protected override dataChanged(): void {
    super.dataChanged();
    const row = this.data;
    if (!row) return;
    const price = gd.store.getStoreItemPrice(row);
    this.img_money.visible = this.txt_price.visible = price > 0;
    this.btn_buy.label = price > 0 ? '兑 换' : '免 费';
    const isAffordable = gd.bag.getCount(row.moneyType) >= price && Logic.checkCondition(row.buyCondition);
    this.img_hint.visible = this.btn_buy.enabled && !row.red && isAffordable;
  }
}

const BELOW = 50;
const BybtActivitySkin = skin('BybtActivitySkin', {
  frame: 'window',
  w: 762,
  h: 560,
  parts: {
    txt_title: {},
    btnList: { kind: 'list', at: [16, 57], w: 120, h: 484, scroll: 'down', cell: TabRender, layout: uilayout.BYBTBtnsLayout() },
    grp_goals: { at: [142, 60], ...PAGE },
    img_tip: { in: 'grp_goals', source: 'ui:inset', w: PAGE.w, h: 44 },
    txt_tip: { in: 'grp_goals', at: [16, 0], w: PAGE.w - 32, h: 44, valign: 'middle', wrap: true },
    itemlist: {
      kind: 'list',
      in: 'grp_goals',
      at: [0, BELOW],
      w: PAGE.w,
      h: PAGE.h - BELOW,
      scroll: 'down',
      cell: RewardRow,
      layout: vertical({ gap: 6 }),
    },
    grp_store: { at: [142, 57], w: PAGE.w, h: PAGE.h },
    store_btns: { kind: 'list', in: 'grp_store', w: 470, h: 43, scroll: 'sideways', cell: TabRender, layout: horizontal({ gap: 6 }) },
    item_icon: { kind: 'image', in: 'grp_store', at: [486, 8], w: 30, h: 30, touch: false },
    txt_num: { in: 'grp_store', at: [520, 8], w: 84, h: 30, valign: 'middle' },
    list: {
      kind: 'list',
      in: 'grp_store',
      at: [0, BELOW],
      w: PAGE.w,
      h: PAGE.h - BELOW + 3,
      scroll: 'down',
      cell: ActivityMergeStoreRender2,
      layout: tile({ columns: 4, gap: 8 }),
    },
  },
});

/** Subsidies: goals and stores, a button for each. */
export class BybtActivityDialog extends withSkin(PopUpBase, BybtActivitySkin) {
  private activities: ActivityRow[] = [];
  private storeType = 0;
  private costId = 0;

  private get actMsg(): ActivityRow | undefined {
    return this.activities[this.btnList.selectedIndex];
  }

  protected override myCreated(): void {
    this.showRect();
    this.listen(this.btnList, 'change', () => this.showActivity());
    this.listen(this.store_btns, 'change', () => this.showGoods());

    this.hear(gd.activity, {
      activity: this.showActivity,
      goal: this.showActivity,
      goalBeside: () => this.grp_goals.visible && this.showActivity(), // a store would begin with its first tab again
      hints: this.showButtons,
    });
    this.hear(gd.store, {
      list: (data: unknown) => {
        if (Number(data) === this.storeType) this.showStore();
        this.showButtons();
      },
      row: () => {
        this.showGoods();
        this.showButtons();
      },
    });
    this.hear(gd.angler, { hints: this.showButtons });
    this.hear(gd.bag, { items: () => this.grp_store.visible && this.showGoods() });
  }

  override refr(): void {
    ActivityModel.ins().send3(GROUP);
    this.activities = openTabs(GROUP);
    this.btnList.selectedIndex = 0;
    this.showActivity();
  }

  private showActivity(): void {
    const { actMsg } = this;
    this.txt_title.text = actMsg?.name ?? '';
    this.grp_goals.visible = actMsg?.showType === Kind.goals;
    this.grp_store.visible = actMsg?.showType === Kind.store;
    if (!actMsg) return;
    if (this.grp_goals.visible) {
      this.txt_tip.html = actMsg.description ?? '';
      this.itemlist.data = subsidyGoals(actMsg);
    } else if (this.grp_store.visible) {
      [this.storeType = 0, this.costId = 0] = splitNum(actMsg.param);
      StoreModel.ins().send2(this.storeType);
      this.item_icon.source = CommonUtils.getMoneyIcon(this.costId);
      this.showStore();
    }
    this.showButtons();
  }

  private showButtons(): void {
    const waits = ({ id, showType, param }: ActivityRow): boolean =>
      showType === Kind.store ? gd.activity.checkStoreHintByType(splitNum(param)[0] ?? 0) : gd.angler.activity_groups[GROUP]?.[id] === 1;
    this.btnList.data = this.activities.map((row): Tab => ({ label: row.name ?? '', value: row.id, hint: waits(row) }));
  }

  private get storeRows(): StoreRow[] {
    return [...gd.store.getStroeListById(this.storeType)].sort((one, other) => (one.index ?? 0) - (other.index ?? 0));
  }

  /** The store's tabs, and what stands behind the first. */
  private showStore(): void {
    this.store_btns.selectedIndex = 0;
    this.showGoods();
  }

  private showGoods(): void {
    const tabs = gd.store.subtabsOf(this.storeRows);
    this.store_btns.data = tabs.map(({ name: label, subtab: value }): Tab => {
      return { label, value, hint: gd.activity.checkStoreHintByType(this.storeType, value) };
    });
    const shown = tabs[this.store_btns.selectedIndex]?.subtab;
    this.list.data = shown ? gd.store.shownRows(this.storeType).filter(({ subtab }) => subtab === shown) : [];
    this.txt_num.text = Html.numToWan(gd.bag.getCount(this.costId, true));
  }
}
