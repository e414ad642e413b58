import { Logic } from '../../util/Logic';
import { GlyphText } from './GlyphText';

const CAREERS: Readonly<Record<number, string>> = { 1: 'Z', 2: 'F', 3: 'D' };

export interface Life {
  current: number;
  maximum: number;
  shield?: number;
  level?: number;
  /** Where the player wants to see it. */
  career?: number;
}

/** The life of a figure in digits: "1200-1500", on demand with career and level: "1200-1500-Z35". */
export class BloadBmps extends GlyphText {
  setBload({ current, maximum, level = 0, career }: Life): void {
    const life = `${Logic.attBigNumShow(current)}-${Logic.attBigNumShow(maximum)}`;
    this.setText('life', career === undefined ? life : `${life}-${CAREERS[career] ?? ''}${level}`);
  }
}
