import '../ui/frames';
import { js_gameVars } from '../core/settings';
import type { DisplayObject } from '../engine/DisplayObject';
import { FpsPanel } from '../engine/FpsPanel';
import { Group } from '../engine/Group';
import { openStage } from '../engine/page';
import type { Stage } from '../engine/Stage';
import { backKey } from '../ui/backKey';
import { leaveDark } from './leaveDark';
import { ZaRaMain } from './ZaRaMain';

/** The cross of what lies in front. */
function cross(view: DisplayObject): DisplayObject | undefined {
  if (!view.visible) return undefined;
  if (view.name.startsWith('btn_close')) return view;
  const within = view instanceof Group ? view.children.map(cross) : [];
  return within.findLast(found => found);
}

/** Before the game begins, the back key of a phone presses the cross of what the player has opened. */
function closeByKey(stage: Stage): void {
  backKey.front = { count: () => (cross(stage) ? 1 : 0), close: () => stage.touches.press(cross(stage)!) };
  backKey.listen();
}

/** Starts the program in the element of the page that is marked for it. */
export async function start(): Promise<void> {
  const player = document.querySelector<HTMLElement>('[data-entry="zara.ZaRaMain"]')!;
  const { width, height, frameRate, fps } = player.dataset;
  const needs = document.getElementById('needs');
  const stage = await openStage(player, { width: Number(width) || 1136, height: Number(height) || 640 }).catch(error => {
    if (needs) needs.style.animation = 'none';
    throw error;
  });
  closeByKey(stage);
  leaveDark(stage);
  stage.frameRate = Number(frameRate) || 60;
  await new ZaRaMain(stage).onAddToStage();
  needs?.remove();
  if (fps && js_gameVars.debug) stage.addChild(new FpsPanel(fps));
}
