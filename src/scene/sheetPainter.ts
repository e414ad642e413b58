import { type PaintedSheet, paintSheet } from '../art/world/paintSheet';
import { actionSheet, type SheetRequest } from '../art/world/sheets';
import { guarded } from '../engine/clock';
import { beside, whenIdle } from '../engine/pictures';

type Answer = (sheet: PaintedSheet | null) => void;

/** Answers come in the order of the requests. */
const asked: Answer[] = [];
let worker: Worker | undefined;

function start(): Worker {
  const made = new Worker(new URL('../art/world/sheetWorker.ts', import.meta.url), { type: 'module' });
  made.onmessage = ({ data }: MessageEvent<PaintedSheet | null>) => asked.shift()?.(data);
  made.onerror = event => {
    console.error('the painter of figures has stopped:', event.message);
    worker = undefined;
    for (const answer of asked.splice(0)) answer(null);
  };
  return made;
}

/** Browsers whose workers can't paint let the page do it, between frames. */
const workersPaint = (): boolean => typeof OffscreenCanvas !== 'undefined' && new OffscreenCanvas(1, 1).getContext('2d') !== null;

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
  if (!worker && !workersPaint()) return paintHere(request, resolution);
  worker ??= start();
  worker.postMessage({ request, resolution });
  return beside(new Promise<PaintedSheet | null>(answer => asked.push(answer)));
}
