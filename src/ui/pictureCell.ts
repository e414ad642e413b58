import { Image } from '../engine/Image';
import { ItemRenderer } from '../engine/List';

/** A class of list cells that show one picture each, by its name: stars, marks, signs. */
export const pictureCell = (w: number, h = w) =>
  class PictureCell extends ItemRenderer<string> {
    readonly picture = this.addChild(new Image(null, w, h));
    protected override dataChanged(): void {
      this.picture.source = this.data ?? null;
    }
  };
