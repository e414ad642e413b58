import type { Door } from '../core/door';
import { hubPage } from '../core/doors';
import { featured } from '../core/features';
import { gd } from '../core/live';
import type { UIData } from '../core/UIData';
import { Button, type RadioButton } from '../engine/Button';
import type { List } from '../engine/List';
import { skin, withSkin } from '../engine/skin';
import type { AnglerData } from './AnglerData';
import { shines } from './hints/hint';
import { PopCommon, page } from './PopCommon';
import { tabbedParts } from './tabbedParts';
import { LowTab, type TabRecord } from './tabs';

export interface Tab {
  name: string;
  /** Where the window's title says more than the tab. */
  title?: string;
  /** The class of its page. */
  page?: string;
  /** What the page is opened with, where that isn't what the window was: one value, or a list of arguments. */
  data?: unknown;
  args?: readonly number[];
  /** Whether something can be done there, besides what shines on the tab of its page. */
  hint?: (angler: AnglerData) => unknown;
}

declare module '../core/features' {
  interface Contributions {
    /** Tabs that features add to windows of others, by the class of their page. */
    tabs: Record<string, Tab & { window: number; tab: number }>;
  }
}

/** What features add to the tabs of a window. */
const addedTo = (window: number): Record<number, Tab> =>
  Object.fromEntries(
    Object.entries(featured('tabs')).flatMap(([page, tab]) => (tab?.window === window ? [[tab.tab, { page, ...tab }]] : [])),
  );

const WidePopSkin = skin('WidePopSkin', {
  frame: 'tabbed',
  w: 820,
  h: 558,
  parts: {
    ...tabbedParts({ left: 16, right: 60, top: 62, bottom: 16 }),
  },
});

/** The height of a row of the strip, and where the first one begins. */
const TAB = 92;
const TOP = 70;
/** So many high tabs have room; of the low ones ten have, this close together. */
const MANY = 6;
const CLOSEST = -44;

/** A window whose tabs are a table. One whose page no feature brings has no tab. */
export class TabbedPop extends PopCommon {
  /** Its own tabs by their number; features can add more. */
  protected readonly tabs: Readonly<Record<number, Tab>> = {};
  private allTabs: Readonly<Record<number, Tab>> = {};

  /** Windows of the same subject for which there is no tab: each has a button at the left of the title bar. */
  protected readonly ways: readonly (readonly [text: string, door: Door])[] = [];

  protected override myCreated(): void {
    super.myCreated();
    for (const [at, [text, door]] of this.ways.entries()) {
      const button = this.addChild(new Button({ text, look: 'quiet', w: 84, h: 36 })).setPosition(16 + 92 * at, 10);
      this.addAutoEventListener(() => door.toggle(), button);
    }
    const pages = featured('pages');
    this.allTabs = { ...this.tabs, ...addedTo(this.uiType) };
    for (const [tab, { name, page }] of Object.entries(this.allTabs)) if (!page || page in pages) this.radioName[Number(tab)] = name;
  }
  override refr(): void {
    super.refr();
    this.updaRedHint();
  }
  /** Up to ten tabs are all seen: where there are many, they are low. */
  override createRadio(records: TabRecord[], mode = 0): List<TabRecord> {
    const low = records.length > MANY;
    const room = (this.height - TOP - records.length * TAB) / Math.max(1, records.length - 1);
    this.tabButtonRender = low ? LowTab : null;
    this.comVerticalGap = Math.max(CLOSEST, Math.min(low ? CLOSEST : this.comVerticalGap, Math.floor(room)));
    return super.createRadio(records, mode);
  }
  protected override onRadioSelected(value: number): void {
    const { name = '', title = name, page: pageName } = this.allTabs[value] ?? {};
    this.currSelectRadioIndex = value;
    this.changePage(pageName ? page(pageName) : null, title);
    super.onRadioSelected(value);
    if (this.page) this.fit();
  }
  protected override toPage(tab: number): UIData | null {
    const { data, args = [] } = this.allTabs[tab] ?? {};
    return data === undefined && args.length === 0 ? super.toPage(tab) : hubPage.tell(data, ...args);
  }
  protected override showBtnHint(radio: RadioButton): void {
    const { page, hint } = this.allTabs[Number(radio.value)] ?? {};
    this.updateHint(radio, shines(page) || hint?.(gd.angler));
  }
}

/** The same for pages of 744 x 480; narrower ones stand in the middle. */
export class WidePop extends withSkin(TabbedPop, WidePopSkin) {
  protected override onRadioSelected(value: number): void {
    super.onRadioSelected(value);
    if (this.page) this.page.x = Math.max(0, (this.group_page.width - this.page.width) / 2);
  }
}
