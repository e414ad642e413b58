import { ExtensionType, extensions, type GlTexture, Texture as PixiTexture, Rectangle, TextureSource } from 'pixi.js';
import { type Place, Shelves } from './shelves';
import { drawn, type SmallPicture } from './view';

/** The name under which the renderer finds what brings pages to the graphics card. */
const UPLOAD = 'page';
/** Sides of a page. What is longer than half of a small one goes on large ones. */
const [SMALL, LARGE] = [1024, 2048];
/** Higher pictures would leave too much of a page empty. */
const HIGHEST = 512;

/** The canvas on which all sketches are painted. */
const easel = document.createElement('canvas');

interface Cell {
  place: Place;
  picture: SmallPicture;
}

/** A large texture on which small pictures lie side by side. */
class Page extends TextureSource {
  override uploadMethodId = UPLOAD;
  private readonly cells = new Set<Cell>();
  /** Those that the graphics card doesn't have yet. */
  private fresh: Cell[] = [];
  private readonly room: Shelves;

  constructor(side: number) {
    super({ width: side, height: side });
    this.room = new Shelves(side, side);
  }

  /** None when the page has no room for it. */
  put(picture: SmallPicture): Cell | undefined {
    const place = this.room.take(picture.width, picture.height);
    if (!place) return undefined;
    const cell = { place, picture };
    this.cells.add(cell);
    this.fresh.push(cell);
    this.update();
    return cell;
  }

  /** Takes a picture off. True when the page is empty now. */
  remove(cell: Cell): boolean {
    this.cells.delete(cell);
    this.room.give(cell.place);
    return this.room.isEmpty;
  }

  /** Brings what is new to the graphics card: everything, when that has lost the page. */
  upload(held: GlTexture, gl: WebGL2RenderingContext): void {
    const { width: side, cells, fresh } = this;
    const { target, internalFormat, format, type } = held;
    const lost = held.width !== side;
    if (lost) gl.texImage2D(target, 0, internalFormat, side, side, 0, format, type, null);
    held.width = held.height = side;
    for (const cell of lost ? cells : fresh)
      if (cells.has(cell)) gl.texSubImage2D(target, 0, cell.place.x, cell.place.y, format, type, drawn(cell.picture, easel));
    this.fresh = [];
  }
}

extensions.add({
  extension: { type: ExtensionType.TextureUploaderWebGL, name: UPLOAD },
  id: UPLOAD,
  upload: (page: Page, held: GlTexture, gl: WebGL2RenderingContext) => page.upload(held, gl),
});

/** Puts small pictures on common pages. `end` frees the texture of a page. */
export class Pages {
  private readonly pages = new Set<Page>();

  constructor(private readonly end: (texture: PixiTexture) => void) {}

  /** A texture for a picture without its outermost pixels, which part it from its neighbours. None for a large one. */
  put(picture: SmallPicture, resolution: number): PixiTexture | undefined {
    const { width, height } = picture;
    if (width > LARGE || height > HIGHEST) return undefined;
    const side = Math.max(width, height) * 2 > SMALL ? LARGE : SMALL;
    for (const page of this.pages) {
      const cell = page.width === side && page.put(picture);
      if (cell) return this.textureOf(page, cell, resolution);
    }
    const page = new Page(side);
    this.pages.add(page);
    return this.textureOf(page, page.put(picture)!, resolution);
  }

  private textureOf(page: Page, cell: Cell, resolution: number): PixiTexture {
    const { place, picture } = cell;
    const [wide, high] = [picture.width - 2, picture.height - 2];
    const texture = new PixiTexture({
      source: page,
      frame: new Rectangle(place.x + 1, place.y + 1, wide, high),
      orig: new Rectangle(0, 0, wide / resolution, high / resolution),
    });
    texture.destroy = () => {
      if (texture.destroyed) return;
      PixiTexture.prototype.destroy.call(texture);
      if (!page.remove(cell)) return;
      this.pages.delete(page);
      this.end(new PixiTexture({ source: page }));
    };
    return texture;
  }
}

/** A part of a texture, in the texture's own measures, and where its corner is shown. */
export function cut(whole: PixiTexture, x: number, y: number, width: number, height: number, left = 0, top = 0): PixiTexture {
  const { source, frame, orig } = whole;
  const scale = frame.width / orig.width;
  return new PixiTexture({
    source,
    frame: new Rectangle(frame.x + x * scale, frame.y + y * scale, width * scale, height * scale),
    orig: new Rectangle(0, 0, width, height),
    trim: left || top ? new Rectangle(left, top, width, height) : undefined,
  });
}

/** A texture without its edge. The whole ends with it. */
export function inner(whole: PixiTexture, edge: number): PixiTexture {
  const made = cut(whole, edge, edge, whole.width - 2 * edge, whole.height - 2 * edge);
  made.destroy = () => whole.destroy();
  return made;
}
