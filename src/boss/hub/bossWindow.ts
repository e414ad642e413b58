import { PAGE } from '../parts/board';

const PADDING = { left: 16, right: 60, top: 60, bottom: 16 } as const;

/** A window that holds a boss page. */
export const bossWindow = {
  frame: 'tabbed',
  w: PAGE.w + PADDING.left + PADDING.right,
  h: PAGE.h + PADDING.top + PADDING.bottom,
  parts: { topBg: { kind: 'image' }, txt_title: {}, btn_close: {}, group_page: PADDING },
} as const;
