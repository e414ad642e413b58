import { featured } from '../../core/features';
import { withSkin } from '../../engine/skin';
import { type Tab, TabbedPop } from '../../ui/TabbedPop';
import type { bossWindow } from './bossWindow';

/** A tab with its page. */
export type PageTab = Tab & { readonly page: string };

/** The tabs whose pages are there. */
export const withPages = (tabs: Readonly<Record<number, PageTab>>): Record<number, PageTab> =>
  Object.fromEntries(Object.entries(tabs).filter(([, { page }]) => page in featured('pages')));

/** Makes a window around boss pages, from its tabs by their number. */
export const pageWindow = (worn: ReturnType<typeof bossWindow>, tabs: Readonly<Record<number, PageTab>>) =>
  class extends withSkin(TabbedPop, worn) {
    protected override readonly tabs = withPages(tabs);
  };
