/** Small texts kept on the device. Where storage is forbidden or full they last as long as the page. */
export class LocalCache {
  private static one?: LocalCache;

  static getInstance(): LocalCache {
    return (LocalCache.one ??= new LocalCache());
  }

  private readonly unkept = new Map<string, string>();

  getValue(key: string): string | null {
    const unkept = this.unkept.get(key);
    if (unkept !== undefined) return unkept;
    try {
      return localStorage.getItem(key);
    } catch {
      return null;
    }
  }

  putValue(key: string, value: string): void {
    try {
      localStorage.setItem(key, value);
      this.unkept.delete(key);
    } catch {
      this.unkept.set(key, value);
    }
  }
}
