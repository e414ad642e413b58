/**
 * What the display tree asks of a renderer. The page gets the one in pixi.ts; everywhere else plain records stand in,
 * so that windows run and are tested without a screen.
 */
import type { Blocks } from './ktx';

export interface Pair {
  x: number;
  y: number;
  set(x: number, y?: number): void;
}

/** The renderer's side of one display object. */
export interface View {
  x: number;
  y: number;
  /** Both at once. */
  readonly position: Pair;
  rotation: number;
  alpha: number;
  visible: boolean;
  readonly scale: Pair;
  readonly pivot: Pair;
  /** In radians. */
  readonly skew: Pair;
  mask: unknown;
  blendMode: string;
  filters: unknown;
  tint: number;
  addChildAt(child: View, index: number): unknown;
  removeChild(child: View): unknown;
  destroy(): void;
}

/** A texture, or a part of one. */
export interface Texture {
  readonly width: number;
  readonly height: number;
  destroy(withSource?: boolean): void;
}

/** A small picture that is painted whenever the graphics card needs it, on a canvas which others use as well. */
export interface Sketch {
  /** In device pixels. */
  readonly width: number;
  readonly height: number;
  /** Gives the canvas its size, too. */
  paintOn(canvas: HTMLCanvasElement): HTMLCanvasElement;
}
export type SmallPicture = HTMLCanvasElement | ImageBitmap | Sketch;
/** A sketch is painted on a canvas of its own, or on the one that is lent. */
export const drawn = (picture: SmallPicture, lent?: HTMLCanvasElement): HTMLCanvasElement | ImageBitmap =>
  'paintOn' in picture ? picture.paintOn(lent ?? document.createElement('canvas')) : picture;

export interface SpriteView extends View {
  texture: Texture;
}

/** A picture whose corners keep their size when it is stretched. */
export interface SlicedView extends SpriteView {
  width: number;
  height: number;
}

/** A drawn shape: used for plain areas, cooldown sectors and masks. */
export interface ShapeView extends View {
  clear(): void;
  fillPolygon(points: number[], color: number, alpha: number): void;
  fillRect(x: number, y: number, w: number, h: number, color: number, alpha: number): void;
  fillEllipse(x: number, y: number, rx: number, ry: number, color: number, alpha: number): void;
  drawLine(points: number[], width: number, color: number, alpha: number): void;
}

/** Colour change of everything in an object. One shared object a kind. */
export type FilterKind = 'grey' | 'dark' | 'light' | 'stone' | 'frost' | 'red' | 'green';

export interface Renderer {
  group(): View;
  /** A group of pictures and texts that moves as a whole: with hundreds of them on the way it costs half. */
  bundle(): View;
  sprite(): SpriteView;
  sliced(texture: Texture, margins: readonly [number, number, number, number]): SlicedView;
  shape(): ShapeView;
  texture(source: HTMLCanvasElement | HTMLImageElement | ImageBitmap, resolution: number): Texture;
  /** A picture that is kept compressed; none where the device doesn't know its format. */
  compressed(blocks: Blocks): Texture | null;
  /**
   * Like `texture`. Small pictures lie side by side in a few large textures: what is drawn one after the other then comes in one go.
   * The outermost pixels must be empty, and aren't shown. What is painted quickly comes as a sketch: a canvas of its own costs more
   * than the painting.
   */
  share(picture: SmallPicture, resolution: number): Texture;
  /** A part of a texture. Whoever shows it has its corner at `left`, `top` from its own point. */
  cut(texture: Texture, x: number, y: number, w: number, h: number, left?: number, top?: number): Texture;
  /** Tells the renderer that the canvas behind a texture was painted again. */
  changed(texture: Texture): void;
  filter(kind: FilterKind): unknown;
  /** Brings the children of a view, all of them, into this order. */
  order(view: View, children: readonly View[]): void;
  /** Draws a view apart from all others: moving it then costs nothing, and what changes outside of it neither. */
  isolate(view: View): void;
  /** Keeps a group that rarely changes as one picture. */
  cache(view: View, on: boolean): void;
  /** How a part of a view, in its own pixels, looks now: a texture that belongs to the caller. */
  snapshot(view: View, x: number, y: number, w: number, h: number): Texture;
  resize(width: number, height: number, resolution: number): void;
  render(root: View): void;
  readonly empty: Texture;
}

const pair = (x = 0, y = x): Pair => ({
  x,
  y,
  set(nextX, nextY = nextX) {
    this.x = nextX;
    this.y = nextY;
  },
});

/** Stands in for every kind of view where nothing is drawn, and for the view of a disposed object. */
class BareView implements SlicedView, ShapeView {
  x = 0;
  y = 0;
  position = pair(0);
  width = 0;
  height = 0;
  rotation = 0;
  alpha = 1;
  visible = true;
  scale = pair(1);
  pivot = pair(0);
  skew = pair(0);
  mask: unknown = null;
  blendMode = 'normal';
  filters: unknown = null;
  tint = 0xffffff;
  texture: Texture = bareTexture(0, 0);
  addChildAt(): void {}
  removeChild(): void {}
  destroy(): void {}
  clear(): void {}
  fillPolygon(): void {}
  fillRect(): void {}
  fillEllipse(): void {}
  drawLine(): void {}
}

const bareTexture = (width: number, height: number): Texture => ({ width, height, destroy() {} });

/** Where the first view without a renderer was made. */
let madeBare: Error | null = null;
const bareView = (): BareView => {
  madeBare ??= new Error('made here');
  return new BareView();
};

const bareRenderer: Renderer = {
  group: bareView,
  bundle: bareView,
  sprite: bareView,
  sliced: bareView,
  shape: bareView,
  texture: (source, resolution) => bareTexture(source.width / resolution, source.height / resolution),
  compressed: () => null,
  share: (picture, resolution) => bareTexture((picture.width - 2) / resolution, (picture.height - 2) / resolution),
  cut: (_texture, _x, _y, w, h) => bareTexture(w, h),
  changed() {},
  filter: kind => kind,
  order() {},
  isolate() {},
  cache() {},
  snapshot: (_view, _x, _y, w, h) => bareTexture(w, h),
  resize() {},
  render() {},
  empty: bareTexture(0, 0),
};

export let renderer: Renderer = bareRenderer;

/** The page brings a real renderer before it makes its first display object. */
export function useRenderer(real: Renderer): void {
  if (madeBare) throw new Error(`a display object was made before the renderer came: make none while a module loads\n${madeBare.stack}`);
  renderer = real;
}

/** What a disposed object writes to, harmlessly. */
export const deadView = (): View => new BareView();

/**
 * Pages of tests set it before the program starts: what nobody shows is freed at once there, so that whoever still draws it fails at
 * once, and not when a player has changed maps for some minutes.
 */
export const freesAtOnce = 'freesAtOnce' in globalThis;

/** True where pictures can be painted: on a page. */
export const canPaint = typeof document !== 'undefined' && typeof document.createElement === 'function';
