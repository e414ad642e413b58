import { stageOf } from '../core/features';
import type { DisplayObject } from '../engine/DisplayObject';
import { usePainter } from '../engine/Image';
import { remeasure, typography } from '../engine/text';
import { withPlace } from './elements/stages';
import { FONT, type FontSet, loadFonts } from './fonts';
import { tone } from './palette';
import { picture } from './picture';

/** The place of the feature to whose window a picture belongs. */
function placeOf(image: DisplayObject): string {
  for (let around = image.parent; around; around = around.parent) {
    const place = stageOf.get(around.constructor);
    if (place) return place;
  }
  return 'valley';
}

/** Gives the engine the look of the game: pictures by name, fonts and tones. */
export function installLook(): void {
  usePainter((name, w, h, words, image) =>
    picture(
      withPlace(name, () => placeOf(image)),
      w,
      h,
      words,
    ),
  );
  Object.assign(typography, { fonts: FONT, tone });
}

/** Loads the fonts of a set, or all, and shows every text in them. */
export async function installFonts(set?: FontSet): Promise<void> {
  await loadFonts(set);
  remeasure();
}

/** The whole look at once, for pages without a login shell. */
export async function installArt(): Promise<void> {
  installLook();
  await installFonts();
}
