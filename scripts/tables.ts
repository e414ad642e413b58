/** Writes the page of all config tables from the row types that the client reads them by, and the comments beside these. */
import drawings from '../src/art/icons/game.json';
import firstDrawings from '../src/art/icons/shell.json';
import { SAYS } from '../src/art/world/creatures/kinds';
import { consumed, indexes } from '../src/config/indexes';
import { listKind } from '../src/config/lists';
import { defaults, requiredColumns, requiredTables } from '../src/config/required';
import { settingForms } from '../src/config/setting';
import { featured } from '../src/core/features';
import '../src/game/features';
import '../src/scene/EntityManager';
import { LOOKS } from '../src/map/cells';
import { SWITCHES } from '../src/settings/basic/switches';
import { getMaxAttrId, getSpecialAttrName } from '../src/util/common/attributes';
import { BONUS_NAMES } from '../src/util/common/attrLists';
import { getCareerName } from '../src/util/logic/names';
import { coded } from './messages';
import { pageMessages } from './pages';
import { readTypes, type TableType } from './types';

const sources = import.meta.glob<string>(['../src/**/*.ts', '!../src/**/*.{test,bench}.ts', '!../src/{net,engine,art}/**'], {
  query: '?raw',
  import: 'default',
  eager: true,
});

const { tables: typed, settings: members } = readTypes();

/** What operators write: the client makes some tables out of others, which then have their columns as well. */
const made = new Set(Object.values(indexes).flatMap(Object.keys));
const written = [
  ...typed.filter(({ name }) => name in indexes || !made.has(name)),
  ...[...consumed].map((name): TableType => ({ name, note: '', ids: 1, isList: false, columns: [] })),
].map(table => {
  const from = Object.keys(indexes[table.name] ?? {}).flatMap(name => typed.find(one => one.name === name)?.columns ?? []);
  const columns = new Map([...from, ...(table.columns ?? [])].map(column => [column.name, column]));
  return { ...table, columns: table.columns && [...columns.values()] };
});
const byName = <One extends { name: string }>(list: One[]): One[] =>
  list.sort((a, b) => (a.name.toLowerCase() < b.name.toLowerCase() ? -1 : 1));
const tables = byName(written);

const KINDS: Record<string, string> = { string: 'text', Cell: 'list', boolean: '0 or 1' };
const kindOf = (table: string, column: string, type: string) => (type === 'Cell' && listKind(table, column)) || KINDS[type];

/** A table in a line: by how many ids its rows are found, and their columns. */
function tableLine({ name, ids, isList, note, columns }: TableType): string {
  const keys = (ids > 1 ? ` by ${ids} ids` : '') + (isList ? ', lists of rows' : '');
  const empty: Record<string, number> = defaults[name as keyof typeof defaults] ?? {};
  const told = columns?.map(({ name: column, type, optional, note: words }) => {
    const without = column in empty && `${empty[column]} when empty`;
    const all = [kindOf(name, column, type), words.replace(/\.?( Ours)?\.?$/, ''), without].filter(Boolean).join(', ');
    return `\`${column}\`${optional || without ? '?' : ''}${all ? ` (${all})` : ''}`;
  });
  return [`- **${name}**${keys}${note ? `: ${note.replace(/\.$/, '')}` : ''}`, told ? told.join(', ') : 'Texts'].filter(Boolean).join('. ');
}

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

/** Attributes that are told together. */
const ranges = [4, 92, 94, 6, 20].map(id => `${id} and ${getMaxAttrId(id)} ${getSpecialAttrName(id)}`).join(', ');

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

const inLine = (comment: string): string => comment.replace(/\s*\n\s*\* ?/g, ' ').trim();

