import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { expect, it } from 'vitest';
import { gd } from '../core/live';
import { DataManager } from '../data/DataManager';
import './features';

const source = fileURLToPath(new URL('..', import.meta.url));
const files = readdirSync(source, { recursive: true, encoding: 'utf8' }).filter(file => file.endsWith('.ts') && !file.endsWith('.test.ts'));

/** The fields of `gd` that the files declare, with the class of each. */
const declared = files.flatMap(file =>
  [...readFileSync(join(source, file), 'utf8').matchAll(/^ {2}interface Gd \{\n([^}]*)\}/gm)].flatMap(([, body = '']) =>
    [...body.matchAll(/^ {4}(\w+): (\w+);/gm)].map(([, field, type]) => `${field}: ${type}`),
  ),
);

it('makes every data store that is declared', () => {
  DataManager.Instance.init();
  const made = Object.entries(gd).map(([field, store]) => `${field}: ${store.constructor.name}`);
  expect(made.sort()).toEqual(declared.sort());
  expect(made.length).toBeGreaterThan(0);
});
