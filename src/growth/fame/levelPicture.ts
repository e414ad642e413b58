import type { Image } from '../../engine/Image';
import { pictureOr } from '../../ui/looks/lookPicture';

const LEVEL = 63;

/** Shows the picture of a fame level: the operator's, else its words. */
export function showFameLevel(image: Image, level: number): void {
  image.caption = `威望${level}级`;
  image.source = pictureOr(level, LEVEL, 'ui:title');
}
