import { pixiRenderer } from '../../src/engine/pixi';

const SIDE = 9;

/** How bright a picture is that comes from a worker's canvas: white, but for the most part transparent, on a dark stage. */
async function brightness(): Promise<number> {
  const canvas = document.createElement('canvas');
  const renderer = await pixiRenderer(canvas);
  renderer.resize(SIDE, SIDE, 1);
  const paper = new OffscreenCanvas(SIDE, SIDE);
  const g = paper.getContext('2d')!;
  g.fillStyle = '#ffffff33';
  g.fillRect(1, 1, SIDE - 2, SIDE - 2);
  const picture = renderer.sprite();
  picture.texture = renderer.share(paper.transferToImageBitmap(), 1);
  const root = renderer.group();
  root.addChildAt(picture, 0);
  renderer.render(root);
  const seen = Object.assign(document.createElement('canvas'), { width: SIDE, height: SIDE }).getContext('2d')!;
  seen.drawImage(canvas, 0, 0);
  return seen.getImageData(4, 4, 1, 1).data[0]!;
}

Object.assign(globalThis, { brightness });
