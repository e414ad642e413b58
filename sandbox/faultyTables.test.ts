import { expect, it, vi } from 'vitest';
import { currentMap } from '../src/core/currentMap';
import { emIns, gd } from '../src/core/live';
import { NetManager } from '../src/net/NetManager';
import { sampleContent } from './content';
import { loadGame, pass } from './joined';
import { spoil } from './spoil';

it('brings the player onto the map whatever is wrong with the rows of any table, and names what it leaves out', () => {
  const { tables } = sampleContent().content;
  const spoiled = Object.fromEntries(Object.entries(tables).map(([name, table]) => [name, spoil(table)]));
  // Where nothing is right, nobody can stand: the map stays.
  const faulty = { ...spoiled, map: { ...(spoiled.map as object), 1001: (tables.map as Record<number, object>)[1001] } };
  const told: string[] = [];
  const tell = (...parts: unknown[]) => void told.push(parts.map(part => (part instanceof Error ? part.stack : part)).join(' '));
  vi.spyOn(console, 'error').mockImplementation(tell);

  const { stage } = loadGame(false, 1, 1, faulty);
  NetManager.Instance.connect('ws://zone');
  pass(100, stage);

  expect(told.filter(line => /\n +at /.test(line))).toEqual([]);
  expect([gd.serv.enterComp, gd.map.curMapId, !!currentMap(), !!emIns.firstPlayer]).toEqual([true, 1001, true, true]);
  for (const fault of [/^the table activitygoals: .* is no list of rows/, /^the table goals: .* is no row/])
    expect(told.filter(line => fault.test(line))).toHaveLength(1);
});
