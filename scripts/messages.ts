/** Writes the table of messages whose number or layout is this project's own, from the comments beside the modules' tables. */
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

/** "The requests 4 to 46 and 201 are ours" says 4 to 46, and 201; "from 46 on" says all that follow, too. */
const numbersIn = (text: string): ((id: number) => boolean) => {
  const ranges = [...text.matchAll(/(\d+)(?: to (\d+)| (on))?/g)].map(([, from, to, on]) => [
    Number(from),
    on ? Infinity : Number(to ?? from),
  ]);
  return id => ranges.some(([from, to]) => from <= id && id <= to);
};

/** What the sentence above a module says: whose the messages of the zone and the requests are. */
function ownersOf(source: string): { zone: (id: number) => boolean; request: (id: number) => boolean } {
  const sentence = /^\/\*\*.*?([^.]*\bours\b[^.]*)\. ?.*\n(?:\/\/.*\n)*export const \w+ = defineModel/m.exec(source)?.[1] ?? '';
  const [told, but = ''] = sentence.split(/\b(?:but|except)\b/);
  const others = numbersIn(but);
  const all = /\b(All|The) layouts?\b(?! of)/.test(told);
  const [zone = '', requests = ''] = told.split(/(?=requests?\b)/i);
  const listed = /\d/.test(requests) ? numbersIn(requests) : () => all || requests !== '';
  const named = numbersIn(zone);
  return {
    zone: id => all || zone.includes('All messages') || named(id),
    request: id => (all || listed(id)) && !others(id),
  };
}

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
    const owned = ownersOf(source);
    const [, incoming, outgoing] = source.split(/^ {2}(?:in|out): /m);
    const add = (id: number, key: string, from: string, layout: unknown, table: string, ours: boolean) => {
      const comment = new RegExp(`^ {4}${key}: .*?// (.*)$`, 'm').exec(table)?.[1] ?? '';
      if (isOpen(layout) || !(ours || /\bours\b/.test(comment))) return;
      const fields = layout === null ? [] : Array.isArray(layout) ? layout.map(one => inWords(one)) : [inWords(layout as Layout)];
      rows.push([
        id,
        `| ${id} | ${from} | ${name} | ${fields.length ? `\`${fields.join(', ')}\`` : ''} | ${comment.replace(/[;,]? ?ours$/, '')} |`,
      ]);
    };
    for (const [id, layout] of Object.entries(model.in)) add(Number(id), id, 'zone', layout, incoming, owned.zone(Number(id)));
    for (const [key, layout] of Object.entries(model.out))
      add(model.number * 1000 + Number(key), key, 'client', layout, outgoing, owned.request(Number(key)));
  }
  rows.sort(([a], [b]) => a - b);
  return `# Messages of this project's own

The number or the layout of these messages was chosen here: a zone server follows this table. \`npm run messages\` writes it from
\`src/net/modules\`.

A message is its id as a varint, then its fields in this order: \`v\` varint, \`y\` byte, \`L\` 64-bit number, \`s\` text, \`b\` flag, \`f\` flag or -1 for
"as it is". An array is a count and bare values, a list a count and records, each behind a byte that tells whether it is there. With \`?\`
such a byte stands before one record. \`src/net/Input.ts\` reads each kind.

## Shared records

${[...shared].map(([fields, name]) => `- \`${name}\`: \`${inWords(fields as Layout, true)}\``).join('\n')}

## Messages

| Id | From | Module | Fields | Notes |
| --- | --- | --- | --- | --- |
${rows.map(([, row]) => row).join('\n')}
`;
}
