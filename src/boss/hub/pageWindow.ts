import { featured } from '../../core/features';
import { gd } from '../../core/live';
import { UIData } from '../../core/UIData';
import type { RadioButton } from '../../engine/Button';
import { withSkin } from '../../engine/skin';
import type { AnglerData } from '../../ui/AnglerData';
import { PopCommon, page } from '../../ui/PopCommon';
import type { bossWindow } from './bossWindow';

interface Tab {
  /** Caption of the tab; none: the window has no strip. A tab whose page is missing isn't there. */
  readonly tab?: string;
  readonly title: string;
  readonly page: string;
  /** What the page is opened with, whatever the window got. */
  readonly data?: unknown;
  readonly isLit?: (angler: AnglerData) => boolean;
}

/** Makes a window around boss pages. What it was opened with is for the first page alone. */
export const pageWindow = (worn: ReturnType<typeof bossWindow>, ...tabs: readonly Tab[]) =>
  class extends withSkin(PopCommon, worn) {
    protected override myCreated(): void {
      super.myCreated();
      this.radioName = tabs.map(({ tab, page: name }) => (tab && name in featured('pages') ? tab : ''));
    }
    override refr(): void {
      this.bindSubject(gd.angler);
      super.refr();
    }
    protected override onRadioSelected(value: number): void {
      const { page: name, title, data } = tabs[value] ?? tabs[0]!;
      this.changePage(page(name), title);
      if (data !== undefined) this._openData = new UIData(data);
      super.onRadioSelected(value);
      this._openData = null;
    }
    protected override showBtnHint(radio: RadioButton): void {
      this.updateHint(radio, tabs[Number(radio.value)]?.isLit?.(gd.angler));
    }
  };
