import { Changed } from './Changed';
import { DisplayObject } from './DisplayObject';
import { awayFrom } from './device';
import type { Events, Touch } from './events';
import { readMarkup } from './markup';
import { exchange, type Painted, type Picture, pictureOf, release } from './pictures';
import {
  breakLines,
  cssColor,
  cutLine,
  fit,
  fontCount,
  fontOf,
  heightOf,
  type Layout,
  type Line,
  sizeOf,
  type TextLook,
  type TextRun,
  typography,
  widthOf,
} from './text';
import { canPaint, renderer, type SpriteView } from './view';

export interface LabelOptions extends Partial<TextLook> {
  text?: string;
  align?: 'left' | 'center' | 'right';
  valign?: 'top' | 'middle' | 'bottom';
  /** Breaks lines at the label's width. */
  wrap?: boolean;
  /** Signs stand one below the other. */
  upright?: boolean;
}

const plain: TextLook = {
  size: 14,
  color: '#E1DAC0',
  font: 'text',
  bold: false,
  stroke: 0,
  strokeColor: '#0C1318',
  letterSpacing: 0,
  pitch: 0,
};
const NO_LIMIT = { width: 0, height: 0, wrap: false };
const unpainted = new Changed<Label>();
const TOUCHES: ReadonlySet<keyof Events> = new Set(['begin', 'tap', 'over']);

/** Paints the labels whose text or look has changed since the last frame. The stage calls it before it draws. */
export function paintLabels(): void {
  unpainted.settle('painting a text', label => label.paint());
}

/** Text of one or several lines, also in runs of different looks with links. Its measures are right at once after a change. */
export class Label extends DisplayObject {
  private look: TextLook;
  private layout: Layout | null = null;
  private content: readonly TextRun[] = [];
  private _text = '';
  private picture: Picture | null = null;
  /** What it shows is older than its text. */
  private isBehind = false;
  readonly align: NonNullable<LabelOptions['align']>;
  private valign: NonNullable<LabelOptions['valign']>;
  private _wrap: boolean;
  private upright: boolean;

  constructor(options: LabelOptions = {}) {
    super(renderer.sprite());
    const { text = '', align = 'left', valign = 'top', wrap = false, upright = false, ...look } = options;
    this.look = { ...plain, ...look };
    this.align = align;
    this.valign = valign;
    this._wrap = wrap;
    this.upright = upright;
    this.touchEnabled = false;
    this.text = text;
  }

  /** Texts let touches through to what they stand on, until somebody waits for a tap or the mouse. */
  override on<K extends keyof Events>(type: K, run: (event: Events[K]) => void, owner?: object): this {
    if (TOUCHES.has(type)) this.touchEnabled = true;
    return super.on(type, run, owner);
  }

  get text(): string {
    return this._text;
  }
  set text(value: string | number | null | undefined) {
    const text = typography.filter(String(value ?? ''));
    if (text === this._text && this.content.length === 1) return;
    this._text = text;
    this.write();
    this.relook();
  }
  private write(): void {
    this.content = [{ text: this.upright ? [...this._text].join('\n') : this._text }];
  }

  /** Text in several looks. A label with links takes touches. */
  get runs(): readonly TextRun[] {
    return this.content;
  }
  set runs(runs: readonly TextRun[]) {
    this.content = runs.map(run => ({ ...run, text: typography.filter(run.text) }));
    this._text = this.content.map(run => run.text).join('');
    if (runs.some(run => run.href)) {
      this.on('tap', this.tapLink, this);
    }
    this.relook();
  }

  /** A text with tags for colours, sizes, lines below and links: what `Html` writes. */
  set html(markup: string | number | null | undefined) {
    this.runs = readMarkup(markup);
  }

  /** Ends the text where it would be wider; its size stays. */
  cutTo(width: number): this {
    this.runs = cutLine(this.content, this.look, width);
    return this;
  }

  get size(): number {
    return this.look.size;
  }
  set size(size: number) {
    this.style({ size });
  }

  get color(): number | string {
    return this.look.color;
  }
  set color(color: number | string) {
    this.style({ color });
  }

  get wrap(): boolean {
    return this._wrap;
  }
  set wrap(on: boolean) {
    this._wrap = on;
    this.relook();
  }

  /** Changes any part of the look. */
  style(change: Omit<LabelOptions, 'text'>): this {
    const { align = this.align, valign = this.valign, wrap = this._wrap, upright = this.upright, ...look } = change;
    const isTurned = upright !== this.upright;
    Object.assign(this, { align, valign, _wrap: wrap, upright });
    if (isTurned) this.write();
    this.look = { ...this.look, ...look };
    this.relook();
    return this;
  }

  relook(): void {
    if (this.disposed) return;
    this.layout = null;
    unpainted.add(this);
    this.parent?.contentChanged();
  }

  private get set(): Layout {
    const { askedWidth: width, askedHeight: height, _wrap: wrap, upright } = this;
    this.layout ??= fit(this.content, this.look, upright ? NO_LIMIT : { width, height, wrap });
    return this.layout;
  }

  /** The lines as they stand, with their runs and places: pictures can be put beside or behind them. */
  get lines(): readonly Line[] {
    return this.set.lines;
  }
  /** Width and height of the signs themselves, whatever the box. */
  get textWidth(): number {
    return Math.ceil(widthOf(this.set.lines) * this.set.condense);
  }
  get textHeight(): number {
    return heightOf(this.set.lines);
  }

