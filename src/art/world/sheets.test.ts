import { afterAll, beforeAll, describe, expect, it, vi } from 'vitest';
import { creatureKind } from './creatures/kinds';
import { edgesOf } from './paintSheet';
import type { SheetLayer, SheetRequest } from './sheets';
import { actionSheet } from './sheets';

/** Stands in for a canvas or a path: takes every call, but no number that is none. */
function strict(): object {
  const call = (...values: unknown[]) => {
    for (const value of values) if (typeof value === 'number' && !Number.isFinite(value)) throw new RangeError(`drew with ${value}`);
    for (const value of values) if (typeof value === 'string' && value.includes('NaN')) throw new RangeError(`drew with ${value}`);
    return strict();
  };
  return new Proxy({ globalAlpha: 1 }, { get: (own, name) => Reflect.get(own, name) ?? call, set: () => true });
}

beforeAll(() => {
  vi.stubGlobal(
    'Path2D',
    class {
      constructor(outline = '') {
        if (outline.includes('NaN')) throw new RangeError(outline);
        // biome-ignore lint/correctness/noConstructorReturn: the stand-in has every method of a path.
        return strict();
      }
    },
  );
});
afterAll(() => {
  vi.unstubAllGlobals();
});

const LAYERS: SheetLayer[] = [
  'body',
  'hat',
  'weapon',
  'glow',
  'wing',
  'cloak',
  'veil',
  'shield',
  'flight',
  'mount',
  'monster',
  'eyes',
  'npc',
  'pet',
  'effect',
];

describe('actionSheet', () => {
  it.each([
    { model: 91018, action: 1, facing: 4 },
    { model: 0, action: 97, facing: -1, career: 0, sex: 0 },
    { model: -7, action: 4, facing: 7, career: 9, sex: 3 },
    { model: 2.5, action: 5, facing: 3.7, name: '' },
    { model: Number.NaN, action: Number.NaN, facing: Number.NaN, name: '无名' },
    { model: 4e9, action: 10, facing: 13, name: '龙' },
  ])('draws every layer of $model, action $action, facing $facing', numbers => {
    for (const layer of LAYERS) {
      const sheet = actionSheet({ ...numbers, layer });
      expect(sheet.key).not.toMatch(/NaN|undefined/);
      expect(Math.min(sheet.frames, sheet.fps, sheet.w, sheet.h)).toBeGreaterThan(0);
      for (let frame = 0; frame < sheet.frames; frame++) sheet.paint(strict() as CanvasRenderingContext2D, frame);
    }
  });

  it('shows the left side as the mirror image of the right side', () => {
    const request: SheetRequest = { layer: 'monster', name: '狼', model: 1, action: 2, facing: 0 };
    const sheets = [0, 1, 2, 3, 4, 5, 6, 7].map(facing => actionSheet({ ...request, facing }));
    expect(sheets.map(sheet => sheet.flip)).toEqual([false, false, false, false, false, true, true, true]);
    expect(sheets.slice(5).map(sheet => sheet.key)).toEqual([sheets[3]!.key, sheets[2]!.key, sheets[1]!.key]);
    expect(new Set(sheets.map(sheet => sheet.key)).size).toBe(5);
  });

  it('gives the layers of a person one box, so that they can be laid over each other', () => {
    const boxes = LAYERS.slice(0, 7).map(layer => actionSheet({ layer, model: 3, action: 1, facing: 4 }));
    expect(new Set(boxes.map(({ w, h, footX, footY }) => `${w} ${h} ${footX} ${footY}`))).toEqual(new Set(['176 152 88 124']));
  });
});

it.each([
  ['离火朱雀', 'firebird'],
  ['火狼', 'beast'],
  ['引路灯妖', 'lantern'],
  ['九尾雪狐', 'fox'],
  ['玄武', 'tortoise'],
  ['赤鬃山君', 'tiger'],
  ['断崖牛魔', 'ogre'],
  ['青岚灵草', 'herb'],
] as const)('takes %s for a %s', (name, kind) => {
  expect(creatureKind(name, 1)).toBe(kind);
});

describe('edgesOf', () => {
  const picture = (dots: [number, number][]) => {
    const data = new Uint8ClampedArray(32 * 16 * 4);
    for (const [x, y] of dots) data[(y * 32 + x) * 4 + 3] = 255;
    return edgesOf({ data, width: 32, height: 16 });
  };

  it('keeps whole blocks around what can be seen, with an empty pixel beside it', () => {
    expect(
      picture([
        [9, 5],
        [20, 6],
      ]),
    ).toEqual({ left: 8, top: 4, right: 24, bottom: 8 });
    expect(
      picture([
        [8, 4],
        [19, 7],
      ]),
    ).toEqual({ left: 4, top: 0, right: 24, bottom: 12 });
    expect(
      picture([
        [0, 0],
        [31, 15],
      ]),
    ).toEqual({ left: 0, top: 0, right: 32, bottom: 16 });
  });

  it('finds nothing in an empty frame', () => {
    expect(picture([])).toEqual({ left: 0, top: 0, right: 0, bottom: 0 });
  });
});
