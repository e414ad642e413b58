/** Writes the table of all messages from the modules' tables and the comments beside them. */

import { namedBy } from '../src/control/namedRows';
import { TaskState } from '../src/core/tasks';
import { positionName } from '../src/guild/union/positions';
import * as beans from '../src/net/beans';
import { isOpen } from '../src/net/defineModel';
import * as modules from '../src/net/modules';
import type { Layout } from '../src/net/schema';
import { writeMessage } from '../src/net/zone';
import { GlobelUtil } from '../src/util/GlobelUtil';
import { getCareerName, getType } from '../src/util/logic/names';

const sources = import.meta.glob<string>('../src/net/modules/*.ts', { query: '?raw', import: 'default', eager: true });
const models = new Map(Object.entries(modules));
const shared = new Map<unknown, string>(
  Object.entries(beans)
    .sort(([a], [b]) => (a < b ? -1 : 1))
    .map(([name, fields]) => [fields, name]),
);

/** A layout in words: records in braces, lists in brackets, what may be absent with a question mark. */
function inWords(layout: Layout, top = false): string {
  if (typeof layout === 'string') return layout;
  const [mark] = Object.getOwnPropertySymbols(layout);
  const inner = mark && (layout as unknown as Record<symbol, Layout>)[mark];
  if (inner) return mark.description === 'optional' ? `${inWords(inner)}?` : `${mark.description} of ${inWords(inner)}`;
  const name = shared.get(layout);
  if (name && !top) return name;
  const fields = Object.entries(layout as Record<string, Layout>).map(([field, one]) => `${field}: ${inWords(one)}`);
  return `{ ${fields.join(', ')} }`;
}

/** What stands above an entry of a table, beside it, and beside its fields. */
function notesOn(key: string, table: string): string {
  const [entry = ''] = new RegExp(`(?:^ {4}//.*\\n)*^ {4}${key}: .*\\n(?:^(?: {6}| {4}[}\\])]).*\\n)*`, 'm').exec(table) ?? [];
  const notes = [...entry.matchAll(/^ {4}(?! ).*?\/\/ (.*)/gm)].map(([, note]) => note!.replace(/[;,]? ?ours$/, ''));
  const fields = [...entry.matchAll(/^ {6,}(\w+): .*?\/\/ (.*)/gm)].map(([, name, note]) => `\`${name}\` ${note}`);
  return [...notes, ...fields].join('; ');
}

const TASK_STATES = {
  [TaskState.NotAccepted]: 'can be taken',
  [TaskState.Accepted]: 'under way',
  [TaskState.Finish]: 'done',
  [TaskState.Committed]: 'handed in',
  [TaskState.fangqi]: 'given up',
};

/** Codes in words: "1 main, 2 …". */
export const coded = (names: Readonly<Record<string, string | undefined>>): string =>
  Object.entries(names)
    .map(([code, name]) => `${code} ${name}`)
    .join(', ');
const upTo = (last: number, nameOf: (code: number) => string): string =>
  coded(Object.fromEntries(Array.from({ length: last }, (_, at) => [at + 1, nameOf(at + 1)]).filter(([, name]) => name)));
const rowNames = Object.entries(namedBy)
  .filter(([, tables]) => tables.length)
  .map(([field, tables]) => {
    const [name, message] = field.split('.').reverse();
    return `\`${name}\`${message ? ` of ${message}` : ''} (\`${tables.join('`, `')}\`)`;
  })
  .join(', ');

/** What a message of the zone looks like on the wire. */
const bytesOf = (...message: Parameters<typeof writeMessage>): string =>
  Array.from(writeMessage(...message) ?? [], byte => byte.toString(16).padStart(2, '0')).join(' ');

