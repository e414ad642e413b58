/**
 * Calls ten times a second while the page is hidden, so that figures and fights keep their speed: browsers let its own timers come once a second
 * then, later once a minute, and those of a worker as before.
 */
export function hiddenBeat(run: () => void): void {
  const beat = () => document.hidden && run(); // one may still be on its way when the page is shown again
  const byItself = () => void setInterval(beat, 1000);
  try {
    const worker = new Worker(new URL('./beatWorker.ts', import.meta.url), { type: 'module' });
    const tell = () => worker.postMessage(document.hidden);
    worker.onmessage = beat;
    worker.onerror = byItself;
    document.addEventListener('visibilitychange', tell);
    tell();
  } catch {
    byItself(); // hosts without workers
  }
}
