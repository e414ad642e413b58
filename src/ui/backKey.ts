import { Capability } from '../core/Capability';
import { guarded } from '../engine/clock';

/**
 * The back key of a phone leaves the page for the one before it. While something is open that it can close, an entry of the
 * game's own stands before that page: the key takes the entry away, and the game closes one thing for it.
 */
export class BackKey {
  private stands = false;

  /** `close` closes one thing and tells whether more is open. */
  constructor(close: () => boolean) {
    if (typeof history === 'undefined' || typeof addEventListener === 'undefined') return;
    addEventListener('popstate', () => {
      if (!this.stands) return;
      this.stands = false;
      if (close()) this.stand();
    });
  }

  /** Something has opened. */
  stand(): void {
    if (this.stands || !Capability.mobileUI || typeof history === 'undefined') return;
    guarded('entry for the back key', () => {
      history.pushState(null, '');
      this.stands = true;
    });
  }
}
