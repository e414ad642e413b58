import { Capability } from '../core/Capability';
import { clock, guarded } from '../engine/clock';

/** What the game's own entry is known by, also after the page was loaded again. */
const OWN = 'closes';

/** What lies in front of the player. */
interface Front {
  isOpen(): boolean;
  close(): void;
}

/**
 * The back key of a phone leaves the page for the one before it. Once something has opened that it can close, an entry of the game's own
 * stands before that page: the key takes the entry away, and the game closes one thing for it. The entry stays when everything was closed
 * by taps, since to go back would drop a page that is loading; the key then goes past it.
 */
class BackKey {
  /** The login says what it is, and then the game. */
  front: Front = { isOpen: () => false, close: () => {} };
  private stands = false;

  /** The page has loaded. */
  listen(): void {
    this.stands = history.state === OWN;
    clock.onFrame(() => this.check());
    addEventListener('popstate', () => {
      const stood = this.stands;
      this.stands = history.state === OWN;
      if (!stood || this.stands) return;
      if (!this.front.isOpen()) return history.back();
      this.front.close();
      this.check();
    });
  }

  private check(): void {
    if (this.stands || !Capability.mobileUI || !this.front.isOpen()) return;
    this.stands = true;
    guarded('entry for the back key', () => history.pushState(OWN, ''));
  }
}
export const backKey = new BackKey();
