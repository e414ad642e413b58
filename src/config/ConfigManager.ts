import { agreed, STAYING } from '../core/Answer';
import { CallBack3 } from '../core/callbacks';
import { loading } from '../core/doors';
import { isMiniGame, reloadPage, tellMemory } from '../core/host';
import { alerts, goLive, sceneManager } from '../core/live';
import { ResUrl } from '../core/ResUrl';
import { js_gameVars, Vars } from '../core/settings';
import { clock, guarded } from '../engine/clock';
import { type Loaded, load } from '../engine/resources';
import type { PlatformGift } from '../settings/hall/OperData';
import { tidy } from './cells';
import { afterLoading, type Cm, type Table } from './cm';
import { mapFile, PACKS, packFile } from './files';
import { loadHostPacks } from './hostPacks';
import { consumed, indexes } from './indexes';
import { readGridFile, readMapPack } from './mapPack';
import type { OriginalDataReader } from './OriginalDataReader';
import { patchForReview, shiftColours } from './patches';
import { requiredTables } from './required';
import type { MonsterRow } from './rows';
import { splitText } from './split';
import { tableNames } from './tables';

declare module './cm' {
  interface Cm extends Pick<ConfigManager, keyof ConfigManager> {
    monster: Table<MonsterRow>;
    /** Refinement levels by lists of `shenghun` ids. */
    shenghun_strengthen: Table<Table<ShenghunStrengthenRow>>;
    shenghun: Table<ShenghunRow>;
    /** Gifts of the platform on which the game runs, and those of another one. */
    _tencentReward: Table<PlatformGift>;
    weishiReward: Table<PlatformGift> | null;
  }
}

/** A tier of the realm equipment. */
export interface ShenghunRow {
  /** Slots of the tier, and the names of their special attributes. */
  subtype: string;
  attname: string;
}

export interface ShenghunStrengthenRow {
  attribute?: string;
  percentage?: string;
  equipSlot?: string;
  percentage2?: string;
}

/** Gets a file by its address; an error is a result. */
export type Loader = (address: string, form: 'json' | 'bytes') => Promise<Loaded<unknown>>;

/** The window that shows how far the start has come. */
interface LoadingWindow {
  setText(text: string): void;
  setProgress(done: number, total: number): void;
  showLoadTip(text: string): void;
}

const STEPS = 10;
const TRIES = 3;
const TRY_AGAIN = 30_000;
const WEISHI_CHANNEL = 111;

const loadingWindow = (): LoadingWindow | undefined => loading.window as LoadingWindow | undefined;
const pause = (ms: number): Promise<void> => new Promise(done => clock.after(ms, done));

function onFirstRead(owner: object, field: string, build: () => unknown): void {
  const keep = (value: unknown): void =>
    void Object.defineProperty(owner, field, { value, writable: true, enumerable: true, configurable: true });
  const get = (): unknown => {
    const value = build();
    keep(value);
    return value;
  };
  Object.defineProperty(owner, field, { get, set: keep, enumerable: true, configurable: true });
}

function readPack(data: unknown): Record<string, Table<unknown>> {
  if (typeof data !== 'object' || data === null || Array.isArray(data)) throw new TypeError('no object of tables');
  return data as Record<string, Table<unknown>>;
}

/** Loads the config tables, holds them by name for the whole run, and takes new ones when the server has them. */
export class ConfigManager {
  /** Path-finding data by map id. */
  mapDatas: Record<number, Uint8Array> = {};
  private readonly landed = new Set<string>();
  /** Ground tiles of the present map, once its grid file has come. */
  originalData: OriginalDataReader | null = null;
  newMapVersion = 0;

  private readonly tables = this as unknown as Cm & Record<string, Table<unknown>>;
  private refinementBySlot: Record<string, Record<string, ShenghunStrengthenRow>> | null = null;
  /** Counts the reloads: an older one ends when a newer has begun. */
  private reload = 0;
  /** The same for the ground. */
  private ground = 0;

