import 'pixi.js/filters';
import 'pixi.js/unsafe-eval';
import {
  type Batcher,
  ColorMatrixFilter,
  Container,
  ExtensionType,
  extensions,
  type GLTextureUploader,
  Graphics,
  NineSliceSprite,
  Texture as PixiTexture,
  Rectangle,
  Sprite,
  STENCIL_MODES,
  TextureSource,
  WebGLRenderer,
} from 'pixi.js';
import type { Blocks } from './ktx';
import { penOf } from './pen';
import { Bundle, drawBundles } from './pixiBundle';
import { cut, inner, Pages } from './pixiPages';
import {
  drawn,
  type FilterKind,
  freesAtOnce,
  type Renderer,
  type ShapeView,
  type Sketch,
  type SlicedView,
  type SpriteView,
  type Texture,
  type View,
} from './view';

/** A shape whose drawing calls are ours. */
class PixiShape extends Graphics {
  fillPolygon(points: number[], color: number, alpha: number): void {
    this.poly(points).fill({ color, alpha });
  }
  fillRect(x: number, y: number, w: number, h: number, color: number, alpha: number): void {
    this.rect(x, y, w, h).fill({ color, alpha });
  }
  fillEllipse(x: number, y: number, rx: number, ry: number, color: number, alpha: number): void {
    this.ellipse(x, y, rx, ry).fill({ color, alpha });
  }
  drawLine(points: number[], width: number, color: number, alpha: number): void {
    this.moveTo(points[0], points[1]);
    for (let i = 2; i < points.length; i += 2) this.lineTo(points[i], points[i + 1]);
    this.stroke({ width, color, alpha });
  }
}

/** A picture whose parts may lie anywhere around its point. */
class PixiSprite extends Sprite {
  override updateBounds(): void {
    const { minX, minY, maxX, maxY } = this.visualBounds;
    this._bounds.set(minX, minY, maxX, maxY);
  }
}

/** Compressed pictures go to the device as they are. */
const BLOCKS = 'blocks';
class BlockSource extends TextureSource<Blocks> {
  override uploadMethodId = BLOCKS;
}
const uploader: Omit<GLTextureUploader, 'id'> = {
  upload({ resource }, { target }, gl) {
    const { format, width, height, data } = resource as Blocks;
    gl.compressedTexImage2D(target, 0, format, width, height, 0, data);
  },
};
extensions.add({ extension: { type: ExtensionType.TextureUploaderWebGL, name: BLOCKS }, ...uploader });

const matrices: Record<FilterKind, (filter: ColorMatrixFilter) => void> = {
  grey: filter => {
    filter.saturate(-1, false);
    filter.brightness(0.75, true);
  },
  dark: filter => filter.brightness(0.5, false),
  // Also what is white, or drawn with dark lines, stands in it.
  light: filter => {
    filter.matrix = [0.9, 0, 0, 0, 0.3, 0, 0.88, 0, 0, 0.18, 0, 0, 0.86, 0, 0.04, 0, 0, 0, 1, 0];
  },
  stone: filter => {
    filter.saturate(-0.8, false);
    filter.brightness(0.9, true);
  },
  frost: filter => filter.tint(0x9fd8ff, false),
  red: filter => filter.tint(0xff8a7a, false),
  green: filter => filter.tint(0x9ff0a0, false),
};

/** What a worker has painted goes by way of a canvas: Safari would show its half-transparent parts white. */
const copied = (picture: ImageBitmap): Sketch => {
  const { width, height } = picture;
  return {
    width,
    height,
    paintOn(canvas) {
      Object.assign(canvas, { width, height });
      penOf(canvas).drawImage(picture, 0, 0);
      return canvas;
    },
  };
};

/** Textures are freed together, this many frames apart. */
const FREE_EVERY = freesAtOnce ? 1 : 60;

/**
 * Frees textures that nobody shows any more. The lists of what is drawn together may still name them until they are
 * made anew, and drawing a freed one would fail: so the lists come first.
 */
class Retired {
  /** What is drawn by lists of its own, also while it is off the stage. */
  readonly apart = new Set<Container>();
  private textures: PixiTexture[] = [];
  private frames = 0;

  /** From now on the texture is freed late. */
  watch(texture: PixiTexture): PixiTexture {
    texture.destroy = () => void this.textures.push(texture);
    return texture;
  }

  /** Draws a frame, and frees what has gathered now and then. */
  render(root: Container, draw: () => void): void {
    const due = this.textures.length > 0 && ++this.frames >= FREE_EVERY;
    if (due) for (const { renderGroup } of [root, ...this.apart]) renew(renderGroup);
    draw();
    if (!due) return;
    this.frames = 0;
    for (const texture of this.textures.splice(0)) PixiTexture.prototype.destroy.call(texture, true);
  }
}

/**
 * Draws, or forgets what a failure has left behind: pictures that were gathered and not drawn, masks and filters that were never taken
 * off. A frame that fails costs one frame.
 */
