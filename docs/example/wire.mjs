/** Writes and reads messages by the layouts that docs/messages.md lists, so that the page and this zone can't part. */
import { readFileSync } from 'node:fs';

const page = readFileSync(new URL('../messages.md', import.meta.url), 'utf8');

/** A layout in words becomes a tree: `{ fields }`, `{ array }`, `{ list }`, `{ optional }`, a letter, or the name of a shared record. */
function layoutsOf(words) {
  const signs = words.match(/\w+|[{}?]/g) ?? [];
  const one = () => {
    const sign = signs.shift();
    let layout = sign;
    if (sign === 'array' || sign === 'list') {
      signs.shift(); // "of"
      layout = { [sign]: one() };
    } else if (sign === '{') {
      const fields = [];
      while (signs[0] !== '}') fields.push([signs.shift(), one()]);
      signs.shift();
      layout = { fields };
    }
    if (signs[0] !== '?') return layout;
    signs.shift();
    return { optional: layout };
  };
  const all = [];
  while (signs.length) all.push(one());
  return all;
}

const shared = Object.fromEntries([...page.matchAll(/^- `(\w+)`: `(\{.*\})`$/gm)].map(([, name, words]) => [name, layoutsOf(words)[0]]));
const layouts = { zone: {}, client: {} };
for (const [, id, from, words] of page.matchAll(/^\| (\d+) \| (\w+) \| \w+ \| (?:`(.*?)`)? ?\|/gm))
  layouts[from][id] = layoutsOf(words ?? '');

/** A message of the zone: its id, then the values of its fields. What is left out is 0, empty or absent. */
export function write(id, ...values) {
  const bytes = [];
  const number = n => {
    let rest = n < 0 ? -n * 2 - 1 : n * 2;
    for (; rest > 127; rest = Math.floor(rest / 128)) bytes.push((rest % 128) | 128);
    bytes.push(rest);
  };
  const put = (layout, value) => {
    if (layout.fields) for (const [name, inner] of layout.fields) put(inner, value?.[name]);
    else if (layout.optional) {
      bytes.push(value ? 1 : 0);
      if (value) put(layout.optional, value);
    } else if (layout.array || layout.list) {
      const all = value ?? [];
      bytes.push(all.length >> 8, all.length & 255);
      for (const each of all) put(layout.list ? { optional: layout.list } : layout.array, each);
    } else if (layout === 'v' || layout === 'f') number(Math.trunc(value ?? 0));
    else if (layout === 'y' || layout === 'b') bytes.push(Number(value ?? 0));
    else if (layout === 's') {
      const text = Buffer.from(value ?? '');
      number(text.length);
      bytes.push(...text);
    } else if (layout === 'L') {
      const eight = Buffer.alloc(8);
      eight.writeBigInt64BE(BigInt(Math.trunc(value ?? 0)));
      bytes.push(...eight);
    } else put(shared[layout], value);
  };
  number(id);
  for (const [at, layout] of layouts.zone[id].entries()) put(layout, values[at]);
  return Buffer.from(bytes);
}

/** A message of the client: its id and the values of its fields. One that ends too early, or whose numbers don't end, is refused. */
export function read(bytes) {
  let at = 0;
  const take = count => {
    if (count < 0 || at + count > bytes.length) throw new Error('a message ends within its fields');
    at += count;
    return at - count;
  };
  const byte = () => bytes[take(1)];
  const number = () => {
    let whole = 0;
    let last = 128;
    for (let unit = 1; last > 127; unit *= 128) {
      if (unit > 2 ** 49) throw new Error('a number without an end');
      last = byte();
      whole += (last & 127) * unit;
    }
    return whole % 2 ? -(whole + 1) / 2 : whole / 2;
  };
  const get = layout => {
    if (layout.fields) return Object.fromEntries(layout.fields.map(([name, inner]) => [name, get(inner)]));
    if (layout.optional) return byte() ? get(layout.optional) : null;
    if (layout.array || layout.list) {
      const count = byte() * 256 + byte();
      return Array.from({ length: count }, () => get(layout.list ? { optional: layout.list } : layout.array));
    }
    if (layout === 'v' || layout === 'f') return number();
    if (layout === 'y' || layout === 'b') return byte();
    if (layout === 's') {
      const length = number();
      const from = take(length);
      return bytes.toString('utf8', from, at);
    }
    if (layout === 'L') return Number(bytes.readBigInt64BE(take(8)));
    return get(shared[layout]);
  };
  const id = number();
  return [id, ...(layouts.client[id] ?? []).map(get)];
}
