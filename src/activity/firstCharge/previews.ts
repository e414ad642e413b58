import { lists, numbers, setting } from '../../config/setting';
import { gd } from '../../core/live';

/** The effects that show what the boxes of the first recharge bring, in their order: a list for each career, or one for each of its sexes. */
const previews = setting(32102, lists('&', lists('|', numbers())));

/** Those for the player's career and sex. */
export function getPreviews(): readonly number[] {
  const ofCareer = previews()[gd.player.career - 1] ?? [];
  return ofCareer[ofCareer.length > 1 ? gd.player.sex - 1 : 0] ?? [];
}
