import type { SheetLayer } from '../art/world/sheets';
import { DirectionType } from '../core/DirectionType';
import { clock } from '../engine/clock';
import { Group } from '../engine/Group';
import type { FilterKind } from '../engine/view';
import { ActionLoader, type Skin } from './ActionLoader';
import type { ActionSound } from './ActionSound';
import { Action, AnimationType } from './AnimationType';
import { CustomMovie } from './CustomMovie';
import { CacheManager, type SkinItem } from './cache/CacheManager';
import { layerOrder } from './SkinSorts';

/** What is drawn for a layer whose files the operator lacks. */
const PAINTED: Readonly<Record<number, SheetLayer>> = {
  [AnimationType.Monster]: 'monster',
  [AnimationType.Body]: 'body',
  [AnimationType.Weapon]: 'weapon',
  [AnimationType.Hat]: 'hat',
  [AnimationType.Wing]: 'wing',
  [AnimationType.WEAPON_EFFECT]: 'glow',
  [AnimationType.PetFashion]: 'pet',
  [AnimationType.FlyFashion]: 'flight',
  [AnimationType.Cloak]: 'cloak',
  [AnimationType.Miansha]: 'veil',
  [AnimationType.FWeapon]: 'shield',
  [AnimationType.FSBody]: 'body',
  [AnimationType.Effect]: 'effect',
  [AnimationType.Zhenfa]: 'effect',
  [AnimationType.TQEffect]: 'effect',
  [AnimationType.shouhu]: 'effect',
};

/** What a person is put together from. */
const PERSON = [
  AnimationType.Body,
  AnimationType.Hat,
  AnimationType.Weapon,
  AnimationType.WEAPON_EFFECT,
  AnimationType.Wing,
  AnimationType.Cloak,
  AnimationType.Monster,
];

/** Whom a drawn figure shows. */
export interface Look {
  name?: string;
  career?: number;
  sex?: number;
  /** What is drawn instead of the layer's own kind: an NPC, a rider. */
  as?: SheetLayer;
}

/** A sheet that a layer shows or waits for. */
interface Dress {
  skin: Skin;
  item: SkinItem;
}

interface Layer {
  readonly model: number;
  readonly look: Look;
  readonly movie: CustomMovie;
  /** What it looks like by action and facing, as far as it has been asked. */
  readonly skins: Map<number, Skin>;
  shown: Dress | null;
  next: Dress | null;
}

const PATIENCE = 3000;

/** Draws a figure: a movie for each layer, all in the same action and facing, in the order that suits them. */
export class AnimationPlayer extends Group {
  static readonly LOOP = -1;

  playMaxCount = AnimationPlayer.LOOP;
  /** Runs when the clip has played as often as it should. */
  endHandler: (() => void) | null = null;
  /** Runs at the end of every round; may change the action or pause. */
  roundHandler: (() => void) | null = null;
  /** Runs once, as soon as the figure can be seen. */
  resLoadComplete: (() => void) | null = null;
  pause = false;
  /** Length of the whole action in milliseconds; 0 plays it as it was drawn. */
  attackSpeed = 0;
  /** Gets its sheets before others: the own side, and windows. */
  urgent = false;
  private readonly layers = new Map<number, Layer>();
  private readonly sounds = new Map<number, ActionSound>();
  private _currentActionType: number = Action.IDLE;
  private _curDir = 0;
  private playsOnce: { action: number; facing: number } | null = null;
  private begun = clock.now;
  /** When it was first to be drawn, and whether it has been since. */
  private asked = -1;
  private started = false;
  private rounds = 0;
  /** The frame that is due, and whether every layer shows it. */
  private frame = 0;
  private drawn = false;
  /** Until then nothing changes: most frames end here. */
  private nextAt = 0;
  private lift = 0;
  private bodyFilter: FilterKind | null = null;
  /** Some layer waits for its sheet. */
  private waits = false;
  /** Sheets of actions that come next. */
  private ahead: Dress[] = [];

  constructor(
    private readonly look: Look = {},
    /** In a window: figures are larger there. */
    private readonly inUI = false,
  ) {
    super();
    this.touchChildren = false;
    this.setSize(0, 0);
  }

  get action(): number {
    return this._currentActionType;
  }
  get facing(): number {
    return this._curDir;
  }

  /** Puts a model on a layer; 0 takes the layer away. True when something changed. */
  setModel(layer: number, model: number | undefined, look: Look = this.look): boolean {
    const known = this.layers.get(layer);
    if ((known?.model ?? 0) === (model || 0) && known?.look.as === look.as) return false;
    if (!model || !(look.as ?? PAINTED[layer])) {
      if (known) this.drop(layer, known);
      this.showPerson();
      return known !== undefined;
    }
    const movie = known?.movie ?? this.addChild(Object.assign(new CustomMovie(), { name: String(layer) }));
    movie.y = layer === AnimationType.FlyFashion ? 0 : this.lift;
    // The old model stays on the screen until the new one can be seen.
    const made: Layer = { model, look, movie, skins: new Map(), shown: known?.shown ?? null, next: null };
    if (known) leave(known.next);
    this.layers.set(layer, made);
    this.findMain();
    if (made === this.main) movie.filter = this.bodyFilter;
    this.dress(layer, made);
    this.sortLayers();
    this.showPerson();
    return true;
  }