  constructor(private readonly load: Loader) {
    for (const name of tableNames) this.tables[name] ??= {};
  }

  /** Makes the one manager of the run; its tables are empty until the packs come. */
  static init(loader: Loader = load): void {
    goLive({ cm: new ConfigManager(loader) as unknown as Cm });
  }

  /** Loads the maps' data and all packs one after another, then calls back. It goes on only with whole files. */
  async initConfigItems(callback: () => void): Promise<void> {
    this.showLoadTip('资源加载.');
    this.mapDatas = await this.need(mapFile, 'bytes', data => {
      loadingWindow()?.setText('解压地图文件...');
      loadingWindow()?.setProgress(1, STEPS);
      this.showLoadTip('资源加载..');
      return readMapPack(data as ArrayBuffer);
    });
    loadingWindow()?.setProgress(2, STEPS);
    loadingWindow()?.setText('读取配置文件...');
    const stored = isMiniGame() && (await this.takeHostPacks());
    for (let n = 0; n < PACKS && !stored; n++) {
      const pack = await this.need(() => packFile(n), 'json', readPack);
      loadingWindow()?.setProgress(n + 3, STEPS);
      this.copyPack(pack);
    }
    const missing = requiredTables.filter(name => !this.landed.has(name));
    if (missing.length) console.error(`the content has no ${missing.join(', ')}: what they rule is off`);
    if (js_gameVars.WXGS) patchForReview(this.tables);
    if (js_gameVars.mylog) this.watchMissing();
    this.settle();
    callback();
  }

  /** Names the tables that the game looks at in vain, each once: whoever writes the content sees what a window needs. */
  private watchMissing(): void {
    const sources = new Map(Object.entries(indexes).flatMap(([name, fields]) => Object.keys(fields).map(field => [field, name])));
    let names = new Set<string>();
    const tell = (): void => {
      console.log(`the content has none of these tables: ${[...names].join(', ')}`);
      names = new Set();
    };
    for (const field of tableNames) {
      const name = sources.get(field) ?? field;
      if (this.landed.has(name) || field === 'mapDatas') continue;
      onFirstRead(this.tables, field, () => {
        if (names.add(name).size === 1) clock.after(0, tell);
        return {};
      });
    }
  }

  /** On a mini-game host the packs lie in its own files. */
  private async takeHostPacks(): Promise<boolean> {
    const taken = await loadHostPacks({
      tip: text => this.showLoadTip(text),
      progress: done => loadingWindow()?.setProgress(done, STEPS),
      take: text => this.copyPack(readPack(JSON.parse(text))),
    });
    if (taken) this.tables.weishiReward = null;
    return taken;
  }

  /** Loads all packs anew under a version while the game goes on. Tables change pack by pack. */
  async onloadCfgAgain(version: string): Promise<void> {
    if (isMiniGame()) return;
    js_gameVars.resver = `?v=${version}`;
    const run = ++this.reload;
    for (let n = 0; n < PACKS; n++) {
      const pack = await this.tryLoad(() => packFile(n, js_gameVars.resver), 'json', readPack);
      if (run !== this.reload) return;
      if (!pack.ok) {
        clock.after(TRY_AGAIN, () => run === this.reload && this.onloadCfgAgain(version));
        break;
      }
      this.copyPack(pack.data);
    }
    this.settle();
  }

  /** Loads the ground of a map for the renderer that waits for it. An answer for a map that was left is dropped. */
  async readOriginal(fmap: string, renderer: { isReaded: boolean }): Promise<void> {
    const run = ++this.ground;
    const file = await this.tryLoad(
      () => ResUrl.url(fmap, 58),
      'bytes',
      data => readGridFile(data as ArrayBuffer),
    );
    const isWanted = () => run === this.ground && sceneManager.mapConfig?.fmap === fmap;
    if (!isWanted()) return;
    if (!file.ok) return void clock.after(TRY_AGAIN, () => isWanted() && this.readOriginal(fmap, renderer));
    this.originalData = file.data.grid;
    this.newMapVersion = file.data.version;
    renderer.isReaded = true;
    sceneManager.updateMap(1);
  }

