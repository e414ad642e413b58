import {
  type BatchableQuadElement,
  type BLEND_MODES,
  Bounds,
  type BoundsData,
  Container,
  type InstructionSet,
  Matrix,
  multiplyColors,
  ObservablePoint,
  type Renderer,
  RenderGroup,
  type RenderLayer,
  Sprite,
  type Texture,
  updateRenderGroupTransforms,
} from 'pixi.js';

/** The name under which the renderer finds what keeps bundles up to date. */
const PIPE = 'bundle';
const SHOWN = 7;
/** White, wholly there: colours that change nothing. */
const PLAIN = -1;

/** How many numbers the renderer keeps for a corner of a quad; the first two say where it is. */
const CORNER = 6;

/** One sprite of a bundle, as the renderer's batches want it. Its own box, within the bundle, is part of it: a moved crowd reads as little as can be. */
class Quad implements BatchableQuadElement, BoundsData {
  readonly batcherName = 'default';
  readonly topology = 'triangle-list';
  readonly attributeSize = 4;
  readonly indexSize = 6;
  readonly packAsQuad = true;
  readonly roundPixels = 0;
  readonly bounds = this;
  /** The place of the bundle, shared by its quads; a tilted one has its own. */
  transform: Matrix;
  minX = 0;
  minY = 0;
  maxX = 0;
  maxY = 0;
  texture!: Texture;
  blendMode!: BLEND_MODES;
  _textureId!: number;
  _attributeStart!: number;
  _indexStart!: number;
  _batcher!: BatchableQuadElement['_batcher'];
  _batch!: BatchableQuadElement['_batch'];

  constructor(
    private readonly sprite: Sprite,
    private readonly bundle: Bundle,
  ) {
    this.transform = bundle.relativeGroupTransform;
  }

  /** Takes over what has changed in the sprite. False when it is tilted: then it can't just follow the bundle. */
  refresh(): boolean {
    const { sprite, bundle } = this;
    const { relativeGroupTransform: within, visualBounds: box } = sprite;
    const tilted = within.b !== 0 || within.c !== 0;
    const { a, d, tx, ty } = tilted ? Matrix.IDENTITY : within;
    this.minX = a * box.minX + tx;
    this.maxX = a * box.maxX + tx;
    this.minY = d * box.minY + ty;
    this.maxY = d * box.maxY + ty;
    this.transform = tilted ? new Matrix().appendFrom(within, bundle.relativeGroupTransform) : bundle.relativeGroupTransform;
    this.texture = sprite.texture;
    this.blendMode = sprite.groupBlendMode === 'normal' ? bundle.groupBlendMode : sprite.groupBlendMode;
    sprite.didViewUpdate = false;
    return !tilted;
  }

  /** False when the sprite shows a texture that isn't at hand where the quad is drawn. */
  fits(): boolean {
    const { texture } = this.sprite;
    return texture === this.texture || this._batcher.checkAndUpdateTexture(this, texture);
  }

  get color(): number {
    const { sprite, bundle } = this;
    if (bundle.groupColorAlpha === PLAIN) return sprite.groupColorAlpha;
    return multiplyColors(sprite.groupColor, bundle.groupColor) + (((sprite.groupAlpha * bundle.groupAlpha * 255) | 0) << 24);
  }

  /** The sprite shows another picture than in the last frame. */
  get changed(): boolean {
    return this.sprite.didViewUpdate;
  }
}

/** What lies in a bundle. It tells the bundle when something of it has changed. */
class Inside extends RenderGroup {
  private changed = true;

  static {
    Object.defineProperty(Inside.prototype, 'structureDidChange', {
      get(this: Inside) {
        return this.changed;
      },
      set(this: Inside, on: boolean) {
        this.changed = on;
        if (on) this.bundle?.rearrange();
      },
    });
  }

  private get bundle(): Bundle | null {
    return this.root as Bundle | null;
  }

  override removeChild(child: Container): void {
    super.removeChild(child);
    renew([child]);
  }
  override onChildUpdate(child: Container): void {
    super.onChildUpdate(child);
    this.bundle?.rearrange();
  }
  override onChildViewUpdate(child: Container): void {
    if (this.renderGroupParent) super.onChildViewUpdate(child);
    this.bundle?.touch();
  }
  override updateRenderable(child: Parameters<RenderGroup['updateRenderable']>[0]): void {
    if (this.renderGroupParent) super.updateRenderable(child);
  }
}

