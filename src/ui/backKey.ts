import { Capability } from '../core/Capability';
import { clock, guarded } from '../engine/clock';

/** So many presses in a row close something without a tap between. Browsers keep 50 entries, also those of the pages before. */
const PRESSES = 20;

/** What lies in front of the player. */
interface Front {
  isOpen(): boolean;
  close(): void;
}

/**
 * The back key of a phone leaves the page for the one before it. Once something has opened that it can close, entries of the game's own
 * stand before that page: the key takes one away, and the game closes one thing for it. Each tap fills them up again, and nothing else may
 * add to them: Chromium's key skips all entries of a page that adds one without a tap since the last press. They stay when everything was
 * closed by taps, since to go back would drop a page that is loading; the key then goes past them.
 */
class BackKey {
  /** The login says what it is, and then the game. */
  front: Front = { isOpen: () => false, close: () => {} };
  /** How many entries stand. Each knows its number, also after the page was loaded again. */
  private stand = 0;
  /** Since the last press. */
  private tapped = false;

  /** The page has loaded. */
  listen(): void {
    const count = () => Number(history.state) || 0;
    this.stand = count();
    clock.onFrame(() => this.check());
    addEventListener('pointerup', ({ button }) => {
      this.tapped ||= button === 0; // a mouse may have a key for back
    });
    addEventListener('popstate', () => {
      const stood = this.stand;
      this.stand = count();
      this.tapped = false;
      if (this.stand >= stood) return;
      if (this.front.isOpen()) this.front.close();
      // By way of the game's first entry: where no page was before, the next press ends the tab or the app from there.
      else history.go(-this.stand || -1);
    });
  }

  private check(): void {
    // Firefox goes back at once to where the player has tapped, and counts one that is added there without a tap.
    const wanted = this.tapped ? PRESSES : 1;
    if (this.stand >= wanted || !Capability.mobileUI || !this.front.isOpen()) return;
    const { stand } = this;
    this.stand = wanted; // also where the browser refuses them: else each picture would try it again
    guarded('entries for the back key', () => {
      for (let entry = stand + 1; entry <= wanted; entry++) history.pushState(entry, '');
    });
  }
}
export const backKey = new BackKey();
