import { reloadPage } from '../core/host';
import { clock } from '../engine/clock';
import type { Stage } from '../engine/Stage';

/** So many seconds in a row the screen may stay dark before the player's eyes while he types nothing. */
const DARK = 15;
/** A page that loses its graphics within so many milliseconds would lose them again after each load. */
const SOON = 60_000;

/** Words of the page, since the stage can't show any. A tap on them loads it anew. */
function words(): HTMLElement {
  const textContent = '画面中断了。请点这里重新打开游戏；若仍没有画面，请先关闭其他应用。';
  const shown = Object.assign(document.createElement('p'), { id: 'needs', textContent, onclick: () => reloadPage() });
  shown.style.animation = 'none';
  return shown;
}

/** Some phones take the graphics of a page and never give them back to it: then it is loaded anew, or says why it stays dark. */
export function leaveDark(stage: Stage): void {
  const canvas = stage.canvas!;
  let timer = 0;
  let said: HTMLElement | null = null;
  canvas.addEventListener('webglcontextlost', () => {
    const isSoon = clock.now < SOON;
    let seconds = 0;
    timer = clock.every(1000, () => {
      seconds = document.hidden || stage.typing ? 0 : seconds + 1;
      if (seconds !== DARK || said) return;
      if (!isSoon) return reloadPage();
      document.getElementById('needs')?.remove(); // the page's own, while the program still starts
      canvas.replaceWith((said = words()));
    });
  });
  canvas.addEventListener('webglcontextrestored', () => {
    clock.cancel(timer);
    said?.replaceWith(canvas);
    said = null;
  });
}
