import { encode } from 'uqr';

/** How much of a code may be lost: a fourteenth, a seventh, a quarter, or nearly a third. */
export type Correction = 'L' | 'M' | 'Q' | 'H';

/** The cells of the code for a text, row by row: true is dark. `least` is the smallest size that is wanted. */
export const qrCode = (text: string, level: Correction = 'M', least = 1): boolean[][] =>
  encode(text, { ecc: level, minVersion: least, border: 0 }).data;
