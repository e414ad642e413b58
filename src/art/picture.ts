import { element, isElement } from './elements';
import { standIn } from './names';
import type { Painting } from './Painting';

/**
 * How the picture of a name is painted: an element of the interface for "ui:…", else what stands in for the operator's picture.
 * The same name gives the same picture each time. A size of 0 is the picture's own; the caption is what the words on it say.
 */
export function picture(name: string, w = 0, h = 0, caption = ''): Painting {
  if (name.startsWith('ui:')) {
    const address = name.slice(3);
    if (isElement(address)) return element(address, w, h, caption);
    console.warn(`no element of the interface is called "${name}"`);
  } else if (name.includes(':') && isElement(name))
    console.warn(`"${name}" is looked for among the operator's pictures: the element is "ui:${name}"`);
  const look = standIn(name, w, h);
  return element(look.element, w, h, caption || look.words);
}
