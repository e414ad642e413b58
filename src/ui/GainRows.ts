import { Group } from '../engine/Group';
import { Label } from '../engine/Label';
import { Scroller } from '../engine/Scroller';
import type { TextRun } from '../engine/text';
import { Html } from '../util/Html';

const ROW = 34;
const ARROW = 14;

interface Line {
  name: string;
  value: TextRun[];
}

/** The lines of a rich text: a name up to its colon, and what stands behind it. */
function linesOf(markup: string): Line[] {
  const lines: Line[] = [];
  let runs: TextRun[] = [];
  const end = (): void => {
    const whole = runs.map(({ text }) => text).join('');
    if (!whole.trim()) return void (runs = []);
    const at = whole.indexOf('：') + 1;
    let skip = at;
    const value = runs.flatMap(run => {
      const cut = Math.min(skip, run.text.length);
      skip -= cut;
      return cut < run.text.length ? [{ ...run, text: run.text.slice(cut) }] : [];
    });
    lines.push({ name: whole.slice(0, Math.max(0, at - 1)), value });
    runs = [];
  };
  for (const run of Html.toEle(markup))
    for (const [i, text] of run.text.split('\n').entries()) {
      if (i) end();
      if (text) runs.push({ ...run, text });
    }
  end();
  return lines;
}

/** What a level gives and what the next one will, one row an attribute: "生命 1680 › 1740". */
export class GainRows extends Scroller {
  private readonly rows = new Group();

  constructor() {
    super();
    this.viewport = this.rows;
  }

  /** Two rich texts with a line for each attribute. */
  tell(now: string, next: string): void {
    this.rows.removeChildren();
    const later = linesOf(next);
    const pairs = linesOf(now).map(line => {
      const at = later.findIndex(({ name }) => name && name === line.name);
      return { ...line, next: at < 0 ? undefined : later.splice(at, 1)[0]!.value };
    });
    let y = 0;
    for (const { name, value, next } of [...pairs, ...later.map(line => ({ ...line, value: [] as TextRun[], next: line.value }))]) {
      const caption = this.put({ text: name, size: 16, color: '#9AA7A3' }, 0, y);
      const to = next && this.put({ text: '', size: 17 }, 0, y, next, '#62E06A');
      const from = value.length ? this.put({ text: '', size: 17 }, 0, y, value) : undefined;
      const arrow = to && this.put({ text: '›', size: 17, color: '#9AA7A3' }, 0, y);
      const need = caption.textWidth + (from?.textWidth ?? 0) + (to?.textWidth ?? 0) + (arrow ? ARROW + 8 : 0) + 8;
      if (!name && from) from.x = 0;
      else {
        if (to) to.x = this.width - to.textWidth;
        if (arrow) arrow.x = to!.x - ARROW;
        if (from) from.x = (arrow ? arrow.x - 8 : this.width) - from.textWidth;
        if (need > this.width) {
          y += 24;
          for (const one of [to, from, arrow]) if (one) one.y = y;
        }
      }
      y += ROW;
    }
    this.scrollV = 0;
  }

  private put(look: { text: string; size: number; color?: string }, x: number, y: number, runs?: TextRun[], color?: string): Label {
    const label = this.rows.addChild(new Label(look));
    if (runs) label.runs = runs.map(run => (color ? { ...run, color } : run));
    label.setPosition(x, y);
    return label;
  }
}
