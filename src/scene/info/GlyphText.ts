import { type DamageKind, damageGlyphs, type GlyphSheet } from '../../art/world/damage';
import { DisplayObject } from '../../engine/DisplayObject';
import { Group } from '../../engine/Group';
import { hold, type Picture, pictureOf } from '../../engine/pictures';
import { renderer, type SpriteView, type Texture } from '../../engine/view';

/** The signs of one kind of number, each a piece of one picture that stays as long as the game runs. */
class Font {
  private readonly sheet: GlyphSheet;
  private readonly textures = new Map<string, Texture>();
  private picture: Picture | null = null;

  constructor(kind: DamageKind) {
    this.sheet = damageGlyphs(kind);
  }

  /** Calls back as soon as the signs are painted. */
  whenReady(run: () => void): void {
    if (!this.picture) hold((this.picture = pictureOf(this.sheet)));
    this.picture.whenReady(run);
  }

  /** The signs of a text; a word is one sign, and what the font lacks is left out. */
  split(text: string): string[] {
    const { glyphs } = this.sheet;
    return glyphs[text] ? [text] : [...text].filter(sign => glyphs[sign]);
  }

  advance(sign: string): number {
    return this.sheet.glyphs[sign]!.advance;
  }

  texture(sign: string): Texture {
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
  show(texture: Texture, x: number): void {
    (this.view as SpriteView).texture = texture;
    this.x = x;
    this.visible = true;
  }
}

/** Text that changes all the time: it is laid out from signs that are painted once, and its pieces are used again. */
export class GlyphText extends Group {
  textWidth = 0;
  private shown = '';

  constructor() {
    super();
    this.touchChildren = false;
    this.setSize(0, 0);
  }

  /** Shows pieces of text one behind the other; a word of the font is one sign. */
  setText(kind: DamageKind, ...pieces: string[]): void {
    const key = `${kind}|${pieces.join('|')}`;
    if (key === this.shown) return;
    this.shown = key;
    const font = fontOf(kind);
    const signs = pieces.flatMap(piece => font.split(piece));
    this.textWidth = signs.reduce((x, sign) => x + font.advance(sign), 0);
    font.whenReady(() => key === this.shown && !this.disposed && this.place(font, signs));
  }

  private place(font: Font, signs: readonly string[]): void {
    while (this.numChildren < signs.length) this.addChild(new Glyph());
    let x = 0;
    for (const [i, glyph] of (this.children as Glyph[]).entries()) {
      const sign = signs[i];
      glyph.visible = sign !== undefined;
      if (sign === undefined) continue;
      glyph.show(font.texture(sign), x);
      x += font.advance(sign);
    }
  }
}
