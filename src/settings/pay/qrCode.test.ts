import jsQR from 'jsqr';
import { expect, it } from 'vitest';
import { qrCode } from './qrCode';

const CELL = 4;
const EDGE = 4;

/** What a reader makes of the code. */
function read(cells: boolean[][]): string | undefined {
  const size = (cells.length + 2 * EDGE) * CELL;
  const pixels = new Uint8ClampedArray(size * size * 4).fill(255);
  for (let y = 0; y < size; y++)
    for (let x = 0; x < size; x++)
      if (cells[Math.floor(y / CELL) - EDGE]?.[Math.floor(x / CELL) - EDGE]) pixels.fill(0, 4 * (y * size + x), 4 * (y * size + x) + 3);
  return jsQR(pixels, size, size)?.data;
}

it.each<[string, Parameters<typeof qrCode>]>([
  ['a short text', ['HELLO', 'L']],
  ['the address of a payment, in the wanted size', ['https://pay.example/order?id=1', 'Q', 16]],
  ['a text of another script', ['订单一', 'H']],
])('can be read: %s', (_, [text, level, least]) => {
  const cells = qrCode(text, level, least);
  expect([read(cells), cells.length >= 17 + 4 * (least ?? 1)]).toEqual([text, true]);
});

it('has no room for everything', () => {
  expect(() => qrCode('x'.repeat(5000))).toThrow();
});
