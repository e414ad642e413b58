import { Capability } from '../core/Capability';
import { GameDefine } from '../core/GameDefine';
import { isMiniGame } from '../core/host';
import { js_gameVars } from '../core/settings';
import { freesAtOnce } from '../engine/view';

const MB = 1_048_576;
const KEEP = undefined;

/** Times in seconds after which unused things are freed: skin sheets, effect sheets, windows, window effects. */
type Times = readonly [skin: number, effect: number, window: number, windowEffect: number];
/** Sizes in megabytes; what isn't given stays as it is. */
type Row = readonly [
  action: number,
  wing: number | undefined,
  lazy: number,
  slow: number,
  image: number,
  mapPlayers: number | undefined,
  times: Times,
  mapCache?: number,
  clear?: number,
  imperative?: number,
];

const LONG: Times = [30, 30, 30, 10];
const USUAL: Times = [20, 20, 20, 10];
const STRONG: Times = [20, 30, 30, 20];

/** What each kind of device can bear. */
const PRESETS = {
  iosCap: [280, 100, 200, 200, 50_971_520 / MB, 20, LONG],
  perLevel1: [240, KEEP, 230, 200, 48.6, KEEP, USUAL],
  perLevel2: [300, KEEP, 240, 220, 50, KEEP, USUAL],
  perLevel3: [330, KEEP, 280, 250, 55, KEEP, USUAL],
  perLevel4: [360, KEEP, 300, 280, 60, KEEP, USUAL],
  perLevel5: [400, KEEP, 350, 300, 60, KEEP, USUAL],
  perLevel6: [600, KEEP, 410, 400, 80, KEEP, STRONG],
  perLevel7: [800, KEEP, 720, 560, 120, KEEP, STRONG],
  perLevel9: [130, 120, 110, 100, 14, 20, [6, 6, 6, 6], 20, KEEP, 0],
  perLevel10: [200, KEEP, 180, 170, 20, KEEP, [8, 8, 8, 8], 20, KEEP, 0],
  miniGameHightCacheSize: [160, 150, 150, 140, 30, 20, [9, 9, 9, 9], 36, 10, 0],
  miniGameHightCacheSiz1: [250, 200, 210, 200, 30, 20, LONG, 36, 10, 0],
  miniGameMediumCacheSize: [150, 140, 140, 130, 20, 20, [8, 8, 8, 8], 30, 15, 0],
  miniGameLowCacheSize: [130, 120, 120, 110, 14, 20, [6, 6, 6, 6], 30, 20, 0],
  miniGameLowCacheSize1: [160, 160, 150, 140, 14, 20, LONG, 30, 20, 0],
} as const satisfies Record<string, Row>;
export type Preset = keyof typeof PRESETS;

const NAMES: Partial<Record<Preset, string>> = {
  iosCap: '--ios--',
  perLevel9: '--perLevel9--',
  miniGameHightCacheSize: '--high--',
  miniGameHightCacheSiz1: '--high1--',
  miniGameMediumCacheSize: '--medium--',
  miniGameLowCacheSize: '--low--',
  miniGameLowCacheSize1: '--low1--',
};

/** Overwrites the budgets by those of a device. */
export function usePreset(name: Preset): void {
  console.log(NAMES[name] ?? `---${name}---`);
  const [action, wing, lazy, slow, image, mapPlayers, times, mapCache, clear, imperative] = PRESETS[name] as Row;
  const bytes = (size: number | undefined) => (size === undefined ? KEEP : Math.round(size * MB));
  const [skin, effect, window, windowEffect] = times.map(seconds => seconds * 1000);
  const values = {
    ActionCacheMax: bytes(action),
    WingCacheMax: bytes(wing),
    LazyCacheMax: bytes(lazy),
    ActionLoadSlow: bytes(slow),
    ImageMaxCache: bytes(image),
    MaxMapPlayerCount: mapPlayers,
    SKIN_TIME_OUT: skin,
    EFFECT_TIME_OUT: effect,
    UI_DELAY_DISPOSE: window,
    UI_EFFECT_DELAY: windowEffect,
    CLEAR_MAX_NUM: clear,
    IMPERATIVE_TIME: imperative,
  };
  for (const [field, value] of Object.entries(values)) if (value !== undefined) Object.assign(Capability, { [field]: value });
  if (mapCache) GameDefine.MAX_MAP_CACHE = mapCache;
}

/** The budgets of this device. A desktop keeps the generous ones that stand at the start. */
export function chooseCapability(): void {
  const { userAgent = '', deviceMemory = 4 } = (globalThis.navigator ?? {}) as Navigator & { deviceMemory?: number };
  Capability.mobileUI = js_gameVars.isMobile === 1;
  if (isMiniGame()) usePreset('miniGameMediumCacheSize');
  else if (js_gameVars.isIOS || /iPhone|iPad/.test(userAgent)) usePreset('iosCap');
  else if (Capability.mobileUI) usePreset(deviceMemory <= 2 ? 'perLevel1' : deviceMemory <= 4 ? 'perLevel3' : 'perLevel6');
  if (freesAtOnce) Object.assign(Capability, { SKIN_TIME_OUT: 0, EFFECT_TIME_OUT: 0, UI_EFFECT_DELAY: 0 });
}
