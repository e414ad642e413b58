import { Item } from '../src/config/item';
import { cm, gd, mStage } from '../src/core/live';
import type { DisplayObject } from '../src/engine/DisplayObject';
import { Group } from '../src/engine/Group';
import { Label } from '../src/engine/Label';
import { Long } from '../src/net/Long';
import { homePlaces } from '../src/ui/homePlaces';
import { UIBase } from '../src/ui/UIBase';
import { areaOf, type Box, boxOf, chosen, common, nameOf, type Shown, sizeFault, stageBox } from './check';
import { content } from './game';
import { inkOf, isCovered, overlaps, type Parts, partsIn } from './parts';
import { pass, startOnPhone, visit } from './press';

type Row = Record<string, unknown>;
const isRow = (value: unknown): value is Row =>
  typeof value === 'object' && value !== null && (Array.isArray(value) || value.constructor === Object);

/** What grows in a year, by the words in its name, and how much. */
const GROWTH: readonly [RegExp, number][] = [
  [/power|fightvalue/i, 1e4],
  [/hurt|damage/i, 100],
  [/^(hp|mp|maxhp|truehp|hpmax|mpmax|hptotal|selfhp|selfmaxhp|targethp|targetmaxhp)$/i, 1e7],
  [/gold|money|income|yuanbao|contribution|donate|price|score|jifen|fame/i, 1e4],
];
/** What has grown already is beyond this. */
const FULL = 1e7;
const MONEY = 123_456_789_012;

const grown = (name: string, value: number): number => {
  const factor = value >= 100 && value < FULL ? GROWTH.find(([words]) => words.test(name))?.[1] : undefined;
  return factor ? value * factor + 1357 : value;
};

/** A name of somebody or of a guild. */
const isPerson = (key: string, object: Row): boolean =>
  /(role|union|leader|owner|send|received|ally|partner)Name\d?$/i.test(key) || (key === 'name' && ('uid' in object || 'career' in object));

/** People carry the name of their zone. Half of them are called by a number, which is no amount. */
const named = (name: string): string => `S1234.${name.length % 2 ? name.padEnd(7, '轻舟已过万重山') : `${name[0]}88888888`}`;

/** A year passes for everything below a store: amounts grow, and so do names. */
function grow(object: Row, seen: Set<unknown>): void {
  for (const [key, value] of Object.entries(object)) {
    if (seen.has(value) || key === 'news') continue;
    if (typeof value === 'number') Reflect.set(object, key, grown(key, value));
    else if (value instanceof Long) Reflect.set(object, key, Long.createLongFromNumber(grown(key, value.toNumber())));
    else if (typeof value === 'string' && isPerson(key, object) && value && !value.startsWith('S')) Reflect.set(object, key, named(value));
    else if (isRow(value)) grow(value, seen.add(value));
  }
}

/** The rows of all tables: stores hold some of them. */
const rows = new Set<unknown>();

/** Costs and rewards of "item#count" rise, and attributes even more. */
function raise(row: Row): void {
  if (rows.has(row)) return;
  rows.add(row);
  for (const [key, value] of Object.entries(row)) {
    if (isRow(value)) raise(value);
    else if (typeof value === 'string' && /cost|price|reward|attribute/i.test(key) && /^\d+#\d+([&|]\d+#\d+)*$/.test(value))
      row[key] = value.replace(/#\d+/g, /attribute/i.test(key) ? '$&00000' : '$&000');
  }
}

const labelsIn = (object: DisplayObject): Label[] =>
  !object.visible ? [] : object instanceof Label ? [object] : object instanceof Group ? object.children.flatMap(labelsIn) : [];
const viewsIn = (object: DisplayObject): UIBase[] =>
  object.visible && object instanceof Group ? [...(object instanceof UIBase ? [object] : []), ...object.children.flatMap(viewsIn)] : [];

/** Whether a text reads otherwise than it was written: it may lack the zones of names, and what "…" stands for. */
function isRewritten(text: string, shown: string): boolean {
  const [written, read] = [text, shown].map(words => words.replace(/\n|S\d+\./g, ''));
  return read!.split('…').some(part => !written!.includes(part));
}

/** Half a number is another number, and some are none at all. */
const faults = (): string[] =>
  labelsIn(mStage).flatMap(label => {
    const shown = label.lines.flatMap(line => line.pieces.map(({ text }) => text)).join('');
    const isWrong =
      /NaN|undefined|Infinity|\de\+\d/.test(shown) || (/\d…/.test(shown) && !label.text.includes('…')) || isRewritten(label.text, shown);
    return isWrong ? [`${nameOf(label)}: "${label.text}" reads "${shown}"`] : (shown && sizeFault(label)) || [];
  });

/** A number of which so much lies under something else is read wrongly. */
const LEAST_COVERED = 0.03;

const inksOf = (object: DisplayObject): Box[] =>
  object instanceof Label ? object.words.map(word => inkOf(object, word)) : [boxOf(object)];

/** Texts that lie on something else, by the names of both. */
function crowds(): Map<string, string> {
  const parts: Parts = { texts: [], controls: [], buttons: [], bare: [], marks: [] };
  partsIn(mStage, stageBox(), parts);
  const texts = parts.texts.filter(text => !isCovered(text));
  const lying = overlaps(texts, parts.controls, LEAST_COVERED).filter(({ parts: [one, other] }) =>
    inksOf(one!).some(ink => inksOf(other!).some(below => areaOf(common(ink, below)) > 0)),
  );
  return new Map(lying.map(({ parts, text }) => [parts.map(nameOf).join(), text]));
}

/** What is open shows the stores as they are a year later. */
export function passAYear(): void {
  const seen = new Set(rows);
  for (const store of Object.values(gd)) grow(store as unknown as Row, seen);
  for (const view of viewsIn(mStage)) if (!view.disposed) view.refr();
}

/** Tables and bag are those of somebody who has played for a year. */
export function growOld(): void {
  for (const table of Object.keys(content.tables)) raise((cm[table as 'item'] ?? {}) as Row);
  for (const row of Object.values(cm.item)) if (row?.[Item.slot]) row[Item.name] = `·神话·九天玄雷${row[Item.name]}`;
  Object.assign(gd.bag, { getCount: (itemId: number) => (cm.item[itemId]?.[Item.bigType] === 1 ? MONEY : 12_345_678) });
}

/**
 * Opens everything with the numbers and names of somebody who has played for a year, and tells which numbers can't be read, and which texts lie
 * on others that don't for a newcomer.
 */
export async function lookAfterAYear(words: string[] = []): Promise<Record<Shown, string[]>> {
  await startOnPhone();
  const names = chosen(words);
  const usual = new Set<string>();
  for (const name of names) visit(name, () => crowds().forEach((_, pair) => usual.add(name + pair)));
  growOld();
  const found: Record<Shown, string[]> = {};
  for (const name of names)
    visit(name, () => {
      passAYear();
      pass(2);
      homePlaces.check(); // the game does so each second
      const lying = [...crowds()].flatMap(([pair, text]) => (usual.has(name + pair) ? [] : [text]));
      const all = new Set([...(found[name] ?? []), ...faults(), ...lying]);
      if (all.size) found[name] = [...all];
    });
  return found;
}
