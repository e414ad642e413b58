import { clock, guarded } from './clock';
import { screenSharpness } from './device';
import { penOf } from './pen';
import { canPaint, drawn, freesAtOnce, renderer, type Sketch, type SmallPicture, type Texture } from './view';

/** A picture that is painted by code: once, at this size. */
export interface Painted {
  key: string;
  w: number;
  h: number;
  /** Room around it for shadow and outline. */
  pad?: number;
  /** Nine-slice margins (left, top, right, bottom). */
  slice?: readonly [number, number, number, number];
  /** For large ones: how much sharper than this screen they have to be. Others are as sharp as any phone needs. */
  sharpness?: number;
  paint(g: CanvasRenderingContext2D): void;
  /** Has it painted beside the game, with so many device pixels a pixel. When nothing comes it is painted here. */
  beside?(resolution: number): Promise<ImageBitmap | null>;
}

/** A texture with its users: it is freed when the last one has left, unless it is a shared master. */
export class Picture {
  texture: Texture | null = null;
  users = 0;
  private readonly waiting: (() => void)[] = [];

  constructor(
    readonly key: string,
    readonly width: number,
    readonly height: number,
    readonly pad = 0,
    readonly slice: Painted['slice'] = undefined,
    private order: (() => void) | null = null,
  ) {}

  /** Calls back as soon as the texture is there: at once when it is. The first one who waits has it painted within the next frames. */
  whenReady(run: () => void): void {
    if (this.texture) return run();
    this.waiting.push(run);
    this.begin();
  }

  /** Has it painted, once. */
  begin(): void {
    spare.delete(this);
    const { order } = this;
    this.order = null;
    order?.();
  }

  ready(texture: Texture): void {
    this.texture = texture;
    for (const run of this.waiting.splice(0)) run();
  }
}

/** Pictures are painted sharp enough for a phone with two device pixels a pixel. */
export const RESOLUTION = 2;
/** In quarters, so that the tiles of the ground have whole sizes. */
const resolutionOf = ({ sharpness }: Painted): number =>
  sharpness && canPaint ? Math.min(RESOLUTION, Math.ceil(sharpness * screenSharpness() * 4) / 4) : RESOLUTION;

/** Painting may take this much of a frame, in milliseconds; the rest waits for the next one. */
const BUDGET = 6;
/** Pictures nobody shows any more are kept for this long, since windows are often opened again, and looked for this often. */
const KEEP = freesAtOnce ? 0 : 30_000;
export const SWEEP_EVERY = freesAtOnce ? 30 : 10_000;

const painted = new Map<string, Picture>();
/** Work that waits for time in a frame. Each call does one step and tells whether the work is done. */
const queue: (() => boolean)[] = [];
/** The same for what the player already looks at. */
const inSight: (() => boolean)[] = [];
/** Pictures that nobody waits for yet, as those of hidden things: they are painted while there is nothing else to do. */
const spare = new Set<Picture>();
const unused = new Map<Picture, number>();

/** What stands in sight already is painted before all else, and what is quick, as a text, at once. */
export type Turn = 'inTurn' | 'inSight' | 'atOnce';

/** The picture of a painting. It is painted when somebody waits for it. */
export function pictureOf(work: Painted, turn: Turn = 'inTurn'): Picture {
  const known = painted.get(work.key);
  if (known) return known;
  const resolution = resolutionOf(work);
  // What is painted elsewhere takes no time of a frame.
  const order = () => (canPaint && work.beside ? paint() : (turn === 'inSight' ? inSight : queue).push(paint));
  const picture = new Picture(work.key, work.w, work.h, work.pad, work.slice, order);
  painted.set(work.key, picture);
  const show = (source?: ImageBitmap): true => {
    if (picture.texture || painted.get(work.key) !== picture) return true;
    picture.ready(canPaint ? textureOf(work, resolution, source ?? drawn(sketchOf(work, resolution))) : renderer.empty);
    return true;
  };
  const paint = (): boolean => {
    const made = canPaint && work.beside?.(resolution);
    if (!made) return show();
    void made.then(source => (source ? show(source) : inSight.push(show)));
    return true;
  };
  if (turn !== 'atOnce') spare.add(picture);
  else picture.ready(canPaint ? textureOf(work, resolution, sketchOf(work, resolution)) : renderer.empty);
  return picture;
}

/** Queues work that is done step by step, as long as the frames allow. */
export function whenIdle(step: () => boolean): void {
  queue.push(step);
}

/** Painting that goes on beside the game. */
let elsewhere = 0;
export async function beside<T>(work: Promise<T>): Promise<T> {
  elsewhere++;
  return work.finally(() => elsewhere--);
}

/** Somebody has a use for the picture from now on. */
export function hold(picture: Picture): void {
  picture.users++;
  unused.delete(picture);
}

/** Who shows a picture holds it until another one, or none, stands in its place: `show` puts that there. */
export function exchange(old: Picture | null, next: Picture | null, show: () => void, forGood = false): void {
  if (next) hold(next);
  show();
  if (old) release(old, forGood);
}

/** Somebody needs it no longer. What nobody will want again is freed at once. */
export function release(picture: Picture, forGood = false): void {
  if (--picture.users > 0 || painted.get(picture.key) !== picture) return;
  if (forGood) free(picture);
  else unused.set(picture, clock.now);
}

function free(picture: Picture): void {
  picture.texture?.destroy(true);
  painted.delete(picture.key);
  unused.delete(picture);
  spare.delete(picture);
}

/** What has room around it has an empty edge. */
function sketchOf(work: Painted, resolution: number): Sketch {
  const { w, h, pad = 0 } = work;
  const edge = pad && 1;
  const pixels = (length: number) => Math.max(1, Math.ceil((length + 2 * pad) * resolution)) + 2 * edge;
  const size = { width: pixels(w), height: pixels(h) };
  return {
    ...size,
    paintOn(canvas) {
      Object.assign(canvas, size);
      const g = penOf(canvas);
      g.translate(edge, edge);
      g.scale(resolution, resolution);
      g.translate(pad, pad);
      guarded(`painting "${work.key}"`, () => work.paint(g));
      return canvas;
    },
  };
}

/** Only what has room around it can lie side by side with others. */
const textureOf = ({ pad }: Painted, resolution: number, made: SmallPicture): Texture =>
  pad ? renderer.share(made, resolution) : renderer.texture(drawn(made), resolution);

/** Does what waits, as long as the frame allows. The stage calls it before it draws. */
export function paintQueue(budget = BUDGET): void {
  const end = performance.now() + budget;
  while (performance.now() < end) {
    const step = inSight.shift() ?? queue.shift();
    // A frame that had nothing to do, and came in time, has room for something spare.
    if (!step) return void (budget <= BUDGET && paintSpare());
    let done = true;
    guarded('painting', () => (done = step()));
    // Small pictures needn't wait for a clip of many frames.
    if (!done) queue.push(step);
  }
}

function paintSpare(): void {
  const [picture] = spare;
  picture?.begin();
  (inSight.shift() ?? queue.shift())?.();
}

/** Frees painted pictures that nobody has shown for a while, or at a memory warning all that nobody shows. */
export function sweepPictures(all = false): void {
  for (const [picture, since] of unused) {
    if (picture.texture && (all || clock.now - since >= KEEP)) free(picture);
  }
}

/** How many painted pictures exist, and how many wait to be painted. */
export const pictureCount = (): { painted: number; waiting: number } => ({
  painted: painted.size,
  waiting: inSight.length + queue.length + elsewhere,
});
