import { type Tab, TabbedPop } from '../../ui/TabbedPop';

/** Makes the window of a contest from its tabs by their number. A window with one page names no tab. */
export const hub = (tabs: Readonly<Record<number, Tab>>): (new () => TabbedPop) =>
  class extends TabbedPop {
    protected override readonly tabs = tabs;
  };
