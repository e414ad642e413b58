import type { DisplayObject } from '../engine/DisplayObject';
import { Image } from '../engine/Image';
import { Label } from '../engine/Label';
import type { FilterKind } from '../engine/view';

/** The colour changes that states have, for `filter` of a display object. */
export const FilterUtil = {
  /** Disabled and locked things. */
  FILTER_GRAY: (): FilterKind => 'grey',
  /** Claimed rewards and bought offers. */
  FILTER_AN: (): FilterKind => 'dark',
  FILTER_MABI: (): FilterKind => 'stone',
  FILTER_FROZEN: (): FilterKind => 'frost',
  FILTER_RED: (): FilterKind => 'red',
  FILTER_GREEN: (): FilterKind => 'green',

  /** Gives a text or a picture a colour. */
  setImageColor(object: DisplayObject, color: number): void {
    if (object instanceof Label) object.color = color;
    else if (object instanceof Image) object.tint = color;
  },
};
