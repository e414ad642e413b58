import { title_type } from '../../core/title_type';
import type { In } from '../../net/records';
import type { Dress } from '../figures/PersonFigure';

/** A leader of the guild that holds the castle. */
export type Leader = In<40022>['ladderList'][number] & object;

/** What he wears. */
export function dressOf({ sex, equipList, showFashion }: Leader): Dress {
  const worn = (slot: number) => equipList.find(item => item?.index === slot)?.itemId ?? 0;
  const look = (kind: number) => showFashion.find(fashion => fashion?.type === kind)?.fashionId ?? 0;
  return {
    sex,
    weapon: worn(1),
    cloth: worn(5),
    dunPai: worn(415),
    douLi: worn(414) || worn(4),
    veil: worn(406),
    fashionCloth: look(title_type.cloth),
    fashionWeapon: look(title_type.weapon),
  };
}
