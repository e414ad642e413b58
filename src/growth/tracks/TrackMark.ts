import { Image } from '../../engine/Image';
import { ItemRenderer } from '../../engine/List';
import { NameMovieClip, NameMovieClipResManager } from '../../util/NameMovieClip';

/** One of the marks that tell how far a stage has come. */
export interface Mark {
  picture: string;
  /** An animation that lit marks have where the operator has it. */
  clip?: string;
  scale?: number;
}

export const MARK = 24;

export class TrackMark extends ItemRenderer<Mark> {
  private readonly picture = this.addChild(new Image(null, MARK, MARK));
  private clip: NameMovieClip | null = null;

  protected override dataChanged(): void {
    const { picture = null, clip = '', scale = 1 } = this.data ?? {};
    this.picture.source = picture;
    this.clip?.dispose();
    this.clip = null;
    if (!clip || !NameMovieClipResManager.Instance.hasFile(clip)) return;
    this.clip = Object.assign(this.addChild(new NameMovieClip()), { x: MARK / 2, y: MARK / 2, scale });
    NameMovieClipResManager.Instance.getMcByRes(clip, this.clip);
    this.clip.play(-1);
  }
}
