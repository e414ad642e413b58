import { Html } from '../util/Html';
import { getCol } from '../util/logic/colours';

const GOOD = 50;
const BAD = 49;
const PLAIN = 46;

/** A text in the colour of a need that is met, or isn't. */
export const met = (text: string | number, isMet: boolean): string => Html.str(text, getCol(isMet ? GOOD : BAD));
export const plain = (text: string | number): string => Html.str(text, getCol(PLAIN));
/** "3/5" after a caption, red when nothing is left. */
export const left = (caption: string, count: number, most: number): string => plain(caption) + met(`${count}/${most}`, count > 0);
