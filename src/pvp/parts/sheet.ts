import type { Part } from '../../engine/skin';

/** Parts for a sheet that lies in the middle of a page until it is closed; `group` is the part that holds it all. */
export const sheet = (group: string, page: { w: number; h: number }, w: number, h: number) => {
  const [left, top] = [(page.w - w) / 2, (page.h - h) / 2];
  return {
    shade: { kind: 'rect', in: group, w: page.w, h: page.h, color: '0x060a0d', opacity: 0.6 },
    ground: { kind: 'image', in: group, source: 'ui:frame.plain', at: [left, top], w, h },
    close: { in: group, look: 'close', at: [left + w - 28, top - 10] },
    /** From the corner of the sheet. */
    at: (x: number, y: number) => ({ in: group, at: [left + x, top + y] }) as const satisfies Part,
  } as const;
};
