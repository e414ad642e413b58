import type { Group } from '../engine/Group';
import { Rect } from '../engine/Shape';

/** Wider and higher than any screen, wherever the panel stands. */
const AROUND = 2000;

/** Darkens everything behind a panel of the shell: only its own buttons are lit, and only they take taps. */
export function shadeBehind(panel: Group): void {
  panel.addChildAt(new Rect(panel.width + 2 * AROUND, panel.height + 2 * AROUND, 0x060a0d, 0.5), 0).setPosition(-AROUND, -AROUND);
}
