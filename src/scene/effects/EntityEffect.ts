import type { Group } from '../../engine/Group';
import type { FilterKind } from '../../engine/view';
import type { AnimationPlayer } from '../AnimationPlayer';
import type { Entity } from '../Entity';
import type { EffectRow } from '../rows';
import { fileOffset, playEffect } from './playEffect';

export interface EntityEffectPlace {
  x: number;
  y: number;
  /** 1 in front of the figure, else behind it. */
  pos: number;
  /** How often it plays; -1 for ever. */
  loop: number;
  /** When it begins, by the clock. */
  startTime: number;
  /** Part of the files' own size. */
  size: number;
}

/** An effect that goes with an entity: an aura, a buff, a mark. Out of view it waits without a picture. */
export class EntityEffect {
  protected animation: AnimationPlayer | null = null;
  private readonly offset: { x: number; y: number };
  private filter: FilterKind | null = null;

  constructor(
    readonly id: number,
    /** Row of the effect table. */
    readonly eid: number,
    protected readonly config: EffectRow,
    readonly entity: Entity,
    private readonly place: EntityEffectPlace,
    private readonly ended: (id: number) => void,
  ) {
    this.offset = fileOffset(config);
  }

  get x(): number {
    return this.place.x;
  }
  get y(): number {
    return this.place.y;
  }
  setOffset(x: number, y: number): void {
    Object.assign(this.place, { x, y });
    this.locate();
  }

  private locate(): void {
    const { x, y } = this.offset;
    this.animation?.setPosition(this.place.x + x, this.place.y + y + this.entity.modelAddY);
  }

  /** The entity came into view: the effect plays on its display. */
  show(display: Group): void {
    this.hide();
    const { pos, loop, size } = this.place;
    this.animation = playEffect(this.config, undefined, loop, () => this.die());
    this.animation.scale = size;
    this.animation.setBodyFilter(this.filter);
    display.addChildAt(this.animation, pos === 1 ? display.numChildren : 0);
    this.locate();
  }
  hide(): void {
    this.animation?.dispose();
    this.animation = null;
  }

  /** The entity isn't seen any more: what plays a number of times is over. */
  leave(): void {
    if (this.place.loop === -1) this.hide();
    else this.die();
  }

  setFilter(filter: FilterKind | null): void {
    this.filter = filter;
    this.animation?.setBodyFilter(filter);
  }

  update(now: number): void {
    if (now >= this.place.startTime) this.animation?.render(now);
  }

  /** Ends it, wherever it goes. */
  die(): void {
    this.entity.removeEffect(this);
    this.ended(this.id);
  }
  dispose(): void {
    this.die();
  }
}
