import type { SheetLayer } from '../art/world/sheets';
import { clock } from '../engine/clock';
import { DisplayObject } from '../engine/DisplayObject';
import { Group } from '../engine/Group';
import type { FilterKind, SpriteView } from '../engine/view';
import { renderer } from '../engine/view';
import { ActionLoader, type Skin } from './ActionLoader';
import { Action, AnimationType } from './AnimationType';
import { layerOrder } from './SkinSorts';

/** What art paints for a layer. */
const PAINTED: Partial<Record<number, SheetLayer>> = {
  [AnimationType.Monster]: 'monster',
  [AnimationType.Body]: 'body',
  [AnimationType.Weapon]: 'weapon',
  [AnimationType.Hat]: 'hat',
  [AnimationType.Wing]: 'wing',
  [AnimationType.WEAPON_EFFECT]: 'glow',
  [AnimationType.FlyFashion]: 'flight',
  [AnimationType.Cloak]: 'cloak',
  [AnimationType.Effect]: 'effect',
  [AnimationType.FSBody]: 'body',
  [AnimationType.Zhenfa]: 'effect',
  [AnimationType.TQEffect]: 'effect',
  [AnimationType.shouhu]: 'effect',
};

/** Who is drawn: it chooses between models of one number. */
export interface Look {
  name?: string;
  career?: number;
  sex?: number;
}

/** Shows one frame of one layer. */
export class CustomMovie extends DisplayObject {
  constructor() {
    super(renderer.sprite());
    this.touchEnabled = false;
  }

  showFrame({ sheet, flip }: Skin, index: number): void {
    const frame = sheet.frames[Math.min(index, sheet.frames.length - 1)];
    if (!frame || this.disposed) return;
    const view = this.view as SpriteView;
    view.texture = frame.texture;
    view.pivot.set(-frame.x, -frame.y);
    view.scale.set(flip ? -1 : 1, 1);
  }
}

interface Layer {
  model: number;
  kind: SheetLayer;
  movie: CustomMovie;
  skin: Skin | null;
}

/** Draws a figure: a movie for each layer, all in the same action and facing, in the order that suits them. */
export class AnimationPlayer extends Group {
  static readonly LOOP = -1;

  playMaxCount = AnimationPlayer.LOOP;
  /** Runs when the clip has played as often as it should. */
  endHandler: (() => void) | null = null;
  /** Runs at the end of every round; may change the action or pause. */
  roundHandler: (() => void) | null = null;
  pause = false;
  /** Length of the whole attack in milliseconds; 0 plays it as it was drawn. */
  attackSpeed = 0;
  /** The own side's figures get their sheets first. */
  urgent = false;
  private readonly layers = new Map<number, Layer>();
  private _currentActionType: number = Action.IDLE;
  private _curDir = 4;
  private begun = clock.now;
  private rounds = 0;
  private drawn = -1;
  private lift = 0;

  constructor(private readonly look: Look = {}) {
    super();
    this.touchChildren = false;
  }

  get action(): number {
    return this._currentActionType;
  }
  get facing(): number {
    return this._curDir;
  }

  /** Puts a model on a layer; an equal one changes nothing, 0 takes the layer away. True when something changed. */
  setModel(layer: number, model: number | undefined, look: Look = this.look): boolean {
    const known = this.layers.get(layer);
    if ((known?.model ?? 0) === (model || 0)) return false;
    known?.movie.dispose();
    if (known?.skin) known.skin.sheet.users--;
    this.layers.delete(layer);
    const kind = PAINTED[layer];
    if (!model || !kind) return true;
    const movie = this.addChild(Object.assign(new CustomMovie(), { name: String(layer) }));
    movie.additive = layer === AnimationType.WEAPON_EFFECT;
    movie.y = layer === AnimationType.FlyFashion ? 0 : this.lift;
    const made: Layer = { model, kind, movie, skin: null };
    this.layers.set(layer, made);
    this.dress(made, look);
    this.sortLayers();
    return true;
  }

