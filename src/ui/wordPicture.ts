import type { DisplayObject } from '../engine/DisplayObject';
import type { Image } from '../engine/Image';
import { addresses } from '../engine/resources';

/** Lets the operator's picture of a word stand in place of the written one, where there is one. */
export function wordPicture(image: Image, written: DisplayObject | null, name: string): void {
  const isThere = addresses.of(name) !== null;
  image.source = isThere ? name : null;
  if (written) written.visible = !isThere;
}
