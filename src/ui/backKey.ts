import { Capability } from '../core/Capability';
import { clock, guarded } from '../engine/clock';
import type { DisplayObject } from '../engine/DisplayObject';

/** So many presses in a row close something without a tap between. Browsers keep 50 entries, also those of the pages before. */
const PRESSES = 20;

/** What lies in front of the player, and how much of it a press each can close. */
interface Front {
  count(): number;
  close(): void;
}

const isFramed = (): boolean => globalThis.top !== globalThis.self;

/**
 * The back key of a phone leaves the page for the one before it. Once something has opened that it can close, entries of the game's own
 * stand before that page: the key takes one away, and the game closes one thing for it. Each tap fills them up again, and nothing else may
 * add to them: Chromium's key skips all entries of a page that adds one without a tap since the last press. They stay when everything was
 * closed by taps, since to go back would drop a page that is loading; the key then goes past them.
 */
class BackKey {
  /** The login says what it is, and then the game. */
  front: Front = { count: () => 0, close: () => {} };
  /** What folds out of the home screen, behind all windows. */
  private lists: (Front & { bar: DisplayObject })[] = [];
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
      const open = this.fronts.find(front => front.count() > 0);
      if (open) open.close();
      // By way of the game's first entry: where no page was before, the next press ends the tab or the app from there.
      else history.go(-this.stand || -1);
    });
  }

  /** A bar of the home screen has something that folds out and in, as long as it lives. */
  foldsIn(bar: DisplayObject, isOpen: () => boolean, close: () => void): void {
    this.lists = [...this.lists.filter(list => !list.bar.disposed), { bar, count: () => Number(isOpen()), close }];
  }

  private get fronts(): Front[] {
    return [this.front, ...this.lists.filter(({ bar }) => !bar.disposed)];
  }

  private check(): void {
    // Firefox goes back at once to where the player has tapped, and counts one that is added there without a tap.
    const most = this.tapped ? PRESSES : 1;
    if (this.stand >= most || !Capability.mobileUI) return;
    const count = this.fronts.reduce((sum, front) => sum + front.count(), 0);
    // They outlive a frame that its page takes away: there are no more than it needs, and one for what comes by itself.
    const wanted = isFramed() ? Math.min(most, count + 1) : most;
    if (!count || this.stand >= wanted) return;
    const { stand } = this;
    this.stand = wanted; // also where the browser refuses them: else each picture would try it again
    guarded('entries for the back key', () => {
      for (let entry = stand + 1; entry <= wanted; entry++) history.pushState(entry, '');
    });
  }
}
export const backKey = new BackKey();
