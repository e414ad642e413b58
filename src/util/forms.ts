import { featured } from '../core/features';

declare module '../core/features' {
  interface Contributions {
    /** Forms that the player can take, with their levels: each feature that has some brings its list. */
    forms: Record<string, () => Readonly<Record<number, number>>>;
  }
}

/** The levels of the forms that the player can take; one that he can't has none. */
export const formLevels = (): Readonly<Record<number, number>> =>
  Object.assign({}, ...Object.values(featured('forms')).map(levels => levels?.()));
