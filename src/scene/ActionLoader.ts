import { sheetPainter } from '../art/world/sheetPainter';
import { actionSheet, type SheetLayer, type SheetPainting, type SheetRequest } from '../art/world/sheets';
import { Capability } from '../core/Capability';
import { GameDefine } from '../core/GameDefine';
import { cm, type FrameMember } from '../core/live';
import { ResUrl } from '../core/ResUrl';
import { js_gameVars, Vars } from '../core/settings';
import { fileSheet, Sheet, type SheetPlace } from '../engine/Clip';
import { clock } from '../engine/clock';
import { ASK_AGAIN, addresses } from '../engine/resources';
import { canPaint, renderer } from '../engine/view';
import { Logic } from '../util/Logic';
import { Action } from './AnimationType';
import { CacheManager, type SkinItem } from './cache/CacheManager';

declare module '../core/settings' {
  interface StartSettings {
    /** The loader is behind: item cells show plain icons for a while. */
    curLoadBusy?: boolean;
  }
}

/** A layer in one action, seen from one side; windows show figures larger than the world does. */
export interface SkinRequest extends SheetRequest {
  inUI?: boolean;
}

/** How a layer looks in one action and facing, and what its sheet is made from. */
export interface Skin {
  readonly key: string;
  readonly layer: SheetLayer;
  readonly model: number;
  /** The sheet shows the other side: it is drawn mirrored. */
  readonly flip: boolean;
  /** Half the width of the shadow; 0 for none. */
  readonly shadow: number;
  /** How much higher a rider sits than a person stands. */
  readonly seat: number;
  /** Frames and milliseconds a frame, as far as they are known before the sheet is there. */
  readonly frames: number;
  readonly interval: number;
  readonly files: { picture: string; table: string; place: SheetPlace } | null;
  readonly painting: SheetPainting;
  readonly request: SheetRequest;
  readonly inUI: boolean;
  readonly stand: Stand;
}

/** Device pixels a pixel: sharp enough for figures that move. */
const RESOLUTION = 1.5;
/** How much larger a drawn figure is than in the world, and where it stands from its point. */
interface Stand {
  size: number;
  x: number;
  y: number;
}
const WORLD: Stand = { size: 1, x: 0, y: 0 };
/** What windows show: persons and creatures that pose, and small scenes of the world with their effects. */
const DOLL: Stand = { size: 2.4, x: 229, y: 280 };
const PORTRAIT: Stand = { size: 2, x: 0, y: 0 };
const SCENE: Stand = { size: 1.4, x: 0, y: 0 };
const CREATURES: readonly SheetLayer[] = ['monster', 'npc', 'pet'];
const CHECK = 500;
const MB = 1_048_576;
const BYTES = 4;

interface Job {
  /** Shown before others: the own side, and windows. */
  urgent: boolean;
  skin: Skin;
  item: SkinItem;
}

/**
 * Gives every figure its sheets: the operator's files where there are some, else drawings. One sheet is made at a time;
 * those of the own side and of windows come first, and none while the memory is full.
 */
export class ActionLoader implements FrameMember {
  static readonly Instance = new ActionLoader();

  private readonly skins = new Map<string, Skin>();
  private urgent: Job[] = [];
  private lazy: Job[] = [];
  private current: Job | null = null;
  private nextCheck = 0;

  /** The look for a request. It costs nothing until its sheet is loaded. */
  skinOf(request: SkinRequest): Skin {
    const { layer, model, name = '', career = 0, sex = 0, action, facing, inUI = false } = request;
    const key = `${layer}:${model}:${action}:${facing}:${career}:${sex}:${name}:${inUI}`;
    let skin = this.skins.get(key);
    if (!skin) this.skins.set(key, (skin = describe(request)));
    return skin;
  }

  /** An action of a model is shown in another way from now on: its sheets are made anew. */
  forget(model: number, action: number): void {
    for (const [key, skin] of this.skins) {
      const [, ofModel, ofAction] = key.split(':');
      if (Number(ofModel) !== model || Number(ofAction) !== action) continue;
      this.skins.delete(key);
      const item = CacheManager.Instance.skinCache.get(skin.key);
      if (item) CacheManager.Instance.skinCache.remove(item);
    }
  }

  /** The sheet of a skin, which fills when its turn has come. The caller is one of its users from now on. */
  load(skin: Skin, urgent = false): SkinItem {
    const { skinCache } = CacheManager.Instance;
    const known = skinCache.get(skin.key);
    if (known) {
      CacheManager.Instance.addReference(known);
      if (urgent && !known.data.ready) this.hurry(known);
      return known;
    }
    const sheet = new Sheet(skin.key);
    sheet.additive = skin.painting.additive;
    const item = skinCache.add(skin.key, sheet, 0, Number.POSITIVE_INFINITY);
    CacheManager.Instance.addReference(item);
    (urgent ? this.urgent : this.lazy).push({ skin, item, urgent });
    if (Capability.onBack === 0 || !Capability.mobileUI || skin.inUI) this.loadNextData();
    return item;
  }

  /** Somebody needs a sheet that waits among the lazy ones. */
  private hurry(item: SkinItem): void {
    const at = this.lazy.findIndex(job => job.item === item);
    if (at >= 0) this.urgent.push({ ...this.lazy.splice(at, 1)[0]!, urgent: true });
  }

