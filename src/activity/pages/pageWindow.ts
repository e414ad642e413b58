import type { ActivityRow } from '../../config/rows';
import { skin, withSkin } from '../../engine/skin';
import { PopUpBase } from '../../ui/PopUpBase';
import type { UIBase } from '../../ui/UIBase';
import { PAGE } from './head';

/** A page of the hub as a window of its own, which is opened with the row of its activity. */
export const pageWindow = (name: string, Page: new () => UIBase) =>
  class extends withSkin(
    PopUpBase,
    skin(name, { frame: 'window', w: PAGE.w + 32, h: PAGE.h + 76, parts: { txt_title: {}, group_page: { at: [16, 60], ...PAGE } } }),
  ) {
    private readonly page = new Page();

    protected override myCreated(): void {
      super.myCreated();
      this.showRect();
      this.group_page.addChild(this.page);
    }

    override refr(): void {
      super.refr();
      this.txt_title.text = (this.opd?.data as ActivityRow | undefined)?.name;
      this.page.show(this.opd);
    }

    protected override closed(): void {
      super.closed();
      this.page.hide();
    }
  };
