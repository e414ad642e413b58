import { readFileSync } from 'node:fs';
import { beforeAll, expect, it } from 'vitest';
import type { Routes, Step } from '../control/defineControl';
import { featured } from '../core/features';
import { gd } from '../core/live';
import { DataManager } from '../data/DataManager';
import { storeTable } from '../data/storeTable';
import './features';

beforeAll(() => DataManager.Instance.init());

it('creates every data store in its place and of its own class', () => {
  const created = Object.entries(gd).map(([field, store]) => [field, store.constructor.name]);
  expect(created).toEqual(storeTable.map(row => [...row]));
  expect(new Set(Object.values(gd)).size).toBe(104);
});

/** The operations of stores that a table of routes calls by name. */
const operationsOf = (routes: Routes): string[] =>
  Object.values(routes)
    .flat()
    .flatMap((step: Step & { operation?: readonly string[] }) => (step.operation ? [step.operation.join('.')] : []));

it('routes every message to an operation that exists, or that is listed as still to come', () => {
  const routes = Object.values(featured('controls')).flatMap(control => operationsOf(control!.routes));
  const exists = (name: string): boolean => {
    const [store, operation] = name.split('.') as [keyof typeof gd, string];
    return typeof (gd[store] as unknown as Record<string, unknown>)[operation] === 'function';
  };
  const missing = [...new Set(routes)].filter(name => !exists(name)).sort();
  // This list only ever shrinks: whoever brings an operation takes its line away.
  const listed = readFileSync(new URL('../control/operations-to-come.txt', import.meta.url), 'utf8')
    .trim()
    .split('\n');
  expect(missing).toEqual(listed);
});
