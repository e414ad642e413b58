/** Holds one scene message while it waits in the queue. Holders are used again, so that a burst makes no new ones. */
export class HandleData {
  private static readonly pool: HandleData[] = [];

  type: number | null = null;
  msg: unknown = null;

  static instance(): HandleData {
    return HandleData.pool.pop() ?? new HandleData();
  }

  dispose(): void {
    this.type = null;
    this.msg = null;
    HandleData.pool.push(this);
  }
}
