import { guarded } from '../../engine/clock';
import { PaintingWorker } from '../../engine/PaintingWorker';
import { whenIdle } from '../../engine/pictures';
import { type CutSheet, paintSheet } from './paintSheet';
import { type SheetOrder, sheetOf } from './sheetOrder';

/** Has sheets painted beside the game. Nothing comes when one can't be painted. */
export const sheetPainter = new PaintingWorker<SheetOrder, CutSheet>(
  () => new Worker(new URL('./sheetWorker.ts', import.meta.url), { type: 'module' }),
  order =>
    new Promise(done =>
      whenIdle(() => {
        guarded('painting a sheet', () => {
          const make = (width: number, height: number) => Object.assign(document.createElement('canvas'), { width, height });
          const { canvas, frames } = paintSheet(sheetOf(order), order.resolution, make);
          done({ picture: canvas, frames });
        });
        done(null);
        return true;
      }),
    ),
);
