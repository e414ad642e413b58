import { Door } from '../core/door';

/** Who has the most of an attribute. */
export const attributeRanking = new Door<[attribute: readonly [name: string, id: number]]>(482);
