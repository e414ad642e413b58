import { NameMovieClip, NameMovieClipResManager } from './NameMovieClip';

/** A looping glow whose frames lie in a sheet with others. */
export class QsMovieClip extends NameMovieClip {
  /** Names the effect, its frames and frames a second, and the sheet that holds them. */
  init(name: string, _frames: number, fps: number, _sheet: string): this {
    NameMovieClipResManager.Instance.getMcByRes(name, this);
    this.fps = fps;
    return this;
  }
}
