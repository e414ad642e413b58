import { cm } from '../core/live';
import { StringUtil } from './StringUtil';

/** Texts with places for values: literals of the program, and those of the `lang` table. */
export const Lang = {
  get: (text: string, ...values: unknown[]): string => StringUtil.substitute(text, ...values),

  /** The configured text of an id; empty when there is none. */
  getId: (id: number | string, ...values: unknown[]): string => StringUtil.substitute(cm.lang[id] ?? '', ...values),
};
