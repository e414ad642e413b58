import { GameDefine } from '../../core/GameDefine';
import type { Group } from '../../engine/Group';
import type { AnimationPlayer } from '../AnimationPlayer';
import type { Entity } from '../Entity';
import type { EffectRow } from '../rows';
import { fileOffset, playEffect } from './playEffect';

export interface Rectangle {
  x: number;
  y: number;
  width: number;
  height: number;
}

export interface NormalEffectPlace {
  x: number;
  y: number;
  /** How far from there, or from its target, it stands. */
  dx: number;
  dy: number;
  loop: number;
  startTime: number;
  facing: number;
  size: number;
  rotation: number;
  alpha: number;
  /** It stays on this entity. */
  target: Entity | null;
  /** Where it is seen, when its files begin far from there. */
  seenAt?: { x: number; y: number };
  /** It isn't on the map, so no camera leaves it behind. */
  everywhere?: boolean;
}

/** An effect on a layer of the scene: a hit, a spell on the ground, a decoration of the map. Out of view it has no picture. */
export class NormalEffect {
  protected animation: AnimationPlayer | null = null;
  private readonly offset: { x: number; y: number };

  constructor(
    readonly id: number,
    readonly eid: number,
    protected readonly config: EffectRow,
    private readonly _container: Group,
    protected readonly place: NormalEffectPlace,
    private readonly ended: (id: number) => void,
  ) {
    this.offset = fileOffset(config);
  }

  get x(): number {
    const { target, x, dx } = this.place;
    return (target && !target.disposed ? target.x : x) + dx;
  }
  get y(): number {
    const { target, y, dy } = this.place;
    return (target && !target.disposed ? target.y + target.modelAddY : y) + dy;
  }

  /** The visible part of the map has moved. What plays a number of times is over when nobody sees it: it would flash at whoever comes back. */
  updateRect(view: Rectangle): void {
    const { x, y } = this.place.seenAt ?? this;
    const inside = this.place.everywhere || contains(view, x, y);
    if (inside && !this.animation) this.addToView();
    else if (!inside && this.place.loop !== -1) this.die();
    else if (!inside && this.animation) this.removeFromView();
  }

  addToView(): void {
    const { loop, facing, size, rotation, alpha } = this.place;
    this.animation = this._container.addChild(playEffect(this.config, facing, loop, () => this.die()));
    Object.assign(this.animation, { scale: size, rotation, alpha });
    this.locate();
  }
  private removeFromView(): void {
    this.animation?.dispose();
    this.animation = null;
  }

  protected locate(): void {
    const { x, y } = this.offset;
    this.animation?.setPosition(Math.round(this.x + x), Math.round(this.y + y));
  }

  update(now: number, _ms: number): void {
    if (now < this.place.startTime || !this.animation) return;
    if (this.place.target) this.locate();
    this.animation.render(now);
  }

  die(): void {
    this.removeFromView();
    this.ended(this.id);
  }
  dispose(): void {
    this.die();
  }
}

export const contains = ({ x, y, width, height }: Rectangle, px: number, py: number): boolean =>
  px >= x && px <= x + width && py >= y && py <= y + height;

/** Pixels for a sixtieth of a second. */
const SPEED = 15;
const FRAME = 1000 / 60;

/** A skill on its way to its target. */
export class SkillBullet extends NormalEffect {
  /** Runs when it arrives. */
  flyComplete: (() => void) | null = null;
  private at: { x: number; y: number };

  constructor(
    id: number,
    eid: number,
    config: EffectRow,
    container: Group,
    place: NormalEffectPlace,
    ended: (id: number) => void,
    private readonly goal: { x: number; y: number },
    /** Shared with the skill that cast it. */
    readonly bindex: number,
  ) {
    super(id, eid, config, container, place, ended);
    this.at = { x: place.x, y: place.y };
  }

  override get x(): number {
    return this.at.x + this.place.dx;
  }
  override get y(): number {
    return this.at.y + this.place.dy;
  }

  private get aim(): { x: number; y: number } {
    const { target } = this.place;
    return target && !target.disposed ? { x: target.x, y: target.y - GameDefine.SKILL_HitTestY } : this.goal;
  }

  /** It flies on also where nobody sees it. */
  override update(now: number, ms: number): void {
    if (now < this.place.startTime) return;
    const aim = this.aim;
    const [dx, dy] = [aim.x - this.at.x, aim.y - this.at.y];
    const left = Math.hypot(dx, dy);
    const step = (SPEED * ms) / FRAME;
    if (step >= left) {
      this.die();
      return this.flyComplete?.();
    }
    this.at = { x: this.at.x + (dx / left) * step, y: this.at.y + (dy / left) * step };
    if (this.animation) this.animation.rotation = (Math.atan2(dy, dx) * 180) / Math.PI;
    this.locate();
    this.animation?.render(now);
  }
}
