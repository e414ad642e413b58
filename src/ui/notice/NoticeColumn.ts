import { clock } from '../../engine/clock';
import { Group } from '../../engine/Group';
import { ease, stopTweens, tween } from '../../engine/tween';
import { homePlaces } from '../homePlaces';
import { NoticeLine } from './NoticeLine';

/** One kind of lines in the column. */
export interface Channel {
  color?: number | string;
  /** How long a line stays, in milliseconds. */
  stay?: number;
  /** Gains never push a line of the others out: they wait for room. */
  gains?: true;
}

interface Shown {
  channel: Channel;
  line: NoticeLine;
}

const LINES = 4;
const GAP = 4;
/** How often the lines look whether a window has opened below them. */
const LOOK = 200;

/** The short lines about what the player does, whatever their channel: four at most stand one below the other, and the oldest goes first. */
export class NoticeColumn extends Group {
  private shown: Shown[] = [];
  private readonly waiting: [channel: Channel, text: string, color?: number | string][] = [];
  private readonly silent = new Set<Channel>();
  private timer = 0;

  constructor() {
    super();
    this.touchChildren = false;
  }

  /** Beside the own character, or off the words of open windows. Answers how wide the lines may be. */
  initPosition(): number {
    const { x, y, width } = homePlaces.notices(this);
    homePlaces.put(this, { x: x + width / 2, y });
    return width;
  }

  show(channel: Channel, text: string, color?: number | string): void {
    if (this.shown.length >= LINES) {
      const oldest = this.shown.find(one => !channel.gains || one.channel.gains);
      if (!oldest) return void this.waiting.push([channel, text, color]);
      this.drop(oldest);
    }
    const line = this.addChild(new NoticeLine(0, this.initPosition()).setText(text, color || channel.color));
    this.timer ||= clock.every(LOOK, () => this.initPosition());
    const one = { channel, line };
    this.shown.push(one);
    line.visible = !this.silent.has(channel);
    this.settle();
    // It rises within its place, which may change meanwhile.
    Object.assign(line, { alpha: 0, anchorOffsetY: -8 });
    tween(line)
      .to({ alpha: 1, anchorOffsetY: 0 }, 120, ease.quad.out)
      .wait(channel.stay ?? 1600)
      .to({ alpha: 0 }, 200, ease.quad.in)
      .call(() => this.leave(one));
  }

  /** Lets the lines of a channel be seen, or hides them, also those to come. */
  setVisible(channel: Channel, visible: boolean): void {
    if (visible) this.silent.delete(channel);
    else this.silent.add(channel);
    for (const one of this.shown) if (one.channel === channel) one.line.visible = visible;
    this.settle();
  }

  /** Takes the lines of a channel away. */
  clear(channel: Channel): void {
    for (const one of this.shown.filter(shown => shown.channel === channel)) this.leave(one);
  }

  private drop(one: Shown): void {
    this.shown = this.shown.filter(shown => shown !== one);
    stopTweens(one.line);
    one.line.dispose();
    if (this.shown.length) return;
    clock.cancel(this.timer);
    this.timer = 0;
  }

  private leave(one: Shown): void {
    this.drop(one);
    this.settle();
    const next = this.waiting.shift();
    if (next) this.show(...next);
  }

  /** Hidden lines leave no gap. */
  private settle(): void {
    let y = 0;
    for (const { line } of this.shown) {
      if (!line.visible) continue;
      line.y = y;
      y += line.high + GAP;
    }
  }
}
