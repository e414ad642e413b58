/** Error correction: its mark in the code, the correction bytes of a block and the number of blocks by version. */
const LEVELS = {
  L: {
    mark: 1,
    bytes: [7, 10, 15, 20, 26, 18, 20, 24, 30, 18, 20, 24, 26, 30, 22, 24, 28, 30, 28, 28],
    blocks: [1, 1, 1, 1, 1, 2, 2, 2, 2, 4, 4, 4, 4, 4, 6, 6, 6, 6, 7, 8],
  },
  M: {
    mark: 0,
    bytes: [10, 16, 26, 18, 24, 16, 18, 22, 22, 26, 30, 22, 22, 24, 24, 28, 28, 26, 26, 26],
    blocks: [1, 1, 1, 2, 2, 4, 4, 4, 5, 5, 5, 8, 9, 9, 10, 10, 11, 13, 14, 16],
  },
  Q: {
    mark: 3,
    bytes: [13, 22, 18, 26, 18, 24, 18, 22, 20, 24, 28, 26, 24, 20, 30, 24, 28, 28, 26, 30],
    blocks: [1, 1, 2, 2, 4, 4, 6, 6, 8, 8, 8, 10, 12, 16, 12, 17, 16, 18, 21, 20],
  },
  H: {
    mark: 2,
    bytes: [17, 28, 22, 16, 22, 28, 26, 26, 24, 28, 24, 28, 22, 24, 24, 30, 28, 28, 26, 28],
    blocks: [1, 1, 2, 4, 4, 4, 5, 6, 8, 8, 11, 11, 16, 16, 18, 16, 19, 21, 25, 25],
  },
} as const;
export type Correction = keyof typeof LEVELS;
const LAST_VERSION = 20;

/** Powers of 2 in the field that the correction reckons in, and their logarithms. */
const POWERS: number[] = [];
const LOGS: number[] = [];
for (let power = 0, value = 1; power < 255; power++) {
  POWERS[power] = value;
  LOGS[value] = power;
  value = (value << 1) ^ (value & 128 ? 0x11d : 0);
}
const times = (a: number, b: number): number => (a && b ? POWERS[(LOGS[a]! + LOGS[b]!) % 255]! : 0);

/** The correction bytes of a block: what is left of it after the division by a product of so many factors. */
function correct(data: readonly number[], count: number): number[] {
  let divisor = [1];
  for (let power = 0; power < count; power++)
    divisor = [...divisor, 0].map((value, at) => value ^ times(divisor[at - 1] ?? 0, POWERS[power]!));
  const rest = [...data, ...Array<number>(count).fill(0)];
  for (let at = 0; at < data.length; at++) {
    const factor = rest[at]!;
    for (const [step, value] of divisor.entries()) rest[at + step]! ^= times(value, factor);
  }
  return rest.slice(data.length);
}

/** A number followed by the rest of its division by a polynomial: so versions and formats are written. */
function withCheck(value: number, polynomial: number, bits: number): number {
  let rest = value << bits;
  for (let bit = 31 - Math.clz32(rest); bit >= bits; bit--) if ((rest >> bit) & 1) rest ^= polynomial << (bit - bits);
  return (value << bits) | rest;
}

const centersOf = (version: number): number[] => {
  if (version === 1) return [];
  const count = Math.floor(version / 7) + 2;
  const step = Math.ceil((version * 4 + 4) / (count * 2 - 2)) * 2;
  return [6, ...Array.from({ length: count - 1 }, (_, at) => version * 4 + 10 - (count - 2 - at) * step)];
};

/** Places for data in a version, in bytes. */
function roomOf(version: number): number {
  const centers = centersOf(version).length;
  const squares = centers ? (25 * centers - 10) * centers - 55 : 0;
  return ((16 * version + 128) * version + 64 - squares - (version > 6 ? 36 : 0)) >> 3;
}
const dataRoom = (version: number, level: Correction): number =>
  roomOf(version) - LEVELS[level].bytes[version - 1]! * LEVELS[level].blocks[version - 1]!;