  /** Who is transformed shows nothing of itself. */
  private showPerson(): void {
    const shown = !this.layers.has(AnimationType.FSBody);
    for (const layer of PERSON) {
      const movie = this.movieOf(layer);
      if (movie) movie.visible = shown;
    }
  }

  private drop(layer: number, { movie, shown, next }: Layer): void {
    this.layers.delete(layer);
    this.findMain();
    movie.dispose();
    leave(shown);
    leave(next);
  }

  modelOf(layer: number): number {
    return this.layers.get(layer)?.model ?? 0;
  }
  /** The models that it wears. */
  get models(): number[] {
    return [...this.layers.values()].map(({ model }) => model);
  }
  movieOf(layer: number): CustomMovie | undefined {
    return this.layers.get(layer)?.movie;
  }

  /** How a layer looks now, for whoever shows it after the figure has gone on. */
  imageOf(layer: number): CustomMovie | null {
    const { shown, movie } = this.layers.get(layer) ?? {};
    return shown && movie?.frame ? new Still(shown, movie) : null;
  }

  /** The layer that stands for the whole figure. */
  private main: Layer | undefined;

  private findMain(): void {
    this.main = this.layers.get(AnimationType.Body) ?? this.layers.get(AnimationType.Monster) ?? this.layers.values().next().value;
  }
  /** How the whole figure looks: its shadow, and how high it sits. */
  get skin(): Skin | undefined {
    return (this.main?.next ?? this.main?.shown)?.skin;
  }
  /** How many frames the present action has; a sheet that is still to come has those of its drawing. */
  private get total(): number {
    const dress = this.main?.next ?? this.main?.shown;
    return dress?.item.data.frames.length || dress?.skin.frames || 1;
  }
  /** True as soon as the figure can be seen. */
  get ready(): boolean {
    return this.main?.shown !== null && this.main !== undefined;
  }

  private skinFor(number: number, { model, look, skins }: Layer, action = this._currentActionType, side = this._curDir): Skin {
    const front = action >= Action.SHOW2 && number !== AnimationType.Monster ? DirectionType.DOWN : side;
    // In a window a rider shows the whole animal.
    const facing = this.inUI && look.as === 'mount' ? DirectionType.DOWN - 1 : front;
    const pose = action * 8 + facing;
    let skin = skins.get(pose);
    if (!skin) {
      skin = ActionLoader.Instance.skinOf({ ...look, layer: look.as ?? PAINTED[number]!, model, action, facing, inUI: this.inUI });
      skins.set(pose, skin);
    }
    return skin;
  }

  /** Has the sheets of further actions made in advance, so that one follows the other without a gap. Those of earlier models may go. */
  loadAhead(actions: readonly number[], sides: readonly number[] = [this._curDir], urgent = this.urgent): void {
    const old = this.ahead.splice(0);
    for (const action of actions)
      for (const side of sides)
        for (const [number, layer] of this.layers) {
          const skin = this.skinFor(number, layer, action, side);
          this.ahead.push({ skin, item: ActionLoader.Instance.load(skin, urgent) });
        }
    for (const dress of old) leave(dress);
  }

  /** Asks for the sheet of the present action and facing. The old one stays on the screen until it is there. */
  private dress(number: number, layer: Layer): void {
    const skin = this.skinFor(number, layer);
    leave(layer.next);
    layer.next = null;
    this.drawn = false;
    this.nextAt = 0;
    if (layer.shown?.skin === skin) return;
    const item = ActionLoader.Instance.load(skin, this.urgent);
    layer.next = { skin, item };
    this.waits = true;
  }

  /**
   * Takes the sheets that have come. A figure changes its action as a whole, or it would fall apart; a new one begins with
   * its body, and nobody sees a sword walk by itself.
   */
  private takeSheets(): void {
    let whole = true;
    for (const { next } of this.layers.values()) if (next && !next.item.data.ready) whole = false;
    const begun = this.main?.shown || this.main?.next?.item.data.ready;
    for (const layer of this.layers.values()) {
      if (!layer.next?.item.data.ready || (!whole && (layer.shown || !begun))) continue;
      const old = layer.shown;
      layer.shown = layer.next;
      layer.next = null;
      layer.movie.additive = layer.shown!.item.data.additive || Number(layer.movie.name) === AnimationType.WEAPON_EFFECT;
      showFrame(layer, this.frame);
      leave(old);
    }
    this.waits = !whole;
    if (!this.ready || !this.resLoadComplete) return;
    const run = this.resLoadComplete;
    this.resLoadComplete = null;
    run();
  }

  addActionSound(action: number, sound: ActionSound): void {
    this.sounds.set(action, sound);
  }

