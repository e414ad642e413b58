import { clock } from './clock';
import { Group } from './Group';
import { Label } from './Label';
import { Rect } from './Shape';

/** Shows how many pictures a second the stage draws. The style is a text such as "x:300,y:100,size:12,textColor:0xffffff,bgAlpha:0.9". */
export class FpsPanel extends Group {
  private frames = 0;
  private since = clock.now;

  constructor(style: string) {
    super();
    const look = Object.fromEntries(style.split(',').map(part => part.split(':').map(one => one.trim()) as [string, string]));
    const size = Number(look.size) || 12;
    const text = new Label({ size, color: Number(look.textColor) || 0xffffff, text: '-- FPS' });
    this.setPosition(Number(look.x) || 0, Number(look.y) || 0);
    this.addChild(new Rect(size * 5, size * 2, 0, Number(look.bgAlpha) || 0));
    this.addChild(text).setPosition(size / 2, size / 4);
    clock.onFrame(now => {
      this.frames++;
      if (now - this.since < 1000) return;
      text.text = `${Math.round((this.frames * 1000) / (now - this.since))} FPS`;
      this.frames = 0;
      this.since = now;
    });
  }
}
