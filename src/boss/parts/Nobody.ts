import type { DisplayObject } from '../../engine/DisplayObject';
import { Label } from '../../engine/Label';
import type { UIBase } from '../../ui/UIBase';

/** One sentence in place of a page that has no boss to show. */
export class Nobody {
  private readonly hidden: DisplayObject[] = [];
  private readonly words = new Label({ text: '暂无首领', size: 18, color: '#9AA7A3', align: 'center', valign: 'middle' });

  /** What leads to other bosses stays. */
  constructor(
    private readonly page: UIBase,
    private readonly stays: () => DisplayObject[] = () => [],
  ) {}

  /** Comes as long as the page is empty. Whoever draws the page does so afterwards: then its word on each part holds. */
  stand(isEmpty: boolean): void {
    const { hidden, page, words } = this;
    for (const part of hidden.splice(0)) part.visible = true;
    words.removeSelf();
    if (!isEmpty) return;
    const stays = this.stays();
    hidden.push(...page.children.filter(part => part.visible && !stays.includes(part)));
    for (const part of hidden) part.visible = false;
    page.addChild(words).setSize(page.width, page.height);
  }
}
