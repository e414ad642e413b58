import type { PaintedSheet } from '../art/world/paintSheet';
import type { SheetRequest } from '../art/world/sheets';
import { beside } from '../engine/pictures';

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

/** Has a sheet painted beside the game, so that no frame waits for it. Nothing comes when it can't be painted. */
export function paintedSheet(request: SheetRequest, resolution: number): Promise<PaintedSheet | null> {
  worker ??= start();
  worker.postMessage({ request, resolution });
  return beside(new Promise<PaintedSheet | null>(answer => asked.push(answer)));
}
