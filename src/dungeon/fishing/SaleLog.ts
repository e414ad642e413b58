import type { Group } from '../../engine/Group';
import { Label } from '../../engine/Label';
import { Rect } from '../../engine/Shape';
import { stopTweens, tween } from '../../engine/tween';
import { plain } from '../../ui/words';
import { Html } from '../../util/Html';
import { ink } from '../../util/logic/colours';
import type { Sale } from './FishData';

const START = 400;
const PITCH = 18;
/** Pixels a second, and the spaces between two sales. */
const LINES = [
  { speed: 50, gap: 20 },
  { speed: 45, gap: 40 },
  { speed: 40, gap: 15 },
] as const;

/** One sale as a rich text. */
function textOf({ name, count, size }: Sale): string {
  const words = (text: string) => plain(text);
  const value = (text: string | number) => Html.str(text, ink.good);
  const second = size ? value(size) + words('Tharrow币') : '';
  return value(Html.esc(name)) + words('一键售卖鱼获得') + value(count) + words('灵符') + second;
}

/** The sales on their lines, from the newest to the oldest: two thirds on the first two, the rest on the last. */
export function saleLines(sales: readonly Sale[]): string[] {
  const newest = [...sales].reverse();
  const share = Math.floor(newest.length / 3);
  return LINES.map(({ gap }, line) =>
    newest
      .slice(line * share, line < 2 ? (line + 1) * share : undefined)
      .map(sale => textOf(sale) + (sale === newest.at(-1) ? '' : ' '.repeat(gap)))
      .join(''),
  );
}

/** Who sold fish: three lines that run through their place, again and again. */
export class SaleLog {
  private readonly labels: Label[];
  private sales: readonly Sale[] = [];

  constructor(place: Group) {
    const edge = place.addChild(new Rect(place.width, place.height));
    this.labels = LINES.map((_, line) => {
      const label = place.addChild(new Label({ size: 13, stroke: 1 }));
      label.mask = edge;
      return label.setPosition(START, line * PITCH);
    });
  }

  /** New sales wait for the next round. */
  show(sales: readonly Sale[]): void {
    const rests = !this.sales.length;
    this.sales = sales;
    if (rests) this.run();
  }

  private run(): void {
    for (const [line, text] of saleLines(this.sales).entries()) {
      const label = this.labels[line]!;
      label.html = text;
      stopTweens(label);
      label.x = START;
      if (!text) continue;
      const isLast = line === this.labels.length - 1;
      tween(label)
        .to({ x: -label.textWidth }, (1000 * (START + label.textWidth)) / LINES[line]!.speed)
        .call(() => isLast && this.run());
    }
  }
}
