import type { Group } from '../engine/Group';
import { NameMovieClip, NameMovieClipResManager } from '../util/NameMovieClip';
import type { UIBase } from './UIBase';

/** A place on a page for a looping animation of the operator's. */
export class ShownClip {
  private clip: NameMovieClip | null = null;

  constructor(
    page: UIBase,
    private readonly group: Group,
    private readonly place: { x: number; y: number; scale: number } = { x: 0, y: 0, scale: 1 },
  ) {
    page.keep({ dispose: () => this.clip?.dispose() });
  }

  /** Plays the animation of a name and answers whether there is one; else the page shows a picture. */
  show(name: string): boolean {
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
