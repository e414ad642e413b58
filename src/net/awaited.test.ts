import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { goLive } from '../core/live';
import { js_gameVars } from '../core/settings';
import { clock } from '../engine/clock';
import { AwaitedMessages } from './awaited';
import { Press } from './Press';

let told: string[];
const awaited = new AwaitedMessages();
beforeEach(() => {
  clock.freeze();
  told = [];
  vi.spyOn(console, 'error').mockImplementation(line => void told.push(line));
});
afterEach(() => {
  awaited.end();
  clock.release();
});

/** The messages that the console names. */
const named = () => told.map(line => /^message (\d+)/.exec(line)![1]);

it('names what a zone never says, once', () => {
  for (const id of [1001, 1030, 1034, 67012]) awaited.passes(id);
  for (const id of [1035, 8002]) awaited.heard(id);
  clock.advance(5000, 50);
  expect(told).toEqual([]);
  for (let beat = 0; beat < 3; beat++) {
    awaited.passes(1009);
    clock.advance(10_000, 50);
  }
  expect(named()).toEqual(['1002', '1029', '67009', '8025', '10002', '9002', '8033', '67010', '1010']);
});

it('says nothing of what comes in time, was refused, or is late since the line is lost', () => {
  awaited.passes(1028);
  awaited.excuse(1029);
  awaited.passes(1001);
  awaited.heard(1002);
  clock.advance(10_000, 50);
  awaited.passes(1001); // who has answered once knows how to
  awaited.passes(6003);
  awaited.heard(7002); // he may not speak yet
  awaited.passes(67012);
  clock.advance(1000, 50);
  awaited.end();
  clock.advance(10_000, 50);
  expect(told).toEqual([]);
});

it('wants a figure for the player, not only figures of others', () => {
  const arrive = () => {
    for (const id of [67009, 67002]) awaited.heard(id);
    clock.advance(10_000, 50);
  };
  goLive({ emIns: { firstPlayer: {} } as never });
  arrive();
  expect(told).toEqual([]);
  goLive({ emIns: {} as never });
  awaited.heard(67009);
  clock.advance(3000, 50);
  awaited.heard(67010); // he has gone on before
  clock.advance(4000, 50);
  expect(told).toEqual([]);
  arrive();
  expect(named()).toEqual(['67002']);
});

it('tells who looks at each message what the player has asked for in vain', () => {
  js_gameVars.mylog = true;
  const ask = (id: number) => new Press().run(() => Press.asks(id));
  ask(16001);
  ask(10004);
  Press.asks(13003); // the game by itself
  clock.advance(200, 50);
  Press.hears(10003);
  clock.advance(5000, 50);
  ask(23002);
  Press.hears(7002); // a refusal
  clock.advance(5000, 50);
  js_gameVars.mylog = undefined;
  expect(told).toEqual([expect.stringContaining('16001')]);
});
