import { uim } from './live';
import { UIData } from './UIData';

const asData = (told: readonly unknown[]): [] | [UIData] => (told.length > 0 ? [new UIData(told[0] ?? null, ...told.slice(1))] : []);

/**
 * The way into a window: its type, and what it wants to be told. The first thing told is the window's value, the others are
 * its arguments; the first of these is the start tab of a tabbed window. Each feature has its doors in its own `doors.ts`.
 */
export class Door<Told extends readonly unknown[] = []> {
  constructor(readonly type: number) {}

  open(...told: Told): ReturnType<typeof uim.show> {
    return uim.show(this.type, ...asData(told));
  }
  toggle(...told: Told): ReturnType<typeof uim.showOrHide> {
    return uim.showOrHide(this.type, ...asData(told));
  }
  close(): void {
    uim.hide(this.type);
  }
  /** The window while it stands; none before there are windows. */
  get window(): ReturnType<typeof uim.getUI> {
    return uim?.getUI(this.type);
  }
  /** What the window was opened with. */
  toldTo({ opd }: { opd: UIData | null }): Partial<Told> {
    return [opd?.data, ...(opd?.args ?? [])] as unknown as Partial<Told>;
  }
}
