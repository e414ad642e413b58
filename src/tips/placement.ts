interface Panel {
  x: number;
  y: number;
  readonly width: number;
  readonly height: number;
}

const MARGIN = 20;
const GAP = 8;

const widthOf = (panels: readonly Panel[]): number => panels.reduce((all, panel) => all + panel.width, 0);
export const fitsInRow = (panels: readonly Panel[], stageWidth: number): boolean => widthOf(panels) <= stageWidth - MARGIN;

/**
 * Puts panels side by side, the first one as near to its place as the stage allows. Where they would cover the touched cell, which
 * begins at `cellLeft`, they stand left of it, if there is room.
 */
export function standInRow(panels: readonly Panel[], stageWidth: number, stageHeight: number, cellLeft = 0): void {
  const [first, ...others] = panels;
  if (!first) return;
  const sum = widthOf(panels);
  if (first.x > stageWidth - sum - MARGIN && cellLeft - GAP - sum >= 0) first.x = cellLeft - GAP - sum;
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
