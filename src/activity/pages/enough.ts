import type { TextRun } from '../../engine/text';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';

const ENOUGH = 50;
const SHORT = 49;

/** A number in the colour that tells whether it suffices. */
export const enough = (text: string | number, suffices: boolean): TextRun[] => Html.getHTML(text, Logic.getCol(suffices ? ENOUGH : SHORT));
