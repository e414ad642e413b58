import { gd } from '../core/live';
import type { UIData } from '../core/UIData';
import type { RadioButton } from '../engine/Button';
import type { AnglerData } from '../ui/AnglerData';
import { PopCommon, page } from '../ui/PopCommon';

export interface Tab {
  name: string;
  /** Where the window's title says more than the tab. */
  title?: string;
  /** The class of its page. */
  page?: string;
  /** What the page is opened with, where that isn't what the window was. */
  data?: UIData;
  /** Whether something can be done there. */
  hint?: (angler: AnglerData) => unknown;
}

/** A window whose tabs are a table. */
export abstract class TabbedPop extends PopCommon {
  /** The tabs by their number. */
  protected abstract readonly tabs: Readonly<Record<number, Tab>>;

  protected override myCreated(): void {
    super.myCreated();
    for (const [tab, { name }] of Object.entries(this.tabs)) this.radioName[Number(tab)] = name;
  }
  override refr(): void {
    super.refr();
    this.bindSubject(gd.angler);
    this.updaRedHint();
  }
  protected override onRadioSelected(value: number): void {
    const { name = '', title = name, page: pageName, data } = this.tabs[value] ?? {};
    this.currSelectRadioIndex = value;
    this.changePage(pageName ? page(pageName) : null, title);
    if (data) this._openData = data;
    super.onRadioSelected(value);
  }
  protected override showBtnHint(radio: RadioButton): void {
    this.updateHint(radio, this.tabs[Number(radio.value)]?.hint?.(gd.angler));
  }
}
