import { clock, guarded } from './clock';

export type Ease = (t: number) => number;

const power = (n: number): { in: Ease; out: Ease; inOut: Ease } => ({
  in: t => t ** n,
  out: t => 1 - (1 - t) ** n,
  inOut: t => (t < 0.5 ? (2 * t) ** n / 2 : 1 - (2 - 2 * t) ** n / 2),
});

export const ease = {
  linear: ((t: number) => t) as Ease,
  quad: power(2),
  cubic: power(3),
  quart: power(4),
  quint: power(5),
  sine: { in: (t: number) => 1 - Math.cos((t * Math.PI) / 2), out: (t: number) => Math.sin((t * Math.PI) / 2) },
  circ: {
    in: (t: number) => 1 - Math.sqrt(1 - t * t),
    out: (t: number) => Math.sqrt(1 - (t - 1) ** 2),
    inOut: (t: number) => (t < 0.5 ? (1 - Math.sqrt(1 - 4 * t * t)) / 2 : (Math.sqrt(1 - (2 - 2 * t) ** 2) + 1) / 2),
  },
  back: { in: (t: number) => t * t * (2.7 * t - 1.7), out: (t: number) => 1 + 2.4 * (t - 1) ** 3 + 1.4 * (t - 1) ** 2 },
};

type Step = { ms: number; run(part: number, first: boolean): void };
type Numbers<T> = { [K in keyof T]?: T[K] extends number | undefined ? number : never };

const running = new Map<object, Set<Tween<object>>>();
let last = 0;
/** A pause of the page moves tweens on by at most this much, so that nothing jumps. */
const LONGEST_FRAME = 100;

/** A chain of changes to one object, one after the other. */
export class Tween<T extends object> {
  private readonly steps: Step[] = [];
  private at = 0;
  private spent = 0;
  private fresh = true;

  constructor(
    private readonly target: T,
    private readonly loop: boolean,
  ) {}

  /** Changes number properties to the given values within `ms`. */
  to(values: Numbers<T>, ms: number, curve: Ease = ease.linear): this {
    const target = this.target as Record<string, number>;
    const goals = Object.entries(values as Record<string, number>);
    const from: number[] = [];
    return this.step(ms, (part, first) => {
      const t = curve(part);
      for (const [i, [key, goal]] of goals.entries()) {
        if (first) from[i] = target[key] ?? 0;
        target[key] = part === 1 ? goal : from[i] + (goal - from[i]) * t;
      }
    });
  }

  wait(ms: number): this {
    return this.step(ms, () => {});
  }

  set(values: Partial<T>): this {
    return this.step(0, () => void Object.assign(this.target, values));
  }

  call(run: () => void): this {
    return this.step(0, run);
  }

  private step(ms: number, run: Step['run']): this {
    this.steps.push({ ms, run });
    return this;
  }

  /** Moves on; true when the chain is over. */
  advance(ms: number): boolean {
    this.spent += ms;
    for (let guard = 0; guard < 1000; guard++) {
      const step = this.steps[this.at];
      if (!step) {
        if (!this.loop || !this.steps.some(one => one.ms > 0)) return true;
        this.at = 0;
        continue;
      }
      const over = this.spent >= step.ms;
      const first = this.fresh;
      this.fresh = over;
      if (over) {
        this.spent -= step.ms;
        this.at++;
      }
      step.run(over ? 1 : this.spent / step.ms, first);
      if (!over || !running.get(this.target)?.has(this as unknown as Tween<object>)) return false;
    }
    return false;
  }

  /** Jumps to the end of the chain: a second tap ends a motion at once. */
  finish(): void {
    if (!this.loop) while (this.steps[this.at]) this.advance(this.steps[this.at].ms);
    stopTween(this);
  }
}

function stopTween(tween: Tween<never> | Tween<object>): void {
  for (const [target, tweens] of running) if (tweens.delete(tween as Tween<object>) && tweens.size === 0) running.delete(target);
}

/** Starts a chain on an object; it runs from the next frame on. On one that has ended nothing runs again and again. */
export function tween<T extends object>(target: T, { loop = false } = {}): Tween<T> {
  const one = new Tween(target, loop && !(target as { disposed?: boolean }).disposed);
  const tweens = running.get(target) ?? new Set();
  tweens.add(one as unknown as Tween<object>);
  if (running.size === 0) last = clock.now;
  running.set(target, tweens);
  clock.onFrame(moveTweens);
  return one;
}

/** A value on its way. What shows it can tell its steps from what others set meanwhile. */
export class Glide {
  private now = 0;
  constructor(private readonly show: (part: number) => void) {}

  get at(): number {
    return this.now;
  }
  set at(part: number) {
    this.now = part;
    this.show(part);
  }
}

/** Takes all chains of an object away; their end callbacks are not called. */
export function stopTweens(target: object): void {
  running.delete(target);
}

export const tweenCount = (): number => running.size;

/** Moves every chain on, once a frame as long as there is one. */
function moveTweens(now: number): void {
  const ms = Math.min(LONGEST_FRAME, Math.max(0, now - last));
  last = now;
  for (const [target, tweens] of running)
    for (const one of tweens)
      guarded('tween', () => {
        if (running.get(target)?.has(one) && one.advance(ms) && running.get(target)?.has(one)) stopTween(one);
      });
  if (running.size === 0) clock.offFrame(moveTweens);
}
