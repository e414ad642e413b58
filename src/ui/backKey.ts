import { Capability } from '../core/Capability';
import { guarded } from '../engine/clock';

/**
 * The back key of a phone leaves the page for the one before it. While something is open that it can close, an entry of the
 * game's own stands before that page: the key takes the entry away, and the game closes one thing for it.
 */
export class BackKey {
  private stands = false;
  /** The game takes its entry away itself: the page tells that later, as if the player had pressed the key. */
  private goes = false;

  constructor(
    private readonly isOpen: () => boolean,
    close: () => void,
  ) {
    if (typeof history === 'undefined' || typeof addEventListener === 'undefined') return;
    addEventListener('popstate', () => {
      if (this.stands && !this.goes) close();
      this.stands = this.goes = false;
      this.check();
    });
  }

  /** Something has opened or closed. */
  check(): void {
    if (this.goes || !Capability.mobileUI || typeof history === 'undefined' || this.stands === this.isOpen()) return;
    guarded('entry for the back key', () => {
      if (this.stands) history.back();
      else history.pushState(null, '');
      this.goes = this.stands;
      this.stands = true;
    });
  }
}
