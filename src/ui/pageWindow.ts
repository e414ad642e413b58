import { activityPage } from '../core/doors';
import { skin, withSkin } from '../engine/skin';
import { PopUpBase } from './PopUpBase';
import type { UIBase } from './UIBase';

export interface PageWindowLook {
  w: number;
  h: number;
  /** For windows that aren't opened with a row whose name stands there. */
  title?: string;
}

/** A page as a window of its own, opened with what the page is. */
export const pageWindow = (name: string, Page: new () => UIBase, { w, h, title = '' }: PageWindowLook) =>
  class extends withSkin(
    PopUpBase,
    skin(name, { frame: 'window', w: w + 32, h: h + 76, parts: { txt_title: {}, group_page: { at: [16, 60], w, h } } }),
  ) {
    private page: UIBase | undefined;

    protected override myCreated(): void {
      super.myCreated();
      this.showRect();
    }

    override refr(): void {
      super.refr();
      this.txt_title.text = title || activityPage.toldTo(this)[0]?.name;
      if (this.page) return this.page.show(this.opd);
      this.page = new Page();
      this.page.show(this.opd); // told before it fills itself
      this.group_page.addChild(this.page);
    }

    protected override closed(): void {
      super.closed();
      this.page?.hide();
    }
  };