  modelOf(layer: number): number {
    return this.layers.get(layer)?.model ?? 0;
  }

  /** The layer that stands for the whole figure. */
  private get main(): Layer | undefined {
    return this.layers.get(AnimationType.Body) ?? this.layers.get(AnimationType.Monster) ?? this.layers.values().next().value;
  }
  get bodySkin(): Skin | null {
    return this.main?.skin ?? null;
  }
  /** True as soon as the figure can be seen. */
  get ready(): boolean {
    return this.main?.skin?.sheet.ready ?? false;
  }

  private dress(layer: Layer, look = this.look): void {
    const { model, kind } = layer;
    const skin = ActionLoader.Instance.load(
      { ...look, layer: kind, model, action: this._currentActionType, facing: this._curDir },
      this.urgent,
    );
    if (layer.skin) layer.skin.sheet.users--;
    skin.sheet.users++;
    layer.skin = skin;
    this.drawn = -1;
  }

  /** Plays an action. A facing below 0 keeps the present one; the same again changes nothing unless it is forced. */
  setAction(action: number, facing = -1, force = false): void {
    if (this.layers.has(AnimationType.FlyFashion) && (action === Action.WALK || action === Action.RUN)) action = Action.IDLE;
    const side = facing < 0 ? this._curDir : facing;
    if (action === this._currentActionType && side === this._curDir && !force) return;
    const again = action === this._currentActionType && !force;
    this._currentActionType = action;
    this._curDir = side;
    // A figure that turns while it walks goes on with its step.
    if (!again) this.begun = clock.now;
    this.rounds = 0;
    this.pause = false;
    for (const layer of this.layers.values()) this.dress(layer);
    this.sortLayers();
  }

  private sortLayers(): void {
    const order = layerOrder(this._currentActionType, this._curDir);
    this.sortChildren((a, b) => order.indexOf(Number(a.name)) - order.indexOf(Number(b.name)));
  }

  /** Shows the frame that is due; several missed ones cost one drawing. */
  render(now: number): void {
    const sheet = this.main?.skin?.sheet;
    if (!sheet?.ready || this.pause) return;
    const total = sheet.frames.length || 1;
    const interval = this.attackSpeed > 0 ? Math.min(1000 / sheet.fps, this.attackSpeed / total) : 1000 / sheet.fps;
    const due = Math.floor((now - this.begun) / interval);
    const rounds = Math.floor(due / total);
    if (rounds > this.rounds) {
      this.rounds = rounds;
      this.roundHandler?.();
      if (this.playMaxCount > 0 && rounds >= this.playMaxCount) {
        this.pause = true;
        this.draw(total - 1);
        this.endHandler?.();
      }
      if (this.pause || this.rounds !== rounds) return;
    }
    this.draw(due % total);
  }

  private draw(frame: number): void {
    if (frame === this.drawn) return;
    this.drawn = frame;
    for (const { movie, skin } of this.layers.values())
      if (skin?.sheet.ready) movie.showFrame(skin, frame % (skin.sheet.frames.length || 1));
    // A layer whose sheet comes later is drawn as soon as it is there.
    for (const { skin } of this.layers.values()) if (!skin?.sheet.ready) this.drawn = -1;
  }

  /** Stops with the last frame of the present action, as the dead lie. */
  freeze(): void {
    this.pause = true;
    this.draw((this.main?.skin?.sheet.frames.length ?? 1) - 1);
  }

  /** Lifts everything but the flying mount. */
  changeAnimPos(y: number): void {
    this.lift = y;
    for (const [layer, { movie }] of this.layers) if (layer !== AnimationType.FlyFashion) movie.y = y;
  }

  /** Colours the body alone: paralysis, frost, or the highlight under the mouse. */
  setBodyFilter(filter: FilterKind | null): void {
    const body = this.main;
    if (body) body.movie.filter = filter;
  }

  override dispose(): void {
    for (const { skin } of this.layers.values()) if (skin) skin.sheet.users--;
    this.layers.clear();
    super.dispose();
  }
}