/** The page for who writes a zone server. */
export function messagesPage(): string {
  const rows: [id: number, row: string][] = [];
  for (const [file, source] of Object.entries(sources)) {
    const name = file.replace(/.*\/|\.ts$/g, '');
    const model = models.get(name);
    if (!model) continue;
    const [, incoming, outgoing] = source.split(/^ {2}(?:in|out): /m);
    const add = (id: number, key: string, from: string, layout: unknown, table: string) => {
      if (isOpen(layout)) return;
      const fields = layout === null ? [] : Array.isArray(layout) ? layout.map(one => inWords(one)) : [inWords(layout as Layout)];
      rows.push([id, `| ${id} | ${from} | ${name} | ${fields.length ? `\`${fields.join(', ')}\`` : ''} | ${notesOn(key, table)} |`]);
    };
    for (const [id, layout] of Object.entries(model.in)) add(Number(id), id, 'zone', layout, incoming);
    for (const [key, layout] of Object.entries(model.out)) add(model.number * 1000 + Number(key), key, 'client', layout, outgoing);
  }
  rows.sort(([a], [b]) => a - b);
  return `# Messages

All that the client and a zone server say to each other. \`npm run messages\` writes this page from \`src/net/modules\`.

## On the wire

One binary WebSocket message is one message: its id as \`v\`, then its fields in this order, and nothing behind them.

- \`v\`: a whole number with its sign in the lowest bit (0, -1, 1, -2 … become 0, 1, 2, 3 …), seven bits a byte, the lowest first; the highest bit of a byte says
  that more follow
- \`y\`: a byte; \`b\`: a byte, 0 or 1; \`f\`: a \`v\`, 0 or 1, or -1 for "as it is"
- \`L\`: 64 bits with sign, the highest byte first
- \`s\`: the number of its bytes as \`v\`, then UTF-8
- an array: a count in two bytes, the higher first, and bare values; a list: such a count and records, each behind a byte that is 1 (0: no record follows)
- with \`?\` such a byte stands before one record

So 67010 with \`mid\` 1 is \`${bytesOf(67010, { mid: 1 })}\`, and 348001 with one letter (\`id\` 7, \`title\` "Hi", \`items\` "601#3") is
\`${bytesOf(348001, [{ id: 7, state: 0, time: 0, title: 'Hi', desc: '', items: '601#3' }])}\`.

## How a player comes onto a map

1. The client connects and sends 1001. The zone answers 1002; an account without a role gets a name for one, in \`randomRoleName\`.
2. The client sends 1030 to create a role, or 1028 to choose one. The zone answers 1006 with \`code\` 0 to the first, and 1029 to both.
   Who may not enter, since the zone is full or he is banned, gets 1006 with \`code\` 1 and the reason in \`text\`; he can try again.
3. The client closes this connection, loads the content, connects again and sends 1034. The zone answers 1035, then what the role has (8025 settings, 10002 bag,
   9002 skills, 8033 quick slots), and 8002 last: it opens the home screen.
4. The zone names the map: 67010. The client sends 67012. The zone answers 67009, the place in pixels (a cell is 48 x 32), and only then tells who
   stands there: 67002 for players, the own one as well, 67003 for monsters, 67004 for NPCs. All other places are cells.
5. Each 1009, the heartbeat, is answered with 1010; a client that hears nothing gives the connection up.
   It connects anew and sends 1034 without a 1028 before it: that is for the role of the account that has lost its line, not for another one that is played elsewhere.

The client asks for much else on the way. What the zone doesn't answer stays empty or closed.

## What a player does there

Everybody who stands on the map is told what can be seen there. \`lid\` is the number of one figure, drop or item in the zone.

| A player …          | The client sends | The zone answers                                                                                          |
| ------------------- | ---------------- | --------------------------------------------------------------------------------------------------------- |
| walks or runs       | 68001, 68002     | 68004, 68005 to the others; a run is two cells long. A step that can't be: 67011 with \`moveBack\` 1 to him |
| speaks              | 6003             | 6001 to all who hear it                                                                                   |
| fights              | 69001            | 69002 with the blow, 69004 with the life that is left; at the end 69006, and 67015 for each drop          |
| is hit              |                  | 69002 and 69004, too; at the end 69006, and 67026 to him                                                  |
| stands up again     | 67120            | 67014                                                                                                     |
| picks something up  | 67069            | 67008 for the drop, and 10003 with the new entry of the bag                                               |
| puts a piece on     | 13017            | 10003 without the entry, 13005 with the slot, 67016, and 8001 with the attributes that have changed       |
| takes it off        | 13003            | 13005 with the slot alone, 10003 with the entry, 67016, and 8001                                          |
| uses an item        | 10004            | 10003 with what is left, and what it does, such as 69004                                                  |
| pays with money     | 44025            | 44026, and the rest once it [has been paid](operate.md#payments)                                          |
| gains experience    |                  | 8003; with a new level 8004, and 67032 with the new life and level to all who see him                     |
| has a task          |                  | 102003 when he enters, before 8002; 102001 whenever it changes                                            |
| follows it          | 102004           | 67011 with the place, or 67010 where that is on another map                                               |
| hands it in         | 102002           | what it pays, and 102001 with the next task                                                               |
| goes to another map |                  | 67008 to those who stay, and 67010 to him; from there on as in step 4                                     |

What can't be done the zone doesn't do; 7002 tells the player why.

## The story

It is one task after the other, all of \`type\` 1. The first one comes with 102003 as \`mainTaskData\`. The same in code: [\`role.mjs\`](example/role.mjs).

1. A task begins with \`state\` 1, or with 2 when it has no goals. With 0 the player first has to fetch it: the client sends him to who gives it (102004 of
   kind 2), and the zone makes it 1 (102001).
2. The hero asks for his way with 102004: to a goal (kind 0), to who takes the task (1) or to who gives it (2), which \`tnpc\` and \`fnpc\` of its row name.
   Whenever a goal comes nearer, the zone sends the task with the new \`curCount\` (102001), and with \`state\` 2 once all are reached.
3. The player hands it in: 102002. The zone sends the next task (102001), and after the last one \`taskId\` -1: the story is over.

A task that 102004 leaves as it is the client asks about once more; then the hero waits until the player taps the task.

## A guild

The table \`union\` says for each level how many members a guild has room for (\`member\`), and what the next level costs (\`needGold\`). Row 2 of
\`global\` names the row of \`conditions\` that a founder meets, row 3 what he pays, such as \`2#50\`; the zone checks both. Window 506 shows the guild.

1. When a player enters, and to each 23010, the zone sends his guild: 23005, to who has none without \`unionInfo\`. Such a player sees all guilds: 23002,
   answered with 23003.
2. He founds one: 23004. The zone sends 23005 with him as its only member, of \`position\` 5, then 23013, and 67024 to all who see him.
3. Another one asks to join: 23001. If everybody may, he gets the same messages, and the other members 23005. If not, he gets 23002 and the leaders 23012;
   one of them answers with 23014.
4. The leader gives a member another rank: 23007. The zone sends all members 23017.
5. Somebody leaves (23008), or is sent away (23130). The zone sends him 23015 or 23060, and 23005 to those who stay.

## A shop, an instance, a letter, an activity

The rows of the tables that each needs, and the same in code, stand in [the example](example/).

**A shop** ([\`shop.mjs\`](example/shop.mjs))

1. The player taps the merchant: 16002 with the store. The zone answers 16003; the client shows the rows of \`store\` that have this \`sellId\`.
2. He buys: 16001 with the row and how many. The zone answers 10003 with the new entry of the bag, 10003 with the money that is left in \`coinList\`, and 16004.

**An instance with a boss** ([\`instance.mjs\`](example/instance.mjs))

1. The player chooses it at its keeper: 71002. The zone answers 71021 with 0, 71001, and then 67010, from where it goes on as on every map.
   Without 71001 before the map there is no way out on the screen.
2. The boss falls: 69006. The zone sends 71021 with 1, 10003 with what the player has won, and 71012, which shows it to him.
3. He leaves, also before that: 71003. The zone answers 67010 with the map outside. It does so by itself when \`totalTime\` is over.

**A letter** ([\`letter.mjs\`](example/letter.mjs))

1. Before 8002, and whenever a letter comes, the zone sends all of them: 348001.
2. The player reads, claims or deletes: 348003 with 0, 1 or 2. The zone answers 348002 with the new state, to a claim 10003 first, and 348004 to what is deleted.
3. With letter 0 he means all. He was promised that those stay which he hasn't read, and those that still hold something.

**An activity with a reward** ([\`activity.mjs\`](example/activity.mjs))

1. Before 8002, and to each 4003, the zone sends the goals of the group: 4004.
2. The player comes nearer to a goal: 4012. With \`state\` 1 he has reached it, and the button gets a red dot.
3. He claims the reward: 4001. The zone answers 10003, and 4002 with \`state\` 2.

## What the numbers mean

- \`dir\`, where somebody looks: 0 up, then clockwise; 4 looks at the viewer
- \`sex\`: 1 man, 2 woman; \`career\`: ${upTo(3, getCareerName)}
- Quick slots (8033) count from 20 on phones, from 0 on desktops. Tell both.
- Slots of equipment: ${upTo(10, GlobelUtil.getPosName)}; the slots above 10 belong to series of their own.
- Channels of the chat: ${upTo(101, getType)}
- \`position\` and \`unionPosition\` in a guild: ${upTo(5, positionName)}. Ranks 4 and 5 lead it.
- \`state\` of a task: ${coded(TASK_STATES)}
- Attributes: the table \`attribute_score\` names them. 1 is the most life, 36 the most mana.
- Money lies in \`coinList\`, by items of \`bigType\` 1 with these ids: 1 金币, 2 灵符, 20 元宝 (bound: 499, 6, 41). The home screen shows 2 and 20
  with what is bound of them, and so do most prices: either kind pays for them. What other players are paid with is free money.
- Moments count from 1970: an \`L\` in milliseconds, a \`v\` in seconds. The notes say where it is otherwise.
- Settings of a role (8025): [the tables](tables.md#settings-of-a-role) name them. Without them no names and bars are shown.

## Shared records

${[...shared].map(([fields, name]) => `- \`${name}\`: \`${inWords(fields as Layout, true)}\``).join('\n')}

## Fields that name rows

These numbers are ids of [tables](tables.md). The console of the page names each row and column that is missing: ${rowNames}.

## Messages

| Id | From | Module | Fields | Notes |
| --- | --- | --- | --- | --- |
${rows.map(([, row]) => row).join('\n')}
`;
}
