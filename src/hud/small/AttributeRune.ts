import { mStage } from '../../core/live';
import { clock } from '../../engine/clock';
import { Group } from '../../engine/Group';
import { Label } from '../../engine/Label';
import { ease, stopTweens, tween } from '../../engine/tween';
import { homePlaces } from '../../ui/homePlaces';
import { baseLayer } from '../../ui/MainLayer';

interface AttributeMsg {
  name: string;
  text: string;
}

const WAITING = 2;
const A_LINE = 100;
const AT_LEAST = 1600;
const PITCH = 24;
const WIDTH = 170;
const STAGGER = 50;

/** What the character has gained, line by line beside it. One set shows at a time, and two may wait. */
export class AttributeRune {
  private static one?: AttributeRune;
  static ins(): AttributeRune {
    return (AttributeRune.one ??= new AttributeRune());
  }

  private readonly msgStack: AttributeMsg[][] = [];
  private banner: Group | null = null;

  checkShowAttribute(lines: AttributeMsg[]): void {
    if (this.msgStack.length < WAITING) this.msgStack.push(lines);
    this.checkMsg();
  }

  private checkMsg(): void {
    const lines = this.banner ? undefined : this.msgStack.shift();
    if (!lines) return;
    this.banner = this.draw(lines);
    clock.after(Math.max(AT_LEAST, lines.length * A_LINE), () => {
      for (const line of this.banner?.children ?? []) stopTweens(line);
      this.banner?.dispose();
      this.banner = null;
      this.checkMsg();
    });
  }

  private draw(lines: readonly AttributeMsg[]): Group {
    const banner = baseLayer.get('tipLayer').addChild(new Group());
    banner.touchChildren = false;
    const height = lines.length * PITCH;
    const beside = { x: mStage.stageWidth / 2 + 90, y: mStage.stageHeight / 2 - 60 - height / 2, width: WIDTH, height };
    homePlaces.put(banner, homePlaces.pass(banner, beside));
    for (const [at, { name, text }] of lines.entries()) {
      const line = banner.addChild(new Label({ size: 17, color: '#62E06A', stroke: 2, text: name + text }));
      line.setPosition(0, at * PITCH + 12).alpha = 0;
      tween(line)
        .wait(at * STAGGER)
        .to({ alpha: 1, y: at * PITCH }, 160, ease.quad.out);
    }
    return banner;
  }
}
