import { COLORS } from './palette';

/** What all drawing code paints on. The caller's state is the same after each of these functions. */
export type Canvas = CanvasRenderingContext2D;
export type Paint = string | CanvasGradient;

/** A gradient along a line, its colours in even steps. */
export function grad(g: Canvas, x0: number, y0: number, x1: number, y1: number, ...colors: string[]): CanvasGradient {
  const gradient = g.createLinearGradient(x0, y0, x1, y1);
  colors.forEach((color, i) => {
    gradient.addColorStop(i / (colors.length - 1), color);
  });
  return gradient;
}

/** A lamp: soft round light. `flat` squeezes it to an ellipse. */
export function glow(g: Canvas, x: number, y: number, r: number, color: string, alpha = 1, flat = 1): void {
  const light = g.createRadialGradient(0, 0, 0, 0, 0, r);
  for (let i = 0; i <= 8; i++) {
    const fade = (1 - i / 8) ** 2;
    light.addColorStop(
      i / 8,
      color +
        Math.round(255 * fade)
          .toString(16)
          .padStart(2, '0'),
    );
  }
  g.save();
  g.translate(x, y);
  g.scale(1, flat);
  g.globalAlpha *= alpha;
  g.fillStyle = light;
  g.fillRect(-r, -r, 2 * r, 2 * r);
  g.restore();
}

/** A box with concave quarter circles for corners: the outline of every frame, button and plate. */
export function notch(x: number, y: number, w: number, h: number, r: number): Path2D {
  const path = new Path2D();
  r = Math.max(0, Math.min(r, h / 2, w / 2));
  path.moveTo(x + r, y);
  path.lineTo(x + w - r, y);
  path.arc(x + w, y, r, Math.PI, Math.PI / 2, true);
  path.lineTo(x + w, y + h - r);
  path.arc(x + w, y + h, r, -Math.PI / 2, Math.PI, true);
  path.lineTo(x + r, y + h);
  path.arc(x, y + h, r, 0, -Math.PI / 2, true);
  path.lineTo(x, y + r);
  path.arc(x, y, r, Math.PI / 2, 0, true);
  path.closePath();
  return path;
}

export function round(x: number, y: number, w: number, h: number, r: number): Path2D {
  const path = new Path2D();
  path.roundRect(x, y, Math.max(0, w), Math.max(0, h), Math.max(0, r));
  return path;
}

export function circle(x: number, y: number, r: number): Path2D {
  const path = new Path2D();
  path.arc(x, y, Math.max(0, r), 0, 2 * Math.PI);
  return path;
}

/** Fills a path; `shadow` is the blur of the soft ink below it. */
export function fill(g: Canvas, path: Path2D, paint: Paint, shadow = 0): void {
  g.save();
  if (shadow) {
    g.shadowColor = 'rgba(4,8,11,.6)';
    // A canvas measures shadows in device pixels, whatever its scale.
    const { a, b } = g.getTransform();
    const scale = Math.hypot(a, b);
    g.shadowBlur = shadow * scale;
    g.shadowOffsetY = (shadow * scale) / 3;
  }
  g.fillStyle = paint;
  g.fill(path);
  g.restore();
}

export function line(g: Canvas, path: Path2D, paint: Paint, width = 1, alpha = 1): void {
  g.save();
  g.globalAlpha *= alpha;
  g.strokeStyle = paint;
  g.lineWidth = width;
  g.stroke(path);
  g.restore();
}

export function box(g: Canvas, x: number, y: number, w: number, h: number, paint: Paint): void {
  g.save();
  g.fillStyle = paint;
  g.fillRect(x, y, w, h);
  g.restore();
}

/** Draws only inside of a path. */
export function within(g: Canvas, path: Path2D, draw: () => void): void {
  g.save();
  g.clip(path);
  draw();
  g.restore();
}

export function faded(g: Canvas, alpha: number, draw: () => void): void {
  g.save();
  g.globalAlpha *= alpha;
  draw();
  g.restore();
}

export function diamond(g: Canvas, x: number, y: number, r: number, paint: Paint = COLORS.lamp1): void {
  fill(g, new Path2D(`M${x} ${y - r}L${x + r} ${y}L${x} ${y + r}L${x - r} ${y}Z`), paint);
}

/** Layered hills, the house picture: faint in windows, in full colour on scenery. One opaque colour a layer, far to near. */
export function hills(g: Canvas, x: number, y: number, w: number, h: number, colors: readonly string[], seed = 1, rough = 1): void {
  const high = h * 0.3 * rough;
  const foot = (layer: number) => y + h * (0.22 + (0.74 * layer) / colors.length);
  colors.forEach((color, i) => {
    const path = new Path2D();
    // Only what the next layer can't hide is painted: its valleys reach a third of its height below its foot.
    const bottom = i < colors.length - 1 ? Math.min(y + h, foot(i + 1) + high * 0.34 + 1) : y + h;
    path.moveTo(x, bottom);
    for (let u = 0; u <= w + 3; u += 4) {
      const t = (u + x) / 130 + i * 7.3 + seed;
      path.lineTo(
        x + u,
        foot(i) - high * (0.8 * Math.abs(Math.sin(t * 0.9)) ** 1.6 + 0.22 * Math.sin(t * 2.3 + i) + 0.1 * Math.sin(t * 5.1)),
      );
    }
    path.lineTo(x + w, bottom);
    fill(g, path, color);
  });
}
