const SHIFTS = [
  [7, 12, 17, 22],
  [5, 9, 14, 20],
  [4, 11, 16, 23],
  [6, 10, 15, 21],
];
const SINES = Array.from({ length: 64 }, (_, at) => Math.floor(Math.abs(Math.sin(at + 1)) * 2 ** 32));

/** One byte a sign: some services sign the low bytes of a text. */
export const lowBytes = (text: string): Uint8Array => Uint8Array.from(text, sign => sign.charCodeAt(0));

/** The MD5 digest of bytes, or of a text (UTF-8), as hexadecimal digits: the signature that some services of operators ask for. */
export function md5(content: string | Uint8Array): string {
  const bytes = typeof content === 'string' ? new TextEncoder().encode(content) : content;
  const blocks = new DataView(new ArrayBuffer(Math.ceil((bytes.length + 9) / 64) * 64));
  new Uint8Array(blocks.buffer).set(bytes);
  blocks.setUint8(bytes.length, 0x80);
  blocks.setUint32(blocks.byteLength - 8, bytes.length * 8, true);

  const state = new Uint32Array([0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476]);
  for (let block = 0; block < blocks.byteLength; block += 64) {
    let [a, b, c, d] = state as unknown as [number, number, number, number];
    for (let at = 0; at < 64; at++) {
      const round = at >> 4;
      const mix = [(b & c) | (~b & d), (d & b) | (~d & c), b ^ c ^ d, c ^ (b | ~d)][round]!;
      const word = [at, 5 * at + 1, 3 * at + 5, 7 * at][round]! % 16;
      const sum = (a + mix + SINES[at]! + blocks.getUint32(block + 4 * word, true)) | 0;
      const shift = SHIFTS[round]![at % 4]!;
      [a, b, c, d] = [d, (b + ((sum << shift) | (sum >>> (32 - shift)))) | 0, b, c];
    }
    for (const [at, part] of [a, b, c, d].entries()) state[at]! += part;
  }
  const digest = new DataView(new ArrayBuffer(16));
  for (const [at, part] of state.entries()) digest.setUint32(4 * at, part, true);
  return Array.from(new Uint8Array(digest.buffer), byte => byte.toString(16).padStart(2, '0')).join('');
}
