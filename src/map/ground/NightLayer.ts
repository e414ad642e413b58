import { type Lamp, NIGHT_REACH, NIGHT_SCALE, paintNight } from '../../art/world/night';
import { emIns } from '../../core/live';
import type { Group } from '../../engine/Group';
import { penOf } from '../../engine/pen';
import { canPaint, renderer } from '../../engine/view';
import { CustomMovie } from '../../scene/CustomMovie';

declare module '../../config/rows' {
  interface MapRow {
    /** 1 when it is night there, and only lamps give light. Ours. */
    night?: number;
  }
}

/** The darkness is painted anew when something has moved so far, in pixels, and reaches so far beyond the view. */
const STEP = 8;
const BORDER = 16;

/** The night over a map: a dark layer with holes where lamps, players and bosses are. */
export class NightLayer {
  private readonly movie = new CustomMovie();
  private readonly canvas = canPaint ? document.createElement('canvas') : null;
  private texture = renderer.empty;
  private painted = '';

  /** It lies over the figures and below their names. */
  constructor(
    layer: Group,
    private readonly lamps: readonly Lamp[],
  ) {
    layer.addChildAt(this.movie, 0);
  }

  /** Follows the camera and everybody who carries light. */
  update(left: number, top: number, width: number, height: number): void {
    const x = Math.floor(left / STEP) * STEP - BORDER;
    const y = Math.floor(top / STEP) * STEP - BORDER;
    const [w, h] = [Math.ceil(width + 2 * BORDER + STEP), Math.ceil(height + 2 * BORDER + STEP)];
    const carried = [...carriedLights()];
    const state = [x, y, w, h, ...carried.flatMap(lamp => [lamp.x, lamp.y])].join();
    if (state === this.painted || !this.canvas) return;
    this.painted = state;
    this.paint({ x, y, w, h }, [...this.lamps, ...carried]);
    this.movie.setPosition(x, y);
  }

  private paint(view: { x: number; y: number; w: number; h: number }, lamps: readonly Lamp[]): void {
    const canvas = this.canvas!;
    const [w, h] = [Math.ceil(view.w * NIGHT_SCALE), Math.ceil(view.h * NIGHT_SCALE)];
    const resized = canvas.width !== w || canvas.height !== h;
    if (resized) Object.assign(canvas, { width: w, height: h });
    const g = penOf(canvas);
    g.setTransform(NIGHT_SCALE, 0, 0, NIGHT_SCALE, 0, 0);
    paintNight(g, view, lamps);
    if (!resized) return renderer.changed(this.texture);
    this.texture.destroy(true);
    this.texture = renderer.texture(canvas, NIGHT_SCALE);
    this.movie.setFrame(this.texture);
  }

  dispose(): void {
    this.movie.dispose();
    this.texture.destroy(true);
  }
}

/** Players and bosses are lamps themselves. */
function* carriedLights(): Generator<Lamp> {
  const at = (one: { x: number; y: number }, r: number): Lamp => ({
    x: Math.round(one.x / STEP) * STEP,
    y: Math.round(one.y / STEP) * STEP - 32,
    r,
  });
  for (const player of Object.values(emIns.getAllPlayer()))
    if (player.inView) yield at(player, player.isFirst ? NIGHT_REACH.own : NIGHT_REACH.player);
  for (const boss of Object.values(emIns.getAllBoss())) if (boss.inView) yield at(boss, NIGHT_REACH.boss);
}
