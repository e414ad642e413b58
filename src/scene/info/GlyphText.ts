import { type DamageKind, damageGlyphs, type GlyphSheet, WORDS } from '../../art/world/damage';
import { DisplayObject } from '../../engine/DisplayObject';
import { Group } from '../../engine/Group';
import { hold, type Picture, pictureOf } from '../../engine/pictures';
import { addresses, filePicture } from '../../engine/resources';
import { renderer, type SpriteView, type Texture } from '../../engine/view';

/** What the operator calls his own picture of a sign; the signs that he lacks are painted. */
function fileOf(kind: DamageKind, sign: string): string | null {
  const word = WORDS.indexOf(sign);
  if (kind === 'life') return addresses.of(`zbload${sign}`);
  return word < 0 ? null : addresses.of(`plus_${word + 1}`);
}

/** The signs of one kind of number, each a piece of one picture that stays as long as the game runs. */
class Font {
  private readonly sheet: GlyphSheet;
  private readonly textures = new Map<string, Texture>();
  /** The operator's pictures, as far as they were asked for; none for a sign that is painted. */
  private readonly own = new Map<string, Picture | null>();
  private picture: Picture | null = null;

  constructor(private readonly kind: DamageKind) {
    this.sheet = damageGlyphs(kind);
  }

  /** Calls back as soon as the signs can be seen. */
  whenReady(signs: readonly string[], run: () => void): void {
    const missing = [...new Set(signs)].filter(sign => !this.own.has(sign));
    let left = missing.length + 1;
    const ready = (): void => void (--left || run());
    for (const sign of missing) {
      const take = (picture: Picture | null): void => {
        if (picture) hold(picture);
        this.own.set(sign, picture);
        ready();
      };
      const file = fileOf(this.kind, sign);
      if (file) filePicture(file, take);
      else take(null);
    }
    if (!this.picture) hold((this.picture = pictureOf(this.sheet)));
    this.picture.whenReady(ready);
  }

  /** The signs of a text; a word is one sign, and what the font lacks is left out. */
  split(text: string): string[] {
    const { glyphs } = this.sheet;
    return glyphs[text] ? [text] : [...text].filter(sign => glyphs[sign]);
  }

  /** How far on the next sign begins; those of the operator overlap by a pixel. */
  advance(sign: string): number {
    const own = this.own.get(sign);
    return own ? own.width - 1 : (this.sheet.glyphs[sign]?.advance ?? 0);
  }
  height(sign: string): number {
    return this.own.get(sign)?.height ?? this.sheet.glyphs[sign]?.h ?? 0;
  }

  texture(sign: string): Texture {
    const own = this.own.get(sign)?.texture;
    if (own) return own;
    let texture = this.textures.get(sign);
    if (!texture) {
      const { x, y, w, h } = this.sheet.glyphs[sign]!;
      texture = renderer.cut(this.picture!.texture!, x, y, w, h);
      this.textures.set(sign, texture);
    }
    return texture;
  }
}

const fonts = new Map<DamageKind, Font>();
const fontOf = (kind: DamageKind): Font => {
  let font = fonts.get(kind);
  if (!font) fonts.set(kind, (font = new Font(kind)));
  return font;
};

class Glyph extends DisplayObject {
  constructor() {
    super(renderer.sprite());
  }
  show(texture: Texture, x: number, y: number, scale: number): void {
    (this.view as SpriteView).texture = texture;
    Object.assign(this, { x, y, scale, visible: true });
  }
}

/** Text that changes all the time: it is laid out from signs that are painted once, and its pieces are used again. Its middle is its place. */
export class GlyphText extends Group {
  private shown = '';

  constructor() {
    super();
    this.touchChildren = false;
    this.setSize(0, 0);
  }

  /** Shows a word of the font, which is one sign, and what stands behind it, which may have a size of its own. */
  setText(kind: DamageKind, text: string, word = '', size = 1): void {
    const key = `${kind}|${word}|${text}|${size}`;
    if (key === this.shown) return;
    this.shown = key;
    const font = fontOf(kind);
    const words = font.split(word);
    const signs = [...words, ...font.split(text)];
    // Numbers look for room at once, before their signs are painted or have come from the operator.
    const width = signs.reduce((sum, sign, i) => sum + font.advance(sign) * (i < words.length ? 1 : size), 0);
    this.anchorOffsetX = Math.round(width / 2);
    font.whenReady(signs, () => key === this.shown && !this.disposed && this.place(font, signs, words.length, size));
  }

  /** All signs stand on the same middle line, whatever their size. */
  private place(font: Font, signs: readonly string[], words: number, size: number): void {
    while (this.numChildren < signs.length) this.addChild(new Glyph());
    const sizeOf = (i: number): number => (i < words ? 1 : size);
    const middle = Math.max(0, ...signs.map((sign, i) => font.height(sign) * sizeOf(i))) / 2;
    let x = 0;
    for (const [i, glyph] of (this.children as Glyph[]).entries()) {
      const sign = signs[i];
      glyph.visible = sign !== undefined;
      if (sign === undefined) continue;
      const scale = sizeOf(i);
      glyph.show(font.texture(sign), x, middle - (font.height(sign) * scale) / 2, scale);
      x += font.advance(sign) * scale;
    }
    this.anchorOffsetX = Math.round(x / 2);
  }
}
