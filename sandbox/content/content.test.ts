import { inflateSync } from 'node:zlib';
import { describe, expect, it } from 'vitest';
import { BLOCKED, SAFE } from '../../src/data/MapGrid';
import { lookOf } from '../../src/map/cells';
import { Content } from './Content';
import { sampleContent } from './index';
import { brokenReferences } from './references';

describe('sample content', () => {
  it('stands without a reference that leads nowhere, and names one that does', () => {
    const { content } = sampleContent();
    const copy = Object.assign(new Content(), { tables: { ...content.tables } });
    copy.tables.store = { 1: { itemId: 404, moneyType: 2 }, 2: { itemId: 77_777, moneyType: 2 } };
    copy.tables.open_level = { 501: { 3: { openCondition: '5&4242' } } };
    const faults = brokenReferences(copy);
    expect(faults).toHaveLength(2);
    expect(faults.join()).toMatch(/conditions 4242.*item 77777/);
  });

  it('cuts the map pack into blocks that say where one can stand', () => {
    const file = inflateSync(sampleContent().file('/assets/resource/data/map1.dat', 8101) as Uint8Array);
    expect(file.readInt16BE(0)).toBe(sampleContent().content.places.size);
    expect([file.readInt32BE(2), file.readInt16BE(10), file.readInt16BE(12)]).toEqual([1001, 100, 100]);
    const cell = (x: number, y: number) => file[14 + x * 100 + y];
    expect([lookOf(cell(50, 48)), cell(50, 48) & BLOCKED, cell(50, 48) & SAFE]).toEqual(['p', 0, SAFE]);
    expect([lookOf(cell(95, 40)), cell(95, 40) & BLOCKED]).toEqual(['w', BLOCKED]);
  });
});
