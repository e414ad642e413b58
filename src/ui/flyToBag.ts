import { Item } from '../config/item';
import type { GridData } from '../core/GridData';
import { cm, homeScreen } from '../core/live';
import type { DisplayObject } from '../engine/DisplayObject';
import type { List } from '../engine/List';

/** More than these would only be a swarm. */
const MOST = 5;

/** What a cell shows flies to the bag. */
export function flyFrom(cell: DisplayObject & { data?: Partial<GridData> | null }): void {
  const { x, y } = cell.localToGlobal(cell.width / 2, cell.height / 2);
  homeScreen?.add3({ x, y, icon: cm.item[cell.data?.itemId ?? 0]?.[Item.icon] });
}

/** Rewards were claimed: they fly from their cells to the bag. */
export function flyToBag(rewards: List): void {
  for (const cell of rewards.cells.slice(0, MOST)) flyFrom(cell);
}
