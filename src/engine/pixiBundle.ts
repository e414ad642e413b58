import {
  type BatchableQuadElement,
  type BLEND_MODES,
  Bounds,
  type BoundsData,
  Container,
  type InstructionSet,
  Matrix,
  multiplyColors,
  type ObservablePoint,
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

  /** Puts only the corners to another place; the bundle isn't scaled. */
  move(tx: number, ty: number): void {
    const corners = this._batcher.attributeBuffer.float32View;
    const at = this._attributeStart;
    const [left, right, top, bottom] = [this.minX + tx, this.maxX + tx, this.minY + ty, this.maxY + ty];
    corners[at] = left;
    corners[at + 1] = top;
    corners[at + CORNER] = right;
    corners[at + CORNER + 1] = top;
    corners[at + 2 * CORNER] = right;
    corners[at + 2 * CORNER + 1] = bottom;
    corners[at + 3 * CORNER] = left;
    corners[at + 3 * CORNER + 1] = bottom;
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
        if (on) this.bundle?.touch();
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
    this.bundle?.touch();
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
  /** Something within has changed since the last picture. */
  private touched = true;
  /** Nothing within is tilted. */
  private level = true;
  /** Its colour in the last picture. */
  private shade = PLAIN;
  /** It is neither scaled nor turned: its place is all there is to it. */
  private upright = true;

  constructor() {
    super();
    this.inside.init(this);
    this.renderGroup = this.inside;
    this.groupTransform = Matrix.IDENTITY;
    this._updateIsSimple();
  }

  /** Where the group alone has moved, the renderer needn't go through the tree: see `place`. */
  override _onUpdate(point?: ObservablePoint): void {
    if (point && point !== this._position) this.upright = false;
    if (point && this.upright && !this.inside.renderGroupParent && this.parentRenderGroup && !this.didChange) this.stir();
    else super._onUpdate(point);
  }

  touch(): void {
    this.touched = true;
    this.stir();
  }

  /** Asks to be looked at before the next picture. */
  private stir(): void {
    if (this.didViewUpdate) return;
    this.didViewUpdate = true;
    this.parentRenderGroup?.onChildViewUpdate(this);
  }

  /** The renderer calls it whenever a group that it lies in has moved. */
  override updateLocalTransform(): void {
    if (this.upright) {
      this.localTransform.tx = this._position.x;
      this.localTransform.ty = this._position.y;
    } else super.updateLocalTransform();
    this.stir();
  }

  /** Finds out where the group is now, if only its place has changed. */
  private place(): void {
    if (!this.upright || !this.parent) return;
    const { x, y } = this._position;
    const { a, b, c, d, tx, ty } = this.parent.renderGroup ? Matrix.IDENTITY : this.parent.relativeGroupTransform;
    this.relativeGroupTransform.set(a, b, c, d, a * x + c * y + tx, b * x + d * y + ty);
  }

  override collectRenderables(instructions: InstructionSet, renderer: Renderer, layer: RenderLayer): void {
    this.shade = this.groupColorAlpha;
    this.place();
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
    if (this.touched) updateRenderGroupTransforms(this.inside);
    this.touched = false;
    this.level = true;
    for (const quad of this.quads) if (!quad.refresh()) this.level = false;
  }

  /** Whether everything around has to be collected anew, because this group draws something else now. */
  get differs(): boolean {
    if (!this.touched || this.globalDisplayStatus < SHOWN) return false;
    return this.inside.structureDidChange || (this.simple && this.quads.some(quad => !quad.fits()));
  }

  /** Brings the quads to where the group is now. Drawn apart, it has none. */
  follow(): void {
    if (!this.simple || this.quads.length === 0) return;
    this.place();
    const { a, b, c, d, tx, ty } = this.relativeGroupTransform;
    const moved = !this.touched && this.level && this.groupColorAlpha === this.shade && a === 1 && b === 0 && c === 0 && d === 1;
    this.shade = this.groupColorAlpha;
    if (moved) {
      this.quads[0]._batcher.dirty = true;
      for (const quad of this.quads) quad.move(tx, ty);
      return;
    }
    this.refresh();
    for (const quad of this.quads) quad._batcher.updateElement(quad);
  }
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
