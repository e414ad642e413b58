import { SheetPainter } from '../art/world/SheetPainter';
import { actionSheet, type SheetPainting, type SheetRequest } from '../art/world/sheets';
import { Capability } from '../core/Capability';
import { ResUrl } from '../core/ResUrl';
import { fileSheet, Sheet } from '../engine/Clip';
import { clock } from '../engine/clock';
import { whenIdle } from '../engine/pictures';
import { addresses } from '../engine/resources';
import { canPaint, renderer } from '../engine/view';

/** Sharp enough for figures that move; more would fill the memory. */
const RESOLUTION = 1.5;
const SWEEP = 6000;

/** What a figure's layer shows in one action and facing. */
export interface Skin {
  readonly sheet: Sheet;
  /** The sheet is drawn mirrored. */
  readonly flip: boolean;
  /** Half the width of the shadow; 0 for none. */
  readonly shadow: number;
  /** How much higher a rider sits. */
  readonly seat: number;
  usedAt: number;
}

interface Job {
  sheet: Sheet;
  painting: SheetPainting;
  model: number;
  urgent: boolean;
}

/**
 * Gives every figure its sheets: the operator's files where there are some, else drawings. One sheet is made at a time,
 * those of the own side first; what nobody has shown for a while is freed.
 */
export class ActionLoader {
  static readonly Instance = new ActionLoader();

  private readonly skins = new Map<string, Skin>();
  private readonly sheets = new Map<string, Sheet>();
  private readonly urgent: Job[] = [];
  private readonly lazy: Job[] = [];
  private busy = false;
  private lastSweep = 0;

  /** The skin for a request. Its sheet fills as soon as its turn has come. */
  load(request: SheetRequest, urgent = false): Skin {
    const key = `${request.layer}:${request.model}:${request.name ?? ''}:${request.career ?? ''}:${request.sex ?? ''}:${request.action}:${request.facing}`;
    let skin = this.skins.get(key);
    if (!skin) {
      const painting = actionSheet(request);
      let sheet = this.sheets.get(painting.key);
      if (!sheet) {
        sheet = new Sheet(painting.key);
        sheet.fps = painting.fps;
        sheet.additive = painting.additive;
        this.sheets.set(painting.key, sheet);
        (urgent ? this.urgent : this.lazy).push({ sheet, painting, model: request.model, urgent });
        this.loadNextData();
      }
      skin = { sheet, flip: painting.flip, shadow: painting.shadow, seat: painting.seat, usedAt: clock.now };
      this.skins.set(key, skin);
    }
    skin.usedAt = clock.now;
    if (urgent && !skin.sheet.ready) this.hurry(skin.sheet);
    return skin;
  }

  /** A sheet that waits in the lazy queue is wanted now. */
  private hurry(sheet: Sheet): void {
    const at = this.lazy.findIndex(job => job.sheet === sheet);
    if (at >= 0) this.urgent.push(...this.lazy.splice(at, 1));
  }

  private loadNextData(): void {
    if (this.busy) return;
    const job = this.urgent.shift() ?? this.lazy.shift();
    if (!job) return;
    this.busy = true;
    const done = () => {
      this.busy = false;
      this.loadNextData();
    };
    const file = ResUrl.url(job.painting.key, 0, job.model);
    const picture = addresses.of(`${file}.png`);
    const table = addresses.of(`${file}.json`);
    if (picture && table)
      void fileSheet(job.sheet.key, table, picture, job.sheet).then(loaded => (loaded ? done() : this.paint(job, done)));
    else this.paint(job, done);
  }

  private paint({ sheet, painting, urgent }: Job, done: () => void): void {
    if (!canPaint) {
      const frame = { texture: renderer.empty, x: 0, y: 0 };
      sheet.fill(renderer.empty, Array(painting.frames).fill(frame));
      return done();
    }
    const painter = new SheetPainter(painting, RESOLUTION);
    whenIdle(() => {
      if (painter.next()) return false;
      const { canvas, frames } = painter.finish();
      const source = renderer.texture(canvas, RESOLUTION);
      sheet.fill(
        source,
        frames.map(({ x, y, w, h, ox, oy }) => ({
          texture: w > 0 ? renderer.cut(source, x, y, w, h) : renderer.empty,
          x: ox - painting.footX,
          y: oy - painting.footY,
        })),
      );
      done();
      return true;
    }, urgent);
  }

  /** Frees what nobody shows: some at a time, all at a memory warning. */
  sweep(all = false): void {
    if (!all && clock.now - this.lastSweep < SWEEP) return;
    this.lastSweep = clock.now;
    let left = all ? Number.POSITIVE_INFINITY : this.skins.size > 100 ? 30 : 20;
    for (const [key, skin] of this.skins) {
      const { sheet } = skin;
      if (left <= 0) break;
      if (sheet.users > 0 || !sheet.ready || (!all && clock.now - skin.usedAt < Capability.SKIN_TIME_OUT)) continue;
      this.skins.delete(key);
      if ([...this.skins.values()].some(other => other.sheet === sheet)) continue;
      this.sheets.delete(sheet.key);
      sheet.destroy();
      left--;
    }
  }

  get count(): number {
    return this.sheets.size;
  }
}
