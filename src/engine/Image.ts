import { Changed } from './Changed';
import { clock } from './clock';
import { DisplayObject } from './DisplayObject';
import { exchange, type Painted, Picture, pictureOf, release } from './pictures';
import { ASK_AGAIN, addresses, filePicture } from './resources';
import { renderer, type SlicedView, type SpriteView } from './view';

/** Draws what the operator's files lack: gets a name, the size that is wanted (0: the picture's own), the words on it and who shows it. */
export type Painter = (name: string, width: number, height: number, caption: string, image: DisplayObject) => Painted;

const blank: Painter = (_name, w, h) => ({ key: `blank:${w}:${h}`, w: w || 32, h: h || 32, paint() {} });
let painter: Painter = blank;

export function usePainter(paint: Painter | null): void {
  painter = paint ?? blank;
}

const unresolved = new Changed<Image>();

/** Finds the pictures of images whose source or size has changed. The stage calls it before it paints. */
export function resolveImages(): void {
  unresolved.settle('finding a picture', image => image.resolve());
}

const pictureIn = (source: string | Picture | null): Picture | null => (source instanceof Picture ? source : null);

/**
 * Shows a picture by its name: the operator's file when there is one, else a drawing at the asked size.
 * A late file never overwrites a newer source.
 */
export class Image extends DisplayObject {
  private _source: string | Picture | null = null;
  private _caption = '';
  /** The picture that is wanted … */
  private picture: Picture | null = null;
  /** … and the one that shows until that is painted. */
  private shown: Picture | null = null;
  private sliced: SlicedView | null = null;
  /** Counts the sources: an answer for an older one is dropped. */
  private turn = 0;
  /** The timer after which a lost file is asked for again. */
  private again = 0;
  /** Its picture waits until somebody can see it. */
  private isBehind = false;

  constructor(source: string | Picture | null = null, width?: number, height?: number) {
    super(renderer.sprite());
    if (width !== undefined) this.width = width;
    if (height !== undefined) this.height = height;
    this.source = source;
  }

  /** A name, a file address or a picture at hand; none shows nothing. */
  get source(): string | Picture | null {
    return this._source;
  }
  /** Tables hold a name of digits alone as a number. */
  set source(given: string | number | Picture | null) {
    const source = given ? (typeof given === 'number' ? String(given) : given) : null;
    if (source === this._source || this.disposed) return;
    exchange(pictureIn(this._source), pictureIn(source), () => (this._source = source));
    this.look();
    this.parent?.contentChanged();
  }

  /** The words on a word picture, where the window knows them. */
  get caption(): string {
    return this._caption;
  }
  set caption(caption: string) {
    if (caption === this._caption) return;
    this._caption = caption;
    this.look();
  }

  /** The size of the picture itself, once it is known; 0 before. */
  get naturalWidth(): number {
    return this.picture?.width ?? 0;
  }
  get naturalHeight(): number {
    return this.picture?.height ?? 0;
  }

  get tint(): number {
    return this.view.tint;
  }
  set tint(color: number) {
    this.view.tint = color;
  }

  private look(): void {
    this.turn++;
    if (!this.disposed) unresolved.add(this);
  }

  /** Finds the picture for the present source and size. */
  resolve(): void {
    unresolved.delete(this);
    if (this.disposed) return;
    const source = this._source;
    if (!source) return this.take(null);
    if (typeof source !== 'string') return this.take(source);
    const address = addresses.of(source);
    if (!address) return this.take(this.painting(source));
    const turn = this.turn;
    filePicture(address, picture => {
      if (turn !== this.turn || this.disposed) return;
      this.take(picture ?? this.painting(source));
      clock.cancel(this.again);
      if (!picture) this.again = this.after(ASK_AGAIN, () => turn === this.turn && this.look());
    });
  }

  private painting(name: string): Picture {
    return pictureOf(painter(name, this.askedWidth || 0, this.askedHeight || 0, this._caption, this));
  }

  private take(picture: Picture | null): void {
    const old = this.picture;
    if (picture === old && !this.isBehind) return this.placeView();
    exchange(old, picture, () => (this.picture = picture));
    this.isBehind = !!picture && !picture.texture && !this.canBeSeen;
    if (!picture || this.isBehind) this.showTexture();
    else {
      const turn = this.turn;
      picture.whenReady(() => {
        if (this.picture !== picture || this.disposed) return;
        this.showTexture();
        if (turn === this.turn) this.emit('complete', undefined);
      });
    }
    this.parent?.contentChanged();
  }

  private showTexture(): void {
    exchange(this.shown, this.picture, () => {
      this.shown = this.picture;
      this.drawTexture();
    });
  }

  private drawTexture(): void {
    const { shown } = this;
    const texture = shown?.texture ?? renderer.empty;
    const slice = shown?.texture && shown.slice;
    if (slice) {
      const { pad } = shown;
      this.sliced = renderer.sliced(texture, [slice[0] + pad, slice[1] + pad, slice[2] + pad, slice[3] + pad]);
      this.changeView(this.sliced);
    } else if (this.sliced) {
      this.sliced = null;
      const view = renderer.sprite();
      view.texture = texture;
      this.changeView(view);
    } else {
      (this.view as SpriteView).texture = texture;
      this.placeView();
    }
  }

  protected override measureWidth(): number {
    if (!this.picture && this._source) this.resolve();
    return this.picture?.width ?? 0;
  }
  protected override measureHeight(): number {
    if (!this.picture && this._source) this.resolve();
    return this.picture?.height ?? 0;
  }

  protected override sizeChanged(): void {
    super.sizeChanged();
    if (typeof this._source === 'string') this.look();
    else this.placeView();
  }

  protected override onAdded(): void {
    this.appear();
  }
  override appear(): void {
    if (this.isBehind) unresolved.add(this);
  }

  protected override placeView(): void {
    const { view, shown: picture } = this;
    if (!picture) return super.placeView();
    const pad = picture.pad;
    if (this.sliced) {
      this.sliced.width = this.width + 2 * pad;
      this.sliced.height = this.height + 2 * pad;
      view.scale.set(this.scaleX, this.scaleY);
      view.pivot.set(this.anchorOffsetX + pad, this.anchorOffsetY + pad);
      return;
    }
    const wide = this.width / (picture.width || 1);
    const high = this.height / (picture.height || 1);
    view.scale.set(this.scaleX * wide, this.scaleY * high);
    view.pivot.set(this.anchorOffsetX / (wide || 1) + pad, this.anchorOffsetY / (high || 1) + pad);
  }

  override dispose(): void {
    if (this.disposed) return;
    unresolved.delete(this);
    super.dispose();
    for (const picture of [pictureIn(this._source), this.picture, this.shown]) if (picture) release(picture);
    this.picture = this.shown = null;
  }
}
