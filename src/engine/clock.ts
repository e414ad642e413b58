/**
 * The one clock of the program. Timers, tweens, the logic tick and the server clock all read it, so that a test
 * or the sandbox can stop it and move it on by hand.
 */

interface Task {
  id: number;
  due: number;
  every: number;
  run: () => void;
  /** It also waits until the page has run so long. */
  ran?: number;
}

/** What a frame counts for at most in the time in which the page ran, in milliseconds. */
const LONGEST_FRAME = 500;

const started = performance.now();
let frozen: number | null = null;
let wallShift = 0;
let lastId = 0;
let ran = 0;
let steppedAt = 0;
const tasks = new Map<number, Task>();
const frames = new Set<(now: number) => void>();

/** Runs a callback so that its exception is logged and never stops the caller's loop. */
export function guarded(what: string, run: () => void): void {
  try {
    run();
  } catch (error) {
    console.error(`${what} failed:`, error);
  }
}

function add(ms: number, every: number, run: () => void, until?: number): number {
  const id = ++lastId;
  tasks.set(id, { id, due: clock.now + Math.max(0, ms || 0), every, run, ran: until });
  return id;
}

export const clock = {
  /** Milliseconds since the program started; never goes back. */
  get now(): number {
    return frozen ?? performance.now() - started;
  },

  /** The device's date and time in milliseconds since 1970. */
  get wall(): number {
    return frozen === null ? Date.now() + wallShift : wallShift + frozen;
  },

  /** Milliseconds in which the page ran: while it stands still it hears of nobody, and must not take that for their silence. */
  get ran(): number {
    return ran;
  },

  /** Runs `run` once after `ms`; the handle is above 0. */
  after: (ms: number, run: () => void): number => add(ms, 0, run),

  /** Like `after`, for what others are given to answer: counts only time in which the page ran. */
  patience: (ms: number, run: () => void): number => add(ms, 0, run, ran + ms),

  /** Runs `run` again and again, `ms` apart. A pause of the page gives one late run, not a burst. */
  every: (ms: number, run: () => void): number => add(ms, Math.max(1, ms), run),

  /** Takes back a timer; 0 and handles that are over are harmless. */
  cancel(handle: number): void {
    tasks.delete(handle);
  },

  /** Whether a timer will run (again). */
  waits: (handle: number): boolean => tasks.has(handle),

  /** Calls `run` in every frame until it is removed. Members may leave while the frame runs. */
  onFrame: (run: (now: number) => void): void => void frames.add(run),
  offFrame: (run: (now: number) => void): void => void frames.delete(run),

  /** One frame: due timers in the order of their time, then the frame callbacks. The stage calls it. */
  step(): void {
    const now = clock.now;
    ran += Math.min(now - steppedAt, LONGEST_FRAME);
    steppedAt = now;
    const due = [...tasks.values()].filter(task => task.due <= now && (task.ran ?? 0) <= ran).sort((a, b) => a.due - b.due || a.id - b.id);
    for (const task of due) {
      if (!tasks.has(task.id)) continue; // an earlier one took it back
      if (task.every) task.due = (task.due + task.every > now ? task.due : now) + task.every;
      else tasks.delete(task.id);
      guarded('timer', task.run);
    }
    for (const run of frames) guarded('frame callback', () => run(now));
  },

  /** Tests: stops the clock at `now`; `wall` is the date it then shows. */
  freeze(now = 0, wall = 1_700_000_000_000): void {
    frozen = steppedAt = now;
    wallShift = wall - now;
  },

  /** Tests: moves the stopped clock on, frame by frame. */
  advance(ms: number, frame = 16): void {
    const end = clock.now + ms;
    while (frozen !== null && frozen < end) {
      frozen = Math.min(end, frozen + frame);
      clock.step();
    }
  },

  /** Tests: lets the clock run again and forgets every timer. */
  release(): void {
    frozen = null;
    steppedAt = clock.now;
    wallShift = 0;
    tasks.clear();
    frames.clear();
  },

  /** How many timers and frame callbacks wait: what a closed window must not leave behind. */
  get pending(): number {
    return tasks.size + frames.size;
  },
};
