import { type Cell, rowsOf, type Table } from '../../config/cm';
import { splitNum } from '../../config/split';
import { cm, gd } from '../../core/live';
import { Html } from '../Html';
import { getCol, ink } from '../logic/colours';
import { attrText } from './attrText';

export interface RefineSuitRow {
  id: number;
  name: string;
  /** What every slot of the suit needs. */
  level: number;
  equipSlot: Cell;
  attribute?: Cell;
}

declare module '../../config/cm' {
  interface Cm {
    refineSuit: Table<RefineSuitRow>;
  }
}

const ROLE = 1;
const CALM = 46;
const GAIN = 50;

export interface SuitText {
  title: string;
  attributes: string;
  /** All its slots have reached its level. */
  isWhole: boolean;
}

/** The suit that the refined slots make, and the one after it. Before the first is reached, it is shown as still to come. */
export function refineSuits(roleType: number): [now?: SuitText, next?: SuitText] {
  const levels = (roleType === ROLE ? gd.forge.mineRefine?.list : gd.forge.mineRefine?.herolist) ?? {};
  const known = rowsOf(levels).map(({ level }) => level);
  const lowest = known.length > 0 ? Math.min(...known) : 0;
  const suits = rowsOf(cm.refineSuit);
  const reached = suits.findLastIndex(suit => suit.level <= lowest);

  const tell = (suit: RefineSuitRow | undefined, color: number): SuitText | undefined => {
    if (!suit) return undefined;
    const slots = splitNum(suit.equipSlot);
    const done = slots.filter(slot => (levels[slot]?.level ?? 0) >= suit.level).length;
    const isWhole = done === slots.length;
    const count = Html.str(`(${done}/${slots.length})`, isWhole ? ink.good : ink.bad);
    const style = { nameColor: ink.plain, valueColor: getCol(color) };
    return { title: `${suit.name} ${count}`, attributes: attrText(suit.attribute, style), isWhole };
  };
  const now = Math.max(0, reached);
  return [tell(suits[now], reached < 0 ? GAIN : CALM), tell(suits[now + 1] ?? (reached < 0 ? undefined : suits[now]), GAIN)];
}
