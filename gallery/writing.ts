import { ConfigManager } from '../src/config/ConfigManager';
import type { Cm } from '../src/config/cm';
import { tableNames } from '../src/config/tables';
import { cm, goLive } from '../src/core/live';
import { Button } from '../src/engine/Button';
import { clock } from '../src/engine/clock';
import type { DisplayObject } from '../src/engine/DisplayObject';
import { Group } from '../src/engine/Group';
import { Image } from '../src/engine/Image';
import { Label } from '../src/engine/Label';
import { chosen, type Shown } from './check';
import { content } from './game';
import { startOnPhone, visit } from './press';

type Row = Record<string, unknown>;
const isObject = (value: unknown): value is Row => typeof value === 'object' && value !== null;

/** The rows of a table, however deep it is. */
function rowsIn(table: unknown): Row[] {
  const parts = isObject(table) ? Object.values(table) : [];
  if (parts.some(isObject)) return parts.flatMap(rowsIn);
  return isObject(table) && !Array.isArray(table) ? [table] : [];
}

/** How another hand fills a cell of a row, by its number. */
type Hand = (cell: unknown, row: number) => unknown;
export const hands = {
  /** Numbers are texts, and cells that were left out are empty or 0. */
  'writes numbers as texts': (cell, row) => (typeof cell === 'number' ? String(cell) : (cell ?? (row % 2 ? '' : 0))),
  'leaves every 0 empty': cell => (cell === 0 || cell === '0' ? undefined : cell),
} satisfies Record<string, Hand>;

/** The same table from another hand. */
function rewritten(table: unknown, hand: Hand): unknown {
  const copy = structuredClone(table);
  const rows = rowsIn(copy);
  const columns = new Set(rows.flatMap(row => Object.keys(row)));
  rows.forEach((row, at) => {
    for (const column of columns) {
      row[column] = hand(row[column], at);
      if (row[column] === undefined) delete row[column];
    }
  });
  return copy;
}

/** What a player can read, and which buttons answer him. */
function read(object: DisplayObject, path = ''): string[] {
  if (!object.visible) return [];
  const at = `${path}/${object.name || object.constructor.name}`;
  if (object instanceof Label) return object.text ? [`${at}: ${object.text}`] : [];
  if (object instanceof Image) return object.source ? [`${at}: ${object.source}`] : [];
  const off = object instanceof Button && !object.enabled ? [`${at} is off`] : [];
  return object instanceof Group ? [...off, ...object.children.flatMap(child => read(child, at))] : off;
}

/** Opens one thing with each of its tabs, always at the same moment and with the same luck, and reads it. */
export function look(name: Shown): string[] {
  let seed = 1;
  Math.random = () => {
    seed = (seed * 16_807) % 2_147_483_647;
    return seed / 2_147_483_647;
  };
  clock.freeze(1_000_000, Date.UTC(2026, 2, 18, 4));
  const { error } = console;
  const found: string[] = [];
  console.error = (...parts: unknown[]) => void found.push(parts.map(part => (part instanceof Error ? part.stack : part)).join(' '));
  visit(name, (view, tab) => found.push(...read(view, tab)));
  console.error = error;
  return found;
}

/** All tables of the game as something else has made them out of the present ones. */
export function tablesBy(change: (table: unknown, name: string) => unknown): Cm {
  const usual = cm;
  const names = [...new Set([...Object.keys(content.tables), ...tableNames])];
  ConfigManager.init();
  const other = cm;
  other.copyPack(Object.fromEntries(names.map(name => [name, change(usual[name as keyof Cm] ?? content.tables[name], name)])) as never);
  other.mapDatas = usual.mapDatas;
  return other;
}

/** Opens everything with both writings of the tables, and tells by name what differs. */
export async function compareWritings(hand: Hand, words: string[] = []): Promise<Record<Shown, string[]>> {
  await startOnPhone();
  const names = chosen(words);
  for (const name of names) look(name); // the samples have filled their tables then, and what a first look changes has changed
  const usual = cm;
  const other = tablesBy(table => rewritten(table, hand));
  const differences: Record<Shown, string[]> = {};
  for (const name of names) {
    const [before, after, again] = [usual, other, usual].map(tables => {
      goLive({ cm: tables });
      return look(name);
    }) as [string[], string[], string[]];
    // What differs between two looks at the same tables has other reasons.
    const gone = before.filter(line => again.includes(line) && !after.includes(line)).map(line => `- ${line}`);
    const come = after.filter(line => !before.includes(line) && !again.includes(line)).map(line => `+ ${line}`);
    if (before.length === again.length && gone.length + come.length) differences[name] = [...gone, ...come];
  }
  return differences;
}
