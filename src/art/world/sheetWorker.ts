import '../../core/standIns';
import { paintSheet } from './paintSheet';
import { type SheetOrder, sheetOf } from './sheetOrder';

/** Runs beside the game and paints one sheet after the other. What can't be painted is answered with nothing. */
addEventListener('message', ({ data }: MessageEvent<SheetOrder>) => {
  try {
    const { canvas, frames } = paintSheet(sheetOf(data), data.resolution, (w, h) => new OffscreenCanvas(w, h));
    const picture = canvas.transferToImageBitmap();
    postMessage({ picture, frames }, { transfer: [picture] });
  } catch (error) {
    console.error('painting', data, error);
    postMessage(null);
  }
});
