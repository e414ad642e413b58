import type { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { Label } from '../../engine/Label';

/** Takes pictures out of a group, from below, until it holds no more than `keep` children. */
function removePictures(group: Group, keep: number): void {
  for (const child of [...group.children]) if (child instanceof Image && group.numChildren > keep) child.dispose();
}

/** The lines of a label that hold something, with the height above each. */
function linesOf(label: Label): { top: number; height: number; index: number }[] {
  let top = 0;
  return label.lines
    .map((line, index) => {
      const at = { top, height: line.height, index, empty: line.length === 0 && line.width === 0 };
      top += line.height;
      return at;
    })
    .filter(line => !line.empty);
}

/** Puts a strip behind each line of a label, and a mark at the end of those that `flags` names. */
export function createAttrBgi(
  label: unknown,
  picture: string,
  wide = false,
  marks = false,
  mark = '',
  shiftX = 0,
  flags: readonly unknown[] = [],
  keep = 1,
  lineHeight = 0,
): void {
  if (!(label instanceof Label) || !label.parent) return;
  const { parent, x, y, width } = label;
  removePictures(parent, keep);
  for (const { top, index } of linesOf(label)) {
    const strip = new Image(picture, (wide ? 2 * width - 45 : width) - shiftX, lineHeight || 30);
    const rise = lineHeight ? lineHeight - 15 : 30 - label.size;
    strip.setPosition(x + shiftX, top + y - rise / 2);
    parent.addChildAt(strip, parent.getChildIndex(label));
    if (marks && (flags.length === 0 || flags[index])) parent.addChild(new Image(mark, undefined, 20)).setPosition(width, strip.y + 4);
  }
}

/** Puts a picture before each line of a label. */
export function createTxtIcon(label: unknown, picture: string, shiftY = 0, shiftX = 20): void {
  if (!(label instanceof Label) || !label.parent) return;
  removePictures(label.parent, 1);
  for (const { top } of linesOf(label)) {
    label.parent.addChild(new Image(picture)).setPosition(label.x - (shiftX || 20), top + label.y + (shiftY || 0));
  }
}
