/** The global numbered events. Window buttons, home screen and connection meet here without knowing each other. */
export const GameEvent = {
  /** Stage resized: { w, h }. */
  RESIZE: 1,
  CONNECTION_LOST: 2,
  CONNECTION_FAILED: 3,
  MEMORY_WARNING: 4,
  /** What is left of a store row today, as the zone tells it. */
  STORE_ROW_LEFT: 5,
  RECONNECTED: 6,
  ADD_BUTTON: 7,
  REMOVE_BUTTON: 8,
  /** Re-check the home activity button with the given id, or all of them. */
  CHECK_BUTTON: 9,
  DRAG_START: 13,
  DRAG_END: 14,
} as const;

export interface IEventListener {
  centerEventHandler(eventId: number, data?: unknown): void;
}

const listeners = new Map<number, readonly IEventListener[]>();

export const GameEventCenter = {
  /** How many listen: what a closed window must not leave behind. */
  get listenerCount(): number {
    return [...listeners.values()].reduce((sum, list) => sum + list.length, 0);
  },

  addListener(eventId: number, listener: IEventListener): void {
    const known = listeners.get(eventId) ?? [];
    if (!known.includes(listener)) listeners.set(eventId, [...known, listener]);
  },

  removeListener(eventId: number, listener: IEventListener): void {
    listeners.set(
      eventId,
      (listeners.get(eventId) ?? []).filter(one => one !== listener),
    );
  },

  /** Calls the listeners at once, in the order they came. A listener may leave while it is called. */
  dispatch(eventId: number, data?: unknown): void {
    for (const listener of listeners.get(eventId) ?? []) {
      if (!listeners.get(eventId)?.includes(listener)) continue;
      try {
        listener.centerEventHandler(eventId, data);
      } catch (error) {
        console.error(`listener of event ${eventId} failed:`, error);
      }
    }
  },
};
