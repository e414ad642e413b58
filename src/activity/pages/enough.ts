import { Html } from '../../util/Html';
import { ink } from '../../util/logic/colours';

/** A number in the colour that tells whether it suffices. */
export const enough = (text: string | number, suffices: boolean): string => Html.str(text, suffices ? ink.good : ink.bad);
