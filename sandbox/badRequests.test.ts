import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { connect } from 'node:net';
import { resolve } from 'node:path';
import { expect, it, vi } from 'vitest';
import { WebSocket } from 'ws';
import { startSandbox } from './server';

/** Where a zone is, and the web server beside it. */
interface Running {
  web: number;
  zone: number;
  stop(): unknown;
}

async function example(): Promise<Running> {
  const child = spawn(process.execPath, [resolve('docs/example/zone.mjs')], {
    env: { ...process.env, PORT: '0' },
    stdio: ['ignore', 'pipe', 'ignore'],
  });
  const [line] = await once(child.stdout, 'data');
  const port = Number(new URL(String(line)).port);
  return { web: port, zone: port, stop: () => child.kill() };
}

async function sandbox(): Promise<Running> {
  const { address, zone, close } = await startSandbox({ client: new Map() });
  return { web: Number(new URL(address).port), zone: zone.port, stop: close };
}

/** Says something to a port as it stands, part by part, and hangs up without a word. Gives what was answered. */
async function say(port: number, ...parts: (string | readonly number[])[]): Promise<string> {
  let answer = '';
  const socket = connect(port, 'localhost')
    .on('error', () => {})
    .on('data', data => (answer += data));
  await once(socket, 'connect');
  for (const part of parts) {
    socket.write(typeof part === 'string' ? part : Uint8Array.from(part));
    await new Promise(done => setTimeout(done, 30));
  }
  socket.resetAndDestroy();
  return answer;
}

const HOST = 'HTTP/1.1\r\nHost: localhost\r\n';
const UPGRADE = `GET / ${HOST}Upgrade: websocket\r\nConnection: Upgrade\r\nSec-WebSocket-Version: 13\r\nSec-WebSocket-Key: ${'A'.repeat(22)}==\r\n\r\n`;
const MASK = [0, 0, 0, 0];
const frame = (...bytes: number[]) => [0x82, 0xfe, bytes.length >> 8, bytes.length & 255, ...MASK, ...bytes];
const [ACCOUNT, CREATE, HEARTBEAT] = [
  [0xd2, 0x0f],
  [0x8c, 0x10],
  [0xe2, 0x0f],
];
const ENDLESS = [...Array<number>(200).fill(0xff), 1];

const ADDRESSES = ['/%', '//', '/%00', '/..%2fpackage.json', '/a.constructor', '*'];
const FRAMES: Record<string, readonly number[]> = {
  'half a frame': [0x82],
  'a length beyond all memory': [0x82, 0xff, 0x7f, 0xff, 0xff, 0xff, 0xff, 0xff, 0xff, 0xff, ...MASK],
  'no mask': [0x82, 1, 0],
  'an unknown kind of frame': [0x8b, 0x80, ...MASK],
  'a text that is none': [0x81, 0x82, ...MASK, 0xff, 0xff],
  'an empty message': frame(),
  'a message that ends too early': frame(...CREATE, 9),
  // A role whose career is told to its account again.
  'a number without an end': [...frame(...ACCOUNT, 0), ...frame(...CREATE, 0, 2, ...ENDLESS), ...frame(...ACCOUNT, 0)],
};

it.each([
  ['the documents', example],
  ['the sandbox', sandbox],
] as const)(
  'who sends nonsense to the zone of %s cuts off nobody else',
  async (_, start) => {
    for (const kind of ['log', 'error'] as const) vi.spyOn(console, kind).mockReturnValue();
    const { web, zone, stop } = await start();
    const player = new WebSocket(`ws://localhost:${zone}`);
    try {
      await once(player, 'open');
      const nonsense = [
        ...ADDRESSES.map(address => [address, () => say(web, `GET ${address} ${HOST}\r\n`)] as const),
        ...Object.entries(FRAMES).map(([name, bytes]) => [name, () => say(zone, UPGRADE, bytes)] as const),
      ];
      for (const [name, send] of nonsense) {
        expect(await send(), name).not.toContain('devDependencies');
        player.send(Uint8Array.from(HEARTBEAT));
        const isAnswered = await Promise.race([
          once(player, 'message').then(() => true),
          new Promise(done => setTimeout(done, 5000, false)),
        ]);
        expect(isAnswered, `the zone lives after ${name}`).toBe(true);
      }
    } finally {
      player.terminate();
      await stop();
    }
  },
  60_000,
);
