import { GameEvent, GameEventCenter, type IEventListener } from '../core/GameEventCenter';
import { gd, mStage } from '../core/live';
import type { DisplayObject, Point } from '../engine/DisplayObject';
import { List } from '../engine/List';
import type { DragEventData } from './DragManager';
import { EquipItemRender } from './item/EquipItemRender';

const FROM_BAG = 1;

/** What a page takes beside the cells of its lists. */
interface Places {
  /** The lists whose cells take pieces; without them all do. */
  lists?: readonly DisplayObject[];
  /** The slot of a place that is no cell of a list. */
  slotAt?: (itemId: number, point: Point) => number;
}

/** An item of the bag that is let go over a slot of the own character is worn there. */
export class SlotDrops implements IEventListener {
  constructor(
    private readonly page: DisplayObject,
    private readonly places: Places = {},
  ) {
    GameEventCenter.addListener(GameEvent.DRAG_END, this);
  }

  centerEventHandler(_event: number, data?: unknown): void {
    const drag = data as DragEventData;
    const { targetData, from, stopP } = drag;
    const { id, lid } = targetData;
    if (from !== FROM_BAG || !lid || !stopP || !drag.isOver(this.page)) return;
    const slot = this.cellAt(stopP) || this.places.slotAt?.(id, stopP) || 0;
    if (slot > 0) gd.player.wearEquip(1, gd.player.uid, slot, lid);
  }

  /** The slot of the cell at a point, as far as it stands in a list that takes pieces. */
  private cellAt({ x, y }: Point): number {
    for (let at: DisplayObject | null = mStage.touches.find(x, y); at && at !== this.page; at = at.parent)
      if (at instanceof EquipItemRender && at.parent instanceof List)
        return !this.places.lists || this.places.lists.includes(at.parent) ? (at.data?.index ?? 0) : 0;
    return 0;
  }

  dispose(): void {
    GameEventCenter.removeListener(GameEvent.DRAG_END, this);
  }
}
