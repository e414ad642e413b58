/** Small texts kept on the device. A host without storage, or with a full one, is as good as an empty one. */
export class LocalCache {
  private static one?: LocalCache;

  static getInstance(): LocalCache {
    return (LocalCache.one ??= new LocalCache());
  }

  getValue(key: string): string | null {
    try {
      return localStorage.getItem(key);
    } catch {
      return null;
    }
  }

  putValue(key: string, value: string): void {
    try {
      localStorage.setItem(key, value);
    } catch {
      // What can't be kept is asked for again.
    }
  }
}
