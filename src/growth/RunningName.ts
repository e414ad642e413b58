import { Group } from '../engine/Group';
import { Label } from '../engine/Label';
import { Rect } from '../engine/Shape';
import { stopTweens, tween } from '../engine/tween';

const LAP = 10_000;

/** A name in the middle of its place. One that is too long for it walks slowly through it, without end. */
export class RunningName extends Group {
  private readonly label = this.addChild(new Label({ size: 14, color: '#F4EAD3' }));
  private readonly window: Rect;

  constructor(
    private readonly room: number,
    height = 20,
  ) {
    super();
    this.setSize(room, height);
    this.touchEnabled = this.touchChildren = false;
    this.window = this.addChild(new Rect(room, height));
    this.label.mask = this.window;
  }

  set text(text: string) {
    const { label, room } = this;
    stopTweens(label);
    label.text = text;
    const width = label.textWidth;
    const start = (room - width) / 2;
    label.x = start;
    if (width <= room) return;
    tween(label, { loop: true })
      .to({ x: -width }, LAP)
      .set({ x: room })
      .to({ x: start }, (LAP * (room - start)) / (start + width));
  }
}
