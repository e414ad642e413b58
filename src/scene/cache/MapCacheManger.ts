import { clock } from '../../engine/clock';
import type { Texture } from '../../engine/view';

/** The pictures of one file, by name. */
export interface TileSheet {
  getTexture(name: string): Texture | undefined;
  dispose(): void;
}

export interface MapCacheItem {
  readonly sp: TileSheet;
  /** How many tiles show a picture of it. */
  isuse: number;
  /** When its last tile let go; 0 while it was never shown. */
  outtime: number;
}

/** What nobody shows any more stays for so long, in milliseconds. */
const KEEP = 500_000;

/** The tile sheets of the present map with the number of tiles that show each. */
export class MapCacheManger {
  static readonly Instance = new MapCacheManger();

  readonly sources = new Map<string, MapCacheItem>();

  setSource(key: string, sp: TileSheet): void {
    this.sources.get(key)?.sp.dispose();
    this.sources.set(key, { sp, isuse: 0, outtime: clock.now });
  }

  /** One tile more shows a picture of the sheet; null for a sheet that isn't here. */
  useOneSource(key: string): MapCacheItem | null {
    const source = this.sources.get(key) ?? null;
    if (source) source.isuse++;
    return source;
  }

  /** A tile lets go of its sheet. */
  leave(source: MapCacheItem): void {
    if (--source.isuse <= 0) source.outtime = clock.now;
  }

  checksourceByTime(): void {
    for (const [key, source] of this.sources) {
      if (source.isuse > 0 || source.outtime + KEEP >= clock.now) continue;
      source.sp.dispose();
      this.sources.delete(key);
    }
  }

  clearAll(): void {
    for (const source of this.sources.values()) source.sp.dispose();
    this.sources.clear();
  }
}
