import { GameEvent, GameEventCenter, type IEventListener } from '../core/GameEventCenter';
import { gd } from '../core/live';
import type { IObserver } from '../core/Subject';
import type { DisplayObject, Point } from '../engine/DisplayObject';
import type { DragEventData } from './DragManager';

const FROM_BAG = 1;

/** An item of the bag that is let go over a slot of the own character is worn there. */
export class SlotDrops implements IObserver, IEventListener {
  private slot = 0;

  /** `slotAt` names a slot for places that are no cells. */
  constructor(
    private readonly area: DisplayObject,
    private readonly slotAt: (itemId: number, point: Point) => number = () => 0,
  ) {
    gd.player.addObserver(this);
    GameEventCenter.addListener(GameEvent.DRAG_END, this);
  }

  /** A cell tells that something is let go over its slot. */
  update(id: number, data?: unknown): void {
    if (id === gd.player.news.overSlot) this.slot = Number(data) || 0;
  }

  centerEventHandler(_event: number, data?: unknown): void {
    const drag = data as DragEventData;
    const { targetData, from, stopP } = drag;
    const over = this.slot;
    this.slot = 0;
    const { id, lid } = targetData;
    if (from !== FROM_BAG || !lid || !stopP || !drag.isOver(this.area)) return;
    const slot = over || this.slotAt(id, stopP);
    if (slot) gd.player.wearEquip(1, gd.player.uid, slot, lid);
  }

  dispose(): void {
    gd.player.removeObserver(this);
    GameEventCenter.removeListener(GameEvent.DRAG_END, this);
  }
}
