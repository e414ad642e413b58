import type { Cell, Cm } from '../../config/cm';
import type { ConditionRow } from '../../config/rows';
import { cm, gd } from '../../core/live';
import { Html } from '../Html';
import { Lang } from '../Lang';
import { ink } from '../logic/colours';
import { logOnce } from '../logOnce';
import { always, type Need, needOf, type Test } from './need';
import { conditionTests } from './types';

/** Something that is asked again and again whether it holds. */
interface Holding {
  holds(): boolean;
}

/** One row of the table. */
class Condition implements Holding {
  private readonly test: Test;
  private readonly need: Need;
  /** While the row tests further conditions: it can't be one of them itself. */
  private open = false;

  constructor(row: ConditionRow) {
    this.test = conditionTests[row.conditionType] ?? always;
    this.need = needOf(row);
  }

  holds(): boolean {
    if (!this.open) return this.test(this.need, this.check);
    logOnce(`a condition of type ${this.need.row.conditionType} asks for itself: ${this.need.text}`);
    return false;
  }

  private readonly check = (list: Cell): boolean => {
    this.open = true;
    try {
      return checkCondition(list);
    } finally {
      this.open = false;
    }
  };
}

/** Conditions that must all hold. */
class All implements Holding {
  constructor(private readonly parts: readonly Holding[]) {}

  holds(): boolean {
    for (let i = 0; i < this.parts.length; i++) if (!this.parts[i]!.holds()) return false;
    return true;
  }
}

/** Groups of which one must hold. */
class Any implements Holding {
  constructor(private readonly parts: readonly Holding[]) {}

  holds(): boolean {
    for (let i = 0; i < this.parts.length; i++) if (this.parts[i]!.holds()) return true;
    return false;
  }
}

/** A condition whose row is missing. */
const missing: Holding = { holds: () => false };

const conditions = new WeakMap<ConditionRow, Condition>();
/** Lists that were asked for, taken apart; they belong to `table`. */
let lists: Record<string, Holding | undefined> = {};
let table: Cm['conditions'] | undefined;

function conditionOf(row: ConditionRow | null | undefined): Holding {
  if (!row) return missing;
  let condition = conditions.get(row);
  if (!condition) conditions.set(row, (condition = new Condition(row)));
  return condition;
}

function takeApart(list: string | number): Holding {
  const groups = splitCondition(list).map(ids => {
    const parts = ids.map(id => {
      if (!table![id]) logOnce(`condition ${id} is null, 配置不对`);
      return conditionOf(table![id]);
    });
    return parts.length === 1 ? parts[0]! : new All(parts);
  });
  return (lists[list] = groups.length > 1 ? new Any(groups) : (groups[0] ?? new All([])));
}

/** Tests one row of the `conditions` table. */
export function checkACondition(row: ConditionRow | null | undefined): boolean {
  if (!row) logOnce('condition  is null, 配置不对');
  return conditionOf(row).holds();
}

/** Tests a list: ids joined by "&" must all hold, groups between "|" or "," are alternatives. An empty list holds. */
export function checkCondition(list: Cell): boolean {
  if (!list) return true;
  if (table !== cm.conditions) {
    table = cm.conditions; // loaded anew
    lists = {};
  }
  return (lists[list] ?? takeApart(list)).holds();
}

/** The ids of a list, group by group. */
export function splitCondition(list: Cell): number[][] {
  if (!list) return [];
  return String(list)
    .split(/[|,]/)
    .map(group => group.split('&').filter(Boolean).map(Number))
    .filter(ids => ids.length > 0);
}

const isMet = (id: number): boolean => conditionOf(cm.conditions[id]).holds();

/** The first condition that doesn't hold, or false when the list holds. */
export function returnCondition(list: Cell): number | false {
  if (checkCondition(list)) return false;
  return splitCondition(list)
    .flat()
    .find(id => !isMet(id))!;
}

/** The row of a type among those of a list. */
export function getConditionCfgByType(type: number, list: Cell): ConditionRow | null {
  const id = splitCondition(list)
    .flat()
    .find(one => cm.conditions[one]?.conditionType === type);
  return id === undefined ? null : cm.conditions[id]!;
}

const ATTACK_NAMES: Record<number, string> = { 1: '攻击', 2: '魔法', 3: '道术' };

/** What a condition asks of the player, as a text. */
export function getConditionShow(id: number | string): string {
  return textOf(String(id), []);
}

/** `outer` are the conditions that ask for this one: a loop in the table has no text. */
function textOf(id: string, outer: readonly string[]): string {
  const row = outer.includes(id) ? undefined : cm.conditions[id];
  if (!row) return '';
  const { parts, text } = needOf(row);
  const plain = row.show ? Lang.getId(row.show, text) : (row.txt ?? '');
  switch (row.conditionType) {
    case 3:
      return row.txt ?? '';
    case 73:
      return Lang.getId(row.show!, ATTACK_NAMES[gd.player.career], parts[0]);
    case 107:
      return text ? Lang.getId(row.show!, cm.skill[parts[0]!]?.name, parts[1]) : plain;
    case 241: {
      const unmet = text.split('#').find(list => !checkCondition(list));
      return unmet ? textOf(unmet, [...outer, id]) : plain;
    }
    default:
      return plain;
  }
}

/** Joins the texts of some ids of each group; alternatives are told apart by "或". */
function describe(groups: readonly (readonly number[])[], separator: string): string {
  let text = '';
  for (const ids of groups) {
    if (text) text += separator + Lang.get('或');
    for (const id of ids) text += (text ? separator : '') + getConditionShow(id);
  }
  return text;
}

/** The texts of all conditions of a list. */
export function getConditionListShow1(list: Cell, separator = '\n'): string {
  return describe(splitCondition(list), separator);
}

/** What is missing for a list, in one line; for a list that holds, all that it asks for. */
export function getConditionListShow(list: Cell, separator = ' '): string {
  const groups = splitCondition(list);
  return describe(checkCondition(list) ? groups : groups.map(ids => ids.filter(id => !isMet(id))), separator);
}

/** The same as rich text for labels. */
export function getDiscontentCondition(list: Cell): string {
  const text = getConditionListShow(list);
  return text && Html.str(text, ink.bad);
}
