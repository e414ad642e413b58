import { type DamageKind, WORDS } from '../../art/world/damage';
import { cm } from '../../core/live';
import type { Box } from '../../engine/box';
import { stopTweens } from '../../engine/tween';
import { Html } from '../../util/Html';
import { LimitedPool } from '../LimitedPool';
import { GlyphText } from './GlyphText';

/** What the numbers in the `damage` table stand for, and the signs of a gain and of an own loss. */
const FONTS: readonly DamageKind[] = ['hit', 'hit', 'hit', 'critical', 'heal', 'taken'];
const SIGNS: Partial<Record<DamageKind, string>> = { heal: '+', taken: '-' };
const MIDDLE = 16;

/** Three digits tell enough of a long number that flies by, and others find room beside it. */
const brief = (value: number): string =>
  Html.numToWan(value).replace(/^(\d+)\.(\d+)/, (_, whole: string, part: string) =>
    whole.length < 3 ? `${whole}.${part.slice(0, 3 - whole.length)}` : whole,
  );

/** A number or a word that flies up from somebody. It is used again and again. */
export class BloodMovie extends GlyphText {
  /** 1 lies above the others. */
  hierarchy = 0;
  /** Where it rests on its way, so that others keep off. */
  rest: Box | null = null;
  private static readonly pool = new LimitedPool(BloodMovie, 60);

  static create(): BloodMovie {
    return BloodMovie.pool.pop();
  }

  /** Draws the word of a kind and the number behind it; 0 shows the word alone, and a gain has its sign. */
  show(kind: number, value: number): void {
    const { title = 0, number = 0, hierarchy = 0, width } = cm.damage[kind] ?? {};
    const font = FONTS[number] ?? 'hit';
    const digits = value === 0 ? '' : `${SIGNS[font] ?? ''}${brief(Math.abs(value))}`;
    this.hierarchy = hierarchy;
    this.setText(font, digits, WORDS[title - 1], (width || 100) / 100);
    // It grows and shrinks around its middle.
    this.anchorOffsetY = MIDDLE;
  }

  /** Another number needs its place. */
  giveWay(): void {
    stopTweens(this);
    this.recycle();
  }
  /** Its flight is over. */
  recycle(): void {
    BloodMovie.pool.push(this);
  }
  returnToPool(): void {
    this.removeSelf();
    Object.assign(this, { alpha: 1, scale: 1, visible: true, hierarchy: 0, rest: null });
  }
  disposePermanent(): void {
    this.dispose();
  }
}