  /** Every half second: what a full memory or a covered scene has stopped goes on. */
  update(now: number): void {
    if (now < this.nextCheck) return;
    this.nextCheck = now + CHECK;
    this.loadNextData();
  }

  /** How many sheets are still to come. */
  get waiting(): number {
    return this.urgent.length + this.lazy.length + (this.current ? 1 : 0);
  }

  private loadNextData(): void {
    while (!this.current) {
      const queue = this.urgent.length ? this.urgent : this.lazy;
      if (!queue.length) return;
      const { cacheSize } = CacheManager.Instance;
      if (Vars.openLogTest) this.log(cacheSize);
      const full =
        queue === this.urgent ? Capability.mobileUI && cacheSize > Capability.ActionCacheMax : cacheSize > Capability.LazyCacheMax;
      if (Logic.bOpenIconF) js_gameVars.curLoadBusy = full;
      if (full) return CacheManager.Instance.doClearNow();
      const job = queue.shift()!;
      // Whoever asked has gone again.
      if (job.item.users <= 0) CacheManager.Instance.skinCache.remove(job.item);
      else void this.make(job);
    }
  }

  private log(cacheSize: number): void {
    const [queue, name, max] = this.urgent.length
      ? [this.urgent, 'queue', Capability.ActionCacheMax]
      : [this.lazy, 'lazy', Capability.LazyCacheMax];
    console.log(`${name}Length:`, queue.length, `${name}Size:`, cacheSize / MB, `${name}Max:`, max / MB);
  }

  private async make(job: Job): Promise<void> {
    this.current = job;
    const { skin, item } = job;
    const { files } = skin;
    if (files && !(await fileSheet(skin.key, files.table, files.picture, item.data, files.place))) {
      if (!GameDefine.logstr.includes(String(skin.model))) GameDefine.logstr.push(String(skin.model));
      this.askAgain(skin, item);
    }
    if (item.data.ready) this.done(job, BYTES);
    else await this.paint(job);
  }

  /** A drawing stands in for files that can't be had. Once they can, whoever takes the pose gets them. */
  private askAgain(skin: Skin, item: SkinItem): void {
    const { skinCache } = CacheManager.Instance;
    const { table, picture, place } = skin.files!;
    clock.after(ASK_AGAIN, async () => {
      if (!skinCache.holds(item)) return;
      const sheet = await fileSheet(skin.key, table, picture, undefined, place);
      if (!sheet) return this.askAgain(skin, item);
      sheet.additive = item.data.additive;
      skinCache.add(skin.key, sheet, sheet.area * BYTES, clock.now + Capability.SKIN_TIME_OUT);
    });
  }

  private done({ item }: Job, bytes: number): void {
    const { skinCache } = CacheManager.Instance;
    skinCache.weigh(item, item.data.area * bytes);
    // A sheet that nobody waits for any more is as good as one that was left just now.
    item.free = Math.min(item.free, clock.now + Capability.SKIN_TIME_OUT);
    this.current = null;
    if (skinCache.size < Capability.ActionLoadSlow) this.loadNextData();
  }

  private async paint(job: Job): Promise<void> {
    const { item, skin } = job;
    const { painting, stand, request } = skin;
    const sheet = canPaint ? await sheetPainter.paint({ name: 'action', args: [request], resolution: RESOLUTION * stand.size }) : null;
    if (!sheet) {
      item.data.fill(renderer.empty, Array(painting.frames).fill(renderer.empty));
      return this.done(job, 0);
    }
    item.data.fillCut(sheet, painting, RESOLUTION, stand);
    this.done(job, BYTES * RESOLUTION ** 2);
  }
}

function standOf({ layer, action, inUI }: SkinRequest): Stand {
  if (!inUI) return WORLD;
  if (layer === 'effect' || action < Action.SHOW2) return SCENE;
  return CREATURES.includes(layer) ? PORTRAIT : DOLL;
}

/** Finds the operator's files for a request, or the drawing that stands in for them. */
function describe(request: SkinRequest): Skin {
  const { layer, model, action, inUI = false } = request;
  const painting = actionSheet(request);
  // The operator's portraits show the front only.
  const drawn = action >= Action.SHOW2 ? 4 : request.facing > 4 ? 8 - request.facing : request.facing;
  const row = cm.modelInfo?.[model]?.[action];
  const mini = Logic.bMiniModel && row?.mScale ? row.mScale : 0;
  const file = ResUrl.getSourceID(model, action, Math.max(0, drawn)) + (mini ? '_mini' : '');
  const picture = addresses.of(ResUrl.url(`${file}.png`, 0, model));
  const table = addresses.of(ResUrl.url(`${file}.json`, 0, model));
  const has = picture !== null && table !== null;
  const stand = standOf(request);
  return {
    key: (has ? file : `${layer}/${painting.key}`) + (inUI ? `@${stand.size}` : ''),
    layer,
    model,
    flip: painting.flip,
    shadow: painting.shadow,
    seat: has ? 0 : painting.seat,
    frames: painting.frames,
    interval: row?.intval || 1000 / painting.fps,
    files: has ? { picture, table, place: { footX: row?.standx ?? 0, footY: row?.standy ?? 0, size: mini || 1 } } : null,
    painting,
    request,
    inUI,
    stand,
  };
}
