import { Html } from '../util/Html';
import { ink } from '../util/logic/colours';

/** A text in the colour of a need that is met, or isn't. */
export const met = (text: string | number, isMet: boolean): string => Html.str(text, isMet ? ink.good : ink.bad);
export const plain = (text: string | number): string => Html.str(text, ink.plain);
/** "3/5" after a caption, red when nothing is left. */
export const left = (caption: string, count: number, most: number): string => plain(caption) + met(`${count}/${most}`, count > 0);
