import { clock } from '../../engine/clock';

/** Tells a number of seconds at once, and every second one less. */
export class Countdown {
  private timer = 0;

  constructor(private readonly tell: (left: number) => void) {}

  from(seconds: number): void {
    this.dispose();
    let left = seconds;
    this.tell(left);
    this.timer = clock.every(1000, () => this.tell(--left));
  }
  dispose(): void {
    clock.cancel(this.timer);
    this.timer = 0;
  }
}