/**
 * A group that moves as a whole. The renderer places everything in a moved group anew; here only the group is placed,
 * and its sprites follow. What is more than sprites (a filter, a mask, a shape) is drawn apart, as an isolated group.
 */
export class Bundle extends Container {
  /** These names are the renderer's. */
  override readonly renderPipeId = PIPE;
  override didViewUpdate = false;
  /** What it draws by itself: nothing, at its own place. The renderer asks when it measures for a filter. */
  readonly bounds = new Bounds(0, 0, 0, 0);
  private readonly quads: Quad[] = [];
  private readonly inside = new Inside();
  /** There are only sprites, and `quads` has them all. */
  private simple = false;
  /** Since the last picture, something within shows something else, or stands elsewhere. */
  private touched = true;
  private rearranged = true;
  /** Nothing within is tilted. */
  private level = true;
  /** Its colour in the last picture. */
  private shade = PLAIN;
  /** It is neither scaled nor turned: its place is all there is to it. */
  private upright = true;
  /** The place that it was given last, and where the quads are drawn. */
  private readonly known = { x: 0, y: 0 };
  private readonly drawn = { x: 0, y: 0 };

  constructor() {
    super();
    // Many are on the way at once: nobody is told of each step, but all are asked before each picture.
    this._position = new ObservablePoint(NOBODY, 0, 0);
    this.on('added', askBundles);
    this.inside.init(this);
    this.renderGroup = this.inside;
    this.groupTransform = Matrix.IDENTITY;
    this._updateIsSimple();
  }

  override _onUpdate(point?: ObservablePoint): void {
    if (point) this.upright = false;
    super._onUpdate(point);
  }

  /** Something within shows another picture. */
  touch(): void {
    this.touched = true;
    this.stir();
  }
  /** Something within came, went, moved, or has another colour. */
  rearrange(): void {
    this.rearranged = true;
    this.touch();
  }

  /** Asks to be looked at before the next picture. */
  private stir(): void {
    if (this.didViewUpdate) return;
    this.didViewUpdate = true;
    this.parentRenderGroup?.onChildViewUpdate(this);
  }

  /** The renderer calls it whenever a group that it lies in has moved. */
  override updateLocalTransform(): void {
    const { _x: x, _y: y } = this._position;
    if (this.upright) {
      this.localTransform.tx = x;
      this.localTransform.ty = y;
    } else {
      this._didContainerChangeTick++;
      super.updateLocalTransform();
    }
    this.known.x = x;
    this.known.y = y;
    this.stir();
  }

  /** Takes its quads along if it was given another place. What isn't as simple as that is left to the renderer. */
  catchUp(): void {
    const { _x: x, _y: y } = this._position;
    if ((x === this.known.x && y === this.known.y) || this.globalDisplayStatus < SHOWN) return;
    if (!this.upright || !this.simple) return void super._onUpdate();
    this.place();
    if (!this.shift()) this.stir();
  }

  /** Finds out where the group is now, if only its place has changed. */
  private place(): void {
    if (!this.upright || !this.parent) return;
    const { known } = this;
    const { _x: x, _y: y } = this._position;
    known.x = x;
    known.y = y;
    const { a, b, c, d, tx, ty } = this.parent.renderGroup ? Matrix.IDENTITY : this.parent.relativeGroupTransform;
    this.relativeGroupTransform.set(a, b, c, d, a * x + c * y + tx, b * x + d * y + ty);
  }

  /** Moves only the corners of the quads, which lie one behind the other. False when that isn't enough. */
  private shift(): boolean {
    const { quads, drawn, level } = this;
    const { a, b, c, d, tx, ty } = this.relativeGroupTransform;
    if (!level || a !== 1 || b !== 0 || c !== 0 || d !== 1) return false;
    const [dx, dy] = [tx - drawn.x, ty - drawn.y];
    if ((dx === 0 && dy === 0) || quads.length === 0) return true;
    drawn.x = tx;
    drawn.y = ty;
    const { _batcher: batcher, _attributeStart: start } = quads[0];
    const corners = batcher.attributeBuffer.float32View;
    const end = start + quads.length * 4 * CORNER;
    for (let at = start; at < end; at += CORNER) {
      corners[at] += dx;
      corners[at + 1] += dy;
    }
    batcher.dirty = true;
    return true;
  }

