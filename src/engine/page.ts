import { pixiRenderer } from './pixi';
import { Stage, type StageSize } from './Stage';
import { soundPlayer } from './sound';
import { useRenderer } from './view';

/** Opens a stage in an element of the page. Nothing of the display tree may be made before. */
export async function openStage(host: HTMLElement, design?: StageSize): Promise<Stage> {
  const canvas = document.createElement('canvas');
  useRenderer(await pixiRenderer(canvas));
  const stage = new Stage(design);
  stage.attach(host, canvas);
  for (const end of ['pointerup', 'touchend', 'keyup']) addEventListener(end, () => soundPlayer.unlock());
  return stage;
}
