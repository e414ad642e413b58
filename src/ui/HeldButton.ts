import type { Button } from '../engine/Button';
import { clock } from '../engine/clock';
import type { UIBase } from './UIBase';

const FIRST = 1000;
const NEXT = 200;

/** Lets a button act at a tap, and while it is held: after a second, then soon after each answer. */
export class HeldButton<Target> {
  private isHeld = false;
  private timer = 0;
  /** The hold has acted: letting go is no tap then. */
  private acted = false;

  constructor(
    private readonly page: UIBase,
    button: Button,
    /** What the button would act on now; nothing when it can't. */
    private readonly target: () => Target | undefined,
    private readonly act: (target: Target) => void,
  ) {
    page.listen(button, 'begin', () => button.enabled && this.press());
    for (const release of ['end', 'outside', 'cancel'] as const) page.listen(button, release, () => this.release());
    page.listen(button, 'tap', () => {
      const { acted } = this;
      this.acted = false; // a key taps without a touch before it
      if (button.enabled && !acted) this.run(target());
    });
  }

  /** The zone has answered: a held button goes on. */
  answered(): void {
    if (this.isHeld) this.wait(NEXT, () => this.run(this.target()));
  }

  private press(): void {
    this.isHeld = true;
    this.acted = false;
    const target = this.target();
    if (target !== undefined) this.wait(FIRST, () => this.run(target));
  }
  private release(): void {
    this.isHeld = false;
    clock.cancel(this.timer);
  }
  private run(target: Target | undefined): void {
    if (target !== undefined) this.act(target);
  }
  private wait(ms: number, run: () => void): void {
    clock.cancel(this.timer);
    this.timer = this.page.after(ms, () => {
      this.acted = true;
      run();
    });
  }
}
