import type { Cell, Cm } from '../../config/cm';
import type { ConditionRow } from '../../config/rows';
import { featured } from '../../core/features';
import { cm, gd } from '../../core/live';
import { logOnce } from '../../core/logOnce';
import { Html } from '../Html';
import { Lang } from '../Lang';
import { ink } from '../logic/colours';
import { always, type Need, needOf, never, type Tests } from './need';
import { conditionTests } from './types';

declare module '../../core/features' {
  interface Contributions {
    /** What features add to the types of the `conditions` table. */
    conditions: Tests;
  }
}

/** Tells whether a row or a list holds now. Rows and lists are taken apart once, since they are asked again and again. */
type Holds = () => boolean;

const both =
  (one: Holds, other: Holds): Holds =>
  () =>
    one() && other();
const either =
  (one: Holds, other: Holds): Holds =>
  () =>
    one() || other();

const rows = new WeakMap<ConditionRow, Holds>();
/** They belong to `table`. */
let lists: Record<string, Holds | undefined> = {};
let table: Cm['conditions'] | undefined;

/** What a row asks; one that is missing doesn't hold. */
function conditionOf(row: ConditionRow | null | undefined): Holds {
  return row ? (rows.get(row) ?? takeRowApart(row)) : never;
}

function takeRowApart(row: ConditionRow): Holds {
  const test = conditionTests[row.conditionType] ?? featured('conditions')[row.conditionType] ?? always;
  const need = needOf(row);
  const check = checkFor(need);
  const holds = () => test(need, check);
  rows.set(row, holds);
  return holds;
}

/** Tests the further conditions that a row asks for: it can't be one of them itself. */
function checkFor({ row, text }: Need): (list: Cell) => boolean {
  let open = false;
  return list => {
    if (open) {
      logOnce(`a condition of type ${row.conditionType} asks for itself: ${text}`);
      return false;
    }
    open = true;
    try {
      return checkCondition(list);
    } finally {
      open = false;
    }
  };
}

function takeApart(list: string | number): Holds {
  const groups = splitCondition(list).map(ids => {
    for (const id of ids) if (!table![id]) logOnce(`condition ${id} is null, 配置不对: the table conditions has no such row`);
    return ids.map(id => conditionOf(table![id])).reduce(both);
  });
  return (lists[list] = groups.length ? groups.reduce(either) : always);
}

/** Tests one row of the `conditions` table. */
export function checkACondition(row: ConditionRow | null | undefined): boolean {
  if (!row) logOnce('condition  is null, 配置不对');
  return conditionOf(row)();
}

/** Tests a list: ids joined by "&" must all hold, groups between "|" or "," are alternatives. An empty list holds. */
export function checkCondition(list: Cell): boolean {
  if (!list) return true;
  if (table !== cm.conditions) {
    table = cm.conditions; // loaded anew
    lists = {};
  }
  return (lists[list] ?? takeApart(list))();
}

/** The ids of a list, group by group. Tables write none also as the text "0". */
export function splitCondition(list: Cell): number[][] {
  if (!list) return [];
  return String(list)
    .split(/[|,]/)
    .map(group =>
      group
        .split('&')
        .map(Number)
        .filter(id => id !== 0),
    )
    .filter(ids => ids.length > 0);
}

const isMet = (id: number): boolean => conditionOf(cm.conditions[id])();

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

/** What a condition asks of the player, as a text; of several ones what is missing. */
export function getConditionShow(id: number | string): string {
  return splitCondition(id).flat().length > 1 ? getConditionListShow(id) : textOf(String(id), []);
}

/** `outer` are the conditions that ask for this one: a loop in the table has no text. */
function textOf(id: string, outer: readonly string[]): string {
  const row = outer.includes(id) ? undefined : cm.conditions[id];
  if (!row) return '';
  const { parts, text } = needOf(row);
  const plain = row.show ? Lang.getId(row.show, text) : row.txt || '';
  switch (row.conditionType) {
    case 3:
      return row.txt || '';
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
