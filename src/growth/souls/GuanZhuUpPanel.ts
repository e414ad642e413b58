import { type Cell, entriesOf } from '../../config/cm';
import { cm, gd } from '../../core/live';
import type { GuanZhuRow } from '../../data/player/features';
import { skin, withSkin } from '../../engine/skin';
import { tween } from '../../engine/tween';
import { GuanzhuupgradeModel } from '../../net/modules/GuanzhuupgradeModel';
import { GrowthPage, growthParts } from '../../ui/GrowthPage';
import { PAGE } from '../../ui/growthSlots';
import { covered } from '../../ui/hints/steps';
import { gainText } from '../../util/gains';
import { GuanZhuUpItem } from './GuanZhuUpItem';

declare module '../../data/player/features' {
  interface GuanZhuRow {
    name?: string;
    model?: number;
    attribute?: Cell;
  }
}

/** Where the groups stand: in front, then around the picture against the clock. */
const PLACES = [
  [129, 296],
  [252, 232],
  [252, 112],
  [129, 34],
  [6, 112],
  [6, 232],
] as const;
const COUNT = PLACES.length;
/** What stands for the groups while the operator has no effect. */
const PICTURES = ['sun', 'moon', 'polar-star', 'dragon-orb', 'feathered-wing', 'fire-gem'];
const [TURN, PAUSE] = [400, 100];

const GuanZhuUpSkin = skin('GuanZhuUpSkin', {
  ...PAGE,
  parts: {
    ...growthParts,
    img_picture: { ...growthParts.img_picture, at: [127, 152], w: 96, h: 96 },
    group_items: { w: 350, h: 400 },
    btn_left: { at: [8, 344], look: 'bare', icon: 'ui:arrow.left', iconSize: 26, w: 44, h: 44 },
    btn_right: { at: [298, 344], look: 'bare', icon: 'ui:arrow.right', iconSize: 26, w: 44, h: 44 },
    bar_level: { at: [0, 420], w: 220, h: 14 },
  },
});

/** Six groups on a carousel; the one in front is infused, level by level and rank by rank. */
export class GuanZhuUpPanel extends withSkin(GrowthPage, GuanZhuUpSkin) {
  private readonly items: GuanZhuUpItem[] = [];
  /** The place in the list of the group in front. */
  private front = 0;
  private isTurning = false;

  protected override myCreated(): void {
    super.myCreated();
    this.btn_up.label = '灌注';
    for (let at = 0; at < COUNT; at++) {
      const item = this.group_items.addChild(new GuanZhuUpItem());
      item.touchArea = true;
      this.items.push(item);
      this.addAutoEventListener(() => this.bring(at), item);
    }
    this.addAutoEventListener(() => this.turn(-1), this.btn_left);
    this.addAutoEventListener(() => this.turn(1), this.btn_right);
    this.addAutoEventListener(() => this.isTurning || GuanzhuupgradeModel.ins().send1(this.front + 1), this.btn_up);

    this.hear(gd.player, {
      infused: (data: unknown) => {
        if (data === true) this.celebrate('qStarSuccessEff');
        this.setInfo();
      },
    });
    this.hear(gd.bag, { items: this.setInfo });
  }
  /** The weakest group comes to the front. */
  override refr(): void {
    const levels = entriesOf(cm.guanzhu).map(([group]) => gd.player.getGuanZhuUpInfo(Number(group))?.level ?? 0);
    this.front = Math.max(0, levels.indexOf(Math.min(...levels)));
    for (const [at, item] of this.items.entries()) {
      const [x, y] = PLACES[this.placeOf(at)]!;
      item.setPosition(x, y);
    }
    this.setInfo();
  }

  private placeOf(item: number): number {
    return (item - this.front + COUNT) % COUNT;
  }

  private setInfo(): void {
    for (const [at, item] of this.items.entries()) {
      const group = at + 1;
      const { rank, level = 0 } = gd.player.getGuanZhuUpInfo(group) ?? {};
      const row = gd.player.getCfgByGroupLevel(group, rank ?? 0, level);
      item.data = { group, rank, row, picture: `ui:icon:${PICTURES[at]}:FFE066`, bshow: gd.player.guanZhuUpHintByGroup(group) };
    }
    this.showData();
  }

  private showData(): void {
    const group = this.front + 1;
    const { rank = 0, level = 0 } = gd.player.getGuanZhuUpInfo(group) ?? {};
    const last = Object.keys(cm.guanzhu[group]?.[rank] ?? {}).length - 1;
    const now = gd.player.getCfgByGroupLevel(group, rank, level);
    const next = level < last ? gd.player.getCfgByGroupLevel(group, rank, level + 1) : gd.player.getCfgByGroupLevel(group, rank + 1, 0);
    const words = (row: GuanZhuRow | undefined, isNow: boolean): string => (row ? gainText({ attribute: row.attribute }, isNow) : '');
    for (const [at, item] of this.items.entries()) item.doSelect(at === this.front);
    this.img_picture.source = `ui:icon:${PICTURES[this.front]}:FFE066`;
    this.bar_level.value = level / Math.max(1, last);
    this.bar_level.text = `${level}/${Math.max(0, last)}`;
    this.btn_up.label = next && !next.cost ? '进阶' : '灌注';
    this.tell({
      title: '',
      rank: '',
      now: words(now, true),
      next: words(next, false),
      hasNext: !!next,
      cost: next?.cost,
      effect: (now ?? next)?.model,
      canRise: !!next && (!next.cost || covered(next.cost)),
    });
  }

  /** Turns the shorter way until a group is in front. */
  private bring(item: number): void {
    const place = this.placeOf(item);
    if (place > 0) this.turn(place >= COUNT / 2 ? COUNT - place : -place);
  }

  /** Turns so many places on, or back. Until the last one is reached, nothing else turns or is infused. */
  private turn(steps: number): void {
    if (this.isTurning) return;
    this.isTurning = true;
    this.step(steps);
  }
  private step(steps: number): void {
    const way = Math.sign(steps);
    this.front = (this.front - way + COUNT) % COUNT;
    for (const [at, item] of this.items.entries()) {
      const [x, y] = PLACES[this.placeOf(at)]!;
      tween(item).to({ x, y }, TURN);
    }
    this.after(TURN, () => {
      this.showData();
      if (steps === way) this.isTurning = false;
      else this.after(PAUSE, () => this.step(steps - way));
    });
  }
}
