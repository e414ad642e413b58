import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { NameMovieClip, NameMovieClipResManager } from '../../util/NameMovieClip';

const ICONS = [
  'broadsword',
  'crescent-staff',
  'pointy-sword',
  'shining-sword',
  'rune-sword',
  'ancient-sword',
  'orb-wand',
  'piercing-sword',
];
/** The souls up to this one lie aslant. */
const LAST_ASLANT = 6;
const SLANT = -50;

/** The soul of a weapon: the operator's animation, else a silhouette. */
export class SoulPicture extends Group {
  private soul = 0;

  constructor(
    private readonly size: number,
    private readonly clipScale = 1,
  ) {
    super();
    this.setSize(size, size);
    this.touchChildren = false;
  }

  show(soul: number): void {
    if (soul === this.soul) return;
    this.soul = soul;
    this.disposeChildren();
    const name = `binghun/weaponsoul_in_${soul}_1`;
    if (!NameMovieClipResManager.Instance.hasFile(name)) {
      this.addChild(new Image(`ui:icon:${ICONS[(soul - 1) % ICONS.length]}:FFE066`, this.size, this.size));
      return;
    }
    const clip = Object.assign(this.addChild(new NameMovieClip()), { x: this.size / 2, y: this.size / 2, scale: this.clipScale });
    clip.rotation = soul <= LAST_ASLANT ? SLANT : 0;
    NameMovieClipResManager.Instance.getMcByRes(name, clip);
    clip.play(-1);
  }
}
