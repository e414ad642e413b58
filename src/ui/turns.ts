import { Capability } from '../core/Capability';
import { emIns, guim, sceneManager, uim } from '../core/live';
import { clock } from '../engine/clock';
import { AlertDlgManager } from './AlertDialog';
import { fights, fightsBoss } from './fights';

interface Shown {
  readonly inView: boolean;
  closeUI(): void;
}
type Open = () => Shown | undefined;
interface Offer {
  readonly open: Open;
  /** It can wait until the player neither fights nor reads. */
  readonly inPeace: boolean;
}

const INSTANCE = 1;
/** A window that closes often makes room for another one. */
const BREATH = 300;

const isPeace = (): boolean => !fights() && !uim.checkHasPopUI();

/**
 * What opens at no tap of the player waits for its turn: one at a time, over no question and, on phones, over no window; and not while
 * he lies dead, reads a result, fights a boss or stands in an instance.
 */
class Turns {
  private readonly waiting = new Map<unknown, Offer>();
  private shown: { what: unknown; offer: Offer; window: Shown } | undefined;
  /** What all others gave way to. */
  private first: Shown | undefined;
  private timer = 0;

  /** `what` names it: the same thing, offered again, takes the place of the one that waits. */
  offer(what: unknown, open: Open, inPeace = false): void {
    if (!uim) return void open(); // nothing else can be there yet
    this.waiting.set(what, { open, inPeace });
    this.check();
  }
  /** It is out of date. */
  withdraw(what: unknown): void {
    this.waiting.delete(what);
  }

  /** Looks whether the next one may open. */
  check(): void {
    if (!this.waiting.size || this.shown?.window.inView || !this.isCalm) return;
    const next = [...this.waiting].find(([, { inPeace }]) => !inPeace || isPeace());
    if (!next) return;
    const [what, offer] = next;
    this.waiting.delete(what);
    const window = offer.open();
    this.shown = window && { what, offer, window };
  }
  /** Something has closed. */
  checkSoon(): void {
    clock.cancel(this.timer);
    if (this.waiting.size) this.timer = clock.after(BREATH, () => this.check());
  }

  /** It came without a tap of the player. */
  hasOpened(window: unknown): boolean {
    return window === this.shown?.window || window === this.first;
  }

  /** A death or a result comes first: what is open of this kind has another turn afterwards. */
  giveWay(first: Shown): void {
    const { shown } = this;
    this.first = first;
    this.shown = undefined;
    if (!shown?.window.inView) return;
    const newer = this.waiting.get(shown.what);
    shown.window.closeUI(); // it may offer what follows it
    this.waiting.set(shown.what, newer ?? shown.offer);
  }

  private get isCalm(): boolean {
    return (
      !AlertDlgManager.ins.asks &&
      !guim?.masks &&
      !(Capability.mobileUI && uim.checkHasPopUI()) &&
      !emIns?.firstPlayer?.isDead &&
      !this.first?.inView && // the question about a new life may come before he lies there
      !fightsBoss() &&
      sceneManager?.mapConfig?.duplicate !== INSTANCE
    );
  }
}

export const turns = new Turns();