/** The text as bytes with its length before it, filled up to the room of the version. */
function encode(text: Uint8Array, version: number, room: number): number[] {
  const lengthBits = version < 10 ? 8 : 16;
  const bits = [0, 1, 0, 0];
  for (let bit = lengthBits - 1; bit >= 0; bit--) bits.push((text.length >> bit) & 1);
  for (const byte of text) for (let bit = 7; bit >= 0; bit--) bits.push((byte >> bit) & 1);
  bits.push(0, 0, 0, 0);
  const bytes = Array.from({ length: Math.min(room, Math.ceil(bits.length / 8)) }, (_, at) =>
    bits.slice(at * 8, at * 8 + 8).reduce((byte, bit, place) => byte | (bit << (7 - place)), 0),
  );
  for (let filler = 0xec; bytes.length < room; filler ^= 0xec ^ 0x11) bytes.push(filler);
  return bytes;
}

/** Splits the data into blocks and mixes them with their correction, so that a stain hurts each of them a little. */
function mix(data: readonly number[], version: number, level: Correction): number[] {
  const count = LEVELS[level].blocks[version - 1]!;
  const extra = LEVELS[level].bytes[version - 1]!;
  const short = Math.floor(data.length / count);
  const shorts = count - (data.length % count);
  const blocks = Array.from({ length: count }, (_, at) => {
    const from = at * short + Math.max(0, at - shorts);
    return data.slice(from, from + short + Number(at >= shorts));
  });
  const corrections = blocks.map(block => correct(block, extra));
  const across = (rows: number[][], length: number) =>
    Array.from({ length }, (_, at) => rows.flatMap(row => (at < row.length ? row[at]! : []))).flat();
  return [...across(blocks, short + 1), ...across(corrections, extra)];
}

/** The patterns that keep a code from having large plain areas. */
const MASKS: readonly ((x: number, y: number) => boolean)[] = [
  (x, y) => (x + y) % 2 === 0,
  (_, y) => y % 2 === 0,
  x => x % 3 === 0,
  (x, y) => (x + y) % 3 === 0,
  (x, y) => (Math.floor(x / 3) + Math.floor(y / 2)) % 2 === 0,
  (x, y) => ((x * y) % 2) + ((x * y) % 3) === 0,
  (x, y) => (((x * y) % 2) + ((x * y) % 3)) % 2 === 0,
  (x, y) => (((x + y) % 2) + ((x * y) % 3)) % 2 === 0,
];

/** A code while it is drawn: dark cells, and which of them belong to its frame. */
class Cells {
  readonly dark: boolean[][];
  private readonly fixed: boolean[][];

  constructor(
    private readonly version: number,
    private readonly size = version * 4 + 17,
  ) {
    this.dark = Array.from({ length: size }, () => Array<boolean>(size).fill(false));
    this.fixed = Array.from({ length: size }, () => Array<boolean>(size).fill(false));
    this.drawFrame();
  }

  private set(x: number, y: number, dark: unknown): void {
    if (x < 0 || y < 0 || x >= this.size || y >= this.size) return;
    this.dark[y]![x] = Boolean(dark);
    this.fixed[y]![x] = true;
  }

  /** Squares in squares: three large ones by which a code is found, and small ones against distortion. */
  private square(x: number, y: number, rings: readonly boolean[]): void {
    const reach = rings.length - 1;
    for (let dy = -reach; dy <= reach; dy++)
      for (let dx = -reach; dx <= reach; dx++) this.set(x + dx, y + dy, rings[Math.max(Math.abs(dx), Math.abs(dy))]);
  }

