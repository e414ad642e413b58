/** Tells an animation how many frames are due. */
export class Timer {
  private last = 0;

  /** `interval` is the time of one frame, in milliseconds. */
  constructor(public interval = 100) {}

  /** How many frames have come due since the last call. */
  heartbeat(now: number): number {
    this.last ||= now;
    const due = Math.max(0, Math.floor((now - this.last) / this.interval));
    this.last += due * this.interval;
    return due;
  }
}