  /**
   * Plays an action. A facing below 0 keeps the present one; the same again changes nothing unless it is forced.
   * Played once, it is followed by `next`, or by the showcase.
   */
  setAction(action: number, facing = -1, force = false, once = false, next?: readonly [action: number, facing: number]): void {
    if (this.layers.has(AnimationType.FlyFashion) && (action === Action.WALK || action === Action.RUN)) action = Action.IDLE;
    const side = facing < 0 ? this._curDir : facing;
    if (action === this._currentActionType && side === this._curDir && !force) return;
    // A figure that turns while it walks goes on with its step.
    if (action !== this._currentActionType || force) this.begun = clock.now;
    this._currentActionType = action;
    this._curDir = side;
    this.playsOnce = once ? { action: next?.[0] ?? Action.SHOW, facing: next?.[1] ?? -1 } : null;
    this.rounds = 0;
    this.pause = false;
    for (const [number, layer] of this.layers) {
      if (force) layer.skins.clear();
      this.dress(number, layer);
    }
    this.sortLayers();
    this.sounds.get(action)?.play(0);
  }

  private sortLayers(): void {
    if (this.layers.size < 2) return;
    const order = layerOrder(this._currentActionType, this._curDir);
    this.sortChildren((a, b) => order.indexOf(Number(a.name)) - order.indexOf(Number(b.name)));
  }

  /** Shows the frame that is due; several missed ones cost one drawing. */
  render(now: number): void {
    if (this.waits) this.takeSheets();
    else if (now < this.nextAt) return;
    const { skin, total } = this;
    if (!skin) return;
    if (!this.started) this.start(now);
    if (!this.pause) {
      const pace = this.attackSpeed > 0 ? Math.min(skin.interval, this.attackSpeed / total) : skin.interval;
      // An action may begin while a frame is worked out, later than that frame.
      const due = Math.max(0, Math.floor((now - this.begun) / pace));
      const rounds = Math.floor(due / total);
      if (rounds > this.rounds && !this.endRound(rounds)) return;
      this.draw(due % total);
      this.nextAt = this.begun + (due + 1) * pace;
    } else if (!this.drawn) this.draw(this.frame);
  }

  /** What plays a number of times begins when it can be seen, unless that takes too long. */
  private start(now: number): void {
    if (this.asked < 0) this.asked = now;
    if (this.playMaxCount > 0) this.begun = now;
    this.started = this.ready || now - this.asked >= PATIENCE;
  }

  /** A round is over. False when something else is shown from now on. */
  private endRound(rounds: number): boolean {
    this.rounds = rounds;
    const { playsOnce: once, _currentActionType: action } = this;
    if (once) {
      this.setAction(once.action, once.facing, true);
      return false;
    }
    this.sounds.get(action)?.play(rounds);
    this.roundHandler?.();
    if (this.playMaxCount > 0 && rounds >= this.playMaxCount) {
      this.freeze();
      this.endHandler?.();
    }
    return !this.pause && this.rounds === rounds && !this.disposed;
  }

  private draw(frame: number): void {
    if (frame === this.frame && this.drawn) return;
    this.frame = frame;
    this.drawn = true;
    for (const layer of this.layers.values()) if (layer.shown) showFrame(layer, frame);
  }

  /** Stops with the last frame of the present action, as the dead lie. */
  freeze(): void {
    this.draw(this.total - 1);
    this.pause = true;
  }

  /** Lifts everything but the flying mount. */
  changeAnimPos(y: number): void {
    if (y === this.lift) return;
    this.lift = y;
    for (const [layer, { movie }] of this.layers) if (layer !== AnimationType.FlyFashion) movie.y = y;
  }

  /** Colours the body alone: paralysis, frost, poison. */
  setBodyFilter(filter: FilterKind | null): void {
    this.bodyFilter = filter;
    const body = this.main;
    if (body) body.movie.filter = filter;
  }
  /** The mouse over the figure colours the body as long as it stays there. */
  setMouseFilter(filter: FilterKind | null): void {
    const body = this.main;
    if (body) body.movie.filter = filter ?? this.bodyFilter;
  }

  override dispose(): void {
    const layers = [...this.layers];
    super.dispose();
    for (const [number, layer] of layers) this.drop(number, layer);
    for (const dress of this.ahead.splice(0)) leave(dress);
  }
}

/** One frame by itself. It keeps its sheet. */
class Still extends CustomMovie {
  constructor(
    private readonly dress: Dress,
    { frame, flip, x, y }: CustomMovie,
  ) {
    super();
    CacheManager.Instance.addReference(dress.item);
    this.setFrame(frame, flip);
    this.setPosition(x, y);
  }

  override dispose(): void {
    if (this.disposed) return;
    super.dispose();
    leave(this.dress);
  }
}

function showFrame({ movie, shown }: Layer, frame: number): void {
  const { frames } = shown!.item.data;
  movie.setFrame(frames[frame % (frames.length || 1)] ?? null, shown!.skin.flip);
}

function leave(dress: Dress | null): void {
  if (dress) CacheManager.Instance.removeReference(dress.item, dress.skin.model);
}
