const SECOND = 1000;
/** Fewer pictures a second are slow; so many slow seconds in a row tell of a weak device. */
const SLOW = 20;
const SECONDS = 5;

/** Counts the pictures of each second, and calls every second while they have been slow for a while. */
export class SlowWatch {
  private begun = 0;
  private pictures = 0;
  private slow = 0;

  constructor(private readonly isSlow: () => void) {}

  /** `counts` is false while nobody looks or the game still loads. */
  picture(now: number, counts: boolean): void {
    this.pictures++;
    if (now - this.begun < SECOND) return;
    this.slow = counts && this.pictures < SLOW ? this.slow + 1 : 0;
    this.begun = now;
    this.pictures = 0;
    if (this.slow >= SECONDS) this.isSlow();
  }
}
