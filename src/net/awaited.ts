import { emIns } from '../core/live';
import { logOnce } from '../core/logOnce';
import { clock } from '../engine/clock';

/** So many milliseconds a zone may take, on the slowest line. Whoever gives a zone up waits longer than that. */
export const PATIENCE = 6000;

interface Awaited {
  /** Any of these will do. */
  comes: readonly number[];
  without: string;
  /** What it must have led to, where the message alone says too little. */
  done?: () => boolean;
}

/** What a zone has to say after a message, be it its own or the client's. The steps are those that docs/messages.md begins with. */
const AWAITED: Readonly<Record<number, readonly Awaited[]>> = {
  1001: [{ comes: [1002], without: 'nobody can choose or create a role (step 1)' }],
  1003: [{ comes: [1029], without: 'the new role may not enter (step 2)' }],
  1030: [{ comes: [1029], without: 'the new role may not enter (step 2)' }],
  1028: [{ comes: [1029], without: 'the role may not enter (step 2)' }],
  1034: [{ comes: [1035, 1002], without: 'the role is not logged in (step 3)' }],
  1035: [
    { comes: [8025], without: 'no names and no life are shown (step 3)' },
    { comes: [10002], without: 'the bag has no room (step 3)' },
    { comes: [9002], without: 'the role has no skills (step 3)' },
    { comes: [8033], without: 'no skill lies in the quick slots (step 3)' },
    { comes: [8002], without: 'there is no home screen (step 3)' },
  ],
  8002: [{ comes: [67010, 67018], without: 'the player comes onto no map (step 4)' }],
  67012: [{ comes: [67009], without: 'the player comes onto no map (step 4)' }],
  67009: [{ comes: [67002], without: 'the player has no figure: it needs his own `lid` (step 4)', done: () => !!emIns?.firstPlayer }],
  6003: [{ comes: [6001], without: 'nobody hears what is said' }],
  67069: [{ comes: [10003], without: 'nothing gets into the bag' }],
  1009: [{ comes: [1010], without: 'the game has no time, and gives up a line on which nothing else comes (step 5)' }],
};

/** What nobody waits for any longer after a message: a notice may refuse it, and the next map has figures of its own. */
const NO_MORE: Readonly<Record<number, readonly number[]>> = { 7002: [6001, 10003], 67010: [67002], 67018: [67002] };

/** Names a message that a zone leaves out: it should have come after another one. */
export const tellMissing = (comes: readonly number[], after: number, without: string): void =>
  logOnce(`message ${comes.join(' or ')} has not come after ${after}: ${without}. See docs/messages.md`);

/** Watches over one connection, and names in the console what the zone leaves out. */
export class AwaitedMessages {
  private readonly timers = new Map<Awaited, number>();
  /** What the zone has ever said: who says a thing once knows it, and what is late then is the line's fault. */
  private readonly said = new Set<number>();

  heard(id: number): void {
    this.said.add(id);
    for (const other of NO_MORE[id] ?? []) this.excuse(other);
    this.passes(id);
  }

  /** A message goes, either way. */
  passes(id: number): void {
    for (const one of AWAITED[id] ?? []) {
      if (this.timers.has(one) || this.isThere(one)) continue;
      const late = () => {
        this.timers.delete(one);
        if (!this.isThere(one)) tellMissing(one.comes, id, one.without);
      };
      this.timers.set(one, clock.patience(PATIENCE, late));
    }
  }

  private isThere({ comes, done }: Awaited): boolean {
    return done ? done() : comes.some(id => this.said.has(id));
  }

  /** The zone has refused what was asked: this doesn't come. */
  excuse(id: number): void {
    for (const [one, timer] of this.timers) {
      if (!one.comes.includes(id)) continue;
      clock.cancel(timer);
      this.timers.delete(one);
    }
  }

  /** The connection is over. */
  end(): void {
    for (const timer of this.timers.values()) clock.cancel(timer);
    this.timers.clear();
  }
}
