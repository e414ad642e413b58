import { Capability } from '../core/Capability';
import { Clip, fileSheet, type PaintedSheet, paintedSheet, Sheet } from '../engine/Clip';
import { clock } from '../engine/clock';
import type { Group } from '../engine/Group';
import { addresses } from '../engine/resources';
import { renderer } from '../engine/view';

/** A looping decoration of a window: plays an animation that is asked for by name. */
export class NameMovieClip extends Clip {
  /** Shows one frame. */
  setFrame(frame: number): this {
    return this.gotoAndStop(frame);
  }
}

const FOLDER = 'resource/assets/gameui4/movieClip/';

/** Draws the animations that the operator's files lack. */
let paint: (name: string) => PaintedSheet | null = () => null;
export function useClipPainter(painter: typeof paint): void {
  paint = painter;
}

/**
 * Loads each named animation once and hands it to every clip that asks. A clip gets its sheet at once and shows it
 * as soon as the frames are there; sheets that nobody has shown for a while are freed.
 */
export class NameMovieClipResManager {
  static readonly Instance = new NameMovieClipResManager();

  private readonly dataMap = new Map<string, { sheet: Sheet; usedAt: number }>();

  /** Whether the operator has the animation: its frames then lie where his files want them, not around their middle. */
  hasFile = (name: string): boolean => addresses.of(`${FOLDER}${name}.json`) !== null;

  /** Gives a clip the animation of a name. */
  getMcByRes(name: string, clip: Clip): void {
    const key = FOLDER + name;
    this.give(key, clip, sheet => this.load(sheet, name, addresses.of(`${key}.json`), addresses.of(`${key}.png`)));
  }

  /** Frees the animations that no clip has used for a while. */
  updateTime(): void {
    for (const [key, entry] of this.dataMap) {
      if (entry.sheet.users > 0) entry.usedAt = clock.now;
      if (clock.now - entry.usedAt < Capability.UI_EFFECT_DELAY) continue;
      entry.sheet.destroy();
      this.dataMap.delete(key);
    }
  }

  private give(key: string, clip: Clip, load: (sheet: Sheet) => Promise<boolean>): void {
    this.updateTime();
    let entry = this.dataMap.get(key);
    if (!entry) {
      const fresh = { sheet: new Sheet(key), usedAt: clock.now };
      entry = fresh;
      this.dataMap.set(key, fresh);
      void load(fresh.sheet).then(loaded => {
        if (!loaded && this.dataMap.get(key) === fresh) this.dataMap.delete(key); // the next one who asks tries again
      });
    }
    entry.usedAt = clock.now;
    clip.data = entry.sheet;
  }

  private async load(sheet: Sheet, name: string, table: string | null, picture: string | null): Promise<boolean> {
    if (table && picture && (await fileSheet(sheet.key, table, picture, sheet))) return true;
    const painting = paint(name);
    if (painting) paintedSheet(painting, sheet);
    else {
      console.warn(`no animation is called "${name}"`);
      sheet.fill(renderer.empty, []); // whoever waits for its end goes on
    }
    return painting !== null;
  }
}

/** Plays a named animation once on a parent and takes it away. */
export function playOnce(name: string, parent: Group, x: number, y: number, scale = 1, done?: () => void): void {
  const clip = new NameMovieClip();
  NameMovieClipResManager.Instance.getMcByRes(name, clip);
  clip.scale = scale;
  clip.includeInLayout = false;
  clip.setPosition(x, y);
  clip.once('complete', () => {
    clip.dispose();
    done?.();
  });
  parent.addChild(clip);
  clip.play(1);
}
