import { uim } from './live';
import { UIData } from './UIData';

/** A window lacks what it is about. */
export class Untold extends Error {}

/**
 * What a window or a page wants to be told: one form for whoever shows it and for itself. The first thing told is its value,
 * the others are its arguments; the first of these is the start tab of a tabbed window.
 */
export class Brief<Told extends readonly unknown[]> {
  /** The type is that of a window which its owner opens by himself, several at a time: the window manager knows none of them. */
  constructor(readonly type = 0) {}

  /** For `show` of a page. */
  tell(...told: Told): UIData {
    return new UIData(told[0] ?? null, ...told.slice(1));
  }
  /** What a window or page was told; operators' links and tables may leave out everything. */
  toldTo({ opd }: { opd: UIData | null }): Partial<Told> {
    return [opd?.data, ...(opd?.args ?? [])].map(one => one ?? undefined) as readonly unknown[] as Partial<Told>;
  }
  /** The value without which a window has nothing to show: it closes again when it wasn't told any. */
  neededBy(window: { opd: UIData | null }): NonNullable<Told[0]> {
    const [value] = this.toldTo(window);
    if (value === undefined || value === null) throw new Untold('it lacks what it is about');
    return value as NonNullable<Told[0]>;
  }
}

/** The way into a window: its type, and what it wants to be told. Each feature has its doors in its own `doors.ts`. */
export class Door<Told extends readonly unknown[] = []> extends Brief<Told> {
  constructor(type: number) {
    super(type);
  }

  open(...told: Told): ReturnType<typeof uim.show> {
    return uim.show(this.type, ...(told.length > 0 ? [this.tell(...told)] : []));
  }
  /** From a place that the player is about to leave: the window stands open when he is back. */
  openWayBack(...told: Told): ReturnType<typeof uim.show> {
    return uim.showWayBack(this.type, ...(told.length > 0 ? [this.tell(...told)] : []));
  }
  toggle(...told: Told): ReturnType<typeof uim.showOrHide> {
    return uim.showOrHide(this.type, ...(told.length > 0 ? [this.tell(...told)] : []));
  }
  close(): void {
    uim.hide(this.type);
  }
  /** The window while it stands; none before there are windows. */
  get window(): ReturnType<typeof uim.getUI> {
    return uim?.getUI(this.type);
  }
}
