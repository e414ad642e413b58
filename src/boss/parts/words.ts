import type { Cell } from '../../config/cm';
import { splitNum, splitText } from '../../config/split';
import { cm, gd, uim } from '../../core/live';
import { UIData } from '../../core/UIData';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';

const GOOD = 50;
const BAD = 49;
const PLAIN = 46;
const RULES = 749;

/** A text in the colour of a need that is met, or isn't. */
export const met = (text: string | number, isMet: boolean): string => Html.str(text, Logic.getCol(isMet ? GOOD : BAD));
export const plain = (text: string | number): string => Html.str(text, Logic.getCol(PLAIN));
/** "3/5" after a caption, red when nothing is left. */
export const left = (caption: string, count: number, most: number): string => plain(caption) + met(`${count}/${most}`, count > 0);

/** The part of "value-day|value-day" or "value#day|…" that holds on this day of the server. */
export const ofToday = (cell: Cell, separator: string): string | undefined =>
  splitText(cell, '|')
    .map(entry => entry.split(separator))
    .find(([, lastDay]) => Number(lastDay) >= gd.serv.openDay)?.[0];

/** Milliseconds until a monster stands again. */
export function reviveTime(monsterId: number): number {
  const delay = cm.getMonsterConfig(monsterId)?.reliveDelay;
  return String(delay ?? '').includes('#') ? Number(ofToday(delay, '#') ?? 0) : Number(delay ?? 0);
}

export const firstOf = (list: Cell): number => splitNum(list)[0] ?? 0;
/** Opens the rules of a page, or closes them. */
export const showRules = (text: number) => (): void => void uim.showOrHide(RULES, new UIData(text));
