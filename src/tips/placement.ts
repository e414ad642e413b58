interface Panel {
  x: number;
  y: number;
  readonly width: number;
  readonly height: number;
}

const MARGIN = 20;

/** Puts panels side by side, the first one as near to its place as the stage allows. */
export function standInRow(panels: readonly Panel[], stageWidth: number, stageHeight: number): void {
  const [first, ...others] = panels;
  if (!first) return;
  const sum = panels.reduce((all, panel) => all + panel.width, 0);
  const lowest = stageHeight - Math.max(...panels.map(panel => panel.height)) - MARGIN;
  first.x = Math.max(0, Math.min(first.x, stageWidth - sum - MARGIN));
  first.y = Math.max(0, Math.min(first.y, lowest));
  let x = first.x + first.width;
  for (const panel of others) {
    panel.x = x;
    panel.y = first.y;
    x += panel.width;
  }
}
