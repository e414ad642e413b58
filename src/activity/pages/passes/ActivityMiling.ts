import { ItemRenderer } from '../../../engine/List';
import { horizontal } from '../../../engine/layouts';
import { type Part, skin, withSkin } from '../../../engine/skin';
import { ActivityMiling1Item } from '../../../ui/item/ActivityMiling1Item';
import { heldFor } from '../../store/passes';
import { PAGE } from '../head';
import { ActivityMilingGoal } from './ActivityMilingGoal';
import { claimSides, type HeldLevel, isPaidPass, levelsOf, neededFor, sidesOf, waiting } from './itemPass';
import { passPageParts } from './PassPage';

const STEP = 93;
const H = 322;
/** Where the thread between the levels runs, and its part before the first one. */
const THREAD = 92;
const BEGIN = 44;
/** The first build glides to its place step by step, later ones go there at once. */
const PER_STEP = 40;
const LATER = 300;

/** A level on the way, and the counts between which its piece of the thread fills. */
interface Stop {
  level: HeldLevel;
  from: number;
  to: number;
  held: number;
  isPaid: boolean;
}

const stopParts = (thread: number) =>
  ({
    img_ground: { source: 'ui:plate', at: [2, 0], w: STEP - 4, h: H, touch: false },
    item: { kind: 'item', cell: ActivityMiling1Item, at: [16, 10] },
    bar_jindu: { at: [0, THREAD], w: thread, h: 12 },
    img_node: { source: 'ui:lamp.off', at: [34, THREAD - 6], w: 24, h: 24, touch: false },
    txt_count: { at: [4, THREAD + 20], w: STEP - 8, h: 20, align: 'center', valign: 'middle' },
    paid_0: { kind: 'item', cell: ActivityMiling1Item, at: [16, 140] },
    paid_1: { kind: 'item', cell: ActivityMiling1Item, at: [16, 206] },
    btn_get: { at: [8, 278], w: STEP - 16, h: 34, look: 'main', text: '领取' },
  }) as const satisfies Record<string, Part>;

/** A level of the way: its free reward above the thread, those of the unlocked pass below. */
class ActivityMilingRender extends withSkin(
  ItemRenderer<Stop>,
  skin('ActivityMilingRenderSkin', { w: STEP, h: H, parts: stopParts(STEP) }),
) {
  protected override createChildren(): void {
    this.btn_get.on('tap', () => this.data && claimSides(this.data.level, this.sides));
  }

  private get sides(): readonly (0 | 1)[] {
    const { level, held, isPaid } = this.data!;
    return waiting(level, held, isPaid);
  }

  protected override dataChanged(): void {
    if (!this.data) return;
    const { level, from, to, held, isPaid } = this.data;
    const { rewards, paid } = sidesOf(level, isPaid);
    this.item.data = rewards[0];
    this.paid_0.data = paid[0];
    this.paid_1.data = paid[1];
    this.bar_jindu.value = (held - from) / (to - from || 1);
    this.img_node.source = held >= neededFor(level) ? 'ui:lamp.on' : 'ui:lamp.off';
    this.txt_count.text = neededFor(level);
    this.btn_get.visible = this.sides.length > 0;
    this.img_ground.source = this.btn_get.visible ? 'ui:plate.lit' : 'ui:plate';
  }
}

/** The last level, at which the thread ends. */
const LastSkin = skin('ActivityMilingLastSkin', { w: STEP, h: H, parts: stopParts(STEP / 2) });
class LastLevel extends withSkin(ActivityMilingRender, LastSkin) {}

/** The way through the levels: each piece of the thread ends halfway to the next one. */
export function wayOf(levels: readonly HeldLevel[], held: number, isPaid: boolean): Stop[] {
  const between = (at: number) => ((levels[at - 1] ? neededFor(levels[at - 1]!) : 0) + neededFor(levels[at]!)) / 2;
  return levels.map((level, at) => ({ level, held, isPaid, from: between(at), to: levels[at + 1] ? between(at + 1) : neededFor(level) }));
}

/** The level to show first: one to claim, else the one after the last that has given anything. */
export function firstToShow(levels: readonly HeldLevel[], held: number, isPaid: boolean): number {
  const open = levels.findIndex(level => waiting(level, held, isPaid).length > 0);
  return open >= 0 ? open : levels.findLastIndex(({ freeRewardState, payRewardState }) => freeRewardState || payRewardState) + 1;
}

const ActivityMilingSkin = skin('ActivityMilingSkin', {
  ...PAGE,
  parts: {
    ...passPageParts,
    txt_free: { ...passPageParts.txt_free, visible: false },
    txt_paid: { ...passPageParts.txt_paid, visible: false },
    lab_tip: { kind: 'button', visible: false },
    txt_need: { at: [16, 98], w: 420, h: 46, style: 'strong', valign: 'middle' },
    bar_first: { at: [4, 156 + THREAD], w: BEGIN, h: 12 },
    scroller: { ...passPageParts.scroller, at: [BEGIN + 4, 156], w: 456, h: H, sideways: true },
    list: { ...passPageParts.list, cell: ActivityMilingRender, layout: horizontal({ gap: 0 }) },
  },
});

/** A pass whose levels are reached by holding enough of an item, on a way that runs sideways; its last level is always in sight. */
export class ActivityMiling extends withSkin(ActivityMilingGoal, ActivityMilingSkin) {
  protected override readonly coinWords = '';
  private readonly last = new LastLevel();
  private held = -1;
  private isBuilt = false;

  protected override myCreated(): void {
    super.myCreated();
    this.addChild(this.last).setPosition(PAGE.w - STEP, 156);
  }

  /** The activity of the page is that of the pass. */
  protected override ask(): void {}

  /** The way glides to its place each time it is built: other money leaves it alone. */
  protected override moneyChanged(): void {
    if (heldFor(this.actMsg, 1) !== this.held) this.updateInfo();
  }

  protected override updateInfo(): void {
    const held = heldFor(this.actMsg, 1);
    this.held = held;
    const levels = levelsOf(this.pass);
    const way = wayOf(levels, held, isPaidPass(this.pass));
    const next = levels.find(level => neededFor(level) > held);
    this.txt_need.text = next ? `距离下一级还需 ${neededFor(next) - held}` : '';
    this.bar_first.value = held / ((levels[0] ? neededFor(levels[0]) : 0) / 2 || 1);
    this.list.data = way.slice(0, -1);
    this.last.data = way.at(-1);
    this.last.visible = this.bar_first.visible = way.length > 0;
    this.showUnlock();
    const target = firstToShow(levels, held, isPaidPass(this.pass));
    this.scroller.glideTo({ h: target * STEP }, this.isBuilt ? LATER : target * PER_STEP);
    this.isBuilt = true;
  }
}
