import { type PaintedSheet, paintSheet } from '../art/world/paintSheet';
import { actionSheet, type SheetRequest } from '../art/world/sheets';
import { guarded } from '../engine/clock';
import { beside, whenIdle } from '../engine/pictures';

interface Order {
  request: SheetRequest;
  resolution: number;
  answer(sheet: PaintedSheet | null): void;
}

/** Answers come in the order of the requests. */
const asked: Order[] = [];
/** None when this browser's workers can't paint, or when theirs has failed: then the page does it, between frames. */
let worker: Worker | null | undefined;

function start(): Worker | null {
  if (typeof OffscreenCanvas === 'undefined' || !new OffscreenCanvas(1, 1).getContext('2d')) return null;
  const made = new Worker(new URL('../art/world/sheetWorker.ts', import.meta.url), { type: 'module' });
  made.onmessage = ({ data }: MessageEvent<PaintedSheet | null>) => asked.shift()?.answer(data);
  made.onerror = event => {
    console.error('the painter of figures has stopped:', event.message);
    worker = null;
    for (const { request, resolution, answer } of asked.splice(0)) void paintHere(request, resolution).then(answer);
  };
  return made;
}

const paintHere = (request: SheetRequest, resolution: number): Promise<PaintedSheet | null> =>
  new Promise(done =>
    whenIdle(() => {
      guarded('painting a figure', () => {
        const make = (width: number, height: number) => Object.assign(document.createElement('canvas'), { width, height });
        const { canvas, frames } = paintSheet(actionSheet(request), resolution, make);
        done({ picture: canvas, frames });
      });
      done(null);
      return true;
    }),
  );

/** Has a sheet painted beside the game, so that no frame waits for it. Nothing comes when it can't be painted. */
export function paintedSheet(request: SheetRequest, resolution: number): Promise<PaintedSheet | null> {
  if (worker === undefined) worker = start();
  if (!worker) return paintHere(request, resolution);
  worker.postMessage({ request, resolution });
  return beside(new Promise<PaintedSheet | null>(answer => asked.push({ request, resolution, answer })));
}
