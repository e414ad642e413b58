import { type Cell, rowsOf } from '../config/cm';
import { cm } from '../core/live';
import type { Image } from '../engine/Image';

/** Shows the button that a feature has on the home screen. Its name chooses the drawing while the operator has no picture. */
export function showFeatureIcon(image: Image, { button, name }: { button?: Cell; name?: string }): void {
  const own = rowsOf(cm.activebuttons).find(({ icon }) => icon !== undefined && String(icon) === String(button));
  image.caption = own?.name ?? name ?? '';
  image.source = `actbtn_up_${button}`;
}
