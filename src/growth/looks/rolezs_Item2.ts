import { Label } from '../../engine/Label';
import { ItemRenderer } from '../../engine/List';
import type { AttrLine } from '../../util/common/attrLists';

/** A line of a list of attributes: a heading, a sentence, or a name with its value. */
export class rolezs_Item2 extends ItemRenderer<AttrLine> {
  private readonly label = this.addChild(new Label({ size: 14, pitch: 21, wrap: true }));

  protected override dataChanged(): void {
    this.label.width = 200;
    this.label.html = `${this.data?.name ?? ''}${this.data?.attribute ?? ''}`;
  }
}
