import type { ActivityRow } from '../../config/rows';
import { skin, withSkin } from '../../engine/skin';
import { PopUpBase } from '../../ui/PopUpBase';
import type { UIBase } from '../../ui/UIBase';
import { PAGE } from './head';

interface Look {
  w: number;
  h: number;
  /** For windows that are opened without the row of an activity, whose name else stands there. */
  title?: string;
}

/** A page of the hub as a window of its own. */
export const pageWindow = (name: string, Page: new () => UIBase, { w, h, title = '' }: Look = PAGE) =>
  class extends withSkin(
    PopUpBase,
    skin(name, { frame: 'window', w: w + 32, h: h + 76, parts: { txt_title: {}, group_page: { at: [16, 60], w, h } } }),
  ) {
    private readonly page = new Page();

    protected override myCreated(): void {
      super.myCreated();
      this.showRect();
      this.group_page.addChild(this.page);
    }

    override refr(): void {
      super.refr();
      this.txt_title.text = title || (this.opd?.data as ActivityRow | undefined)?.name;
      this.page.show(this.opd);
    }

    protected override closed(): void {
      super.closed();
      this.page.hide();
    }
  };