  /** A table that has just landed: it is tidied, and what is derived from it is built, when somebody first reads it. */
  structRec(name: string, table: Table<unknown>): void {
    let tidied: Table<unknown> | undefined;
    const read = (): Table<unknown> => (tidied ??= tidy(table, name));
    onFirstRead(this.tables, name, read);
    for (const [field, build] of Object.entries(indexes[name] ?? {})) onFirstRead(this.tables, field, () => build(read() as never));
    if (consumed.has(name)) delete this.tables[name];
  }

  /** A line of the loading window that only one host shows. */
  showLoadTip(text: string): void {
    if (js_gameVars.isWX) loadingWindow()?.showLoadTip(text);
  }

  getMonsterConfig(id: number | string): MonsterRow | null {
    return this.tables.monster[id] ?? null;
  }

  get tencentReward(): Table<PlatformGift> | null {
    return Number(Vars.$channel) === WEISHI_CHANNEL ? this.tables.weishiReward : this.tables._tencentReward;
  }

  /** The refinement row of an equipment slot at a level. */
  getShengHunStrength(slot: number, level: number): ShenghunStrengthenRow | null {
    if (!slot || !level) return null;
    this.refinementBySlot ??= this.indexRefinement();
    return this.refinementBySlot[slot]?.[level] ?? null;
  }

  private indexRefinement(): Record<string, Record<string, ShenghunStrengthenRow>> {
    const slots: Record<string, Record<string, ShenghunStrengthenRow>> = {};
    const { shenghun, shenghun_strengthen } = this.tables;
    for (const [ids, levels] of Object.entries(shenghun_strengthen))
      for (const id of splitText(ids)) for (const slot of splitText(shenghun[id]?.subtype)) Object.assign((slots[slot] ??= {}), levels);
    return slots;
  }

  /** Takes the tables of a pack; each replaces the one of its name. */
  copyPack(pack: Record<string, Table<unknown>>): void {
    for (const [name, table] of Object.entries(pack)) {
      this.landed.add(name);
      this.structRec(name, table ?? {});
    }
    tellMemory('triggerGC');
  }

  /** Brings everything that is derived from several tables in line with them. */
  private settle(): void {
    for (const step of afterLoading) guarded('a step after loading', step);
    shiftColours(this.tables.textstyle);
  }

  /** Loads and reads a file; three tries, each failure is reported. */
  private async tryLoad<T>(address: () => string, form: 'json' | 'bytes', read: (data: unknown) => T): Promise<Loaded<T>> {
    let error = '';
    for (let attempt = 1; attempt <= TRIES; attempt++) {
      if (attempt > 1) await pause(1000 * (attempt - 1));
      const answer = await this.load(address(), form);
      try {
        if (answer.ok) return { ok: true, data: read(answer.data) };
        error = answer.error;
      } catch (cause) {
        error = `${address()} is damaged: ${cause}`;
      }
      console.error(`config, attempt ${attempt}: ${error}`);
    }
    return { ok: false, error };
  }

  /**
   * A file that the game can't start without: after three tries the player decides when to go on. Newer content may have taken the place of what
   * he asks for: the page loaded anew knows.
   */
  private async need<T>(address: () => string, form: 'json' | 'bytes', read: (data: unknown) => T): Promise<T> {
    for (;;) {
      const file = await this.tryLoad(address, form, read);
      if (file.ok) return file.data;
      const buttons = isMiniGame() ? ['重 连'] : ['刷新游戏', '重 连'];
      const again = await new Promise<boolean>(answer =>
        alerts.showAlert('游戏数据加载失败，请检查网络后重试。', '提示', buttons, new CallBack3(choice => answer(agreed(choice))), STAYING),
      );
      if (!again) reloadPage();
    }
  }
}
