import { gd } from '../../core/live';
import { UIData } from '../../core/UIData';
import type { RadioButton } from '../../engine/Button';
import { withSkin } from '../../engine/skin';
import type { AnglerData } from '../../ui/AnglerData';
import { PopCommon, page } from '../../ui/PopCommon';
import type { bossWindow } from './bossWindow';

interface Spec {
  /** Caption of the tab; none: the window has no strip. */
  readonly tab?: string;
  readonly title: string;
  readonly page: string;
  /** What the page is opened with, whatever the window got. */
  readonly data?: unknown;
  readonly isLit?: (angler: AnglerData) => boolean;
}

/** Makes a window around a single boss page. */
export const oneTab = (worn: ReturnType<typeof bossWindow>, { tab, title, page: name, data, isLit }: Spec) =>
  class extends withSkin(PopCommon, worn) {
    protected override myCreated(): void {
      super.myCreated();
      this.radioName = [tab ?? ''];
    }
    override refr(): void {
      this.bindSubject(gd.angler);
      super.refr();
    }
    protected override onRadioSelected(value: number): void {
      this.changePage(page(name), title);
      if (data !== undefined) this._openData = new UIData(data);
      super.onRadioSelected(value);
      this._openData = null;
    }
    protected override showBtnHint(radio: RadioButton): void {
      this.updateHint(radio, isLit?.(gd.angler));
    }
  };
