import { splitNum, splitText } from '../../config/split';
import { cm, gd } from '../../core/live';

const PREVIEWS = 32_102;

/** The effects that show the rewards of the first charge, step by step, for the player's career and sex. */
export function getPreviews(): number[] {
  const ofCareer = splitText(cm.global[PREVIEWS]?.value, '&')[gd.player.career - 1] ?? '';
  return splitNum(ofCareer.includes('|') ? ofCareer.split('|')[gd.player.sex - 1] : ofCareer);
}
