import { Group } from '../engine/Group';
import { Image } from '../engine/Image';
import { Label, type LabelOptions } from '../engine/Label';
import { Scroller } from '../engine/Scroller';
import type { TextRun } from '../engine/text';
import { Html } from '../util/Html';
import { ink } from '../util/logic/colours';

const ROW = 38;
/** What a row gets in addition where there are few. */
const MORE = 16;
/** From a name to its values where they don't fit beside it. */
const BELOW = 24;
const GAP = 8;
const DIM = '#9AA7A3';
const GAIN = '#62E06A';
const NOTHING = 0x9aa7a3;

interface Line {
  name: string;
  value: TextRun[];
}

/** The texts of a row, and the line below it. One without a name has one text alone. */
interface Row {
  name: Label | undefined;
  value: Label | undefined;
  arrow: Label | undefined;
  next: Label | undefined;
  rule: Image | undefined;
}

const wordsOf = ({ value }: Line): string => value.map(({ text }) => text).join('');

/** The runs without so many signs at their beginning. */
const behind = (runs: readonly TextRun[], signs: number): TextRun[] =>
  runs.flatMap(run => {
    const cut = Math.min(signs, run.text.length);
    signs -= cut;
    return cut < run.text.length ? [{ ...run, text: run.text.slice(cut) }] : [];
  });

/** A sentence is no value: it keeps what stands before its colon. */
const WORDS = /[\u4e00-\u9fff]{4}/;

/** Where a name ends: at its colon, or before what is added to it ("基础属性+5%"). */
const END = /：\s*|(?=\+[\d.]+%?$)/;

/** The lines of a rich text: a name, and what stands behind it. */
function linesOf(markup: string): Line[] {
  const lines: TextRun[][] = [[]];
  for (const run of Html.toEle(markup))
    for (const [i, text] of run.text.split('\n').entries()) {
      if (i) lines.push([]);
      lines.at(-1)!.push({ ...run, text });
    }
  return lines.flatMap(runs => {
    const whole = runs.map(({ text }) => text).join('');
    const end = END.exec(whole);
    const from = end ? end.index + end[0].length : 0;
    const isNamed = !!end && !WORDS.test(whole.slice(from));
    return whole.trim() ? [{ name: isNamed ? whole.slice(0, end.index).trim() : '', value: behind(runs, isNamed ? from : 0) }] : [];
  });
}

/** What a level gives and what the next one will, one row an attribute: "生命 1680 › 1740". */
export class GainRows extends Scroller {
  /** Where it is said that nothing is given yet, or that there is no next step: without it in a row of the list. */
  note?: Label;
  private readonly rows = new Group();
  private shown = '';

  constructor() {
    super();
    this.viewport = this.rows;
  }

  /** The same for something that rises step by step: words stand where nothing is given yet, or where there is no next step. */
  tellStep(
    now: string,
    next: string | undefined,
    { none = '暂无属性', highest = '已满级' }: { none?: string; highest?: string | undefined } = {},
  ): void {
    const [nothing, last] = [Html.str(none, NOTHING), Html.str(highest, ink.good)];
    const isLast = next === undefined;
    if (!this.note) return isLast ? this.tell(`${now || nothing}\n${last}`, '') : this.tell(now || nothing, next);
    this.note.html = isLast ? last : now ? '' : nothing;
    this.tell(now || (isLast ? nothing : ''), next ?? '');
  }

  /** Shows two rich texts with a line for each attribute. What is told again stays where the player has scrolled it. */
  tell(now: string, next: string): void {
    const told = `${now}\n\n${next}`;
    if (told === this.shown) return;
    this.shown = told;
    this.rows.disposeChildren();
    const later = linesOf(next);
    let changes = false;
    const rows: { name: string; value?: TextRun[]; next?: TextRun[] }[] = linesOf(now).map(line => {
      // Words that stay the same are told once.
      const at = later.findIndex(one => one.name === line.name && (one.name || wordsOf(one) === wordsOf(line)));
      const [next] = at < 0 ? [] : later.splice(at, 1);
      changes ||= !next && !line.name;
      return next?.name ? { ...line, next: next.value } : line;
    });
    // A sentence that takes the place of another one has an arrow as well.
    rows.push(...later.map(({ name, value }) => ({ name, next: changes && !name ? [{ ...value[0]!, text: '› ' }, ...value] : value })));
    const made = rows.map(({ name, value, next }) => ({
      name: name ? this.put({ text: name, size: 17, color: DIM }) : undefined,
      value: value && this.put({ size: 18 }, value),
      arrow: name && next ? this.put({ text: '›', size: 17, color: DIM }) : undefined,
      next: next && this.put({ size: 18, color: GAIN }, next),
      rule: name ? this.rows.addChild(Object.assign(new Image('ui:rule', this.width, 1), { alpha: 0.6 })) : undefined,
    }));
    const left = this.height - this.place(made, 0);
    // Few rows take more room.
    if (left > 0) this.place(made, Math.min(MORE, left / made.length));
    this.scrollV = 0;
  }

  /** Puts the rows one below the other, with so much more room for each, and tells where they end. */
  private place(rows: readonly Row[], more: number): number {
    // The arrows stand in one column, so that numbers can be compared.
    const column = this.width - Math.max(0, ...rows.map(({ arrow, next }) => (arrow ? next!.textWidth : 0))) - GAP;
    let y = 0;
    for (const row of rows) {
      y += more / 2;
      y = row.name ? this.placeValues(row, column, y) : this.placeWords(row, y);
      y += more / 2;
      row.rule?.setPosition(0, y - 9);
    }
    return y;
  }
  /** Words without a name have the whole width. */
  private placeWords({ value, next }: Row, y: number): number {
    const words = (value ?? next)!;
    words.style({ wrap: true }).width = this.width;
    words.y = y;
    return y + Math.max(ROW, words.height + GAP);
  }
  /** Values end at the right edge. Where a long name or two wide values leave no room, they stand one below the other. */
  private placeValues({ name, value, arrow, next }: Row, column: number, y: number): number {
    if (next) next.x = this.width - next.textWidth;
    if (arrow) arrow.x = column - arrow.textWidth;
    if (value) value.x = (arrow ? arrow.x - GAP : this.width) - value.textWidth;
    name!.y = y;
    if (name!.textWidth + GAP > (value ?? arrow)!.x) y += BELOW;
    if (value) value.y = y;
    if (value && next && value.x < 0) {
      value.x = this.width - value.textWidth;
      y += BELOW;
    }
    for (const text of [arrow, next]) if (text) text.y = y;
    return y + ROW;
  }

  /** All words and numbers of the list. */
  get text(): string {
    return this.rows.children.flatMap(part => (part instanceof Label ? part.text : [])).join(' ');
  }

  private put(look: LabelOptions, runs?: TextRun[]): Label {
    const label = this.rows.addChild(new Label(look));
    if (runs) label.runs = runs;
    return label;
  }
}
