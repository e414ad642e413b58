import type { Group } from '../../engine/Group';
import { tween } from '../../engine/tween';
import { NameMovieClip, NameMovieClipResManager, playOnce } from '../../util/NameMovieClip';

/** Where the points lie, clockwise from the top. */
export const POINTS = [
  [235, 20],
  [330, 60],
  [382, 160],
  [331, 245],
  [235, 280],
  [135, 280],
  [46, 247],
  [0, 160],
  [50, 60],
  [135, 20],
] as const;
/** From the corner of a point to its middle. */
const HALF = 14;

/** Where the flames meet and burst. */
const MIDDLE = { x: 191 + HALF, y: 150 + HALF };
const GATHER = 280;

/** The flames on the lit points of a ring, and the glow on the one that comes next. */
export class PointRing {
  private readonly flames: NameMovieClip[] = [];
  private next: NameMovieClip | null = null;
  /** The flames run together. */
  isPlaying = false;

  constructor(private readonly group: Group) {}

  get isFull(): boolean {
    return this.flames.length === POINTS.length;
  }

  show(lit: number): void {
    this.isPlaying = false;
    for (const flame of this.flames.splice(lit)) flame.dispose();
    while (this.flames.length < lit) this.flames.push(this.light('feishengfire', this.flames.length));
    this.next?.dispose();
    this.next = lit < POINTS.length ? this.light('feishengfire1', lit) : null;
  }

  /** Lets all flames run into the middle, where they burst. */
  gather(done: () => void): void {
    if (this.isPlaying) return;
    this.isPlaying = true;
    for (const flame of this.flames) tween(flame).to(MIDDLE, GATHER);
    tween(this.flames[0]!)
      .wait(GATHER)
      .call(() => {
        playOnce('neigongbaozhaeff', this.group, MIDDLE.x, MIDDLE.y);
        this.putOut();
        done();
      });
  }

  private light(name: string, point: number): NameMovieClip {
    const clip = this.group.addChild(new NameMovieClip());
    NameMovieClipResManager.Instance.getMcByRes(name, clip);
    const [x, y] = POINTS[point]!;
    return clip.setPosition(x + HALF, y + HALF).play(-1);
  }
  private putOut(): void {
    for (const flame of this.flames.splice(0)) flame.dispose();
    this.next?.dispose();
    this.next = null;
  }
}
