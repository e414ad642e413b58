import { Group } from '../engine/Group';
import { Label, type LabelOptions } from '../engine/Label';
import { Scroller } from '../engine/Scroller';
import type { TextRun } from '../engine/text';

/** A rich text with a place of its own: one that is too long for it scrolls. */
export class LongText extends Scroller {
  private readonly label: Label;
  private shown = '';

  constructor(look: LabelOptions = {}) {
    super();
    const body = new Group();
    this.label = body.addChild(new Label({ ...look, wrap: true }));
    this.viewport = body;
  }

  /** Shows a text from its beginning; one that is told again stays where the player has scrolled it. */
  set html(text: string) {
    if (text === this.shown) return;
    this.shown = text;
    this.label.html = text;
    this.scrollV = 0;
  }

  get text(): string {
    return this.label.text;
  }
  get runs(): readonly TextRun[] {
    return this.label.runs;
  }

  protected override sizeChanged(): void {
    super.sizeChanged();
    if (this.label) this.label.width = this.width;
  }
}
