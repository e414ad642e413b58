import type { CutSheet } from '../art/world/paintSheet';
import { clock } from './clock';
import { DisplayObject } from './DisplayObject';
import { penOf } from './pen';
import { RESOLUTION, whenIdle } from './pictures';
import { load } from './resources';
import { canPaint, renderer, type SpriteView, type Texture } from './view';

/** An animation that is painted by code, frame by frame. */
export interface PaintedSheet {
  key: string;
  frames: number;
  /** Frames a second. */
  fps: number;
  w: number;
  h: number;
  /** The point of a frame that stands on the ground, or its middle. */
  footX: number;
  footY: number;
  additive?: boolean;
  paint(g: CanvasRenderingContext2D, frame: number): void;
  /** Has it painted beside the game, with so many device pixels a pixel. */
  beside?(resolution: number): Promise<CutSheet | null>;
}

/**
 * The frames of one animation: each knows where it lies from the clip's position. `ready` tells when they are there. Clips hold what they
 * show: a sheet that has been ended goes with the last of them.
 */
export class Sheet {
  frames: Texture[] = [];
  fps = 12;
  additive = false;
  ready = false;
  users = 0;
  private isOver = false;
  private source: Texture | null = null;
  private readonly waiting: (() => void)[] = [];

  constructor(readonly key: string) {}

  whenReady(run: () => void): void {
    if (this.ready) run();
    else this.waiting.push(run);
  }

  /** What the frames take in memory, in pixels of their own size. */
  get area(): number {
    return this.source ? this.source.width * this.source.height : 0;
  }

  /** All frames lie in one texture. */
  fill(source: Texture, frames: Texture[]): void {
    this.source = source;
    this.frames = frames;
    this.ready = true;
    for (const run of this.waiting.splice(0)) run();
    if (this.isOver) this.destroy();
  }

  /** Takes frames that were cut to what can be seen; `stand` enlarges them and moves them from the foot point. */
  fillCut(
    { picture, frames }: CutSheet,
    { footX, footY }: Pick<PaintedSheet, 'footX' | 'footY'>,
    resolution: number,
    { size, x: right, y: down } = { size: 1, x: 0, y: 0 },
  ): void {
    const source = renderer.share(picture, resolution);
    const cut = ({ x, y, w, h, ox, oy }: CutSheet['frames'][number]) =>
      renderer.cut(source, x * size, y * size, w * size, h * size, (ox - footX) * size + right, (oy - footY) * size + down);
    this.fill(
      source,
      frames.map(frame => (frame.w > 0 ? cut(frame) : renderer.empty)),
    );
  }

  hold(): void {
    this.users++;
  }
  release(): void {
    this.users--;
    if (this.isOver) this.destroy();
  }

  destroy(): void {
    this.isOver = true;
    if (this.users > 0) return;
    for (const frame of this.frames) frame.destroy(false);
    this.source?.destroy(true);
    this.source = null;
    this.frames = [];
    this.ready = false;
  }
}

/** Fills a sheet from a painting: beside the game, or one frame a step, as the game's frames allow. */
export function paintedSheet(work: PaintedSheet, sheet = new Sheet(work.key)): Sheet {
  sheet.fps = work.fps;
  sheet.additive = work.additive ?? false;
  if (canPaint && work.beside) {
    void work.beside(RESOLUTION).then(made => made && sheet.fillCut(made, work, RESOLUTION));
    return sheet;
  }
  const columns = Math.min(work.frames, Math.max(1, Math.floor(2048 / (work.w * RESOLUTION))));
  const canvas = canPaint ? document.createElement('canvas') : null;
  const g = canvas && penOf(canvas);
  if (canvas) {
    canvas.width = columns * work.w * RESOLUTION;
    canvas.height = Math.ceil(work.frames / columns) * work.h * RESOLUTION;
  }
  const place = (i: number) => ({ x: (i % columns) * work.w, y: Math.floor(i / columns) * work.h });
  let at = 0;
  whenIdle(() => {
    if (g) {
      const { x, y } = place(at);
      g.save();
      g.scale(RESOLUTION, RESOLUTION);
      g.beginPath();
      g.rect(x, y, work.w, work.h);
      g.clip();
      g.translate(x, y);
      work.paint(g, at);
      g.restore();
    }
    if (++at < work.frames) return false;
    const source = canvas ? renderer.texture(canvas, RESOLUTION) : renderer.empty;
    const frames = Array.from({ length: work.frames }, (_, i) => {
      const { x, y } = place(i);
      return renderer.cut(source, x, y, work.w, work.h, -work.footX, -work.footY);
    });
    sheet.fill(source, frames);
    return true;
  });
  return sheet;
}

