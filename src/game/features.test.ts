import { expect, it } from 'vitest';
import { gd } from '../core/live';
import { DataManager } from '../data/DataManager';
import { storeTable } from '../data/storeTable';
import './features';

it('creates every data store in its place and of its own class', () => {
  DataManager.Instance.init();
  const created = Object.entries(gd).map(([field, store]) => [field, store.constructor.name]);
  expect(created).toEqual(storeTable.map(row => [...row]));
  expect(new Set(Object.values(gd)).size).toBe(104);
});
