import type { Cell } from '../../../config/cm';
import { ResUrl } from '../../../core/ResUrl';
import type { Image } from '../../../engine/Image';
import { addresses } from '../../../engine/resources';

const WORDS = 73;

/** A word picture that a table names. Without the operator's file the words are drawn, where somebody knows them. */
export function showWords(image: Image, name: Cell, words = ''): void {
  const address = name ? ResUrl.url(name, WORDS) : '';
  image.caption = words;
  image.source = addresses.of(address) ? address : words ? 'ui:title' : null;
}
