import { expect, test } from 'vitest';
import { md5 } from '../../util/md5';
import { qrCode } from './qrCode';

/** Both were read back by a decoder. */
const HELLO = `
#######..#.##.#######
#.....#..###..#.....#
#.###.#.##.##.#.###.#
#.###.#..#.#..#.###.#
#.###.#...#.#.#.###.#
#.....#.....#.#.....#
#######.#.#.#.#######
........##.##........
###.########.##...#..
...#....#.....#....#.
#.#...#...#.#...#####
##..#...#.#...#....#.
#.#..##..##.#.#.#.#..
........##.#.#.#..##.
#######.#..#.###..###
#.....#.######.##....
#.###.#.#..#.###..###
#.###.#...#...##..##.
#.###.#.###.#...#.#.#
#.....#.##....#.#..#.
#######.##..#.##..###
`;

test('writes small codes, and large ones with several blocks', () => {
  const rows = qrCode('HELLO', 'L').map(row => row.map(dark => (dark ? '#' : '.')).join(''));
  expect(rows.join('\n')).toBe(HELLO.trim());
  expect(md5(JSON.stringify(qrCode('https://pay.example/order?id=1', 'Q', 16)))).toBe('16979e4c83ef2685a2fe99bb69119b2e');
});

test('takes a larger code for a text that the wanted one has no room for, up to the largest', () => {
  expect(qrCode('x'.repeat(17), 'L').length).toBe(21);
  expect(qrCode('x'.repeat(18), 'L').length).toBe(25);
  expect(() => qrCode('x'.repeat(5000))).toThrow('no room');
});
