import { requiredTables } from '../../src/config/required';
import type { Content, Reference, ReferenceForm } from './Content';

/** Columns of the shared tables that lead to other tables; features name theirs with `c.refers`. */
const REFERENCES: Reference[] = [
  ['item', 17, 'modelInfo', 'ids'],
  ['item', 92, 'conditions', 'ids'],
  ['monster', 'model', 'modelInfo', 'id'],
  ['npc', 'model', 'modelInfo', 'id'],
  ['npc', 'deliver', 'deliver', 'talk'],
  ['deliver', 'toMapId', 'map', 'id'],
  ['deliver', 'condition', 'conditions', 'ids'],
  ['effect', 'model', 'modelInfo', 'id'],
  ['skillEffects', 'effect', 'effect', 'id'],
  ['bufferEffects', 'effect', 'effect', 'id'],
  ['open_level', 'openCondition', 'conditions', 'ids'],
  ['open_level', 'openCondition1', 'conditions', 'ids'],
  ['open_level', 'conceal', 'conditions', 'ids'],
  ['activitys', 'conditions', 'conditions', 'ids'],
  ['tipsBox', 'cost', 'item', 'cost'],
  ['box', 'items', 'item', 'box'],
  ['store', 'itemId', 'item', 'cost'],
  ['store', 'moneyType', 'item', 'id'],
  ['pickup_id', 'itemid', 'item', 'id'],
  ['wayGeter', 'iconLink', 'iconLinker', 'ids'],
  ['mapPlay', 'condition', 'conditions', 'ids'],
  ['duplicate', 'mapId', 'map', 'id'],
  ['rein', 'condition', 'conditions', 'ids'],
];

const idsIn: Record<ReferenceForm, (cell: string) => string[]> = {
  id: cell => [cell],
  ids: cell => cell.split(/[#&|,]/),
  talk: cell => cell.split(/[#&|]/).filter(word => Number(word) >= 100),
  cost: cell => cell.split('&').map(part => part.split('#')[0]),
  box: cell => cell.split(';').map(part => part.split('-')[0]),
};

/** Everything that the content lacks, in words: what the game reads at its start, and references that lead nowhere. */
export function brokenReferences({ tables, places, monsters, references }: Content): string[] {
  const faults: string[] = requiredTables.filter(name => !tables[name]).map(name => `the game reads table ${name}, which has no row`);
  const check = (where: string, to: string, id: string | number) => {
    if (!(id in (tables[to] ?? {}))) faults.push(`${where} leads to ${to} ${id}, which doesn't exist`);
  };
  for (const [table, column, to, form] of [...REFERENCES, ...references]) {
    // Rows may lie deeper: open_level by function and page, skill levels by skill.
    const visit = (value: unknown, where: string): void => {
      if (typeof value !== 'object' || value === null) return;
      const cell = (value as Record<string | number, unknown>)[column];
      if (cell && typeof cell !== 'object')
        for (const id of idsIn[form](String(cell))) if (id && id !== '0') check(`${where} ${column}`, to, id);
      for (const [key, inner] of Object.entries(value)) visit(inner, `${where} ${key}`);
    };
    for (const [key, row] of Object.entries(tables[table] ?? {})) visit(row, `${table} ${key}`);
  }
  for (const [map, { ground, start, npcs, herds }] of places) {
    if (!ground.free(...start)) faults.push(`map ${map} starts on a blocked cell ${start}`);
    for (const { id, x, y } of npcs) {
      check(`map ${map}`, 'npc', id);
      if (!ground.free(x, y)) faults.push(`npc ${id} of map ${map} stands on a blocked cell ${x},${y}`);
    }
    for (const { monster, x, y } of herds) if (!ground.inside(x, y)) faults.push(`monster ${monster} lives outside map ${map}`);
  }
  for (const [id, { drops = {} }] of monsters) {
    for (const name of Object.keys(drops)) {
      const known = Object.values(tables.item).some(row => (row as Record<number, unknown>)[2] === name);
      if (!known) faults.push(`monster ${id} drops ${name}, which doesn't exist`);
    }
  }
  return faults;
}
