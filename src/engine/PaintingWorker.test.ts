import { expect, test, vi } from 'vitest';
import { PaintingWorker } from './PaintingWorker';

test('where a page may have no worker it paints by itself', async () => {
  vi.stubGlobal(
    'OffscreenCanvas',
    class {
      getContext = () => ({});
    },
  );
  const told = vi.spyOn(console, 'warn').mockReturnValue();
  const refused = vi.fn(() => {
    throw new Error('the frame belongs to no site');
  });
  const painter = new PaintingWorker<number, number>(refused, async request => request * 2);
  const painted = [await painter.paint(1), await painter.paint(2)];
  vi.unstubAllGlobals();
  expect([painted, refused.mock.calls.length, told.mock.calls.length]).toEqual([[2, 4], 1, 1]);
});
