/** Writes the table of all messages from the modules' tables and the comments beside them. */
import * as beans from '../src/net/beans';
import { isOpen } from '../src/net/defineModel';
import * as modules from '../src/net/modules';
import type { Layout } from '../src/net/schema';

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

/** The page for who writes a zone server. */
export function messagesPage(): string {
  const rows: [id: number, row: string][] = [];
  for (const [file, source] of Object.entries(sources)) {
    const name = file.replace(/.*\/|\.ts$/g, '');
    const model = models.get(name);
    if (!model) continue;
    const [, incoming, outgoing] = source.split(/^ {2}(?:in|out): /m);
    const add = (id: number, key: string, from: string, layout: unknown, table: string) => {
      const comment = new RegExp(`^ {4}${key}: .*?// (.*)$`, 'm').exec(table)?.[1] ?? '';
      if (isOpen(layout)) return;
      const fields = layout === null ? [] : Array.isArray(layout) ? layout.map(one => inWords(one)) : [inWords(layout as Layout)];
      rows.push([
        id,
        `| ${id} | ${from} | ${name} | ${fields.length ? `\`${fields.join(', ')}\`` : ''} | ${comment.replace(/[;,]? ?ours$/, '')} |`,
      ]);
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

## How a player comes onto a map

1. The client connects and sends 1001. The zone answers 1002; an account without a role gets a name for one, in \`randomRoleName\`.
2. The client sends 1030 to create a role, or 1028 to choose one. The zone answers 1006 with \`code\` 0 to the first, and 1029 to both.
3. The client closes this connection, loads the content, connects again and sends 1034. The zone answers 1035, then what the role has (8025 settings, 10002 bag,
   9002 skills, 8033 quick slots), and 8002 last: it opens the home screen.
4. The zone names the map: 67010. The client sends 67012. The zone answers 67009, the place in pixels (a cell is 48 x 32), and only then tells who
   stands there: 67002 for players, the own one as well, 67003 for monsters, 67004 for NPCs. All other places are cells.
5. Each 1009, the heartbeat, is answered with 1010; a client that hears nothing gives the connection up.

Without 8025 no names and bars are shown; [the tables](tables.md) tell what its keys mean. Quick slots count from 20 on phones, from 0 on
desktops; type 1 is a skill.

## Shared records

${[...shared].map(([fields, name]) => `- \`${name}\`: \`${inWords(fields as Layout, true)}\``).join('\n')}

## Messages

| Id | From | Module | Fields | Notes |
| --- | --- | --- | --- | --- |
${rows.map(([, row]) => row).join('\n')}
`;
}
