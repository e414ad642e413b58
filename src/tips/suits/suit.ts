import type { Cell } from '../../config/cm';
import { CommonUtils } from '../../util/CommonUtils';
import { Html } from '../../util/Html';
import { attributeLines, LIT, lines, percentLines, UNLIT } from '../lines';
import type { Section } from '../TipPanel';

/** What a number of pieces gives. */
export interface Tier {
  met: boolean;
  /** Stands above in its own colours. */
  above?: string;
  caption?: string;
  attribute?: Cell;
  percentage?: Cell;
  /** In the words of the ranger. */
  ranger?: Cell;
  /** In the sacred realm. */
  sacred?: Cell;
  text?: string;
}

/** A set of things that belong together: how many of them the player has, and what that gives. */
export interface Suit {
  name: string;
  count?: number;
  total?: number;
  pieces?: readonly (readonly [name: string, have: boolean])[];
  /** Names in a line. */
  perLine?: number;
  tiers: readonly Tier[];
  /** The colours of what is reached and what isn't. */
  colors?: readonly [lit: number, unlit: number];
  career?: number;
}

const COUNT = 0x28ef01;

/** The sections that tell of a suit: its name and count, its pieces, and each tier. */
export function suitSections({ name, count, total, pieces = [], perLine = 2, tiers, colors = [LIT, UNLIT], career }: Suit): Section[] {
  const colorOf = (on: boolean) => colors[on ? 0 : 1];
  const names = pieces.map(([piece, have], i) => Html.str(piece, colorOf(have)) + ((i + 1) % perLine === 0 ? '\n' : '　　'));
  const told = tiers.map(({ met, above, caption, attribute, percentage, ranger, sacred, text }) => {
    const color = colorOf(met);
    const body = lines(
      caption,
      attributeLines(attribute, color, career),
      percentLines(percentage, color),
      ranger && CommonUtils.getXianLingAttr(ranger, true, color, color),
      attributeLines(sacred, color, career),
      text,
    );
    return lines(above, body && Html.str(body, color));
  });
  const note = total ? Html.str(`(${count ?? 0}/${total})`, COUNT) : undefined;
  return [{ title: name, note, text: lines(names.join(''), ...told) }];
}
