import type { Group } from '../../engine/Group';
import { ease, tween } from '../../engine/tween';

/** Where the groups of a carousel stand, from the front one on. */
export type CarouselPlaces = readonly { readonly x: number; readonly y: number; readonly scale: number }[];

const TURN = 400;

/** Groups of which one stands in front. Until a turn has ended there is no other one. */
export class Carousel {
  front = 0;
  isTurning = false;

  constructor(
    private readonly groups: readonly Group[],
    private readonly places: CarouselPlaces,
  ) {
    for (const [at, group] of groups.entries()) Object.assign(group, this.placeOf(at));
    this.raiseFront();
  }

  /** Turns until a group is in front; false when it is there already, or while the others still turn. */
  turn(to: number, ended?: () => void): boolean {
    if (this.isTurning || to === this.front) return false;
    this.isTurning = true;
    this.front = to;
    this.raiseFront();
    for (const [at, group] of this.groups.entries()) {
      const move = tween(group).to({ ...this.placeOf(at) }, TURN, ease.quad.out);
      if (at === this.groups.length - 1) move.call(() => this.end(ended));
    }
    return true;
  }

  private end(ended?: () => void): void {
    this.isTurning = false;
    ended?.();
  }
  private raiseFront(): void {
    const group = this.groups[this.front];
    if (group) group.parent?.addChild(group);
  }
  private placeOf(at: number): CarouselPlaces[number] {
    const { length } = this.groups;
    return this.places[(at - this.front + length) % length]!;
  }
}