/** The frame table of an animation file: by frame its box in the picture and its offset. */
export interface SheetFile {
  frames: { x: number; y: number; w: number; h: number; ox?: number; oy?: number }[];
  fps?: number;
}

/** Where the frames of a file stand, and how much smaller than its figure the file is. */
export interface SheetPlace {
  footX: number;
  footY: number;
  size: number;
}

/** Fills a sheet from an operator's picture and frame table; gives none when either can't be had. */
export async function fileSheet(
  key: string,
  tableAddress: string,
  pictureAddress: string,
  sheet = new Sheet(key),
  { footX, footY, size }: SheetPlace = { footX: 0, footY: 0, size: 1 },
): Promise<Sheet | null> {
  const [table, picture] = await Promise.all([load(tableAddress, 'json'), load(pictureAddress, 'image')]);
  const rows = table.ok ? (table.data as SheetFile).frames : null;
  if (!Array.isArray(rows) || !picture.ok) return null;
  sheet.fps = (table.ok && (table.data as SheetFile).fps) || 12;
  const source = renderer.texture(picture.data, size);
  const frames = rows.map(({ x, y, w, h, ox = 0, oy = 0 }) =>
    renderer.cut(source, x / size, y / size, w / size, h / size, ox / size - footX, oy / size - footY),
  );
  sheet.fill(source, frames);
  return sheet;
}

/** Plays the frames of a sheet. `complete` always comes, also when the sheet holds no frame. */
export class Clip extends DisplayObject {
  fps = 0;
  /** The sheet that is wanted, and the one that shows until that is ready. */
  private sheet: Sheet | null = null;
  private shown: Sheet | null = null;
  private frame = 0;
  private rounds = 0;
  private begun = 0;
  private readonly tick = () => this.advance();

  constructor(sheet?: Sheet) {
    super(renderer.sprite());
    this.touchEnabled = false;
    if (sheet) this.data = sheet;
  }

  /** The animation; none releases the present one. */
  get data(): Sheet | null {
    return this.sheet;
  }
  set data(sheet: Sheet | null) {
    if (sheet === this.sheet) return;
    const old = this.sheet;
    sheet?.hold();
    this.sheet = sheet;
    old?.release();
    this.additive = sheet?.additive ?? false;
    if (sheet) sheet.whenReady(() => sheet === this.sheet && this.showFrame(this.frame));
    else this.show(renderer.empty);
  }

  private show(texture: Texture): void {
    const old = this.shown;
    this.sheet?.hold();
    this.shown = this.sheet;
    (this.view as SpriteView).texture = texture;
    old?.release();
  }

  get totalFrames(): number {
    return this.sheet?.frames.length ?? 0;
  }
  get currentFrame(): number {
    return this.frame;
  }

  /** Plays the clip a number of times; -1 for ever. */
  play(times = -1): this {
    return this.gotoAndPlay(0, times);
  }

  gotoAndPlay(frame: number, times = -1): this {
    this.rounds = times;
    this.begun = clock.now - frame * this.interval;
    clock.onFrame(this.tick);
    this.showFrame(frame);
    return this;
  }

  stop(): this {
    clock.offFrame(this.tick);
    return this;
  }

  gotoAndStop(frame: number): this {
    this.stop().showFrame(frame);
    return this;
  }

  private get interval(): number {
    return 1000 / (this.fps || this.sheet?.fps || 12);
  }

  private advance(): void {
    if (this.disposed || !this.sheet) return void this.stop();
    if (!this.sheet.ready) return void (this.begun = clock.now);
    const total = this.totalFrames;
    const at = Math.floor((clock.now - this.begun) / this.interval);
    if (total && (this.rounds < 0 || at < total * this.rounds)) return this.showFrame(at % total);
    this.stop().showFrame(total - 1);
    this.emit('complete', undefined);
  }

  private showFrame(frame: number): void {
    const shown = this.sheet?.frames[frame];
    this.frame = Math.max(0, frame);
    if (shown && !this.disposed) this.show(shown);
  }

  protected override onRemoved(): void {
    this.stop();
  }

  override dispose(): void {
    this.stop();
    this.data = null;
    super.dispose();
  }
}
