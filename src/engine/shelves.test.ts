import { expect, it } from 'vitest';
import { type Place, Shelves } from './shelves';

it('gives things that come and go places of their own, and has all its room again in the end', () => {
  let seed = 7;
  const pick = (below: number) => (seed = (seed * 48271) % 0x7fffffff) % below;
  const shelves = new Shelves(600, 400);
  const placed: { place: Place; height: number }[] = [];
  let refused = 0;
  for (let step = 0; step < 5000; step++) {
    if (placed.length && pick(5) < 2) shelves.give(placed.splice(pick(placed.length), 1)[0]!.place);
    const [width, height] = [10 + pick(150), 10 + pick(40)];
    const place = shelves.take(width, height);
    if (!place) {
      refused++;
      shelves.give(placed.splice(pick(placed.length), 1)[0]!.place);
      continue;
    }
    const { x, y } = place;
    expect(Math.max(x + width - 600, y + height - 400)).toBeLessThanOrEqual(0);
    const over = placed.filter(({ place: other, height: high }) => {
      return x < other.x + other.width && other.x < x + width && y < other.y + high && other.y < y + height;
    });
    expect(over).toEqual([]);
    placed.push({ place, height });
  }
  expect(refused).toBeGreaterThan(0);
  for (const { place } of placed) shelves.give(place);
  expect(shelves.isEmpty).toBe(true);
  expect(shelves.take(600, 400)).toMatchObject({ x: 0, y: 0 });
  expect(shelves.take(1, 1)).toBeUndefined();
});
