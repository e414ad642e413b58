import type { CallBack0 } from '../core/callbacks';
import { clock, guarded } from '../engine/clock';

const SECOND = 1000;
const MOST_TICKS = 3;

/**
 * Runs tasks once for every second of game time. After a stall it owes each task the seconds since the task came and pays
 * them back, three at most in one update, so that whoever counts seconds stays right.
 */
export class SecondTimerUtil {
  private static one?: SecondTimerUtil;

  static get instance(): SecondTimerUtil {
    return (SecondTimerUtil.one ??= new SecondTimerUtil());
  }

  private lastId = 0;
  /** Each with the game time up to which it has had its seconds. */
  private readonly tasks = new Map<number, { task: CallBack0; until: number }>();
  /** Game time at which the last whole second ended; 0 before the first update. */
  private lastTime = 0;

  /** Registers a task and gives its id, which is above 0. */
  addSecondTask(task: CallBack0): number {
    this.tasks.set(++this.lastId, { task, until: clock.now });
    return this.lastId;
  }

  /** Takes a task back; ids that are over, and 0, are harmless. */
  removeTask(id: number): void {
    this.tasks.delete(id);
  }

  length(): number {
    return this.tasks.size;
  }

  updateLogic({ totalGameTime: now }: { totalGameTime: number }): void {
    if (!this.lastTime || now < this.lastTime) {
      this.lastTime = now;
      for (const one of this.tasks.values()) one.until = now;
    }
    while (now - this.lastTime > SECOND) this.lastTime += SECOND;
    for (let ticks = 0; ticks < MOST_TICKS; ticks++) this.tick();
  }

  /** Runs the tasks that are owed a second, in the order they came. One that is added meanwhile waits for the next second. */
  private tick(): void {
    const newest = this.lastId;
    for (const [id, one] of this.tasks) {
      if (id > newest) break;
      if (one.until >= this.lastTime) continue;
      one.until += SECOND;
      guarded(`second task ${id}`, () => one.task.exec());
    }
  }
}
