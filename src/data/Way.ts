import { clock } from '../engine/clock';
import { Press } from '../net/Press';

declare module './gd' {
  interface Gd {
    way: Way;
  }
}

/** So long the zone may take to answer a press that leads to another map, and so soon the map follows its answer. */
const PATIENCE = 3000;
const SOON = 1000;

/** The way of the hero. */
export class Way {
  private led?: Press;

  /** The player's hand is at work in a window. */
  get isByHand(): boolean {
    return Press.present?.inWindow ?? false;
  }

  /** Whether the map that comes now is the doing of the last press in a window, and not that of a hero on his own way. Tells it once. */
  hasLed(): boolean {
    const { last } = Press;
    if (!last?.inWindow || last === this.led) return false;
    this.led = last;
    return clock.now - (last.answeredAt ?? last.at) < (last.answeredAt === undefined ? PATIENCE : SOON);
  }
}
