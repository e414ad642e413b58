import { Logic } from '../../util/Logic';
import { GlyphText } from './GlyphText';

const CAREERS: Readonly<Record<number, string>> = { 1: 'Z', 2: 'F', 3: 'D' };

/** The life of a figure in digits: "1200-1500", on demand with career and level: "1200-1500-Z35". */
export class BloadBmps extends GlyphText {
  setBload(current: number, maximum: number, extra = '', withCareer = false, career = 1): void {
    const life = `${Logic.attBigNumShow(current)}-${Logic.attBigNumShow(maximum)}`;
    this.setText('life', withCareer ? `${life}-${CAREERS[career] ?? ''}${extra}` : life);
  }
}
