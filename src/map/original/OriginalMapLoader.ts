import { clock } from '../../engine/clock';
import { ASK_AGAIN } from '../../engine/resources';
import { MapCacheManger, type TileSheet } from '../../scene/cache/MapCacheManger';
import type { OriginalTile } from './OriginalTile';

/** A sheet that tiles wait for. */
interface OriginalMapLoaderInfo {
  readonly sourceId: string;
  readonly completes: Set<OriginalTile>;
}

/** Loads tile sheets in the order in which they are asked for, one at a time. */
export class OriginalMapLoader {
  static readonly Instance = new OriginalMapLoader();

  /** How a sheet comes: from the operator's files, or drawn. */
  open: (sourceId: string) => Promise<TileSheet | null> = () => Promise.resolve(null);
  private readonly _queue = new Map<string, OriginalMapLoaderInfo>();
  /** Sheets that couldn't be had, until they are asked for again. */
  private readonly _lost = new Map<string, OriginalMapLoaderInfo>();
  private _isLoading = false;

  /** The tile gets its picture as soon as the sheet is there. */
  load(sourceId: string, tile: OriginalTile): void {
    const known = this._queue.get(sourceId) ?? this._lost.get(sourceId);
    if (known) known.completes.add(tile);
    else this._queue.set(sourceId, { sourceId, completes: new Set([tile]) });
    if (!this._isLoading) void this.loadNext();
  }

  private async loadNext(): Promise<void> {
    this._isLoading = true;
    for (const info of this._queue.values()) {
      const { sourceId, completes } = info;
      // Whoever has moved on needs it no longer.
      const wanted = [...completes].some(tile => tile.sourceid === sourceId);
      const sheet = wanted ? await this.open(sourceId) : null;
      if (this._queue.get(sourceId) !== info) {
        sheet?.dispose(); // of a map that was left: the next one may call another picture the same
        continue;
      }
      this._queue.delete(sourceId);
      if (sheet) {
        MapCacheManger.Instance.setSource(sourceId, sheet);
        for (const tile of completes) if (tile.sourceid === sourceId) tile.resetSource();
      } else if (wanted) {
        console.warn(`资源加载失败${sourceId}`);
        this._lost.set(sourceId, info);
        clock.after(ASK_AGAIN, () => {
          if (this._lost.get(sourceId) !== info) return; // of a map that was left
          this._lost.delete(sourceId);
          for (const tile of completes) if (tile.sourceid === sourceId) this.load(sourceId, tile);
        });
      }
    }
    this._isLoading = false;
  }

  /** Another map: nobody waits any more. */
  forget(): void {
    this._queue.clear();
    this._lost.clear();
  }
}