  private drawFrame(): void {
    const { size, version } = this;
    for (let at = 0; at < size; at++) {
      this.set(6, at, at % 2 === 0);
      this.set(at, 6, at % 2 === 0);
    }
    const centers = centersOf(version);
    const last = centers.at(-1);
    for (const x of centers)
      for (const y of centers) {
        const taken = (x === 6 && y === 6) || (x === 6 && y === last) || (x === last && y === 6);
        if (!taken) this.square(x, y, [true, false, true]);
      }
    for (const [x, y] of [
      [3, 3],
      [size - 4, 3],
      [3, size - 4],
    ] as const)
      this.square(x, y, [true, true, false, true, false]);
    this.writeFormat(0, 0);
    if (version < 7) return;
    const mark = withCheck(version, 0x1f25, 12);
    for (let bit = 0; bit < 18; bit++) {
      const [a, b] = [size - 11 + (bit % 3), Math.floor(bit / 3)];
      this.set(a, b, (mark >> bit) & 1);
      this.set(b, a, (mark >> bit) & 1);
    }
  }

  /** Level and mask, twice. */
  writeFormat(level: number, mask: number): void {
    const { size } = this;
    const format = withCheck((level << 3) | mask, 0x537, 10) ^ 0x5412;
    const bit = (at: number) => (format >> at) & 1;
    for (let at = 0; at < 15; at++) {
      if (at < 8) this.set(size - 1 - at, 8, bit(at));
      else this.set(8, size - 15 + at, bit(at));
      if (at < 6) this.set(8, at, bit(at));
      else if (at < 8) this.set(8, at + 1, bit(at));
      else if (at === 8) this.set(7, 8, bit(at));
      else this.set(14 - at, 8, bit(at));
    }
    this.set(8, size - 8, true);
  }

  /** Fills the free cells in pairs of columns, from the right, up and down in turn. */
  write(bytes: readonly number[], isMasked: (x: number, y: number) => boolean): void {
    const { size } = this;
    let at = 0;
    for (let right = size - 1; right >= 1; right -= right === 8 ? 3 : 2) {
      const up = ((right + 1) & 2) === 0;
      for (let step = 0; step < size; step++)
        for (const x of [right, right - 1]) {
          const y = up ? size - 1 - step : step;
          if (this.fixed[y]![x]) continue;
          const bit = ((bytes[at >> 3] ?? 0) >> (7 - (at & 7))) & 1;
          this.dark[y]![x] = Boolean(bit) !== isMasked(x, y);
          at++;
        }
    }
  }

  /** How hard the code is to read: long runs, plain squares, and more of one colour than of the other. */
  get unrest(): number {
    const { size, dark } = this;
    let sum = 0;
    let count = 0;
    for (let y = 0; y < size; y++) {
      for (const cell of [(x: number) => dark[y]![x], (x: number) => dark[x]![y]])
        for (let x = 1, run = 1; x <= size; x++) {
          if (x < size && cell(x) === cell(x - 1)) run++;
          else {
            if (run >= 5) sum += run - 2;
            run = 1;
          }
        }
      for (let x = 0; x < size; x++) {
        const one = dark[y]![x];
        count += Number(one);
        if (x && y && one === dark[y]![x - 1] && one === dark[y - 1]![x] && one === dark[y - 1]![x - 1]) sum += 3;
      }
    }
    return sum + Math.floor(Math.abs((count * 20) / size ** 2 - 10)) * 10;
  }
}

/** The dark cells of a QR code, by rows. Texts that need more room than the wanted version has get a larger code. */
export function qrCode(text: string, level: Correction = 'M', least = 1): boolean[][] {
  const bytes = new TextEncoder().encode(text);
  let version = least;
  while (version < LAST_VERSION && bytes.length + (version < 10 ? 2 : 3) > dataRoom(version, level)) version++;
  const room = dataRoom(version, level);
  if (bytes.length + 3 > room + Number(version < 10)) throw new Error(`a code has no room for ${bytes.length} bytes`);
  const data = mix(encode(bytes, version, room), version, level);
  const tries = MASKS.map((isMasked, mask) => {
    const cells = new Cells(version);
    cells.writeFormat(LEVELS[level].mark, mask);
    cells.write(data, isMasked);
    return cells;
  });
  return tries.reduce((best, next) => (next.unrest < best.unrest ? next : best)).dark;
}
