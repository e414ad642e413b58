import '../../core/standIns';
import { paintSheet } from './paintSheet';
import { actionSheet, type SheetRequest } from './sheets';

/** Runs beside the game and paints one sheet after the other. What can't be painted is answered with nothing. */
addEventListener('message', ({ data }: MessageEvent<{ request: SheetRequest; resolution: number }>) => {
  try {
    const { canvas, frames } = paintSheet(actionSheet(data.request), data.resolution, (w, h) => new OffscreenCanvas(w, h));
    const picture = canvas.transferToImageBitmap();
    postMessage({ picture, frames }, { transfer: [picture] });
  } catch (error) {
    console.error('painting', data.request, error);
    postMessage(null);
  }
});
