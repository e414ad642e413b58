import type { TextRun } from '../../engine/text';
import { Html } from '../../util/Html';
import { ink } from '../../util/logic/colours';

/** A number in the colour that tells whether it suffices. */
export const enough = (text: string | number, suffices: boolean): TextRun[] => Html.getHTML(text, suffices ? ink.good : ink.bad);
