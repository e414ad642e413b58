import { skin } from '../../engine/skin';
import { tabbedParts } from '../../ui/tabbedParts';
import { PAGE } from '../parts/board';

const PADDING = { left: 16, right: 60, top: 60, bottom: 16 } as const;
/** The skin of a window around a page of a size. */
export const windowSkin = (name: string, { w, h }: { w: number; h: number }) =>
  skin(name, {
    frame: 'tabbed',
    w: w + PADDING.left + PADDING.right,
    h: h + PADDING.top + PADDING.bottom,
    parts: { ...tabbedParts(PADDING) },
  });

/** The skin of a window around a boss page, and around one that also other windows show. */
export const bossWindow = (name: string) => windowSkin(name, PAGE);
export const smallWindow = (name: string) => windowSkin(name, { w: 604, h: 484 });
