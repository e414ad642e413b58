import { beside } from './pictures';

interface Order<Request, Painted> {
  request: Request;
  answer(painted: Promise<Painted | null> | Painted | null): void;
}

/**
 * A worker that paints beside the game, so that no frame waits. It answers each request once, in their order, and with nothing when
 * that can't be painted. What workers of this browser can't do is done `here`.
 */
export class PaintingWorker<Request, Painted> {
  private readonly asked: Order<Request, Painted>[] = [];
  /** None when workers can't paint, or when this one has failed. */
  private worker: Worker | null | undefined;

  constructor(
    private readonly open: () => Worker,
    private readonly here: (request: Request) => Promise<Painted | null>,
  ) {}

  /** Starts the worker, so that the first request needn't wait for its program. */
  wake(): void {
    if (this.worker === undefined) this.worker = this.start();
  }

  paint(request: Request): Promise<Painted | null> {
    this.wake();
    if (!this.worker) return this.here(request);
    this.worker.postMessage(request);
    return beside(new Promise(answer => this.asked.push({ request, answer })));
  }

  private start(): Worker | null {
    if (typeof OffscreenCanvas === 'undefined' || !new OffscreenCanvas(1, 1).getContext('2d')) return null;
    let worker: Worker;
    try {
      worker = this.open();
    } catch (error) {
      console.warn('there can be no worker here, so the page paints:', error); // in a frame that counts as no site
      return null;
    }
    worker.onmessage = ({ data }: MessageEvent<Painted | null>) => this.asked.shift()?.answer(data);
    worker.onerror = event => {
      console.error('a painter has stopped:', event.message);
      this.worker = null;
      for (const { request, answer } of this.asked.splice(0)) answer(this.here(request));
    };
    return worker;
  }
}
