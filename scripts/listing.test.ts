import { existsSync, mkdirSync, mkdtempSync, readFileSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
// @ts-expect-error: a plain script
import { writeListing } from './listing.mjs';

let root: string;
beforeEach(() => {
  root = mkdtempSync(join(tmpdir(), 'listing-'));
  vi.spyOn(console, 'log').mockImplementation(() => {});
});
afterEach(() => {
  rmSync(root, { recursive: true });
  vi.restoreAllMocks();
});

it('lists files and folders, skips what no player needs, and follows no link', () => {
  for (const folder of ['audio/bgm', 'icon', 'model', 'map', 'minimap']) mkdirSync(join(root, folder), { recursive: true });
  for (const file of ['audio/bgm/town.mp3', 'icon/1.png', 'map/.DS_Store']) writeFileSync(join(root, file), '');
  symlinkSync(root, join(root, 'model/loop'));
  writeListing(root);
  const listing = JSON.parse(readFileSync(join(root, 'get_name.json'), 'utf8'));
  expect(listing).toEqual({ audio: { bgm: { 'town.mp3': 1 } }, icon: { '1.png': 1 }, model: { loop: 1 }, map: {}, minimap: {} });
});

it('writes nothing when a folder is missing', () => {
  mkdirSync(join(root, 'audio'));
  expect(() => writeListing(root)).toThrow();
  expect(existsSync(join(root, 'get_name.json'))).toBe(false);
});
