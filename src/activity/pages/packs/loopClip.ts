import type { Group } from '../../../engine/Group';
import { NameMovieClip, NameMovieClipResManager } from '../../../util/NameMovieClip';

/**
 * Plays a named animation on a group for ever. The place is that of the operator's frames, which have room around them; drawn
 * ones have their middle on the corner of the group, and stay away where they would cover something.
 */
export function loopClip(name: string, parent: Group, { x = 0, y = 0, scale = 1, covers = false } = {}): NameMovieClip {
  const clip = parent.addChild(new NameMovieClip());
  clip.includeInLayout = false;
  NameMovieClipResManager.Instance.getMcByRes(name, clip);
  const isOwn = NameMovieClipResManager.Instance.hasFile(name);
  clip.visible = isOwn || !covers;
  if (isOwn) clip.setPosition(x, y).scale = scale;
  clip.play(-1);
  return clip;
}
