import type { Group } from '../../../engine/Group';
import { NameMovieClip, NameMovieClipResManager } from '../../../util/NameMovieClip';

/**
 * Plays a named animation on a group for ever. The place is that of the operator's frames, which have room around them; drawn
 * ones have their middle on the corner of the group.
 */
export function loopClip(name: string, parent: Group, { x = 0, y = 0, scale = 1 } = {}): NameMovieClip {
  const clip = parent.addChild(new NameMovieClip());
  clip.includeInLayout = false;
  NameMovieClipResManager.Instance.getMcByRes(name, clip);
  if (NameMovieClipResManager.Instance.hasFile(name)) clip.setPosition(x, y).scale = scale;
  clip.play(-1);
  return clip;
}
