/** A picture in blocks that some devices read as they are, in the numbers of WebGL. */
export interface Blocks {
  format: number;
  width: number;
  height: number;
  data: Uint8Array<ArrayBuffer>;
}

const MARK = [0xab, 0x4b, 0x54, 0x58, 0x20, 0x31, 0x31, 0xbb, 0x0d, 0x0a, 0x1a, 0x0a];
const ORDER = 0x04030201;
/** Where the head of a file says what, in bytes. */
const At = { order: 12, type: 16, format: 28, width: 36, height: 40, depth: 44, layers: 48, faces: 52, notes: 60, end: 64 } as const;
/** The formats of PowerVR: bits a pixel, and the least width that is stored. */
const FORMATS: Readonly<Record<number, readonly [bits: number, least: number]>> = {
  35840: [4, 8],
  35841: [2, 16],
  35842: [4, 8],
  35843: [2, 16],
};
const LEAST_HEIGHT = 8;

const isPowerOfTwo = (size: number): boolean => size > 0 && (size & (size - 1)) === 0;

/** The picture in a KTX file, in its full size; none when the file holds anything but one picture of PowerVR. */
export function readKtx(file: ArrayBuffer): Blocks | null {
  const bytes = new Uint8Array(file);
  if (bytes.length < At.end || MARK.some((byte, at) => bytes[at] !== byte)) return null;
  const view = new DataView(file);
  const isLittle = view.getUint32(At.order, true) === ORDER;
  const read = (at: number): number => view.getUint32(at, isLittle);
  const [format, width, height] = [read(At.format), read(At.width), read(At.height)];
  const [bits, least] = FORMATS[format] ?? [];
  if (!bits || !least || read(At.type) || read(At.depth) > 1 || read(At.layers) || read(At.faces) !== 1) return null;
  if (!isPowerOfTwo(width) || !isPowerOfTwo(height)) return null; // no device takes others
  const begin = At.end + read(At.notes) + 4; // behind the size of the first level
  const size = (Math.max(width, least) * Math.max(height, LEAST_HEIGHT) * bits) / 8;
  return begin + size <= bytes.length ? { format, width, height, data: bytes.subarray(begin, begin + size) } : null;
}
