import { RadioButton } from '../../engine/Button';
import { ItemRenderer } from '../../engine/List';

/** A kind of pieces that a page can show. */
export interface Kind {
  name: string;
  type: number;
}

/** The button of a kind above the list of its pieces. */
export class KindCell extends ItemRenderer<Kind> {
  private readonly radio = this.addChild(new RadioButton({ look: 'topTab' }));

  constructor(width?: number) {
    super();
    if (width) this.radio.width = width;
    this.setSize(this.radio.width, this.radio.height);
  }

  protected override dataChanged(): void {
    this.radio.label = this.data?.name ?? '';
  }
  protected override selectedChanged(): void {
    this.radio.selected = this.selected;
  }
}
