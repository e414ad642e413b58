import { Door } from '../core/door';

/** Explains a page: by the number of a text, and what is filled in there; or with the text itself behind a 0. */
export const rules = new Door<[text: number, ...filledIn: unknown[]]>(749);
