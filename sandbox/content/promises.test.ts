import { describe, expect, it } from 'vitest';
import '../../src/game/features';
import { featured } from '../../src/core/features';
import { sampleContent } from '.';

const { tables } = sampleContent().content;
const sources = Object.entries(
  import.meta.glob<string>(['../../src/**/*.ts', '!**/*.test.ts', '!**/*.bench.ts'], { query: '?raw', import: 'default', eager: true }),
);

/** Rows that the game reads by their number and that the sample leaves out, with the reason. */
const ABSENT: Record<string, Record<string, number[]>> = {
  activitys: { 'led to only while they are held': [500_288, 511_014, 900_601, 901_001] },
  global: {
    'platforms, channels and services of an operator': [
      5001, 30301, 31301, 32106, 41201, 41301, 99503, 147001, 370011, 370012, 370013, 370103, 370301, 410001, 421001, 431021, 500105, 31,
      39801, 100006, 370101, 990111, 990112, 990116, 990117,
    ],
    'conditions: nothing is asked for, or what they open stays closed': [
      135322, 135334, 230002, 350013, 430001, 9603, 16802, 19601, 19801, 19901, 28307, 29001, 33801, 39104, 39301, 39501, 41701, 42309,
      100012, 100013, 135621, 135628, 144003, 145003, 330017, 220011, 230001, 230004, 230006, 240004, 240006, 431018, 2, 19102, 42801,
      42802, 42803, 370009, 370014, 423002, 425001, 425002, 431022, 431027, 431030,
    ],
    'exceptions, of which there are none': [
      40801, 43301, 27, 299, 9701, 22102, 29501, 35602, 35603, 35701, 36706, 38301, 40901, 50501, 135614, 135630, 135642, 145004, 146001,
      240008, 370016, 370018, 370106, 422008, 500201, 630005, 630007, 990001, 20702, 135325, 135609, 188, 11804, 11806, 11808, 11810, 17908,
      40001, 42707, 50008, 100001, 145005, 200901, 240009, 370105, 390001, 422001, 990103, 990104, 990109, 990110, 990113, 990114, 990115,
    ],
    'offers, prizes and places of events that are not held': [
      1608, 9605, 10903, 15502, 19001, 32102, 32104, 33701, 33902, 35402, 42701, 42706, 42709, 42901, 45304, 50805, 70501, 135124, 135639,
      144001, 220003, 220012, 221002, 240001, 240002, 100005, 137001, 137002, 350035, 370004, 431032, 630008, 640001, 70701, 70702, 70703,
    ],
  },
};

/** Numbers that a file gives names: "const ROW = 12_700", and "{ row: 12_700 }" of a constant. */
function namedNumbers(source: string): Map<string, number> {
  const found = new Map<string, number>();
  const add = (name: string, digits: string) => found.set(name, Number(digits.replaceAll('_', '')));
  for (const [, name, digits] of source.matchAll(/\bconst (\w+) = (\d[\d_]*);/g)) add(name!, digits!);
  for (const [, name, fields] of source.matchAll(/\b(?:const|enum) (\w+) (?:= )?\{([^{}]*)\}/g))
    for (const [, field, digits] of fields!.matchAll(/(\w+)\s*[:=]\s*(\d[\d_]*)/g)) add(`${name}.${field}`, digits!);
  return found;
}

/** The rows of a table that the game names by their number, and where. */
function rowsRead(reading: RegExp): Map<number, string> {
  const found = new Map<number, string>();
  for (const [file, source] of sources) {
    const named = namedNumbers(source);
    for (const [, cell] of source.matchAll(reading)) {
      const id = named.get(cell!) ?? Number(cell!.replaceAll('_', ''));
      if (id) found.set(id, file.replace('../../src/', ''));
    }
  }
  return found;
}

describe('sample content', () => {
  it.each([
    ['global', /\b(?:cm\.global\??\.?\[|setting\()([\w.]+)(?:\]|, )/g],
    [
      'lang',
      /\b(?:get rules\(\): [\w |]+\{\s+return |cm\.lang\[|Lang\.getId\(|rules\.(?:toggle|open)\(|\.explain\(|showRules\(|\brules(?:: number)? = |offerHelp\(this, this\.\w+, (?:\(\) => )?)([\w.]+)/g,
    ],
    ['tipsBox', /\b(?:cm\.tipsBox\[|showAlertById\(|(?:question|notice|wordsOf)(?:<[^>]*>)?\(|\bask\()([\w.]+)/g],
    ['deliver', /\b(?:cm\.deliver\[|deliverToFindNpc\()([\w.]+)/g],
    ['item', /\b(?:cm\.item\[|quickGetItem\()([\w.]+)/g],
    ['activitys', /\b(?:activities\.open\(null, [^,]+, )([\w.]+)/g],
  ])('has the rows of %s that the game reads by their number', (table, reading) => {
    const absent = new Set(Object.values(ABSENT[table] ?? {}).flat());
    const read = rowsRead(reading);
    expect(read.size).toBeGreaterThan(0);
    const missing = [...read].filter(([id]) => !(id in tables[table]!) && !absent.has(id));
    expect(missing.map(([id, file]) => `${id} for ${file}`)).toEqual([]);
    expect([...absent].filter(id => id in tables[table]!)).toEqual([]);
  });

  it('has an activity for every kind of page, and a button that leads to it', () => {
    const links = Object.values(tables.activebuttons!).map(row => String((row as { data: string }).data));
    const rows = Object.values(tables.activitys!) as { showType: number; group: number }[];
    const kinds = new Set(rows.filter(({ group }) => links.includes(`536#${group}`)).map(({ showType }) => String(showType)));
    // This one is the page of a window of its own: among the others it is empty.
    expect(Object.keys(featured('activityPages')).filter(kind => !kinds.has(kind))).toEqual(['4613']);
  });

  it('links to windows and places that exist', () => {
    const windows = featured('windows');
    const lost: string[] = [];
    const check = (where: string, link: string, kinds: boolean) => {
      const [kind, target = ''] = kinds ? link.split('#') : ['1', link.split('#')[0]];
      const found = kind === '1' ? target in windows : kind === '2' && target.split('&').every(id => id in tables.deliver!);
      if (!found) lost.push(`${where}: ${link}`);
    };
    const visit = (value: unknown, where: string, kinds: boolean): void => {
      if (typeof value !== 'object' || value === null) return;
      const { link } = value as { link?: unknown };
      if (link && typeof link !== 'object') check(where, String(link), kinds);
      for (const [key, inner] of Object.entries(value)) visit(inner, `${where} ${key}`, kinds);
    };
    // The tasks of a pass name a window alone, as activities do.
    const passes = new Set(Object.values(tables.milin!).map(row => String((row as { goal?: number }).goal)));
    for (const table of ['iconLinker', 'goals', 'activitygoals', 'activitygoals2', 'dailyActivityTime', 'dailytask', 'master'])
      for (const [id, row] of Object.entries(tables[table]!)) visit(row, `${table} ${id}`, !(table === 'goals' && passes.has(id)));
    for (const [id, row] of Object.entries(tables.item!)) {
      const link = (row as Record<number, string>)[26];
      if (link) check(`item ${id}`, link, true);
    }
    for (const { activityid } of Object.values(tables.gameactive!) as { activityid: number }[]) {
      const { link, reminder } = tables.dailyActivityTime![activityid] as { link?: string; reminder?: number };
      if (reminder && !link) lost.push(`the calendar lists ${activityid}`);
    }
    expect(lost).toEqual([]);
  });
});
