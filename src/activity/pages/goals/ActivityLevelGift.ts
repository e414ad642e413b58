import type { Cell } from '../../../config/cm';
import type { PackconditionRow } from '../../../config/rows';
import { splitCosts } from '../../../config/split';
import { cm, gd } from '../../../core/live';
import { ItemRenderer } from '../../../engine/List';
import { horizontal } from '../../../engine/layouts';
import { skin, withSkin } from '../../../engine/skin';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import { BagEquipRender } from '../../../ui/item/BagEquipRender';
import { BoxUtil } from '../../../util/BoxUtil';
import { Logic } from '../../../util/Logic';
import { ActivityPage } from '../ActivityPage';
import { headParts, showTitle } from '../head';
import { loopClip } from '../packs/loopClip';

declare module '../../../config/rows' {
  interface PackconditionRow {
    activityId: number;
    /** 1: a level, else a rebirth. */
    type: number;
    /** The level or rebirth that it is for. */
    name: string;
    item: Cell;
    condition?: Cell;
    showCondition?: Cell;
    /** The gift that has to be taken before this one. */
    fId?: number;
  }
}
const ITEM_NAME = 2;
const GLIDE = 400;
const STEP = 128;

/** A step of the strip: a gift for nothing, which some steps lack, and one that costs something. */
export interface Step {
  free?: PackconditionRow;
  paid: PackconditionRow;
}
const StepState = { free: 0, paid: 1, done: 2 } as const;

const isTaken = ({ activityId, id }: PackconditionRow): boolean => gd.activity.getPackConditionState(activityId, id);
const isNext = ({ activityId, fId = 0 }: PackconditionRow): boolean => gd.activity.getPackConditionState(activityId, fId);

export function stateOf({ free, paid }: Step): number {
  if (free && !isTaken(free)) return StepState.free;
  return isTaken(paid) ? StepState.done : StepState.paid;
}

/** Whether the step has something for the player now, and he can pay for it. */
export function isOpen(step: Step, payable = Logic.checkCostItems(step.paid.cost)): boolean {
  const { free, paid } = step;
  const state = stateOf(step);
  if (state === StepState.free) return Logic.checkCondition(free!.condition);
  return state === StepState.paid && Logic.checkCondition(paid.condition) && isNext(paid) && payable;
}

const isDone = (step: Step) => Number(stateOf(step) === StepState.done);

/** The steps that are shown: what is done stands at the end. */
export function stepsOf(activityId: number): Step[] {
  const steps = gd.activity.getPackConditionCfg(activityId).flatMap(([free, paid]): Step[] => (paid ? [{ free, paid }] : []));
  const order = (one: Step, other: Step): number => {
    if (one.free && other.free) return isDone(one) - isDone(other) || one.free.id - other.free.id;
    return Number(isTaken(one.paid)) - Number(isTaken(other.paid)) || one.paid.id - other.paid.id;
  };
  return steps.filter(({ paid }) => Logic.checkCondition(paid.showCondition)).sort(order);
}

const CARD = { w: STEP - 8, h: 150 } as const;
class ActivityLevelGiftItem extends withSkin(
  ItemRenderer<Step>,
  skin('ActivityLevelGiftItemSkin', {
    frame: 'row',
    ...CARD,
    parts: {
      img_box: { at: [20, 12], w: 80, h: 80, touch: false },
      txt_title: { at: [6, 104], w: CARD.w - 12, h: 30, style: 'strong', align: 'center', valign: 'middle' },
      img_done: { source: 'ui:seal', at: [18, 40], w: 84, h: 42, text: '已领取', touch: false },
      img_red: { source: 'h_hint', at: [102, 6], w: 12, h: 12, touch: false },
    },
  }),
) {
  protected override dataChanged(): void {
    const { paid } = this.data;
    const state = stateOf(this.data);
    this.txt_title.text = `${paid.name}${paid.type === 1 ? '级' : '转'}礼包`;
    this.img_box.source = `levelgift_box${Number(state !== StepState.free)}`;
    this.img_done.visible = state === StepState.done;
    this.img_red.visible = isOpen(this.data);
    this.selectedChanged();
  }
}

/** The contents stand in the middle as long as they needn't be scrolled. */
const ITEMS = { x: 42, w: 520, cell: 60, gap: 8 } as const;

