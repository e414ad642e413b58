import { Item } from '../../../../config/item';
import type { ActivityGoalRow } from '../../../../config/rows';
import { splitNum } from '../../../../config/split';
import { Capability } from '../../../../core/Capability';
import type { GridData } from '../../../../core/GridData';
import { cm, gd } from '../../../../core/live';
import { Reward } from '../../../../core/Reward';
import type { Touch } from '../../../../engine/events';
import { ItemRenderer } from '../../../../engine/List';
import { horizontal } from '../../../../engine/layouts';
import { skin, withSkin } from '../../../../engine/skin';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import { UIPlayerAnimation } from '../../../../scene/preview/UIPlayerAnimation';
import { hearGoals } from '../../../../ui/hearGoals';
import { WINDOW_ACTS } from '../../../../ui/item/CellRecord';
import { BagEquipRender40, ExtraEffBagEquipRender } from '../../../../ui/item/cells';
import { showPrice } from '../../../../ui/yuanButton';
import { BoxUtil } from '../../../../util/BoxUtil';
import type { PurchaseRow } from '../../../../util/conditions/purchase';
import { ALWAYS } from '../../Countdown';
import { goalRecord } from '../../goalRows';
import { PAGE } from '../../head';
import { PackCell } from '../PackCell';
import { PackPage, packPageParts } from '../PackPage';
import { packsOf, realLimit } from '../packRows';

declare module '../../../../util/conditions/purchase' {
  interface PurchaseRow {
    /** How large the figure is that wears the first item. */
    group?: number;
  }
}

const CARD = { w: 196, h: 286 } as const;
const WEARS_LOOK = 4;
/** The figure's corner and size, by the group of its pack. */
const FIGURES: Readonly<Record<number, readonly [x: number, y: number, scale: number]>> = { 1: [5, 62, 0.6], 2: [20, 90, 0.5] };
const OTHER = [60, 130, 0.6] as const;

const ActivityAccumulatePurchaseRenderSkin = skin('ActivityAccumulatePurchaseRenderSkin', {
  frame: 'row',
  ...CARD,
  parts: {
    img_stage: { source: 'ui:stage', at: [6, 38], w: 184, h: 130, touch: false },
    img_name: { at: [8, 9], w: 72, h: 22, touch: false },
    txt_name: { at: [86, 6], w: 104, h: 28, style: 'strong', valign: 'middle' },
    grp_ani: { at: [-44, -76], touch: false },
    prize: { kind: 'item', cell: ExtraEffBagEquipRender, at: [68, 70] },
    grp_click: { at: [6, 38], w: 184, h: 130, touch: true },
    item_list: { kind: 'list', at: [12, 174], w: 172, h: 40, scroll: 'sideways', cell: BagEquipRender40, layout: horizontal({ gap: 4 }) },
    txt_limit: { at: [8, 217], w: 180, h: 20, align: 'center', valign: 'middle', size: 13 },
    btn_get: { at: [28, 240], w: 140, h: 38, look: 'main' },
  },
});

/** The look that an item gives to whoever uses it; 0 for other items. */
const lookOf = ({ itemId }: GridData): number => {
  const row = cm.item[itemId];
  return row?.[Item.useType] === WEARS_LOOK ? (splitNum(row[Item.useParam])[0] ?? 0) : 0;
};

/** A pack whose first item is worn by a figure. */
class ActivityAccumulatePurchaseRender extends withSkin(PackCell, ActivityAccumulatePurchaseRenderSkin) {
  private figure: UIPlayerAnimation | null = null;
  private first: GridData | undefined;

  protected override createChildren(): void {
    super.createChildren();
    if (Capability.mobileUI) this.grp_click.on('tap', this.explain, this);
  }

  protected override showPack(pack: PurchaseRow, [first, ...others]: readonly GridData[]): void {
    const look = first ? lookOf(first) : 0;
    this.first = first;
    this.img_name.source = `img_lgzg_${(pack.index || 1) - 1}`;
    this.txt_name.text = pack.desc ?? '';
    this.txt_limit.html = realLimit(pack);
    this.item_list.data = others;
    this.prize.data = first;
    this.prize.visible = !look;
    this.grp_click.visible = look > 0;
    this.figure?.showOrHideAnimal(look > 0);
    if (!look) return;
    const [x, y, scale] = FIGURES[pack.group ?? 0] ?? OTHER;
    this.figure ??= new UIPlayerAnimation(this.grp_ani);
    this.figure.init2(gd.player.sex, 0, 0, 0, 0, 0, look, 0, scale);
    Object.assign(this.figure, { x, y });
  }

  protected override showForSale({ rmb }: PurchaseRow): void {
    showPrice(this.btn_get, `${rmb}元购买`);
  }

