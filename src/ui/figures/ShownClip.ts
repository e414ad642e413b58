import type { Group } from '../../engine/Group';
import { NameMovieClip, NameMovieClipResManager } from '../../util/NameMovieClip';

/** A place on a page for a looping animation of the operator's. */
export class ShownClip {
  private clip: NameMovieClip | null = null;
  private name = '';

  constructor(
    private readonly group: Group,
    private readonly place: {
      x: number;
      y: number;
      scale?: number;
      scaleX?: number;
      scaleY?: number;
      rotation?: number;
      additive?: boolean;
    } = { x: 0, y: 0 },
  ) {}

  /** Plays the animation of a name and answers whether there is one; else the page shows a picture. The same one goes on. */
  show(name: string): boolean {
    if (this.clip && name === this.name) return true;
    this.name = name;
    const isThere = NameMovieClipResManager.Instance.hasFile(name);
    this.clip?.dispose();
    this.clip = null;
    if (!isThere) return false;
    this.clip = Object.assign(this.group.addChild(new NameMovieClip()), this.place);
    NameMovieClipResManager.Instance.getMcByRes(name, this.clip);
    this.clip.play(-1);
    return true;
  }
}
