import { readdirSync, readFileSync } from 'node:fs';
import { brotliDecompressSync } from 'node:zlib';
import { expect, it } from 'vitest';

/** A number as WOFF2 writes it: seven bits a byte, and whether more follow. */
function packed(file: Buffer, from: number): [value: number, end: number] {
  let value = 0;
  let at = from;
  do value = value * 128 + (file[at]! & 127);
  while (file[at++]! & 128);
  return [value, at];
}

const CMAP = 0;
const OTHER_TAG = 63;
/** These two are stored in another form, which has a length of its own, unless they say "3". */
const REFORMED = [10, 11];

/** The signs that a WOFF2 file has pictures for: its table "cmap" is stored as it is. */
function signsOf(path: string): Set<string> {
  const file = readFileSync(path);
  let [at, start] = [48, 0];
  let cmap: [from: number, to: number] = [0, 0];
  for (let left = file.readUInt16BE(12); left > 0; left--) {
    const flags = file[at++]!;
    const tag = flags & 63;
    if (tag === OTHER_TAG) at += 4;
    let length: number;
    [length, at] = packed(file, at);
    const form = flags >> 6;
    if (REFORMED.includes(tag) ? form !== 3 : form !== 0) [length, at] = packed(file, at);
    if (tag === CMAP) cmap = [start, start + length];
    start += length;
  }
  return readCmap(brotliDecompressSync(file.subarray(at, at + file.readUInt32BE(20))).subarray(...cmap));
}

function readCmap(table: Buffer): Set<string> {
  const signs = new Set<string>();
  for (let i = 0; i < table.readUInt16BE(2); i++) {
    const part = table.subarray(table.readUInt32BE(8 + 8 * i));
    if (part.readUInt16BE(0) === 12)
      for (let group = 0; group < part.readUInt32BE(12); group++) {
        const [first, last] = [part.readUInt32BE(16 + 12 * group), part.readUInt32BE(20 + 12 * group)];
        for (let code = first; code <= last; code++) signs.add(String.fromCodePoint(code));
      }
    if (part.readUInt16BE(0) !== 4) continue;
    const count = part.readUInt16BE(6) / 2;
    for (let segment = 0; segment < count; segment++) {
      const last = part.readUInt16BE(14 + 2 * segment);
      for (let code = part.readUInt16BE(16 + 2 * (count + segment)); code <= last && code < 0xffff; code++)
        signs.add(String.fromCodePoint(code));
    }
  }
  return signs;
}

it('has every sign of the texts in the title fonts: another font stands thin among bold signs', () => {
  const signs = new Set(['shell', 'title', 'title-rest'].flatMap(name => [...signsOf(`public/fonts/${name}.woff2`)]));
  const textsIn = (folder: string) =>
    readdirSync(folder, { recursive: true, encoding: 'utf8' })
      .filter(path => path.endsWith('.ts') && !/\.(test|bench)\.ts$/.test(path))
      .map(path => readFileSync(`${folder}/${path}`, 'utf8'));
  const lacking = new Set(
    [...textsIn('src'), ...textsIn('sandbox')]
      .join('')
      .match(/\p{Script=Han}/gu)!
      .filter(sign => !signs.has(sign)),
  );
  expect([...lacking].join('')).toBe('');
});
