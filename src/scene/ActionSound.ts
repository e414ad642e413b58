import { sounds } from '../core/live';
import { clock } from '../engine/clock';

/** A sound that belongs to an action: once when it begins, or with every round, with a pause between two. */
export class ActionSound {
  private last = Number.NEGATIVE_INFINITY;

  constructor(
    private readonly sound: number,
    /** 0 plays at the beginning only. */
    private readonly mode = 0,
    /** Shortest time between two, in frames of a sixtieth of a second. */
    private readonly pause = 0,
  ) {}

  play(round: number): void {
    if ((this.mode === 0 && round > 0) || clock.now - this.last < (this.pause * 1000) / 60) return;
    this.last = clock.now;
    sounds?.playSound(this.sound);
  }
}

/** The steps of the own side. */
export const RunSound = new ActionSound(1, 1, 20);
