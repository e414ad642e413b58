import type { GroundMap, Look, LookAt } from './grid';
import { chance, lookBeyond, SIDES } from './grid';

const classified = new WeakMap<GroundMap, LookAt>();

/** What every cell of a map shows. Beyond the edge the last cell goes on, but no building does. */
export function classify(map: GroundMap): LookAt {
  let at = classified.get(map);
  if (!at) {
    const looks = looksOf(map);
    at = (x, y) => {
      const [column, row] = [Math.max(0, Math.min(map.columns - 1, x)), Math.max(0, Math.min(map.rows - 1, y))];
      const look = looks[row * map.columns + column] ?? '.';
      return (column !== x || row !== y) && !'.spwtrc'.includes(look) ? '.' : look;
    };
    classified.set(map, at);
  }
  return at;
}

/**
 * A map may say what its cells look like. Where it doesn't, only "blocked" is known: joined blocked cells become one lake, cliff or wood,
 * thin ones rocks and hedges, and in a map that says nothing at all wide open ground is paved.
 */
function looksOf(map: GroundMap): Look[] {
  const { columns, rows } = map;
  const looks: Look[] = new Array(columns * rows).fill('.');
  const unknown = new Uint8Array(columns * rows);
  let silent = true;
  for (let y = 0; y < rows; y++) {
    for (let x = 0; x < columns; x++) {
      const look = map.look?.(x, y) ?? '.';
      if (look !== '.') silent = false;
      looks[y * columns + x] = look;
      if (look === '.' && map.blocked(x, y)) unknown[y * columns + x] = 1;
    }
  }
  const count = counter(unknown, columns, rows);
  for (const region of regionsOf(unknown, columns)) {
    const one = regionLook(region, columns, count);
    for (const cell of region) looks[cell] = one ?? wideLook(cell % columns, Math.floor(cell / columns));
  }
  if (silent) {
    for (let cell = 0; cell < looks.length; cell++) {
      const [x, y] = [cell % columns, Math.floor(cell / columns)];
      if (looks[cell] === '.' && count(x - 3, y - 3, 7) === 0 && areaChance(x, y) > 0.5) looks[cell] = 'p';
    }
  }
  return looks;
}

/** Answers how many unknown cells lie in a square; beyond the edge all are. */
function counter(unknown: Uint8Array, columns: number, rows: number): (x: number, y: number, size: number) => number {
  const sums = new Int32Array((columns + 1) * (rows + 1));
  for (let y = 0; y < rows; y++) {
    let row = 0;
    for (let x = 0; x < columns; x++) {
      row += unknown[y * columns + x]!;
      sums[(y + 1) * (columns + 1) + x + 1] = sums[y * (columns + 1) + x + 1]! + row;
    }
  }
  return (x, y, size) => {
    const [x0, y0] = [Math.max(0, x), Math.max(0, y)];
    const [x1, y1] = [Math.min(columns, x + size), Math.min(rows, y + size)];
    const sum = (u: number, v: number) => sums[v * (columns + 1) + u]!;
    return size * size - (x1 - x0) * (y1 - y0) + sum(x1, y1) - sum(x0, y1) - sum(x1, y0) + sum(x0, y0);
  };
}

/** The unknown cells, region by region. */
function* regionsOf(unknown: Uint8Array, columns: number): Generator<number[]> {
  const left = unknown.slice();
  for (let first = left.indexOf(1); first >= 0; first = left.indexOf(1, first)) {
    const region = [first];
    left[first] = 0;
    for (const cell of region) {
      const x = cell % columns;
      for (const next of [x > 0 ? cell - 1 : -1, x < columns - 1 ? cell + 1 : -1, cell - columns, cell + columns]) {
        if (left[next] !== 1) continue;
        left[next] = 0;
        region.push(next);
      }
    }
    yield region;
  }
}

/** More cells than a screen shows: so large a region may change from lake to wood on its way. */
const WIDE = 500;

/** What a whole region becomes; nothing when it is too wide to be one thing. */
function regionLook(region: readonly number[], columns: number, count: (x: number, y: number, size: number) => number): Look | undefined {
  const [x, y] = [region[0]! % columns, Math.floor(region[0]! / columns)];
  const thick = region.some(cell => count((cell % columns) - 1, Math.floor(cell / columns) - 1, 3) === 9);
  if (!thick) return chance(x, y, 9) > 0.7 ? 'r' : 't';
  return region.length > WIDE ? undefined : thickLook(chance(x, y, 9));
}

const thickLook = (n: number): Look => (n > 0.65 ? 'w' : n > 0.45 ? 'c' : 't');
const wideLook = (x: number, y: number): Look => thickLook(areaChance(x, y));

const AREA = 26;

/** The same number for all cells around the same centre: uneven areas about a screen wide. */
function areaChance(x: number, y: number): number {
  let nearest = Number.POSITIVE_INFINITY;
  let answer = 0;
  const [column, row] = [Math.floor(x / AREA), Math.floor(y / AREA)];
  for (let v = row - 1; v <= row + 1; v++) {
    for (let u = column - 1; u <= column + 1; u++) {
      const far = Math.hypot((u + chance(u, v, 21)) * AREA - x, (v + chance(u, v, 22)) * AREA - y);
      if (far < nearest) [nearest, answer] = [far, chance(u, v, 23)];
    }
  }
  return answer;
}

const PLACES = '#GLSBOP';

/** Places are pictures of their own; the ground below them goes on as it is on most of their sides. */
export const underPlaces =
  (at: LookAt): LookAt =>
  (x, y) => {
    const look = at(x, y);
    if (!PLACES.includes(look)) return look;
    const beside = SIDES.map(([dx, dy]) => lookBeyond(at, x, y, dx, dy, PLACES));
    if (beside.filter(side => 'ps'.includes(side)).length < 2) return '.';
    return beside.includes('p') ? 'p' : 's';
  };
