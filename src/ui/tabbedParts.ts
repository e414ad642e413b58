import type { Part } from '../engine/skin';

/** The parts that every window with pages has: its title bar, and the place of its page. */
export const tabbedParts = <const Place extends Part>(group_page: Place) =>
  ({ topBg: { kind: 'image' }, txt_title: {}, btn_close: {}, group_page }) as const;
