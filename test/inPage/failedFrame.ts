import { pixiRenderer } from '../../src/engine/pixi';

const SIDE = 40;

/** Draws a red picture within a mask, lets a frame fail on a texture that is gone, and tells what the next frame shows. */
export async function afterFailure(): Promise<{ failed: boolean; before: number[]; after: number[] }> {
  const canvas = document.createElement('canvas');
  const renderer = await pixiRenderer(canvas);
  renderer.resize(SIDE, SIDE, 1);
  const paper = new OffscreenCanvas(SIDE, SIDE).getContext('2d', { willReadFrequently: true })!;
  const red = Object.assign(document.createElement('canvas'), { width: SIDE, height: SIDE });
  const g = red.getContext('2d')!;
  g.fillStyle = '#ff0000';
  g.fillRect(0, 0, SIDE, SIDE);
  const root = renderer.group();
  const window = renderer.group();
  const mask = renderer.shape();
  mask.fillRect(0, 0, SIDE, SIDE, 0xffffff, 1);
  root.addChildAt(window, 0);
  root.addChildAt(mask, 1);
  window.mask = mask;
  const sprite = renderer.sprite();
  window.addChildAt(sprite, 0);
  const look = () => {
    renderer.render(root);
    paper.drawImage(canvas, 0, 0);
    return [...paper.getImageData(SIDE / 2, SIDE / 2, 1, 1).data];
  };
  sprite.texture = renderer.texture(red, 1);
  const before = look();
  const gone = renderer.texture(red, 1);
  sprite.texture = gone;
  (gone as unknown as { source: { destroy(): void } }).source.destroy();
  let failed = false;
  try {
    look();
  } catch {
    failed = true;
  }
  sprite.texture = renderer.texture(red, 1);
  return { failed, before, after: look() };
}
