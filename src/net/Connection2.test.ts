import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { clock } from '../engine/clock';
import { Connection2 } from './Connection2';
import type { Input } from './Input';
import { Output } from './Output';

/** Stands for the browser's socket; the test plays the network. */
class Socket {
  static made: Socket[] = [];
  readyState = 0;
  sent: Uint8Array[] = [];
  onopen = () => {};
  onerror = () => {};
  onclose = () => {};
  onmessage: (event: { data: unknown }) => void = () => {};
  constructor(readonly address: string) {
    Socket.made.push(this);
  }
  send(frame: Uint8Array): void {
    this.sent.push(frame.slice());
  }
  close(): void {
    this.readyState = 3;
  }
  open(): void {
    this.readyState = 1;
    this.onopen();
  }
  bring(...bytes: number[]): void {
    this.onmessage({ data: Uint8Array.from(bytes).buffer });
  }
}

const told: unknown[] = [];
const connection = new Connection2({
  received: (id: number, input: Input) => told.push([id, input.length]),
  connected: () => told.push('connected'),
  disConnect: () => told.push('lost'),
  connectError: () => told.push('failed'),
});
const socket = (): Socket => Socket.made.at(-1)!;

beforeEach(() => {
  vi.stubGlobal('WebSocket', Socket);
  clock.freeze();
  connection.connect('ws://zone');
});
afterEach(() => {
  connection.close();
  clock.release();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
  told.length = 0;
});

it('takes a frame for one message with its id in front', () => {
  vi.spyOn(console, 'error').mockReturnValue();
  socket().open();
  socket().bring(0x86, 0x01, 7, 7, 7);
  socket().bring(0x80); // an id that doesn't end
  socket().onmessage({ data: 'text' });
  expect(told).toEqual(['connected', [67, 3]]);
});

it('tells a loss once, and a connection that never stood as failed', () => {
  socket().open();
  socket().onerror();
  socket().onclose();
  connection.connect('ws://zone');
  socket().onerror();
  socket().onclose();
  expect(told).toEqual(['connected', 'lost', 'failed']);
});

it('gives up a zone that does not answer, even if it answers later', () => {
  clock.advance(10_100);
  expect(socket().readyState).toBe(3);
  socket().open();
  socket().bring(2);
  expect(told).toEqual(['failed']);
});

it('hears nothing more from a socket that was replaced or closed', () => {
  const old = socket();
  old.open();
  connection.connect('ws://zone');
  old.bring(2);
  old.onclose();
  socket().open();
  connection.close();
  socket().onclose();
  expect(told).toEqual(['connected', 'connected']);
});

it('drops what is sent without a connection, with one warning, and sends nothing later', () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const output = new Output();
  output.writeString('x');
  connection.send(1009, output);
  connection.send(1009, output);
  socket().open();
  connection.send(1009, output);
  expect([warn.mock.calls.length, socket().sent]).toEqual([1, [Uint8Array.of(0xe2, 0x0f, 2, 120)]]);
});

it('takes an address that no browser accepts for a failed connection', () => {
  vi.spyOn(console, 'error').mockReturnValue();
  vi.stubGlobal(
    'WebSocket',
    class {
      constructor() {
        throw new SyntaxError('no address');
      }
    },
  );
  connection.connect('zone');
  clock.advance(20);
  expect(told).toEqual(['failed']);
});
