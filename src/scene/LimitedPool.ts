/** Something that is used again and again. */
export interface ILimitedPoolItem {
  /** Forgets whom it served. */
  returnToPool(): void;
  /** Ends it for good: the pool is full. */
  disposePermanent?(): void;
}

/** Lends objects that come and go all the time, and keeps a limited number of those that come back. */
export class LimitedPool<T extends ILimitedPoolItem> {
  private readonly held: T[] = [];

  constructor(
    private readonly make: new () => T,
    private max: number,
  ) {}

  pop(): T {
    return this.held.pop() ?? new this.make();
  }

  push(item: T): void {
    if (this.held.includes(item)) return;
    item.returnToPool();
    if (this.held.length < this.max) this.held.push(item);
    else item.disposePermanent?.();
  }

  get length(): number {
    return this.held.length;
  }
}