  /** Tells about the item that the figure wears. */
  private explain(touch: Touch): void {
    if (!this.first) return;
    gd.bag.clickHandler(gd.forge.cloneEquip(this.first), touch.stageX, touch.stageY);
    touch.stop();
  }
}

const MARK = { w: 64, h: 82 } as const;
const ActivityAccumulateRewardSkin = skin('ActivityAccumulateRewardSkin', {
  ...MARK,
  parts: {
    item: { kind: 'item', cell: ExtraEffBagEquipRender, at: [8, 4] },
    img_hasget: { source: 'ui:seal', at: [2, 14], w: 60, h: 28, text: '已领取', touch: false },
    btn_get: { kind: 'image', source: 'ui:button.main', at: [2, 58], w: 60, h: 22 },
    txt_goal: { at: [-10, 58], w: 84, h: 22, size: 13, align: 'center', valign: 'middle' },
    img_hint: { source: 'h_hint', at: [50, 0], w: 12, h: 12, touch: false },
  },
});

/** A goal on the way of purchases. A tap claims its reward. */
class ActivityAccBottomReward extends withSkin(ItemRenderer<ActivityGoalRow>, ActivityAccumulateRewardSkin) {
  protected override createChildren(): void {
    this.item.scale = 0.8;
    this.btn_get.caption = '领取';
    this.on('tap', () => {
      if (this.data) ActivityModel.ins().send1(this.data.id, this.data.type, this.data.goal, 1);
    });
  }

  protected override dataChanged(): void {
    const state = goalRecord(this.data)?.rewardState;
    const [reward] = BoxUtil.getItemOrBox(this.data.showReward);
    const isReady = state === Reward.ready;
    this.item.data = reward && Object.assign(reward, { extraEff: isReady }, isReady && { from: WINDOW_ACTS });
    this.img_hasget.visible = state === Reward.taken;
    this.btn_get.visible = this.img_hint.visible = isReady;
    this.txt_goal.visible = !isReady;
    this.txt_goal.html = this.data.goalShow;
  }
}

/** How far the way of goals is lit, from the first to the last. */
export function wayOf(goals: readonly ActivityGoalRow[]): number {
  const reached = goals.findLastIndex(goal => (goalRecord(goal)?.now.toNumber() ?? -1) >= (cm.goals[goal.goal]?.count ?? 0));
  return goals.length > 1 ? Math.max(0, reached) / (goals.length - 1) : Number(reached === 0);
}
const WAY = { x: 96, w: 492 };

const ActivityAccumulatePurchaseSkin = skin('ActivityAccumulatePurchaseSkin', {
  ...PAGE,
  parts: {
    ...packPageParts,
    scro_list: { ...packPageParts.scro_list, h: CARD.h },
    list: { ...packPageParts.list, cell: ActivityAccumulatePurchaseRender },
    img_way: { source: 'ui:inset', at: [0, 394], w: 604, h: 90 },
    txt_caption: { at: [12, 408], w: 70, text: '累计购买', style: 'dim' },
    txt_count: { at: [12, 430], w: 70, h: 30, style: 'heading', size: 20, valign: 'middle' },
    bar_way: { at: [WAY.x + 32, 420], w: WAY.w - 64, h: 8 },
    list_goals: { at: [WAY.x, 399], w: WAY.w, h: MARK.h, cell: ActivityAccBottomReward },
  },
});

/** Packs that bring the player on a way with rewards, one step for each purchase. */
export class ActivityAccumulatePurchase extends withSkin(PackPage, ActivityAccumulatePurchaseSkin) {
  protected override readonly callsOnce = true;
  protected override readonly timeLook = ALWAYS;

  protected override myCreated(): void {
    super.myCreated();

    hearGoals(this, this.showGoals);
  }

  protected override rows(): readonly object[] {
    return packsOf(this.actMsg, { large: true }).sort((one, other) => one.id - other.id);
  }

  protected override updateInfo(): void {
    super.updateInfo();
    this.showGoals();
  }

  private showGoals(): void {
    const goals = cm.activitygoals[this.actMsg.id] ?? [];
    const sorted = goals.toSorted((one, other) => (one.index ?? 0) - (other.index ?? 0));
    const gap = (WAY.w - sorted.length * MARK.w) / Math.max(1, sorted.length - 1);
    this.list_goals.layout = horizontal({ gap });
    this.list_goals.data = sorted;
    const last = goals.at(-1) && goalRecord(goals.at(-1)!);
    if (!last) return;
    this.txt_count.text = `${last.now.toNumber()}次`;
    this.bar_way.value = wayOf(goals);
  }
}
