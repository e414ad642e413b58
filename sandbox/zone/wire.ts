import { isOpen } from '../../src/net/defineModel';
import { Input } from '../../src/net/Input';
import { Long } from '../../src/net/Long';
import { modulesOf } from '../../src/net/modules';
import { Output } from '../../src/net/Output';
import type { In } from '../../src/net/records';
import { type Layout, type Reader, readerOf, type Writer, writerOf } from '../../src/net/schema';

/** A request of the client. The zone counts with plain numbers: its ids are far below 2^53. */
export interface Request {
  id: number;
  /** Module and number, for the log. */
  name: string;
  fields: unknown[];
}

/** A record to send: it may lack fields, and 64-bit values are plain numbers. */
type Loose<V> = V extends Long
  ? number
  : V extends readonly (infer E)[]
    ? readonly Loose<E>[]
    : V extends object
      ? { readonly [N in keyof V]?: Loose<V[N]> | null }
      : V;
export type Sent<Id extends number> = Loose<In<Id>>;

const readers = new Map<number, Reader[]>();
const writers = new Map<number, Writer | null>();

/** The layout of a message in the client's own tables; nothing for one that nobody has written down yet. */
function layoutOf(id: number, way: 'in' | 'out'): Layout | readonly Layout[] | null | undefined {
  const key = way === 'in' ? id : id % 1000;
  const table = modulesOf(Math.floor(id / 1000))
    .map(model => model[way] as Record<number, Layout | null>)
    .find(each => key in each);
  const layout = table?.[key];
  return isOpen(layout) ? undefined : layout;
}

const plain = (value: unknown): unknown => (value instanceof Long ? value.toNumber() : Array.isArray(value) ? value.map(plain) : value);

export function decode(frame: Uint8Array): Request {
  const input = new Input(frame);
  const id = input.readVarInt();
  const name = `${modulesOf(Math.floor(id / 1000))[0]?.modelName ?? 'unknown module'}.send${id % 1000}`;
  if (!readers.has(id)) readers.set(id, ((layoutOf(id, 'out') ?? []) as readonly Layout[]).map(readerOf));
  return { id, name, fields: readers.get(id)!.map(read => plain(read(input))) };
}

/** A message of the zone as a frame; nothing while its layout is open. */
export function encode(id: number, record: unknown): Uint8Array | undefined {
  if (!writers.has(id)) {
    const layout = layoutOf(id, 'in') as Layout | null | undefined;
    if (layout === undefined) console.warn(`zone: message ${id} has no layout yet`);
    writers.set(id, layout === undefined ? null : layout === null ? () => {} : writerOf(layout));
  }
  const write = writers.get(id);
  if (!write) return undefined;
  const output = new Output();
  output.writeVarInt(id);
  write(output, record);
  return output.data.slice();
}
