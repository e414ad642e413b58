import type { Group } from '../engine/Group';
import { NameMovieClip, NameMovieClipResManager } from '../util/NameMovieClip';

type Place = readonly [x: number, y: number];

/**
 * Plays an animation without end on a group. The operator's frames begin at a corner; the drawn ones, which stand in
 * for them, lie around a middle.
 */
export function loop(group: Group, name: string, corner: Place, middle: Place = [0, 0], index = group.numChildren): NameMovieClip {
  const clip = group.addChildAt(new NameMovieClip(), index);
  NameMovieClipResManager.Instance.getMcByRes(name, clip);
  clip.setPosition(...(NameMovieClipResManager.Instance.hasFile(name) ? corner : middle));
  return clip.play(-1);
}
