import { Image } from '../../engine/Image';
import { ItemRenderer } from '../../engine/List';

/** One of several small marks that tell how far something has come: the name of its picture. */
export class Pip extends ItemRenderer<string> {
  private readonly picture = this.addChild(new Image(null, 20, 20));
  protected override dataChanged(): void {
    this.picture.source = this.data ?? null;
  }
}
