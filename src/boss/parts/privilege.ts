import { Item, type ItemRow } from '../../config/item';
import { named, numbers } from '../../config/setting';
import { rules } from '../../core/doors';
import { cm } from '../../core/live';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';

/** The form of the settings that name a privilege. */
export const privilege = named('condition#item', numbers());

/** An item that gives more at the bosses of a group, as long as it is offered, and whether the player has its effect. */
export interface Privilege {
  item?: ItemRow;
  isActive: boolean;
}
export const privilegeOf = ([condition = 0, itemId = 0]: readonly number[], counts?: { isActive: number }): Privilege => ({
  item: condition && Logic.checkCondition(condition) ? cm.item[itemId] : undefined,
  isActive: (counts?.isActive ?? 0) > 0,
});
/** Its name, as a link. */
export const privilegeLink = ({ item, isActive }: Privilege) =>
  item ? Html.str(String(item[Item.name]), isActive ? ink.good : ink.plain, true) : '';
/** Tells what it does, without the lively colours as long as it isn't active. */
export function tellPrivilege({ item, isActive }: Privilege): void {
  const text = String(item?.[Item.description] ?? '');
  rules.open(0, isActive ? text : Html.inOneColor(text));
}