  override collectRenderables(instructions: InstructionSet, renderer: Renderer, layer: RenderLayer): void {
    this.place();
    this.keep();
    const shown = this.globalDisplayStatus === SHOWN && this.includeInBuild;
    const apart = shown && !this.gather();
    const parent = this.parentRenderGroup;
    if (apart && !this.inside.renderGroupParent) parent.addRenderGroupChild(this.inside);
    else if (!apart && this.inside.renderGroupParent) {
      parent.renderGroupChildren.splice(parent.renderGroupChildren.indexOf(this.inside), 1);
      this.inside.renderGroupParent = null as never;
    }
    if (apart) {
      this.inside.structureDidChange = true;
      renew(this.children);
      super.collectRenderables(instructions, renderer, layer);
    } else if (shown) for (const quad of this.quads) renderer.renderPipes.batch.addToBatch(quad, instructions);
    this.didViewUpdate = false;
  }

  /** Finds the sprites. False when there is more in the group than those. */
  private gather(): boolean {
    const { inside, quads } = this;
    if (!this.simple || inside.structureDidChange) {
      updateRenderGroupTransforms(inside);
      quads.length = 0;
      this.simple = !this.effects?.length && this.find(this.children);
      if (!this.simple) return false;
      inside.structureDidChange = false;
      inside.childrenRenderablesToUpdate.list.length = inside.childrenRenderablesToUpdate.index = 0;
    }
    this.refresh();
    return true;
  }

  private find(children: readonly Container[]): boolean {
    for (const child of children) {
      if (child.globalDisplayStatus < SHOWN) continue;
      if (!child.isSimple) return false;
      if (child instanceof Sprite) this.quads.push(new Quad(child, this));
      else if ((child as { renderPipeId?: string }).renderPipeId) return false;
      if (!this.find(child.children)) return false;
    }
    return true;
  }

  private refresh(): void {
    if (!this.touched && this.level) return;
    if (this.rearranged) updateRenderGroupTransforms(this.inside);
    this.touched = this.rearranged = false;
    this.level = true;
    for (const quad of this.quads) if (!quad.refresh()) this.level = false;
  }

  /** Whether everything around has to be collected anew, because this group draws something else now. */
  get differs(): boolean {
    if (!this.touched || this.globalDisplayStatus < SHOWN) return false;
    return this.inside.structureDidChange || (this.simple && this.quads.some(quad => !quad.fits()));
  }

  /** Brings the quads up to date. Drawn apart, it has none. */
  follow(): void {
    if (!this.simple || this.quads.length === 0) return;
    this.place();
    if (this.rearranged || this.groupColorAlpha !== this.shade || !this.shift()) {
      this.refresh();
      this.keep();
      for (const quad of this.quads) quad._batcher.updateElement(quad);
    } else if (this.touched) {
      this.touched = false;
      for (const quad of this.quads) {
        if (!quad.changed) continue;
        quad.refresh();
        quad._batcher.updateElement(quad);
      }
    }
  }

  /** Remembers how the quads are drawn. */
  private keep(): void {
    this.shade = this.groupColorAlpha;
    this.drawn.x = this.relativeGroupTransform.tx;
    this.drawn.y = this.relativeGroupTransform.ty;
  }
}

const NOBODY = { _onUpdate() {} };

/** Has all bundles of a group asked before each picture. */
function askBundles(group: Container): void {
  group.onRender ??= () => {
    // Everything is placed anew anyway.
    if ((group.renderGroup ?? group.parentRenderGroup)?.structureDidChange) return;
    for (const child of group.children) if (child instanceof Bundle) child.catchUp();
  };
}

/** The renderer, which draws these by itself from now on, doesn't know yet what has become of them. */
function renew(children: readonly Container[]): void {
  for (const child of children) {
    child.didViewUpdate = true;
    renew(child.children);
  }
}

/** Lets a renderer draw bundles. */
export function drawBundles(renderer: Renderer): void {
  Object.assign(renderer.renderPipes, {
    [PIPE]: { validateRenderable: (bundle: Bundle) => bundle.differs, updateRenderable: (bundle: Bundle) => bundle.follow() },
  });
}
