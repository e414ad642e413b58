import { Brief } from '../../core/door';
import type { Group } from '../../engine/Group';
import type { UIBase } from '../../ui/UIBase';

/** What a page of the hall is shown with: the number of its group. */
export const hallPage = new Brief<[group: number]>();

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
    page.show(hallPage.tell(id));
  }

  dispose(): void {
    this.page?.removeSelf();
    this.page?.hide();
    this.page?.preDis();
    this.page = null;
  }
}
