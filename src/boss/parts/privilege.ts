import { Item, type ItemRow } from '../../config/item';
import { splitNum } from '../../config/split';
import { rules } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { getCol } from '../../util/logic/colours';

const Colour = { active: 50, offered: 46 } as const;

/** An item that gives more at the bosses of a group, as long as it is offered, and whether the player has its effect. */
export interface Privilege {
  item?: ItemRow;
  isActive: boolean;
}
/** From a setting "condition#item". */
export function privilegeOf(setting: number, groupId = 0): Privilege {
  const [condition = 0, itemId = 0] = splitNum(cm.global[setting]?.value);
  return {
    item: condition && Logic.checkCondition(condition) ? cm.item[itemId] : undefined,
    isActive: (gd.boss.getXdCountBean(groupId)?.isActive ?? 0) > 0,
  };
}
/** Its name, as a link. */
export const privilegeLink = ({ item, isActive }: Privilege) =>
  item ? Html.str(String(item[Item.name]), getCol(isActive ? Colour.active : Colour.offered), true) : '';
/** Tells what it does, without the lively colours as long as it isn't active. */
export function tellPrivilege({ item, isActive }: Privilege): void {
  const text = String(item?.[Item.description] ?? '');
  rules.open(0, isActive ? text : Html.inOneColor(text));
}
