/** A thing in the cache, as its users hold it. */
export interface CacheItem<T> {
  readonly key: string;
  readonly data: T;
  size: number;
  users: number;
  /** From this time on it may be freed, unless somebody uses it. */
  free: number;
}

/** Things that are costly to load, by their key. Who uses them keeps them; the others are freed some at a time. */
export class CacheCollection<T> {
  /** Who was used last stands last. */
  private readonly _items = new Map<string, CacheItem<T>>();
  private bytes = 0;

  constructor(
    private readonly destroy: (data: T) => void,
    /** How many things stay, for collections that are limited by number. */
    public cacheMax = Number.POSITIVE_INFINITY,
  ) {}

  get length(): number {
    return this._items.size;
  }
  get size(): number {
    return this.bytes;
  }

  /** Takes a thing that has no user yet; it may be freed from `free` on. An older one under the key ends with its last user. */
  add(key: string, data: T, size = 0, free = 0): CacheItem<T> {
    this.forget(key);
    const item = { key, data, size, users: 0, free };
    this._items.set(key, item);
    this.bytes += size;
    return item;
  }

  get(key: string): CacheItem<T> | undefined {
    return this._items.get(key);
  }
  getData(key: string): T | undefined {
    return this._items.get(key)?.data;
  }
  holds(item: CacheItem<T>): boolean {
    return this._items.get(item.key) === item;
  }

  /** How much it weighs is known once it has been loaded. */
  weigh(item: CacheItem<T>, size: number): void {
    if (this.holds(item)) this.bytes += size - item.size;
    item.size = size;
  }

  addReference(item: CacheItem<T>): void {
    item.users++;
  }

  /** One user less. What the last one leaves stays until `free`, or ends at once when the cache has forgotten it. */
  removeReference(item: CacheItem<T>, free: number): void {
    if (--item.users > 0) return;
    item.free = free;
    if (!this.holds(item)) return this.destroy(item.data);
    this._items.delete(item.key);
    this._items.set(item.key, item);
  }

  /** Frees at most `count` things whose time is over, or with `force` any that nobody uses. */
  clearSomeByTime(count: number, now: number, force = false): void {
    let left = count;
    for (const item of this._items.values()) {
      if (left <= 0) return;
      if (item.users > 0 || (!force && item.free > now)) continue;
      this.forget(item.key);
      left--;
    }
  }

  /** Brings the number down to the limit; what is in use stays. */
  clearLimit(): void {
    for (const item of this._items.values()) {
      if (this._items.size <= this.cacheMax) return;
      if (item.users <= 0) this.forget(item.key);
    }
  }

  /** Forgets one thing before its time. */
  remove(item: CacheItem<T>): void {
    if (this.holds(item)) this.forget(item.key);
  }

  /** Forgets everything. What is in use ends with its last user. */
  clear(): void {
    for (const key of [...this._items.keys()]) this.forget(key);
  }

  private forget(key: string): void {
    const item = this._items.get(key);
    if (!item) return;
    this._items.delete(key);
    this.bytes -= item.size;
    if (item.users <= 0) this.destroy(item.data);
  }
}
