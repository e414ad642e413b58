import type { ActiveButtonRow } from '../../config/rows';
import { splitText } from '../../config/split';
import { ResUrl } from '../../core/ResUrl';
import { Vars } from '../../core/settings';
import type { Touch } from '../../engine/events';
import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { Label, type LabelOptions } from '../../engine/Label';
import { addresses } from '../../engine/resources';
import { homePlaces } from '../../ui/homePlaces';
import type { NameMovieClip } from '../../util/NameMovieClip';
import { loop } from '../loop';
import { host } from './host';

const PICTURE = 'actbtn_up_';
/** What the operator's files show for a picture that they lack. */
const FALLBACK = `${PICTURE}5361`;
/** Pictures that only some platforms have lie in a folder of their own. */
const SEPARATE = 18;
const PRESSED = 0.05;
/** The middle of the round part of a drawn icon. */
export const MIDDLE = [0, -8] as const;

/** Captions and countdowns, below the icon. */
const CAPTION: LabelOptions = { size: 13, align: 'center', color: 0xe1dac0, stroke: 1, pitch: 16, wrap: true };
const CAPTION_WIDTH = 86;
export const GREEN = 0x01f801;

/** The picture that a row names for this platform. */
function pictureOf({ id, icon, oper, channel, param1 }: ActiveButtonRow): string {
  const own = splitText(param1, '&')
    .map(entry => entry.split('#'))
    .find(([platform]) => platform === String(Vars.platform));
  if (own) return ResUrl.url(PICTURE + own[1], SEPARATE);
  if (oper || channel) return ResUrl.url(PICTURE + icon, SEPARATE);
  const name = host().getActiveBtnImageUrl?.(id) || PICTURE + icon;
  return !addresses.of(name) && addresses.of(FALLBACK) ? FALLBACK : name;
}

/** An icon of the home screen with its marks. Its position is the middle of the icon. */
export class ButtonFace extends Group {
  _txt_desc: Label | null = null;
  protected _scale = 1;
  protected readonly _imag: Image;
  private _spimg: Image | null = null;
  private _angleBmd: Image | null = null;
  private _newBmd: Image | null = null;
  private _mc: NameMovieClip | null = null;

  constructor(source: string, words: string) {
    super();
    this._imag = this.addChild(new Image());
    this._imag.caption = words;
    this._imag.source = source;
    this._imag.handCursor = true;
    this._imag.on('complete', this.centre, this).on('tap', this.onClickHandler, this).on('begin', this.onBegin, this);
    for (const end of ['end', 'outside', 'cancel'] as const) this._imag.on(end, this.onEnd, this);
    this.centre();
  }

  static pictureOf = pictureOf;

  private centre(): void {
    this._imag.anchorOffsetX = Math.floor(this._imag.width / 2);
    this._imag.anchorOffsetY = Math.floor(this._imag.height / 2);
  }

  protected onBegin(_touch: Touch): void {
    this._imag.scale = this._scale - PRESSED;
  }
  protected onEnd(): void {
    this._imag.scale = this._scale;
  }
  protected onClickHandler(_touch: Touch): void {}

  /** The caption; it gets its place when it is made. Prompts keep off it. */
  addDescTxt(text: string, x = -43, y = 36): void {
    this._txt_desc ??= this.addChild(Object.assign(new Label(CAPTION), { width: CAPTION_WIDTH }).setPosition(x, y));
    this._txt_desc.html = text;
    homePlaces.spare(this._txt_desc);
  }
  get captionHeight(): number {
    return this._txt_desc?.text ? this._txt_desc.textHeight : 0;
  }
  removeDescTxt(): void {
    this._txt_desc?.dispose();
    this._txt_desc = null;
  }

  removeDescImg(): void {
    this._spimg?.dispose();
    this._spimg = null;
  }

  /** The red dot. */
  showAnglerVisible(on: boolean): void {
    if (on) this._angleBmd ??= this.mark('actbtn_hint', 18, -36);
    if (this._angleBmd) this._angleBmd.visible = on;
  }
  showNewVisible(on: boolean): void {
    if (on) this._newBmd ??= this.mark('actbtn_new', -42, -36);
    if (this._newBmd) this._newBmd.visible = on;
  }
  private mark(source: string, x: number, y: number): Image {
    const image = this.addChild(new Image(source).setPosition(x, y));
    image.touchEnabled = false;
    return image;
  }

  /** A glow behind the icon. */
  showEffect(on: boolean): void {
    if (on) this._mc ??= loop(this, 'act_effect', [-48, -49], MIDDLE, 0);
    else {
      this._mc?.dispose();
      this._mc = null;
    }
  }
}