  /** Each word with its box within the label and its colour. Spaces and the free half of broad punctuation may hold a picture. */
  get words(): readonly { x: number; y: number; width: number; height: number; color: number | string }[] {
    const { lines, look, condense } = this.set;
    let y = this.topY;
    return lines.flatMap(line => {
      const { height } = line;
      const [left, top] = [this.lineX(line), y];
      y += height;
      return line.pieces.flatMap(({ run, text, x }) =>
        [...text.matchAll(/[^\s：，。；！？、]+/g)].map(({ 0: word, index }) => {
          const [start, width] = [text.slice(0, index), word].map(part => breakLines([{ ...run, text: part }], look)[0].width);
          return { x: left + (x + start) * condense, y: top, width: width * condense, height, color: run.color ?? look.color };
        }),
      );
    });
  }
  /** The size of the smallest sign, as it is shown. */
  get shownSize(): number {
    const { lines, look } = this.set;
    return Math.min(...lines.flatMap(({ pieces }) => pieces.map(({ run }) => sizeOf(look, run))));
  }
  get isExact(): boolean {
    return this.look.exact ?? false;
  }
  get hasOutline(): boolean {
    return this.look.stroke > 0;
  }

  protected override measureWidth(): number {
    return this.textWidth;
  }
  protected override measureHeight(): number {
    return this.textHeight;
  }

  protected override sizeChanged(): void {
    super.sizeChanged();
    this.relook();
  }

  private lineX(line: Line): number {
    const room = this.width - line.width * this.set.condense;
    return this.align === 'left' ? 0 : this.align === 'right' ? room : room / 2;
  }
  private get topY(): number {
    const room = this.height - this.textHeight;
    return this.valign === 'top' ? 0 : this.valign === 'bottom' ? room : room / 2;
  }

  /** One without words takes no touches. */
  override hit(x: number, y: number): DisplayObject | null {
    return this._text ? super.hit(x, y) : null;
  }

  /** Tells the link that is next to the finger. */
  private tapLink(touch: Touch): void {
    const { x, y } = this.globalToLocal(touch.stageX, touch.stageY);
    let top = this.topY;
    let nearest = Number.POSITIVE_INFINITY;
    let href: string | undefined;
    for (const line of this.set.lines) {
      const left = this.lineX(line);
      for (const piece of line.pieces) {
        const [wide, high] = [piece.width / 2, line.height / 2];
        const away = awayFrom(x - left - piece.x - wide, y - top - high, wide, high);
        if (piece.run.href === undefined || away >= nearest) continue;
        nearest = away;
        href = piece.run.href;
      }
      top += line.height;
    }
    if (href !== undefined) this.emit('link', { href, touch });
  }

  /** Shows the picture of the text. A hidden one has time. */
  paint(): void {
    unpainted.delete(this);
    if (this.disposed || !canPaint) return;
    this.isBehind = !this.canBeSeen;
    if (this.isBehind) return;
    const picture = this._text.trim() ? pictureOf(this.painting(), 'atOnce') : null;
    const show = () => ((this.view as SpriteView).texture = picture?.texture ?? renderer.empty);
    // Counting numbers would leave hundreds of pictures behind.
    exchange(this.picture, picture, show, true);
    this.picture = picture;
    this.placeView();
  }

  /** The painting of the text. Labels that look alike share it. */
  private painting(): Painted {
    const { lines, look, condense } = this.set;
    const x0 = Math.min(...lines.map(line => this.lineX(line)));
    const pad = Math.ceil(look.stroke + 3);
    this.offset = [-x0, -this.topY];
    const places = lines.map(line => this.lineX(line) - x0);
    const content = lines.map(({ pieces }) => pieces.map(({ x, text, run: { href, ...run } }) => ({ ...run, x, text })));
    return {
      key: `text:${JSON.stringify([fontCount, look, condense, places, content])}`,
      w: Math.ceil(this.textWidth),
      h: this.textHeight,
      pad,
      paint(g) {
        g.textBaseline = 'middle';
        g.lineJoin = 'round';
        let y = 0;
        lines.forEach((line, at) => {
          g.save();
          g.translate(places[at], y + line.height / 2 + 0.5);
          g.scale(condense, 1);
          for (const piece of line.pieces) paintPiece(g, piece.text, piece.x, piece.width, piece.run, look);
          g.restore();
          y += line.height;
        });
      },
    };
  }

  /** Where the painted signs begin within the label. */
  private offset: [number, number] = [0, 0];

  protected override onAdded(): void {
    this.appear();
  }
  override appear(): void {
    if (this.isBehind) unpainted.add(this);
  }

  protected override placeView(): void {
    this.view.scale.set(this.scaleX, this.scaleY);
    const pad = this.picture?.pad ?? 0;
    this.view.pivot.set(this.anchorOffsetX + pad + (this.offset?.[0] ?? 0), this.anchorOffsetY + pad + (this.offset?.[1] ?? 0));
  }

  override dispose(): void {
    if (this.disposed) return;
    unpainted.delete(this);
    if (this.picture) release(this.picture);
    this.picture = null;
    super.dispose();
  }
}

function paintPiece(g: CanvasRenderingContext2D, text: string, x: number, width: number, run: TextRun, look: TextLook): void {
  const color = cssColor(run.color ?? look.color);
  g.font = fontOf(look, run);
  g.letterSpacing = `${look.letterSpacing}px`;
  // Without an outline a hair line keeps the thin strokes of the serif visible.
  if (look.stroke || look.font === 'title') {
    g.lineWidth = look.stroke ? look.stroke * 2 : 0.25;
    g.strokeStyle = look.stroke ? cssColor(look.strokeColor) : color;
    g.strokeText(text, x, 0);
  }
  g.fillStyle = color;
  g.fillText(text, x, 0);
  if (run.underline) g.fillRect(x, sizeOf(look, run) * 0.55, width - look.letterSpacing, 1);
}
