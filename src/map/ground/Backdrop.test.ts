import { expect, it, vi } from 'vitest';
import { MapGrid } from '../../data/MapGrid';
import { Group } from '../../engine/Group';
import { type Image, resolveImages } from '../../engine/Image';
import type { Texture } from '../../engine/view';
import { ground } from '../testWorld';
import { Backdrop } from './Backdrop';
import { groundMap } from './groundMap';

it("shows the operator's small picture of each map, and a common one for maps without", async () => {
  const sizes: Record<string, number> = { '1001_png': 90, '43005_png': 50 };
  const getTexture = (name: string) => (sizes[name] ? ({ width: sizes[name], height: 40, destroy() {} } as Texture) : undefined);
  const open = vi.fn(async () => ({ getTexture, dispose() {} }));
  const layer = new Group();
  const backdrop = new Backdrop(layer, open);
  const map = groundMap({ id: 1, name: '' }, new MapGrid(ground()));
  const width = () => {
    resolveImages();
    const [land] = layer.children as Group[];
    return (land!.children[1] as Image).naturalWidth;
  };
  for (const [img, expected] of [
    ['1001', 90],
    ['7', 50],
  ] as const) {
    backdrop.setMap(map, img);
    await expect.poll(width).toBe(expected);
  }
  backdrop.setMap(map, '1001');
  backdrop.clear(); // the map is left before the picture comes
  await Promise.resolve();
  expect([layer.numChildren, open.mock.calls.length]).toEqual([0, 1]);
});
