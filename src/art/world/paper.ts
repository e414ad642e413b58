/*
 * Draws one layer of a puppet: drawParts sorts and outlines the parts, then lets each free part
 * draw itself and passes the others to paper, with scales on top. The town drawings call paper
 * directly with paths of their own.
 */
import type { Canvas } from '../brush';
import { mix } from '../palette';
import { along, outlineOf, viewOf } from './outline';
import type { PaperPart, Part, View } from './parts';
import { INK } from './parts';

const LIGHT_EDGE = '#FFF3D6';
const SHADE = '#0C0E1E';

/** Cut paper: flat colour, shade along the lower right, a light edge at the upper left. */
export function paper(g: Canvas, path: Path2D, color: string, rim = 0.7): void {
  g.save();
  g.fillStyle = mix(color, SHADE, 0.3);
  g.fill(path);
  g.clip(path);
  // The clip stays while the copy moves up and left, which leaves the dark strip at the lower
  // right.
  g.translate(-3.2, -2.2);
  g.fillStyle = color;
  g.fill(path);
  // Adds up to 0.9, 0.9: the light line lies inside at the upper left and is clipped off at the
  // lower right.
  g.translate(4.1, 3.1);
  g.globalAlpha *= rim;
  g.strokeStyle = LIGHT_EDGE;
  g.lineWidth = 1.1;
  g.stroke(path);
  g.restore();
}

/** Draws one layer of a figure: the dark outline first, under all parts, then the parts from far to near. */
export function drawParts(g: Canvas, parts: readonly Part[], facing: number): void {
  const view = viewOf(facing);
  const seen = parts
    .filter(part => !part.front || facing > 1)
    .map(part => ({ part, near: nearness(part, view), path: 'draw' in part ? null : outlineOf(part, view) }))
    .sort((a, b) => a.near - b.near);
  g.save();
  g.lineJoin = 'round';
  g.strokeStyle = INK;
  g.lineWidth = 3.2;
  for (const { path } of seen) if (path) g.stroke(path);
  g.restore();
  for (const { part, path } of seen) {
    if ('draw' in part) part.draw(g, view);
    else if (path) paper(g, path, part.color);
    if ('scales' in part) drawScales(g, part, view);
  }
}

/**
 * Mean depth plus bias. A part without balls would give NaN and upset the sort.
 */
const nearness = (part: Part, view: View) => part.balls.reduce((sum, ball) => sum + view.at(ball)[2], 0) / part.balls.length + part.z;

function drawScales(g: Canvas, part: PaperPart, view: View): void {
  if (!part.scales) return;
  g.save();
  g.strokeStyle = part.scales;
  g.lineWidth = 1.1;
  g.globalAlpha *= 0.55;
  for (const { x, y, r, turn } of along(part.balls, view)) {
    g.beginPath();
    g.arc(x, y, r * 0.78, turn - 1.05, turn + 1.05);
    g.stroke();
  }
  g.restore();
}
