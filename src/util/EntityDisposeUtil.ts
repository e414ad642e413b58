import { guarded } from '../engine/clock';

/** Disposes what leaves the map bit by bit, so that a heap of drops doesn't cost a frame. */
export class EntityDisposeUtil {
  static readonly Instance = new EntityDisposeUtil();

  private readonly _tasks: { dispose(): void }[] = [];

  addTask(object: { dispose(): void }): void {
    if (!this._tasks.includes(object)) this._tasks.push(object);
  }

  /** How many of a queue are disposed in one logic update. */
  getCleanCount(waiting: number): number {
    if (waiting > 150) return 30;
    if (waiting > 100) return 20;
    return waiting > 50 ? 10 : 5;
  }

  update(_gameTime?: unknown): void {
    this.dispose(this.getCleanCount(this._tasks.length));
  }

  disposeAll(): void {
    this.dispose(this._tasks.length);
  }

  /** Disposes the latest ones. */
  private dispose(count: number): void {
    for (const object of this._tasks.splice(Math.max(0, this._tasks.length - count)).reverse())
      guarded('disposing an entity', () => object.dispose());
  }
}
