import { setting, texts } from '../../config/setting';
import { Capability } from '../../core/Capability';
import { GameDefine } from '../../core/GameDefine';
import { GameEvent, GameEventCenter, type IEventListener } from '../../core/GameEventCenter';
import { type FrameMember, sounds } from '../../core/live';
import { js_gameVars, Vars } from '../../core/settings';
import type { Sheet } from '../../engine/Clip';
import { clock } from '../../engine/clock';
import { type Picture, release } from '../../engine/pictures';
import { CacheCollection, type CacheItem } from './CacheCollection';
import { ImageCacheManager } from './ImageCacheManager';
import { MapCacheManger } from './MapCacheManger';

/** A sheet of figures or effects, as an animation holds it. */
export type SkinItem = CacheItem<Sheet>;

const MB = 1_048_576;
/** Sheets that one sweep frees, and from how many on it frees more. */
const FEW = 20;
const MORE = 30;
const MANY = 100;
/** Platforms with little memory, on which the pictures of figures out of sight are given back as soon as too many are loaded. */
const clearing = setting(370101, texts());
const AFTER_CLEARING = 2000;

/** Models of effects stay longer: the same skill is cast again and again. */
const isEffect = (model: number): boolean => model >= 10_000 && model <= 19_999;

/** Keeps what the world draws within the memory of the device: sheets of figures, ground pictures, pictures of windows. */
export class CacheManager implements FrameMember, IEventListener {
  static readonly Instance = new CacheManager();

  readonly skinCache = new CacheCollection<Sheet>(sheet => sheet.destroy());
  /** It holds its pictures, so that they stay while nobody shows them. */
  readonly mapCache = new CacheCollection<Picture>(picture => release(picture, true), GameDefine.MAX_MAP_CACHE);
  private _offTime = 2000;
  private _count = 0;
  private _nextUpdate = 0;

  /** Takes the limits of the device and hears when memory runs out. */
  init(): void {
    this.mapCache.cacheMax = GameDefine.MAX_MAP_CACHE;
    if (Capability.iosH5LowMemory) {
      this._offTime = 1000;
      Capability.CLEAR_MAX_NUM = 30;
    }
    GameEventCenter.addListener(GameEvent.MEMORY_WARNING, this);
  }

  /** Bytes of all sheets. */
  get cacheSize(): number {
    return this.skinCache.size;
  }

  addReference(item: SkinItem): void {
    this.skinCache.addReference(item);
  }

  /** Nobody may need the sheet now: how long it stays depends on the memory that is left. */
  removeReference(item: SkinItem, model: number): void {
    const { ActionLoadSlow, IMPERATIVE_TIME, EFFECT_TIME_OUT, SKIN_TIME_OUT } = Capability;
    const grace = this.cacheSize > ActionLoadSlow ? IMPERATIVE_TIME : isEffect(model) ? EFFECT_TIME_OUT : SKIN_TIME_OUT;
    this.skinCache.removeReference(item, clock.now + grace);
  }

  /** One of three sweeps in turn, so that no frame pays for all of them. */
  update(now: number): void {
    if (now <= this._nextUpdate) return;
    this._nextUpdate = now + this._offTime;
    this._count = (this._count % 3) + 1;
    if (this._count === 1) this.sweepSkins(now);
    if (this._count === 2) {
      this.mapCache.clearLimit();
      MapCacheManger.Instance.checksourceByTime();
    }
    if (this._count === 3) {
      ImageCacheManager.Instance.checkClearMemory();
      sounds?.checkClearOldBgm();
    }
  }

  private sweepSkins(now: number, force = false): void {
    this.skinCache.clearSomeByTime(this.skinCache.length > MANY ? MORE : FEW, now, force);
  }

  /** The loader has come to a limit: platforms with little memory give some back at once. */
  doClearNow(): void {
    if (!js_gameVars.debug && !clearing().includes(String(Vars.platform))) return;
    console.log('清理前：', this.cacheSize);
    this.sweepSkins(clock.now, true);
    this._nextUpdate = clock.now + AFTER_CLEARING;
    console.log('清理后3-------->：', this.cacheSize);
  }

  centerEventHandler(event: number): void {
    if (event === GameEvent.MEMORY_WARNING) this.releaseImmediately();
  }

  private releaseImmediately(): void {
    const size = () => `${Math.trunc(this.cacheSize / MB)}M`;
    console.log(`clear start：${size()}`);
    this.skinCache.clear();
    ImageCacheManager.Instance.clearAllUnused();
    this.mapCache.clear();
    console.log(`clear end：${size()}`);
  }
}
