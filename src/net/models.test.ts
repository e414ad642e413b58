import { readFileSync } from 'node:fs';
import { afterEach, beforeAll, expect, it, vi } from 'vitest';
import { valueFor } from '../../test/valueFor';
import type { IObserver } from '../core/Subject';
import { isOpen } from './defineModel';
import { Input } from './Input';
import { Long } from './Long';
import { MessageHandler } from './MessageHandler';
import { type AnyModel, allModels, modulesOf } from './models';
import { NetManager } from './NetManager';
import { Output } from './Output';
import { readRequest, writeMessage } from './zone';

const models = Object.values<AnyModel>(allModels);

/** The same numbers in every run. */
function dice(seed: number): () => number {
  let state = seed;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
}
const roll = dice(5);
const below = (count: number): number => Math.floor(roll() * count);
const pick = <T>(list: readonly T[]): T => list[below(list.length)]!;
const bits = (): number => below(2 ** 32);

const single: Record<string, () => unknown> = {
  v: () => pick([0, 1, -1, 63, 64, -64, -65, bits(), -bits(), 2 ** 31, Number.MAX_SAFE_INTEGER, Number.MIN_SAFE_INTEGER]),
  f: () => pick([-1, 0, 1]),
  y: () => below(256),
  L: () => pick([Long.Zero, new Long(-1, -1), new Long(bits(), bits()), Long.createLongFromNumber(bits())]),
  s: () => pick(['', 'a', '攻击 "1"', '🐉'.repeat(40)]),
  b: () => pick([true, false]),
};
/** Any value that a layout can carry. */
const anyOf = (layout: unknown): unknown =>
  valueFor(
    layout,
    kind => single[kind]!(),
    (kind, one) => {
      if (kind === 'optional') return below(2) ? one() : null;
      return Array.from({ length: below(4) }, () => (kind === 'list' && below(4) === 0 ? null : one()));
    },
  );

/** What the observers of every module were told. */
const told: [id: number, record: unknown][] = [];
const ear: IObserver = { update: (id: number, record?: unknown) => void told.push([id, record]) };
beforeAll(() => {
  for (const model of models) model.ins().addObserver(ear);
  return () => {
    for (const model of models) model.ins().removeObserver(ear);
  };
});
afterEach(() => {
  told.length = 0;
  vi.restoreAllMocks();
});

/** Frames are told apart as the connection does it. */
function receive(frame: Uint8Array): void {
  const head = new Input(frame);
  const id = head.readVarInt();
  MessageHandler.Instance.received(id, new Input(frame.subarray(head.position)));
}

const messages = models.flatMap(model =>
  Object.entries(model.in).flatMap(([id, layout]) => (isOpen(layout) ? [] : [[Number(id), layout] as const])),
);

it('brings every message of the zone to its observers as it was sent', () => {
  for (const [id, layout] of messages) {
    for (let times = 0; times < 5; times++) {
      const record = layout === null ? undefined : anyOf(layout);
      receive(writeMessage(id, record as never)!);
      expect(told.pop(), `message ${id}`).toEqual([id, record]);
    }
  }
});

it('sends every request so that the zone reads its fields again', () => {
  let frame = new Uint8Array();
  vi.spyOn(NetManager.Instance, 'send').mockImplementation((id, output) => {
    const sent = new Output();
    sent.writeVarInt(id);
    sent.writeBytes(output.data);
    frame = sent.data;
  });
  for (const model of models) {
    for (const [request, layout] of Object.entries(model.out)) {
      if (isOpen(layout) || modulesOf(model.number).at(-1) !== model) continue;
      const fields = (layout as unknown[]).map(anyOf);
      const id = model.number * 1000 + Number(request);
      (model.ins() as unknown as Record<string, (...fields: unknown[]) => void>)[`send${request}`]!(...fields);
      expect(readRequest(frame), `request ${id}`).toMatchObject({ id, fields });
    }
  }
});

it('knows every layout but those that are listed as still open', () => {
  const open = models.flatMap(({ number, in: received, out }) => [
    ...Object.keys(received).filter(id => isOpen(received[Number(id)])),
    ...Object.keys(out).flatMap(request => (isOpen(out[Number(request)]) ? [String(number * 1000 + Number(request))] : [])),
  ]);
  // This list only ever shrinks: whoever writes a layout down takes its line away.
  const listed = readFileSync(new URL('./layouts-to-come.txt', import.meta.url), 'utf8')
    .trim()
    .split('\n');
  expect(open.sort((a, b) => Number(a) - Number(b))).toEqual(listed);
});

it('gives each message to one module, and no field a name that would move it', () => {
  const readers = new Map<number, string>();
  for (const { modelName, number, in: table } of models) {
    for (const id of Object.keys(table).map(Number)) {
      expect([id, Math.floor(id / 1000), readers.get(id)]).toEqual([id, number, undefined]);
      readers.set(id, modelName);
    }
  }
  // Whole numbers come first among the keys of an object, wherever they are written.
  const names = JSON.stringify(messages.map(([, layout]) => layout)).match(/"\d+":/g);
  expect(names).toBeNull();
});

it('drops what is cut, too long or garbage without a word to the observers', () => {
  const withFields = messages.filter(([, layout]) => layout !== null);
  vi.spyOn(console, 'error').mockReturnValue();
  vi.spyOn(console, 'warn').mockReturnValue();
  for (let times = 0; times < 20_000; times++) {
    const [id, layout] = pick(withFields);
    const frame = writeMessage(id, anyOf(layout) as never)!;
    const head = new Input(frame);
    head.readVarInt();
    const payload = frame.subarray(head.position);
    const kind = below(3);
    if (kind === 0 && payload.length) MessageHandler.Instance.received(id, new Input(payload.subarray(0, below(payload.length))));
    if (kind === 1) MessageHandler.Instance.received(id, new Input(new Uint8Array([...payload, below(256)])));
    expect(told, `message ${id}`).toEqual([]);
    if (kind === 2)
      MessageHandler.Instance.received(id, new Input(Uint8Array.from({ length: below(40) }, () => pick([0, 1, 255, below(256)]))));
    told.length = 0;
  }
});
