/**
 * Stand-ins for what iOS 15 and Android System WebView 90 lack. Each page and worker imports this first; a browser's own functions
 * stay.
 */
function at<T>(this: ArrayLike<T>, index: number): T | undefined {
  const whole = Math.trunc(index) || 0;
  return this[whole < 0 ? whole + this.length : whole];
}

function findLastIndex<T>(this: ArrayLike<T>, fits: (value: T, index: number, all: ArrayLike<T>) => unknown): number {
  let index = this.length - 1;
  while (index >= 0 && !fits(this[index]!, index, this)) index--;
  return index;
}

function copy(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(copy);
  if (typeof value !== 'object' || value === null) return value;
  return Object.fromEntries(Object.entries(value).map(([name, one]) => [name, copy(one)]));
}

/** One to four radii, from the top left corner clockwise; together they never take more than a side. */
function roundRect(this: CanvasPath, x: number, y: number, w: number, h: number, radii: number | number[] = 0): void {
  const [a = 0, b = a, c = a, d = b] = [radii].flat();
  const fit = Math.min(1, w / (a + b || 1), w / (c + d || 1), h / (a + d || 1), h / (b + c || 1));
  this.moveTo(x + a * fit, y);
  this.arcTo(x + w, y, x + w, y + h, b * fit);
  this.arcTo(x + w, y + h, x, y + h, c * fit);
  this.arcTo(x, y + h, x, y, d * fit);
  this.arcTo(x, y, x + w, y, a * fit);
  this.closePath();
}

const search = {
  findLastIndex,
  findLast<T>(this: ArrayLike<T>, fits: (value: T, index: number, all: ArrayLike<T>) => unknown): T | undefined {
    return this[findLastIndex.call(this, fits as never)];
  },
};

/** What each object gets that lacks it. */
export const standIns: [owner: object | undefined, functions: Record<string, unknown>][] = [
  [
    Array.prototype,
    {
      at,
      ...search,
      toSorted<T>(this: T[], order?: (a: T, b: T) => number): T[] {
        return [...this].sort(order);
      },
      toReversed<T>(this: T[]): T[] {
        return [...this].reverse();
      },
      toSpliced<T>(this: T[], ...change: [number, number, ...T[]]): T[] {
        const all = [...this];
        all.splice(...change);
        return all;
      },
    },
  ],
  [Object.getPrototypeOf(Int8Array.prototype), { at, ...search }],
  [String.prototype, { at }],
  [Object, { hasOwn: (owner: object, name: PropertyKey) => Reflect.getOwnPropertyDescriptor(owner, name) !== undefined }],
  [globalThis, { structuredClone: copy }],
  [globalThis.Path2D?.prototype, { roundRect }],
  [globalThis.CanvasRenderingContext2D?.prototype, { roundRect }],
  [globalThis.OffscreenCanvasRenderingContext2D?.prototype, { roundRect }],
];

for (const [owner, functions] of standIns)
  for (const [name, value] of Object.entries(functions))
    if (owner && !(name in owner)) Object.defineProperty(owner, name, { value, writable: true, configurable: true });
