import { afterEach, expect, it, vi } from 'vitest';
import { cm } from '../src/core/live';
import { clock } from '../src/engine/clock';
import { Input } from '../src/net/Input';
import { NetManager } from '../src/net/NetManager';
import { loadGame, pass } from './joined';

/** What the game says of a zone and of its tables. */
const FAULT = /has not come after|came before|the table|pack has no|has no layout/;
const UNSAID = [8025, 9002, 1010];

afterEach(() => clock.release());

it('names what a zone and its tables leave out, and nothing else, on all maps', () => {
  const told: string[] = [];
  for (const kind of ['error', 'warn'] as const) vi.spyOn(console, kind).mockImplementation((...line) => void told.push(line.join(' ')));
  vi.spyOn(console, 'log').mockReturnValue();
  const { zone, stage, line } = loadGame();
  const carry = line.carry.bind(line);
  vi.spyOn(line, 'carry').mockImplementation((socket, frame, toZone) => {
    if (toZone || !UNSAID.includes(new Input(frame).readVarInt())) carry(socket, frame, toZone);
  });
  const places = [...zone.content.places.values()];
  const beast = places.flatMap(({ herds }) => herds)[0]!.monster;
  const person = zone.content.places.get(zone.home)!.npcs[0]!.id;
  Object.assign(cm.monster[beast]!, { model: 0 });
  Object.assign(cm.npc, { [person]: undefined });
  Object.assign(cm.map[zone.home]!, { width: 0 });

  NetManager.Instance.connect('ws://zone');
  pass(200, stage);
  zone.level(80);
  for (const map of zone.content.places.keys()) {
    zone.goto(map);
    pass(10, stage);
  }
  const named = told.filter(line => FAULT.test(line)).map(line => line.split(/[:,]/)[0]);
  expect(named.sort()).toEqual([
    'message 1010 has not come after 1009',
    'message 8025 has not come after 1035',
    'message 9002 has not come after 1035',
    `row ${zone.home} of the table map has no width`,
    `row ${beast} of the table monster has no model`,
    `the table npc has no row ${person}`,
  ]);
});