/** All windows by their numbers: what a class says about itself, else the name of the door that leads to it. */
const texts = Object.values(sources);
const classes = new Map(
  texts.flatMap(text =>
    [...text.matchAll(/\/\*\*((?:(?!\*\/)[\s\S])*)\*\/\s*export class (\w+)/g)].map(({ 1: words, 2: name }) => [name!, inLine(words!)]),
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
  .sort((one, other) => described.indexOf(one.name) - described.indexOf(other.name));
const filledBy = pageMessages();

/** What the client has to know of them to tell what an open page waits for (activity/hub/ActivityPages.ts): a line a kind. */
export const pageLines = (): string => [...filledBy].map(([kind, needs]) => (needs.length ? `${kind} ${needs.join(' ')}\n` : '')).join('');

/** What the settings of a folder belong to, in words of operators. */
const SUBJECTS: Record<string, string> = {
  activity: 'Activities',
  bag: 'Bag, smelting and recycling',
  boss: 'Bosses and escorts',
  dungeon: 'Instances and towers',
  equip: 'Equipment',
  growth: 'Growth, looks and inscriptions',
  guild: 'Guilds',
  'guild/YaBiaoData.ts': 'Bosses and escorts',
  hud: 'Home screen and chat',
  map: 'Maps and their people',
  pet: 'Companions and holy beasts',
  pvp: 'Contests between players',
  role: 'Window of the character',
  scene: 'Figures, creatures and auto-fight',
  settings: 'Cruise, mini-game hosts and services',
  shop: 'Shops, auctions and payments',
  tips: 'Tooltips',
  ui: 'Several features',
  'ui/dialogs': 'Guilds',
  util: 'Items, skills and the first recharge',
  control: 'Player and privileges',
  data: 'Player and privileges',
  config: 'Several features',
};
const subjectOf = (file: string): string => {
  const [folder = '', part] = file.split('/').slice(2);
  return SUBJECTS[`${folder}/${part}`] ?? SUBJECTS[folder] ?? folder;
};

/** Rows of `global` by their subject: what the comment before them says, and their form. */
const told = new Map<string, string[]>();
const toldRows: number[] = [];
for (const [file, text] of Object.entries(sources))
  for (const [, words, code] of text.matchAll(/\/\*\*((?:(?!\*\/)[\s\S])*)\*\/((?:(?!\/\*\*|;\n)[\s\S])*)/g)) {
    const rows = [...code!.matchAll(/\bsetting\((\d+), /g)].map(([, row]) => Number(row));
    if (!rows.length) continue;
    toldRows.push(...rows);
    const subject = subjectOf(file);
    const line = `- ${rows.join(', ')}: ${inLine(words!).replace(/\.$/, '')} (${settingForms.get(rows[0]!)})`;
    told.set(subject, [...(told.get(subject) ?? []), line]);
  }
const untold = [...new Set([...settingForms.keys(), ...toldRows])].filter(
  row => !settingForms.has(row) || toldRows.filter(one => one === row).length !== 1,
);
if (untold.length)
  throw new Error(`each setting needs one place, and a comment there that tells operators what it does: ${untold.join(', ')}`);
const gameSettings = [...told].sort().map(([subject, lines]) => `### ${subject}\n\n${lines.join('\n')}`);

/** Rows of `tipsBox`: when they are asked, and what stands for their values. Some are asked in two places. */
const asked = new Map<number, string[]>();
for (const text of Object.values(sources))
  for (const [, words, values, row] of text.matchAll(
    /\/\*\*((?:(?!\*\/)[\s\S])*)\*\/\s*(?:export )?const \w+ = (?:question|notice|wordsOf)(?:<\[(.*?)\]>)?\((\d+)/g,
  )) {
    const names = values?.split(', ').map((value, at) => `{${at}} ${value.split(':')[0]}`);
    const line = `${inLine(words!).replace(/\.$/, '')}${names ? ` (${names.join(', ')})` : ''}`;
    asked.set(Number(row), [...(asked.get(Number(row)) ?? []), line]);
  }
const questions = [...asked].sort(([one], [other]) => one - other).map(([row, lines]) => `- ${row}: ${lines.join('. The same row: ')}`);

/** What an operator can set for his page, with what the comments say. */
const settings = byName(members).map(({ name, note }) => `- \`${name}\`${note ? `: ${note}` : ''}`);

/** What the client has to know of them when it reads them (config/cells.ts): a line a table. */
export function tableShapes(): string {
  const line = ({ name, ids, isList, columns }: TableType): string => {
    if (!columns) return `${name} ${ids}text`;
    const named = (fits: (type: string) => boolean, mark: (optional: boolean) => string = () => '') =>
      columns.flatMap(column => (fits(column.type) ? column.name + mark(column.optional) : [])).join(' ');
    const kinds = [
      named(type => /^(number|\d.*)$/.test(type)),
      named(
        type => type === 'string',
        optional => (optional ? '' : '!'),
      ),
      named(type => type === 'Cell' || type === 'string | number'),
    ];
    return `${name} ${ids}${isList ? '[]' : ''}:${kinds.join(':')}`;
  };
  const all = byName([...tables, ...typed.filter(({ name }) => made.has(name) && !(name in indexes))]);
  return all.map(table => `${line(table)}\n`).join('');
}

/** The page for who writes the content. */
export function tablesPage(): string {
  const isNeeded = (name: string) => (requiredTables as readonly string[]).includes(name);
  const list = (all: readonly string[]) => all.join('\n');
  return `# Tables

What the client reads from your content. \`npm run messages\` writes this page from the code. [How to run the game](operate.md) shows the smallest content that plays.

- A number stands as a number or as a text of digits. An empty cell, a missing one and 0 mean the same where a column may be left out (\`?\`).
- A "list" holds numbers with \`#\` between them, several of these with \`&\`, such as \`601#3&602#1\`: three of item 601 and one of 602. Notes say where it is otherwise.
- ["Attributes"](#attributes) have \`|\` between them: \`1#300|6#3|7#8\`. "Percentages" are written in the same way.
- "Conditions" are rows of the table \`conditions\`: \`10&11\` asks for both, \`10|11\` for one of them. Without any they hold.
- "by 2 ids" is an object of objects: \`{ "10001": { "1": { … } } }\`.
- "lists of rows" is an object of arrays: \`{ "61": [{ … }, { … }] }\`.
- A note in brackets that names several things belongs to as many columns: its own, and those behind it that have none.

## Tables that rules of the whole game need

Without one of them the game starts, and the console names it: ${requiredTables.map(name => `\`${name}\``).join(', ')}.

Columns without which a row can't be shown, and which the console names as well: ${Object.entries(requiredColumns)
    .map(([name, columns]) => `\`${name}\` (${columns.join(', ')})`)
    .join(', ')}.

## Settings of the game

Rows of \`global\` (\`{ "value": "…" }\`), by what they belong to. All of them may be left out. They say what the game shows, offers and asks for. What is
paid, won and allowed in the end your zone server decides, so let it read the same rows. "Who sees" and "when" ask for conditions, and without any everybody does,
unless the sentence says otherwise.

${gameSettings.join('\n\n')}

## Questions

Rows of \`tipsBox\`. In brackets: what stands for \`{0}\`, \`{1}\` … in their texts. Some can be ticked away: with words in \`select\` they have a box,
and who ticks it isn't asked again.

${list(questions)}

## Columns of items

The columns of the table \`item\` are numbers.

${list(itemColumns.map(({ column, name, note }) => `- ${column}: ${[...new Set([name, listKind('item', `${column}`), note])].filter(Boolean).join(', ')}`))}

## Attributes

\`1#300|4#5|5#12\` gives 300 life and an attack from 5 to 12. Where the careers differ, there are three such lists with \`&\` between them: for ${[1, 2, 3].map(getCareerName).join(', ')}.
The console names lists that can't be read.

The table \`attribute_score\` names the attributes, and lists show those with a \`display\`:

\`\`\`json
{ "attribute_score": { "1": { "description": "生命", "type": 1, "display": 1 }, "4": { "description": "攻击", "type": 1, "display": 1 } } }
\`\`\`

Some are one range, from and to: ${ranges}. A list shows it when the first of the two is there. ${getSpecialAttrName(92)} is the attack of ${getCareerName(2)}, ${getSpecialAttrName(94)} that of ${getCareerName(3)}.

Percentages are in hundredths: \`5#500\` gives 5 % more attack. Lists show these: ${coded(BONUS_NAMES)}.

## What a cell of a map shows

The upper six bits of a cell: ${GROUND.slice(0, LOOKS.length)
    .map((name, at) => `${at} ${name}`)
    .join(', ')}.

## What a monster looks like

Without pictures of yours a monster is drawn as its name says. The last of these signs counts: ${Object.entries(SAYS)
    .map(([kind, signs]) => `${kind} ${signs}`)
    .join(', ')}. A name without any gives a creature by its \`model\`. Signs such as 寒 or 赤 colour it.

## What an icon shows

Without a picture of yours the icon of an item, a skill or a button of the home screen is a drawing. A name chooses it, such as \`"icon": "envelope"\`; a number
gives some drawing that fits. The names: ${Object.keys({ ...drawings, ...firstDrawings })
    .sort()
    .join(', ')}.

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

${list(tables.filter(({ name }) => name !== 'item').map(field => tableLine(field) + (isNeeded(field.name) ? ' (needed)' : '')))}

## Windows

By their numbers, for links, \`open_level\` and \`activebuttons\`.

${list(windows)}

## Pages of activities

By the \`showType\` of \`activitys\`; what is alike stands together. 34000 is the plain one. A kind that isn't here leaves its page empty. Pages beyond goals have tables
of their own. With \`mylog: true\` in \`settings.js\` the console names the tables that an opened page lacks, and the messages that it waits for.
Of messages with a slash between them one will do. Where none stand, the tables say everything.

| Kind | Page | Filled by [messages](messages.md#messages) |
| --- | --- | --- |
${list(pages.map(({ kind, name }) => `| ${kind} | ${classes.get(name)} | ${filledBy.get(kind)?.join(', ')} |`))}
`;
}
