import type { Touch } from '../../engine/events';
import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import { Html } from '../../util/Html';
import { getCol } from '../../util/logic/colours';
import { answer } from './NpcPanel';

const LINK = 194;

/** One answer that the player can give an NPC. */
export class NpcDialogItem<Row = unknown> extends withSkin(ItemRenderer<unknown>, skin('NpcDialogItemSkin', answer())) {
  protected override createChildren(): void {
    this.on('tap', this.touchevt, this);
    this.on('begin', this.touchb, this).on('end', this.touche, this).on('outside', this.touche, this);
  }

  protected get row(): Row {
    return this.data as Row;
  }

  /** Words that only lead back or away have no arrow. */
  protected say(text: string, leadsOn = true): void {
    this.txt1.html = Html.str(text, getCol(LINK), true);
    this.img_go.visible = leadsOn;
  }

  protected touchevt(_touch: Touch): void {}
  protected touchb(): void {
    this.alpha = 0.8;
  }
  protected touche(): void {
    this.alpha = 1;
  }
}

/** An answer that stands by itself. */
export class Answer extends NpcDialogItem<string> {
  /** It leads back or away. */
  constructor(private readonly isWayOut = false) {
    super();
  }
  protected override dataChanged(): void {
    this.say(this.row ?? '', !this.isWayOut);
  }
}