function attempt<T>(gl: WebGLRenderer, container: Container, draw: () => T): T {
  const { parent, parentRenderGroup } = container;
  const place = container.localTransform.clone();
  try {
    return draw();
  } catch (error) {
    // While it is drawn by itself it has no parents, and another place.
    container.parent = parent;
    container.localTransform.copyFrom(place);
    if (container.renderGroup && parent) container.renderGroup.renderGroupParent = parentRenderGroup;
    renew(container.renderGroup);
    for (const batcher of Object.values<Batcher>(gl.renderPipes.batch['_activeBatches'])) batcher['_elements'].length = 0;
    gl.filter['_filterStackIndex'] = 0;
    gl.renderPipes.blendMode['_blendModeStack'].length = 0;
    const clean = { maskStackIndex: 0, stencilMode: STENCIL_MODES.DISABLED, stencilReference: 0 };
    for (const target of Object.values(gl.renderTarget['_gpuRenderTargetHash'])) Object.assign(target!, clean);
    gl.stencil.setStencilMode(STENCIL_MODES.DISABLED, 0);
    gl.colorMask.setMask(15);
    throw error;
  }
}

/** Lets a group of the tree, and those within it, find out anew what is drawn together. */
function renew(group: Container['renderGroup'] | undefined): void {
  if (!group) return;
  group.structureDidChange = true;
  for (const inner of group.renderGroupChildren) renew(inner);
}

/** Draws the display tree with PixiJS. Only this file and pixiBundle.ts know the library. */
export async function pixiRenderer(canvas: HTMLCanvasElement): Promise<Renderer> {
  const gl = new WebGLRenderer();
  // Of what the library loads by itself only the filters serve us: touches are found in our own tree.
  await gl.init({ canvas, width: 1136, height: 640, backgroundColor: 0x0c1318, antialias: false, skipExtensionImports: true });
  drawBundles(gl);
  // The library forgets that a new context has nothing in its further texture units.
  canvas.addEventListener('webglcontextrestored', () => gl.resetState());
  const filters = new Map<FilterKind, ColorMatrixFilter>();
  const retired = new Retired();
  const own = (resource: unknown, resolution: number) => retired.watch(PixiTexture.from({ resource, resolution } as never, true));
  const pages = new Pages(page => retired.watch(page).destroy());
  return {
    group: () => new Container() as unknown as View,
    bundle: () => new Bundle() as unknown as View,
    sprite: () => new PixiSprite(PixiTexture.EMPTY) as unknown as SpriteView,
    sliced: (texture, [leftWidth, topHeight, rightWidth, bottomHeight]) =>
      new NineSliceSprite({ texture: texture as PixiTexture, leftWidth, topHeight, rightWidth, bottomHeight }) as unknown as SlicedView,
    shape: () => new PixiShape() as unknown as ShapeView,
    texture: (resource, resolution) => own(resource, resolution) as Texture,
    compressed(resource) {
      if (!gl.context.extensions.pvrtc) return null;
      const { width, height } = resource;
      const source = new BlockSource({ resource, width, height, alphaMode: 'no-premultiply-alpha' });
      return retired.watch(new PixiTexture({ source })) as Texture;
    },
    share(picture, resolution) {
      const kept = picture instanceof ImageBitmap ? copied(picture) : picture;
      return (pages.put(kept, resolution) ?? inner(own(drawn(kept), resolution), 1 / resolution)) as Texture;
    },
    cut: (texture, ...box) => cut(texture as PixiTexture, ...box) as Texture,
    changed: texture => (texture as PixiTexture).source.update(),
    filter: kind => {
      let filter = filters.get(kind);
      if (!filter) {
        filter = new ColorMatrixFilter();
        matrices[kind](filter);
        filters.set(kind, filter);
      }
      return filter;
    },
    order: (view, children) => {
      const container = view as unknown as Container;
      container.children.splice(0, children.length, ...(children as unknown as Container[]));
      // Adding them one by one would cost a hundred times as much.
      const group = container.renderGroup ?? container.parentRenderGroup;
      if (group) group.structureDidChange = true;
    },
    isolate(view) {
      const container = view as unknown as Container;
      container.enableRenderGroup();
      retired.apart.add(container);
      container.once('destroyed', () => retired.apart.delete(container));
    },
    cache: (view, on) => (view as unknown as Container).cacheAsTexture(on),
    snapshot(view, x, y, w, h) {
      const target = view as unknown as Container;
      const isApart = target.isRenderGroup;
      try {
        const frame = new Rectangle(x, y, w, h);
        return retired.watch(attempt(gl, target, () => gl.textureGenerator.generateTexture({ target, frame }))) as Texture;
      } finally {
        // It was drawn by itself for this picture only.
        if (!isApart) target.disableRenderGroup();
      }
    },
    resize: (width, height, resolution) => gl.resize(width, height, resolution),
    render(root) {
      const container = root as unknown as Container;
      retired.render(container, () => attempt(gl, container, () => gl.render({ container })));
    },
    empty: PixiTexture.EMPTY as Texture,
  };
}
