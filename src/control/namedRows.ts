import { requiredColumns, requiredRows, type TableName } from '../config/required';
import { GameDefine } from '../core/GameDefine';
import { cm } from '../core/live';
import { logOnce } from '../core/logOnce';
import type { IObserver } from '../core/Subject';
import { isOpen } from '../net/defineModel';
import { modulesOf } from '../net/models';
import { innerOf, type Layout } from '../net/schema';

/** The tables whose rows a field of a message names. Where it means something else in one message, that one's id stands before it. */
export const namedBy: Readonly<Record<string, readonly TableName[]>> = {
  itemId: ['item'],
  monsterId: ['monster'],
  mid: ['monster'],
  '67010.mid': ['map'],
  '67018.mid': ['map'],
  mapId: ['map'],
  duplicateId: ['duplicate'],
  // A floor of the trial.
  '326007.duplicateId': [],
  nid: ['npc'],
  skillId: ['skill', 'skills_condition'],
  buffId: ['buff'],
  '67001.cfgId': ['buff'],
  '67002.cfgId': ['buff'],
  '67003.cfgId': ['buff'],
  titleId: ['title'],
  fashionId: ['title'],
  '102001.taskId': ['task'],
  '102003.taskId': ['task'],
  goalId: ['goals'],
  // What has to be bought for a noble rank.
  '92012.goalId': [],
  '92015.goalId': [],
  activityId: ['activitys'],
  storeId: ['store'],
  rechargeId: ['recharge'],
};

type Look = (value: never) => void;

/** How to look for rows in a value of this layout; nothing where it can name none. */
function lookIn(message: number, layout: Layout, field = ''): Look | undefined {
  if (typeof layout === 'string') {
    const tables = (layout === 'v' && (namedBy[`${message}.${field}`] ?? namedBy[field])) || [];
    if (!tables.length) return undefined;
    const by = `message ${message}`;
    return (id: number) => {
      if (id > 0) for (const table of tables) mustHave(table, id, by);
    };
  }
  const inner = innerOf(layout);
  if (inner) {
    const look = lookIn(message, inner, field);
    if (!look) return undefined;
    return (value: unknown) => {
      for (const one of Array.isArray(value) ? value : [value]) if (one !== null) look(one as never);
    };
  }
  const looks = Object.entries(layout).flatMap(([name, one]) => {
    const look = lookIn(message, one as Layout, name);
    return look ? [[name, look] as const] : [];
  });
  if (!looks.length) return undefined;
  return (record: Record<string, never>) => {
    for (const [name, look] of looks) look(record[name]!);
  };
}

/** Rows that were looked at: a crowd names the same ones again and again. */
const known: { [Name in TableName]?: Set<number> } = {
  skill: new Set([GameDefine.PLAIN_SKILL]),
  skills_condition: new Set([GameDefine.PLAIN_SKILL]),
};

/** Names in the console what a table lacks of a row that a message or another row names, and of those to which it leads. Each row is looked at once. */
function mustHave(name: TableName, id: number, by: string): void {
  const seen = (known[name] ??= new Set());
  if (seen.has(id)) return;
  seen.add(id);
  const table = cm[name] as Record<number, Record<string, unknown> | undefined>;
  const row = table[id];
  if (!row) {
    const isEmpty = !Object.keys(table).length;
    return logOnce(
      isEmpty ? `the table ${name} is empty, and the zone names rows of it` : `the table ${name} has no row ${id}, which ${by} names`,
    );
  }
  const missing = requiredColumns[name]?.filter(column => !row[column]) ?? [];
  if (missing.length) logOnce(`row ${id} of the table ${name} has no ${missing.join(', no ')}: ${by} names it`);
  for (const [column, other] of Object.entries(requiredRows[name] ?? {}))
    for (const next of String(row[column] ?? '').match(/\d+/g) ?? [])
      if (Number(next)) mustHave(other, Number(next), `row ${id} of ${name}`);
}

const looks = new Map<number, Look | undefined>();

function lookOf(message: number): Look | undefined {
  const layout = modulesOf(Math.floor(message / 1000)).findLast(model => message in model.in)?.in[message];
  return layout && !isOpen(layout) ? lookIn(message, layout as Layout) : undefined;
}

/** Hears every message, and tells whoever writes the tables which rows the zone names and they lack. */
export const namedRows: IObserver = {
  update(id, record) {
    const message = Number(id);
    if (!looks.has(message)) looks.set(message, lookOf(message));
    if (record) looks.get(message)?.(record as never);
  },
};
