import type { CallBack0 } from '../core/callbacks';
import { guarded } from '../engine/clock';

const SECOND = 1000;
const MOST_TICKS = 3;

/**
 * Runs tasks once for every second of game time. After a stall it owes a tick for each second and pays
 * them back, three at most in one update, so that whoever counts seconds stays right.
 */
export class SecondTimerUtil {
  private static one?: SecondTimerUtil;

  static get instance(): SecondTimerUtil {
    return (SecondTimerUtil.one ??= new SecondTimerUtil());
  }

  private lastId = 0;
  private readonly tasks = new Map<number, CallBack0>();
  /** Game time up to which seconds have been counted; 0 before the first update. */
  private lastTime = 0;

  /** Registers a task and gives its id, which is above 0. */
  addSecondTask(task: CallBack0): number {
    this.tasks.set(++this.lastId, task);
    return this.lastId;
  }

  /** Takes a task back; ids that are over, and 0, are harmless. */
  removeTask(id: number): void {
    this.tasks.delete(id);
  }

  length(): number {
    return this.tasks.size;
  }

  updateLogic(gameTime: { totalGameTime: number }): void {
    const now = gameTime.totalGameTime;
    let elapsed = this.lastTime ? now - this.lastTime : 0;
    for (let ticks = 0; elapsed > SECOND && ticks < MOST_TICKS; ticks++) {
      this.tick();
      elapsed -= SECOND;
    }
    this.lastTime = now - Math.max(0, elapsed);
  }

  /** Runs the tasks in the order they came. One that is added meanwhile waits for the next tick. */
  private tick(): void {
    const newest = this.lastId;
    for (const [id, task] of this.tasks) {
      if (id > newest) break;
      guarded(`second task ${id}`, () => task.exec());
    }
  }
}
