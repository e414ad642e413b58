import { UIData } from '../../core/UIData';
import type { Group } from '../../engine/Group';
import type { UIBase } from '../../ui/UIBase';

/** The place of a hall for one page at a time, which knows its number. */
export class PageSlot {
  private page: UIBase | null = null;

  constructor(private readonly place: Group) {}

  /** Ends the page that was there. */
  show(page: UIBase | null, id: number): void {
    this.dispose();
    this.page = page;
    if (!page) return;
    this.place.addChild(page);
    page.show(new UIData(null, id));
  }

  dispose(): void {
    this.page?.removeSelf();
    this.page?.hide();
    this.page?.preDis();
    this.page = null;
  }
}
