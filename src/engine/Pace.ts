/** By how many milliseconds a picture may come before its time: displays aren't that exact. */
const EARLY = 2;

/** Chooses among the pictures that a display offers: at 90 a second every third one is left out to draw 60. */
export class Pace {
  private due = 0;

  isDue(now: number, rate: number): boolean {
    if (now < this.due - EARLY) return false;
    // Whoever is late doesn't catch up, and a display that is a trace too fast loses no picture.
    const pause = 1000 / rate;
    this.due = Math.min(now, Math.max(this.due, now - pause)) + pause;
    return true;
  }
}
