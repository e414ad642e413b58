import '../ui/frames';
import { js_gameVars } from '../core/settings';
import { FpsPanel } from '../engine/FpsPanel';
import { openStage } from '../engine/page';
import { ZaRaMain } from './ZaRaMain';

/** Starts the program in the element of the page that is marked for it. */
export async function start(): Promise<void> {
  const player = document.querySelector<HTMLElement>('[data-entry="zara.ZaRaMain"]')!;
  const { width, height, frameRate, fps } = player.dataset;
  const needs = document.getElementById('needs');
  const stage = await openStage(player, { width: Number(width) || 1136, height: Number(height) || 640 }).catch(error => {
    if (needs) needs.style.animation = 'none';
    throw error;
  });
  stage.frameRate = Number(frameRate) || 60;
  await new ZaRaMain(stage).onAddToStage();
  needs?.remove();
  if (fps && js_gameVars.debug) stage.addChild(new FpsPanel(fps));
}