const ActivityLevelGiftSkin = skin('ActivityLevelGiftSkin', {
  w: 604,
  h: 484,
  parts: {
    ...headParts,
    scro_steps: { at: [0, 100], w: 604, h: CARD.h, sideways: true },
    list: { kind: 'list', in: 'scro_steps', cell: ActivityLevelGiftItem, layout: horizontal({ gap: STEP - CARD.w }) },
    img_gift: { source: 'ui:inset', at: [0, 262], w: 604, h: 222 },
    grp_ani: { at: [8, 172], touch: false },
    txt_level: { at: [20, 276], w: 564, h: 34, style: 'heading', align: 'center', valign: 'middle' },
    scro_items: { at: [ITEMS.x, 326], w: ITEMS.w, h: 64, sideways: true },
    list_items: { in: 'scro_items', cell: BagEquipRender, layout: horizontal({ gap: ITEMS.gap }) },
    btn_buy: { at: [212, 414], w: 180, h: 46, look: 'main' },
    img_red: { source: 'h_hint', at: [380, 410], w: 14, h: 14, touch: false },
    txt_tips: { at: [102, 420], w: 400, h: 34, align: 'center', valign: 'middle', text: '先购买上一档礼包', color: '#9AA7A3' },
    img_bought: { source: 'ui:seal', at: [260, 412], w: 84, h: 46, text: '已购买', touch: false },
  },
});

/** Gifts for levels and rebirths: one for nothing, and then one at a good price. */
export class ActivityLevelGift extends withSkin(ActivityPage, ActivityLevelGiftSkin) {
  private steps: Step[] = [];
  private lastIdx = 0;

  protected override myCreated(): void {
    loopClip('fuLiBoxEff', this.grp_ani, { covers: true });
    this.addAutoEventListener(() => this.take(), this.btn_buy);
    this.listen(this.list, 'itemTap', ({ index }) => {
      this.lastIdx = index;
      this.updateView();
    });

    this.hear(gd.activity, { packConditions: this.updateInfo });
    this.hear(gd.bag, { items: this.showDot });
    this.followBag(this.list);
  }

  private get step(): Step | undefined {
    return this.steps[this.list.selectedIndex];
  }

  protected override showPage(): void {
    showTitle(this, `levelgift_txt${cm.packcondition[this.actMsg.id]?.[1]?.type}`);
    gd.activity.see(this.actMsg.id, () => gd.angler.checkLevelGiftHint(this.actMsg.id));
  }

  /** Shows the first step of which something can be taken. One without a free gift also calls who can't pay yet. */
  protected override updateInfo(): void {
    this.steps = stepsOf(this.actMsg.id);
    const open = this.steps.findIndex(step => (step.free ? isOpen(step) : isOpen(step, true)));
    this.list.data = this.steps;
    this.list.selectedIndex = open >= 0 ? open : this.lastIdx;
    this.scro_steps.glideTo({ h: this.list.selectedIndex * STEP }, GLIDE);
    this.updateView();
  }

  private updateView(): void {
    const { step } = this;
    const state = step && stateOf(step);
    const offered = !!step && isNext(step.paid);
    this.btn_buy.visible = state === StepState.free ? Logic.checkCondition(step!.free!.condition) : state === StepState.paid && offered;
    this.txt_tips.visible = state === StepState.paid && !offered;
    this.img_bought.visible = state === StepState.done;
    this.showDot();
    if (!step) return;
    const { free, paid } = step;
    this.txt_level.text = `${paid.name}${paid.type === 1 ? '级' : '转'}礼包`;
    this.btn_buy.label = state === StepState.free ? '领 取' : priceOf(paid);
    const items = BoxUtil.getItemOrBox(state === StepState.free ? free!.item : paid.item);
    this.list_items.data = items;
    const before = Math.max(0, (ITEMS.w + ITEMS.gap - (ITEMS.cell + ITEMS.gap) * items.length) / 2);
    this.scro_items.x = ITEMS.x + before;
    this.scro_items.width = ITEMS.w - before;
  }

  private showDot(): void {
    this.img_red.visible = !!this.step && isOpen(this.step);
  }

  private take(): void {
    if (!this.step) return;
    const { free, paid } = this.step;
    const { activityId, id } = free && !isTaken(free) ? free : paid;
    ActivityModel.ins().send344(activityId, id);
  }
}

function priceOf({ cost }: PackconditionRow): string {
  const [[item, count] = [0, 0]] = splitCosts(cost);
  return `${count >= 100_000 ? `${count / 10_000}万` : count}${cm.item[item]?.[ITEM_NAME] ?? ''}`;
}
