import { usePainter } from '../engine/Image';
import { fontArrived } from '../engine/Label';
import { remeasure, typography } from '../engine/text';
import { FONT, loadFonts } from './fonts';
import { tone } from './palette';
import { picture } from './picture';

/** Gives the engine the look of the game: pictures by name, fonts and tones. Resolves when the title font is there. */
export async function installArt(): Promise<void> {
  usePainter(picture);
  Object.assign(typography, { fonts: FONT, tone });
  await loadFonts();
  remeasure();
  fontArrived.repaint();
}
