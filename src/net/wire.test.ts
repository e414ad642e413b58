import { describe, expect, it } from 'vitest';
import { BrokenMessage, Input } from './Input';
import { Long } from './Long';
import { Output } from './Output';
import { arr, list, readerOf } from './schema';

const written = (write: (output: Output) => void): number[] => {
  const output = new Output();
  write(output);
  return [...output.data];
};

describe('numbers', () => {
  it.each([
    [0, [0]],
    [-1, [1]],
    [1, [2]],
    [63, [126]],
    [-64, [127]],
    [64, [128, 1]],
    [300, [216, 4]],
    [2 ** 31, [128, 128, 128, 128, 16]],
    [Number.MAX_SAFE_INTEGER, [254, 255, 255, 255, 255, 255, 255, 31]],
    [Number.MIN_SAFE_INTEGER, [253, 255, 255, 255, 255, 255, 255, 31]],
  ])('%d', (value, bytes) => {
    expect(written(output => output.writeVarInt(value))).toEqual(bytes);
    expect(new Input(Uint8Array.from(bytes)).readVarInt()).toBe(value);
  });
});

it('keeps 64 bits, and tells them as text and as number', () => {
  const cases: [text: string, bytes: number[]][] = [
    ['-9223372036854775808', [128, 0, 0, 0, 0, 0, 0, 0]],
    ['9007199254740993', [0, 32, 0, 0, 0, 0, 0, 1]],
    ['-2', [255, 255, 255, 255, 255, 255, 255, 254]],
    ['4294967296', [0, 0, 0, 1, 0, 0, 0, 0]],
  ];
  for (const [text, bytes] of cases) {
    expect(written(output => output.writeLong(text))).toEqual(bytes);
    const long = new Input(Uint8Array.from(bytes)).readLong();
    expect([long.toLongString(), long.equals(Long.fromString(text)), long.toNumber()]).toEqual([text, true, Number(text)]);
  }
});

it('writes the neutral value for what is absent or makes no sense', () => {
  const odd = [undefined, null, 'abc', Number.NaN, Number.POSITIVE_INFINITY, {}];
  for (const value of odd) {
    expect(written(output => output.writeVarInt(value))).toEqual([0]);
    expect(written(output => output.writeLong(value))).toEqual(Array(8).fill(0));
  }
  expect(written(output => output.writeVarInt('12'))).toEqual([24]);
  expect(written(output => output.writeVarInt(true))).toEqual([2]);
  expect(written(output => output.writeString(undefined))).toEqual([0]);
  expect(written(output => output.writeString(5))).toEqual([2, 53]);
});

it('refuses a list that claims more entries than there are bytes', () => {
  for (const layout of [arr('v'), list({ id: 'v' })]) {
    const input = new Input(Uint8Array.of(255, 255, 0, 0));
    expect(() => readerOf(layout)(input)).toThrow(BrokenMessage);
    expect(input.position).toBe(2);
  }
});
