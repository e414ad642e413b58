import { Door } from '../core/door';
import type { Purchase } from './dialogs/StoreBuyItemAlert';

/** Explains a page: by the number of a text, and what is filled in there; or with the text itself behind a 0. */
export const rules = new Door<[text: number, ...filledIn: unknown[]]>(749);

/** Asks how many pieces of a row of a store to buy. */
export const purchase = new Door<[what: Purchase]>(711);
