import { Capability } from '../core/Capability';
import { guarded } from '../engine/clock';

/** What the game's own entry is known by, also after the page was loaded again. */
const OWN = 'closes';

/**
 * The back key of a phone leaves the page for the one before it. Once something has opened that it can close, an entry of the game's own
 * stands before that page: the key takes the entry away, and the game closes one thing for it. The entry stays when everything was closed
 * by taps, since to go back would drop a page that is loading; the key then goes past it.
 */
export class BackKey {
  private stands = typeof history !== 'undefined' && history.state === OWN;

  constructor(
    private readonly isOpen: () => boolean,
    close: () => void,
  ) {
    if (typeof history === 'undefined' || typeof addEventListener === 'undefined') return;
    addEventListener('popstate', () => {
      const stood = this.stands;
      this.stands = history.state === OWN;
      if (!stood || this.stands) return;
      if (!isOpen()) return history.back();
      close();
      this.check();
    });
  }

  /** Something has opened or closed. */
  check(): void {
    if (this.stands || !Capability.mobileUI || typeof history === 'undefined' || !this.isOpen()) return;
    guarded('entry for the back key', () => {
      history.pushState(OWN, '');
      this.stands = true;
    });
  }
}
