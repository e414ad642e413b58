import { device } from '../engine/device';

const MB = 1_048_576;

/** What the device can bear: budgets of the caches, limits of the display, and a few switches. */
export const Capability = {
  /** The phone layout of every window. */
  get mobileUI(): boolean {
    return device.isPhone;
  },
  set mobileUI(on: boolean) {
    device.isPhone = on;
  },
  isNewPlayer: false,
  shadowType: true,
  isWebgl: true,
  player_dir_limit: false,
  ActionCacheMax: 800 * MB,
  WingCacheMax: 730 * MB,
  LazyCacheMax: 720 * MB,
  /** Above this much of loaded sheets the loader slows down. */
  ActionLoadSlow: 560 * MB,
  MaxMapPlayerCount: 500,
  ImageMaxCache: 120 * MB,
  /** Full-screen windows that hide the scene. */
  onBack: 0,
  /** Milliseconds until what nobody uses is freed. */
  IMPERATIVE_TIME: 0,
  SKIN_TIME_OUT: 20_000,
  EFFECT_TIME_OUT: 30_000,
  UI_DELAY_DISPOSE: 30_000,
  UI_EFFECT_DELAY: 20_000,
  iosH5LowMemory: false,
  /** Unused pictures that one pass of the image cache frees. */
  CLEAR_MAX_NUM: 30,
  aniQueueMaxCnt: 3,
  aniLazyQueueMaxCnt: 5,

  changeByLevel(level: number): void {
    Capability.player_dir_limit = level > 70;
  },
};
