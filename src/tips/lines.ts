import type { Cell } from '../config/cm';
import { splitText } from '../config/split';
import { cm, gd } from '../core/live';
import { CommonUtils } from '../util/CommonUtils';
import { Html } from '../util/Html';

/** Bonuses in percent, and what else stands out. */
export const CYAN = 0x00ffff;
/** Reached or worn, and not. */
export const LIT = 0xffe400;
export const UNLIT = 0xb2b2b2;

type Text = string | number | false | null | undefined;

/** Texts below each other; empty ones take no line. */
export const lines = (...texts: readonly Text[]): string =>
  texts
    .filter(Boolean)
    .map(text => String(text).replace(/(<br>|\n)+$/, ''))
    .join('\n');

/** Attributes one below the other; without a career those of the player's. */
export const attributeLines = (text: Cell, color?: number | null, career = 0, valueColor = color): string =>
  CommonUtils.attrText(text, { nameColor: color, valueColor, career });

/** Bonuses in percent; `full` holds the values at the highest level. */
export const percentLines = (text: Cell, color = CYAN, full?: Cell): string =>
  lines(...CommonUtils.getpreceAttr(text, color, color, 1, full).map(({ name, attribute }) => name + attribute));

/** The same, where the attacks of all careers share a line. */
export const sharedPercentLines = (text: Cell, color = CYAN): string =>
  lines(...CommonUtils.getpreceAttrSimple(text, color, color).map(({ name, attribute }) => name + attribute));

/** All groups of an attribute text as one. */
export const groupedLines = (text: Cell, career = 0, color?: number | null): string =>
  lines(...CommonUtils.getTipsAttr(text, career, [], color));

/** The text for a career: three parts are one for each. */
export function forCareer(text: string | undefined, career = gd.player.career): string {
  const parts = splitText(text, '|');
  return parts.length === 3 ? (parts[career - 1] ?? '') : (text ?? '');
}

const firstId = (ids: Cell): number => Number.parseInt(String(ids ?? ''), 10) || 0;

/** What the first buff of a list does. */
export const buffText = (ids: Cell): string => cm.buff[firstId(ids)]?.tipstxt ?? '';

/** What a special effect does. */
export const specialText = (id: Cell, color = CYAN): string => {
  const text = cm.skillSpecial?.[firstId(id)]?.desc;
  return text ? Html.str(text, color) : '';
};

/** A rich text without its colours: what isn't reached yet. */
export const faded = (markup: string): string => Html.inOneColor(markup, UNLIT);
