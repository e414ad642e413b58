import type { PaintedSheet } from '../../engine/Clip';

import { effectFigure } from './effects/kinds';
import type { Figure, Model } from './figures';
import { FIGURES } from './figures';
import { ACTION } from './pose';

/**
 * A person is put together from body, hat, veil, weapon, its glow, shield, wing, cloak and the cloud it flies on, each a sheet of its own in the same box.
 * A rider with the mount, an NPC, a creature, a pet and an effect are one sheet.
 */
export type SheetLayer = keyof typeof FIGURES | 'effect';

export interface SheetRequest extends Model {
  layer: SheetLayer;
  action: number;
  /** 0 up, then clockwise; 4 is down, toward the viewer. */
  facing: number;
}

/** All frames of one action, seen from one side. */
export interface SheetPainting extends PaintedSheet {
  /** The facing is the mirror image of what is painted: show it flipped around the foot point. */
  flip: boolean;
  additive: boolean;
  /** Half the width of the shadow on the ground; 0 for what has none. */
  shadow: number;
  /** How much higher a rider sits than a person stands: the life bar moves up by this. */
  seat: number;
}

const TIMING: Readonly<Record<number, readonly [frames: number, fps: number]>> = {
  [ACTION.idle]: [8, 8],
  [ACTION.walk]: [8, 10],
  [ACTION.run]: [8, 14],
  [ACTION.attack]: [6, 12],
  [ACTION.cast]: [6, 10],
  [ACTION.die]: [6, 10],
};

/** The sheet of a model in one action and facing. Every number has an answer: an unknown action idles, an unknown career is chosen by the model. */
export function actionSheet(request: SheetRequest): SheetPainting {
  if (request.layer === 'effect') return sheetOf(effectFigure(request), ACTION.show, 0, [8, 12]);
  const action = TIMING[request.action] ? request.action : ACTION.idle;
  return sheetOf(FIGURES[request.layer](request), action, request.facing, TIMING[action]!);
}

function sheetOf(figure: Figure, action: number, facing: number, [frames, fps]: readonly [number, number]): SheetPainting {
  const side = (((Math.trunc(facing) || 0) % 8) + 8) % 8;
  const drawn = side > 4 ? 8 - side : side;
  // A death ends with its last frame; everything else goes on with the first.
  const last = action === ACTION.die ? frames - 1 : frames;
  const { box } = figure;
  return {
    key: `${figure.key}-${action}-${drawn}`,
    frames,
    fps,
    w: 2 * box.side,
    h: box.above + box.below,
    footX: box.side,
    footY: box.above,
    flip: side > 4,
    additive: figure.additive ?? false,
    shadow: figure.shadow ?? 0,
    seat: figure.seat ?? 0,
    paint(g, frame) {
      g.save();
      g.translate(box.side, box.above);
      figure.draw(g, action, (frame % frames) / last, drawn);
      g.restore();
    },
  };
}
