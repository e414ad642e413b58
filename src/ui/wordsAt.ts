import { apart, boxOf } from '../engine/box';
import type { DisplayObject } from '../engine/DisplayObject';
import { Group } from '../engine/Group';
import { Image } from '../engine/Image';
import { Label } from '../engine/Label';
import { BagEquipRender } from './item/BagEquipRender';

/** The price of a button stands so near to it: beside it, above or below. */
const BESIDE = 80;
const ABOVE = 40;
/** Of "35/10" only the price counts, not what the player has, and a countdown runs by itself. */
const PASSING = /[\d.]+[万亿]?(?=\/)|\d+(:\d+)+/g;
const CALLS = /^(h_hint|ui:glow)/;

/** The view in a layer that holds this one. */
export function viewInLayer(view: DisplayObject): DisplayObject {
  let window = view;
  while (window.parent && !window.parent.name.endsWith('Layer')) window = window.parent;
  return window;
}

/** What one reads and sees on a control and beside it. Red dots and glows only call. */
export function wordsAt(control: DisplayObject): string {
  const [width, height] = [control.width + 2 * BESIDE, control.height + 2 * ABOVE];
  const around = boxOf(control, { x: -BESIDE, y: -ABOVE, width, height });
  const look = (view: DisplayObject): unknown => {
    const isCell = view instanceof BagEquipRender;
    if (!view.visible) return '';
    if (view instanceof Group && !isCell) return view.children.flatMap(look);
    if (apart(boxOf(view), around)) return '';
    if (view instanceof Label) return view.text.replace(PASSING, '');
    return isCell ? view.data?.itemId : view instanceof Image && !CALLS.test(String(view.source)) && view.source;
  };
  return [...new Set([look(viewInLayer(control))].flat())].filter(Boolean).join();
}
