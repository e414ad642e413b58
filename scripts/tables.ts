/** Writes the page of all config tables from the row types that the client reads them by, and the comments beside these. */
import { SAYS } from '../src/art/world/creatures/kinds';
import { requiredColumns, requiredGlobals, requiredTables } from '../src/config/required';
import { featured } from '../src/core/features';
import '../src/game/features';
import { LOOKS } from '../src/map/cells';
import { SWITCHES } from '../src/settings/basic/switches';

const sources = import.meta.glob<string>(['../src/**/*.ts', '!../src/**/*.{test,bench}.ts', '!../src/{net,engine,art}/**'], {
  query: '?raw',
  import: 'default',
  eager: true,
});

interface Field {
  name: string;
  type: string;
  optional: boolean;
  note: string;
}

/** Where the bracket closes that opens at a place. */
function closing(text: string, from: number): number {
  let depth = 0;
  for (let at = from; at < text.length; at++) {
    if ('{(<['.includes(text[at]!)) depth++;
    else if ('})]'.includes(text[at]!) || (text[at] === '>' && text[at - 1] !== '=')) depth--;
    if (depth === 0) return at;
  }
  return text.length;
}

/** The fields of an object type, with what the comment before or behind them says. */
function fieldsOf(body: string): Field[] {
  const fields: Field[] = [];
  const start = /\s*(?:\/\*\*([\s\S]*?)\*\/\s*)?(?:\/\/[^\n]*\n\s*)*(?:readonly )?['"]?([\w$]+)['"]?(\?)?: /y;
  for (let found = start.exec(body); found; found = start.exec(body)) {
    let end = start.lastIndex;
    while (end < body.length && body[end] !== ';') end = '{(<['.includes(body[end]!) ? closing(body, end) + 1 : end + 1;
    const behind = /^;[ \t]*\/\/ (.*)/.exec(body.slice(end))?.[1];
    const note = (found[1] ?? behind ?? '').replace(/\s*\n\s*\* ?/g, ' ').trim();
    fields.push({ name: found[2]!, type: body.slice(start.lastIndex, end).trim(), optional: !!found[3], note });
    start.lastIndex = end + 1 + (behind ? behind.length + 4 : 0);
  }
  return fields;
}

interface Declared {
  file: string;
  /** Columns that a feature adds stand behind those of the table itself. */
  isGuest: boolean;
  name: string;
  base: string;
  fields: Field[];
}

const pathOf = (file: string, from: string): string => new URL(`${from}.ts`, `file:///${file.slice(3)}`).pathname.slice(1);

/** What a file declares, by the file to which it belongs: a feature adds columns to the rows of others. */
function declaredIn([file, text]: [string, string]): Declared[] {
  const guests = [...text.matchAll(/declare module '([^']+)' \{/g)].map(({ 1: from, index, 0: head }) => ({
    home: pathOf(file, from!),
    from: index,
    to: closing(text, index + head.length - 1),
  }));
  return [...text.matchAll(/(?:interface|type) (\w+)(?:<[^>{]*>)?(?: extends ([^{]+?)| =([^;{]*?))? ?\{/g)].map(
    ({ 1: name, 2: base, 3: joined, index, 0: head }) => {
      const open = index + head.length - 1;
      const host = guests.find(({ from, to }) => from < index && index < to)?.home;
      return {
        file: host ?? file.slice(3),
        isGuest: !!host,
        name: name!,
        base: base ?? joined ?? '',
        fields: fieldsOf(text.slice(open + 1, closing(text, open))),
      };
    },
  );
}
const declared = Object.entries(sources)
  .flatMap(declaredIn)
  .sort((a, b) => Number(a.isGuest) - Number(b.isGuest));

/** The columns of a row type, as the file knows it: its own, or the one that it imports. */
function rowOf(name: string, file: string): Field[] {
  const text = sources[`../${file}`] ?? '';
  const imported = new RegExp(`import [^;]*\\b${name}\\b[^;]*? from '([^']+)'`).exec(text)?.[1];
  const own = declared.filter(one => one.name === name && one.file === (imported ? pathOf(`../${file}`, imported) : file));
  return own.flatMap(({ base, fields, file: home }) => [...(base.match(/\w+/g) ?? []).flatMap(parent => rowOf(parent, home)), ...fields]);
}

const KINDS: Record<string, string> = { number: '', string: 'text', Cell: 'list', boolean: '0 or 1' };

function columns(type: string, file: string): string {
  const names = type.replace(/\{[\s\S]*\}/g, '').match(/\w+/g) ?? [];
  const open = type.indexOf('{');
  const inline = open < 0 ? [] : fieldsOf(type.slice(open + 1, closing(type, open)));
  const fields = new Map([...names.flatMap(name => rowOf(name, file)), ...inline].map(field => [field.name, field]));
  return [...fields.values()]
    .map(({ name, type: kind, optional, note }) => {
      const words = [KINDS[kind], note.replace(/\.?( Ours)?\.?$/, '')].filter(Boolean).join(', ');
      return `\`${name}\`${optional ? '?' : ''}${words ? ` (${words})` : ''}`;
    })
    .join(', ');
}

/** A table in a line: by how many ids its rows are found, and their columns. */
function tableLine({ name, type, note, file }: Field & { file: string }): string {
  let ids = 0;
  let row = type;
  for (; row.startsWith('Table<'); ids++) row = row.slice(6, closing(row, 5));
  const keys = (ids > 1 ? ` by ${ids} ids` : '') + (row.trim().endsWith('[]') ? ', lists of rows' : '');
  const told = row === 'string' ? 'Texts' : columns(row, file);
  return `- **${name}**${keys}${note ? `: ${note.replace(/\.$/, '')}` : ''}${told ? `. ${told}` : ''}`;
}

const tables = Object.entries(sources)
  .flatMap(([file, text]) =>
    [...text.matchAll(/interface Cm \{/g)].flatMap(({ index, 0: head }) =>
      fieldsOf(text.slice(index + head.length, closing(text, index + head.length - 1))).map(field => ({ ...field, file: file.slice(3) })),
    ),
  )
  .filter(({ type }) => type.startsWith('Table<'))
  .sort((a, b) => (a.name.toLowerCase() < b.name.toLowerCase() ? -1 : 1));
/** Two readers of a table may name it both. */
const named = tables.filter(({ name }, at) => tables[at - 1]?.name !== name);

/** The numbered columns of items, from the lists that name them. */
const itemSource = sources['../src/config/item.ts']!;
const itemColumns = [...itemSource.matchAll(/^ {2}(?:\/\*\*(.*?)\*\/\s+)?(\w+): (\d+),$/gm)]
  .map(([, note = '', name, column]) => ({ column: Number(column), name: name!, note: note.trim().replace(/\.$/, '') }))
  .concat(
    [...itemSource.matchAll(/const texts = \{(.*?)\}/g)].flatMap(([, list]) =>
      [...list!.matchAll(/(\w+): (\d+)/g)].map(([, name, column]) => ({ column: Number(column), name: name!, note: 'text' })),
    ),
  )
  .sort((a, b) => a.column - b.column);

const GROUND = [
  'grass',
  'sand trail',
  'paving',
  'bridge',
  'water',
  'trees',
  'rock',
  'cliff',
  'house',
  'name gate',
  'lantern',
  'stall',
  'banner',
  'portal',
  'old tree',
];

/** All windows by their numbers: what a class says about itself, else the name of the door that leads to it. */
const texts = Object.values(sources);
const classes = new Map(
  texts.flatMap(text =>
    [...text.matchAll(/\/\*\*((?:(?!\*\/)[\s\S])*)\*\/\s*export class (\w+)/g)].map(({ 1: words, 2: name }) => [
      name!,
      words!.trim().replace(/\s*\n\s*\* ?/g, ' '),
    ]),
  ),
);
const doors = new Map(
  texts.flatMap(text =>
    [...text.matchAll(/export const (\w+) = new Door(?:<.*?>)?\((\d+)/g)].map(({ 1: name, 2: type }) => [
      type!,
      name!.replace(/[A-Z]/g, letter => ` ${letter.toLowerCase()}`),
    ]),
  ),
);
const windows = Object.entries(featured('windows')).map(
  ([type, Window]) => `- ${type}: ${classes.get(Window?.name ?? '') ?? doors.get(type) ?? ''}`,
);

/** What draws an activity, by its `showType`: in the order of the classes, since some only say how they differ from the one before. */
const described = [...classes.keys()];
const pages = Object.entries(featured('activityPages'))
  .map(([kind, Page]) => ({ kind, name: Page?.name ?? '' }))
  .sort((one, other) => described.indexOf(one.name) - described.indexOf(other.name))
  .map(({ kind, name }) => `- ${kind}: ${classes.get(name)}`);

/** Rows of `global` with the same form stand in a line. */
const forms = Object.entries(requiredGlobals);
const globals = [...new Set(forms.map(([, form]) => form))].map(
  form => `- ${forms.flatMap(([id, one]) => (one === form ? id : [])).join(', ')}: ${form}`,
);

/** What an operator can set for his page, with what the comments say. */
const settings = declared
  .filter(({ name }) => name === 'StartSettings')
  .flatMap(({ fields }) => fields)
  .sort((a, b) => (a.name.toLowerCase() < b.name.toLowerCase() ? -1 : 1))
  .map(({ name, note }, at, all) => (name === all[at - 1]?.name ? `  ${note}` : `- \`${name}\`${note ? `: ${note}` : ''}`));

/** The page for who writes the content. */
export function tablesPage(): string {
  const isNeeded = (name: string) => (requiredTables as readonly string[]).includes(name);
  const list = (all: readonly string[]) => all.join('\n');
  return `# Tables

What the client reads from your content. \`npm run messages\` writes this page from the code. [How to run the game](operate.md) shows the smallest content that plays.

- A number stands as a number or as a text of digits. An empty cell, a missing one and 0 mean the same where a column may be left out (\`?\`).
- A "list" holds numbers with \`#\` between them, several of these with \`&\`, such as \`601#3&602#1\`: three of item 601 and one of 602.
- "by 2 ids" is an object of objects: \`{ "10001": { "1": { … } } }\`.
- "lists of rows" is an object of arrays: \`{ "61": [{ … }, { … }] }\`.
- A note in brackets that names several things belongs to as many columns: its own, and those behind it that have none.

## Tables that rules of the whole game need

Without one of them the game starts, and the console names it: ${requiredTables.map(name => `\`${name}\``).join(', ')}.

Columns without which a row can't be shown, and which the console names as well: ${Object.entries(requiredColumns)
    .map(([name, columns]) => `\`${name}\` (${columns.join(', ')})`)
    .join(', ')}.

Rows of \`global\` (\`{ "value": "…" }\`) that it reads at its start:

${list(globals)}

## Columns of items

The columns of the table \`item\` are numbers.

${list(itemColumns.map(({ column, name, note }) => `- ${column}: ${name}${note ? `, ${note}` : ''}`))}

## What a cell of a map shows

The upper six bits of a cell: ${GROUND.slice(0, LOOKS.length)
    .map((name, at) => `${at} ${name}`)
    .join(', ')}.

## What a monster looks like

Without pictures of yours a monster is drawn as its name says. The last of these signs counts: ${Object.entries(SAYS)
    .map(([kind, signs]) => `${kind} ${signs}`)
    .join(', ')}. A name without any gives a creature by its \`model\`. Signs such as 寒 or 赤 colour it.

## Links

A column \`link\` says where a tap leads. \`1#541\` opens window 541, and further numbers choose a tab or page of it, as in \`1#536#3\`. \`2#7\` takes the
player the way of row 7 of \`deliver\`, \`3#601\` offers item 601, and \`4#12\` asks the zone for map 12. [All windows](#windows) stand at the end.

## Settings of a role

Message 8025 tells them, with \`state\` 1 for what is on.

${list(SWITCHES.map(([, key, text]) => `- ${key}: ${text}`))}

## Settings of the page

Members of \`js_gameVars\` in \`settings.js\`. Those that no comment explains come from the app around the page.

${list(settings)}

## All tables

${list(named.filter(({ name }) => name !== 'item').map(field => tableLine(field) + (isNeeded(field.name) ? ' (needed)' : '')))}

## Windows

By their numbers, for links, \`open_level\` and \`activebuttons\`.

${list(windows)}

## Pages of activities

By the \`showType\` of \`activitys\`; what is alike stands together. 34000 is the plain one. A kind that isn't here leaves its page empty.

${list(pages)}
`;
}
