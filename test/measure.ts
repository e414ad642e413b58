/**
 * A measurement stands beside the code as NAME.bench.ts, or as NAME.page.bench.ts when it needs a browser. Each function
 * that it exports is a case: `run` may take `limit` times as long as `byHand`; a case without `byHand` must not allocate;
 * one with `figure` measures by itself.
 */
export interface Case {
  run(): unknown;
  byHand?(): unknown;
  limit?: number;
}
export interface OwnFigure {
  figure(): number;
  limit: number;
}

export interface Figure {
  name: string;
  ratio: number;
  /** None for what only tells. */
  aim?: number;
}

/** In milliseconds. A round is short: on a busy machine, too, most of them run without a break. */
const ROUND = 2;
const WARM = 200;
const ALL_ROUNDS = 300;
const FEW = 9;

export const median = (values: number[]): number => values.sort((a, b) => a - b)[values.length >> 1];

/** Reading a pixel waits until all is drawn: so who draws pays for it, and not who draws next. */
function drawn(): void {
  const gl = globalThis.document?.querySelector('canvas')?.getContext('webgl2');
  gl?.readPixels(0, 0, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, new Uint8Array(4));
}

async function time(what: () => unknown, times: number): Promise<number> {
  const start = performance.now();
  for (let i = 0; i < times; i++) {
    const result = what();
    if (result instanceof Promise) await result;
  }
  drawn();
  return (performance.now() - start) / times;
}

const collect = (): void => (globalThis as { gc?: () => void }).gc?.();

/** Runs something until it is compiled, and tells how many milliseconds it takes then. */
async function warmUp(what: () => unknown): Promise<number> {
  let best = await time(what, 1);
  for (const end = performance.now() + WARM; performance.now() < end; ) best = Math.min(best, await time(what, timesOf(best)));
  return best;
}
const timesOf = (once: number): number => Math.ceil(ROUND / Math.max(once, 0.0001));

/** Both sides in turns, so that whatever else the machine does hits them alike. */
async function slower({ run, byHand }: Required<Pick<Case, 'run' | 'byHand'>>): Promise<number> {
  const [ours, theirs] = [await warmUp(run), await warmUp(byHand)];
  const count = Math.max(FEW, Math.round(ALL_ROUNDS / Math.max(ROUND, ours, theirs)));
  const rounds = { run: [] as number[], byHand: [] as number[] };
  for (let round = 0; round < count; round++) {
    // What takes long leaves much: each side pays for its own garbage.
    if (count === FEW) collect();
    rounds.run.push(await time(run, timesOf(ours)));
    if (count === FEW) collect();
    rounds.byHand.push(await time(byHand, timesOf(theirs)));
  }
  return median(rounds.run) / median(rounds.byHand);
}

/**
 * How many bytes one run leaves on the heap. The new space is large enough that nothing is collected meanwhile.
 * The least of some rounds counts: the compiler, too, leaves something now and then.
 */
function allocated(run: () => unknown): number {
  const heap = () => process.memoryUsage().heapUsed;
  const RUNS = 100_000;
  const round = () => {
    collect();
    const before = heap();
    for (let i = 0; i < RUNS; i++) run();
    return Math.max(0, heap() - before) / RUNS;
  };
  return Math.min(...Array.from({ length: FEW }, round));
}

/** "packLoading" of config.bench.ts is called "config: pack loading". */
const nameOf = (file: string, exported: string): string =>
  `${file.replace(/.*\//, '').replace(/(\.page)?\.bench\.ts$/, '')}: ${exported.replace(/[A-Z]/g, letter => ` ${letter.toLowerCase()}`)}`;

/** Runs every case of one file. */
export async function figures(file: string, module: Record<string, unknown>): Promise<Figure[]> {
  const found: Figure[] = [];
  for (const [exported, make] of Object.entries(module)) {
    if (typeof make !== 'function') continue;
    const one = (await make()) as Case | OwnFigure;
    const add = (ratio: number, unit = '') =>
      found.push({ name: nameOf(file, exported) + unit, ratio: Math.round(ratio * 100) / 100, aim: one.limit ?? 1 });
    if ('figure' in one) add(one.figure());
    else if (one.byHand) add(await slower({ run: one.run, byHand: one.byHand }));
    else add(allocated(one.run), ', bytes left');
  }
  return found;
}
